namespace Longball.Game.Match;

public class HHomerunDerbyManager
{
    public void DerbyPlayClear() { }
    public bool IS_POWER_MODE => false;
    public int DERBY_MyRank, DERBY_CurDerbyNum, DERBY_RemainTime, DERBY_SeasonTotalUserCnt, DERBY_PrevMyRank, DERBY_PrevBestScore,
        DERBY_PrevSeasonTotalUserCnt, DERBY_AllSeasonMyBestScore, DERBY_CurBatterUID, DERBY_GameCnt, DERBY_IsRecvPrevSeasonReward,
        DERBY_SeasonMyBestScore, DERBY_IsShutDown;
    public void ClearTop3RankData() { }
    public void AddTop3RankData(HRDerbyRankData row) { }
}
