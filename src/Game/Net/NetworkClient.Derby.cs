namespace Longball.Game.Net;

// The derby season and the rank lists.
public sealed partial class NetworkClient
{
    private static IEnumerable<HRDerbyRankData> InRankOrder(RankListBlock list, E_VX_RANK_TYPE type)
    {
        foreach (HRDerbyRankData row in list.Rows.OrderBy(row => row.Rank).Select(HRDerbyRankData.From))
        {
            row.m_eRankType = type;
            yield return row;
        }
    }

    private static void TakeAdsLadder(A_LOGIN_SELECT_LIST answer)
    {
        AdsManager ads = KOV.ADS.m_ADSManager;
        ads.SetLadder(new(answer.AdsLadderId, answer.AdsViews, answer.AdsCoolSeconds, answer.AdsWaitSeconds));
        if (ads.CheckCoolTimeEnd())
        {
            ads.Initialize();
        }
    }

    private static void TakeDerbySeason(A_LOGIN_SELECT_LIST answer)
    {
        HHomerunDerbyManager derby = KOV.DERBY_MANAGER;
        derby.IS_HRDERBY_OPEN_STATE = Convert.ToByte(answer.DerbyOpen);
        if (answer.DerbyOpen)
        {
            derby.HRDERBY_REMAIN_TIME = answer.DerbySeconds;
        }
        else
        {
            derby.HRDERBY_RE_OPEN_TIME = answer.DerbySeconds;
        }

        derby.HRDERBY_PREV_RECV_REWARD = answer.DerbyRewardReceived;
        derby.HRDERBY_PREV_RECV_RANK = answer.PreviousDerbyRank;
        derby.HOMERUN_DERBY_IS_CHANGE_GAME_COUNT = derby.HOMERUN_DERBY_GAME_COUNT != answer.DerbyGames;
        derby.HOMERUN_DERBY_GAME_COUNT = answer.DerbyGames;
        derby.HOMERUN_DERBY_ALL_SEASON_BEST_SCORE = answer.AllSeasonBest;
    }

    private void ANS_LOGIN_SELECT_LIST()
    {
        var answer = Read<A_LOGIN_SELECT_LIST>();
        if (answer.Result != 0)
        {
            return;
        }

        GameUtil.SetServerTimeSync(answer.ServerTime);
        TakeDerbySeason(answer);
        TakeAdsLadder(answer);
        Info.m_nNameChangeCount = answer.NameChanges;
        Info.m_nNationChangeCount = answer.NationChanges;
        Info.m_AdsRemoved = answer.AdsRemoved;
        Info.m_SafeBoxLevel = (uint)answer.GoldBoxLevel;
        Info.SAFE_BOX = (uint)answer.GoldBoxGold;
        Info.m_bApplyBat2All = answer.BatForAll;
        Info.m_bApplyGlove2All = answer.GloveForAll;
        TellScreen(TPUI2_COMMAND.eTU2C_ADS_REWARD_REFRESH);
        TellScreen(TPUI2_COMMAND.eTU2C_VEXIL_RECV_REWARD_REFRESH);
    }

    private void ANS_VXROAD_RANK_LIST()
    {
        (byte result, RankListBlock list) = Read<A_VXROAD_RANK_LIST>();
        if (result != 0)
        {
            Log.Error($"ANS_HOMERUN_DERBY_RANK_LIST = {result}");
            return;
        }

        // After a game, keeps the user's new rank until the result screen has shown the change.
        HHomerunDerbyManager derby = KOV.DERBY_MANAGER;
        if (derby.IS_CHANGE_MY_RANK_TYPE == 0)
        {
            derby.Rank_MyRank = list.MyRank;
        }

        // A new season may have begun since the login.
        derby.DERBY_MyRank = list.MyRank;
        derby.Rank_MyBestScore = derby.DERBY_SeasonMyBestScore = list.MyBestScore;
        derby.Rank_CurDerbyNum = list.Season;
        derby.Rank_RemainTime = list.RemainSeconds;
        derby.Rank_SeasonTotalUserCnt = list.UserCount;
        derby.ANSRankListDataSuccess();
        derby.Clear100RankData();
        foreach (HRDerbyRankData row in InRankOrder(list, E_VX_RANK_TYPE.eHRT_VXROAD))
        {
            derby.AddTop100RankData(row);
        }
    }

    private void ANS_VSPLAY_RANK_LIST()
    {
        (byte result, RankListBlock list) = Read<A_VSPLAY_RANK_LIST>();
        if (result != 0)
        {
            Log.Error($"ANS_VSPLAY_RANK_LIST = {result}");
            return;
        }

        RankManager ranking = KOV.VSPLAY.m_RankManager;
        ranking.Clear100RankData();
        foreach (HRDerbyRankData row in InRankOrder(list, E_VX_RANK_TYPE.eHRT_VSPLAY))
        {
            ranking.AddTop100RankData(row);
        }
    }
}
