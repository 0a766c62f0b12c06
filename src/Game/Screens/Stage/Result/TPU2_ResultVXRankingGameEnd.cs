namespace Longball.Game.Screens.Stage;

/// <summary>The last panel of Derby Night and of practice: the game's records, what they paid, and the teams around the user's.</summary>
public sealed class TPU2_ResultVXRankingGameEnd(bool practice) : Popup(
    practice ? BTC_TYPE2.eBTC_HDERBY_PRACTICE_GAME_END : BTC_TYPE2.eBTC_HDERBY_GAME_END,
    "_NR/UI/Prefabs/Unit/TPU_ResultHDerbyGameEnd_new")
{
    private const int Rows = 3;

    private readonly CommonRankItem[] m_RankList = new CommonRankItem[Rows];
    private ClipPlayer m_ResultAnimator = null!;
    private SceneObject m_GameEndEffect = null!;
    private Text m_Mode = null!;
    private Text m_Homeruns = null!;
    private Text m_MaxCombo = null!;
    private Text m_MaxDistance = null!;
    private Text m_Score = null!;
    private Text m_HomerunReward = null!;
    private Text m_ScoreReward = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eSC_NONE;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        UI2_EVENT way = iButton switch
        {
            BTC_TYPE2.eBTC_HDERBY_PRACTICE_GAME_END => UI2_EVENT.eUE_HDERBY_PRACTICE_GAME_END_COMPLETE,
            BTC_TYPE2.eBTC_HOMERUN_DERBY_AGAIN_GAME => UI2_EVENT.eUE_HDERBY_GAME_END_REAGAIN1,
            BTC_TYPE2.eBTC_HDERBY_GAME_END => UI2_EVENT.eUE_HDERBY_GAME_END_COMPLETE,
            _ => UI2_EVENT.eUE_NONE,
        };
        if (way != UI2_EVENT.eUE_NONE)
        {
            KOV.UI_MANAGER.PushUIEvent(way);
        }

        return way != UI2_EVENT.eUE_NONE;
    }

    /// <summary>The user's team between its neighbours, or at the end of them.</summary>
    public static IEnumerable<HRDerbyRankData> BuildRankList(IReadOnlyList<HRDerbyRankData> near, uint user)
    {
        int mine = near.ToList().FindIndex(row => row.m_UserIndex == user);
        return near.Skip(Math.Clamp(mine - 1, 0, Math.Max(0, near.Count - Rows))).Take(Rows);
    }

    protected override void OnOpen()
    {
        m_Mode.Value = practice ? Texts.Practice : Texts.DerbyNight;
        FillRecords();
        FillRanks();
        m_GameEndEffect.SetActive(Derby.GetGameEndStatus() >= E_GAME_END_STATUS.eGS_GOOD);
        SoundManager sound = SoundManager.Instance;
        sound.PlayEffect(Derby.IS_NEW_RECORD ? AUDIO_CLIP.eff_hr_newrecord_result2 : AUDIO_CLIP.eff_hr_result);
        sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.eff_result_win, bLoop: true);
        m_ResultAnimator.Play(Derby.IS_NEW_RECORD ? "NewRecord" : "HDerby_Result");
        Derby.IS_NEW_RECORD = false;
    }

    protected override void OnBind()
    {
        m_ResultAnimator = Root.Get<ClipPlayer>()!;
        Bind(out m_GameEndEffect, "GameResultGroup_new/TitleBanner/FX_Firecracker");
        Bind(out m_Mode, "GameResultGroup_new/TitleBanner/Mode/Text");
        Bind(out m_Homeruns, "GameResultGroup_new/RewardGroup/RecordGroup1/HRRecord/Value");
        Bind(out m_MaxCombo, "GameResultGroup_new/RewardGroup/RecordGroup1/MaxCombo/Value");
        Bind(out m_HomerunReward, "GameResultGroup_new/RewardGroup/RecordGroup1/Reward1/Value");
        Bind(out m_MaxDistance, "GameResultGroup_new/RewardGroup/RecordGroup2/MaxDistance/Value");
        Bind(out m_Score, "GameResultGroup_new/RewardGroup/RecordGroup2/FinalScore/Value");
        Bind(out m_ScoreReward, "GameResultGroup_new/RewardGroup/RecordGroup2/Reward2/Value");
        for (int row = 0; row < Rows; row++)
        {
            Bind(out m_RankList[row], $"GameResultGroup_new/ContentGroup/UserRankItemNew{row + 1}");
        }

        Find<SceneObject>("GameResultGroup_new/Buttons/Practice").SetActive(practice);
        Find<SceneObject>("GameResultGroup_new/Buttons/Ranking").SetActive(!practice);
    }

    private void FillRecords()
    {
        bool feet = GAME_OPTION_MANAGER.UsesFeet;
        m_Homeruns.Value = Derby.HomerunCnt.Grouped();
        m_MaxCombo.Value = Derby.MaxComboCnt.Grouped();
        m_MaxDistance.Value = feet ? $"{(int)Derby.MaxBallDistanceFT} ft" : $"{(int)Derby.MaxBallDistanceMeter} m";
        m_Score.Value = Derby.TOTAL_SCORE.Grouped();
        m_HomerunReward.Value = $"+{Derby.PAY.ForHomeruns.Grouped()}";
        m_ScoreReward.Value = $"+{Derby.PAY.ForScore.Grouped()}";
    }

    private void FillRanks()
    {
        Array.ForEach(m_RankList, row => row.SetActive(false));
        uint user = KOV.ACCOUNT.m_AccountInfo.m_UserIndex;
        foreach ((int place, HRDerbyRankData team) in BuildRankList(Derby.PROXIMITY_RANK_LIST, user).Index())
        {
            m_RankList[place].SetActive(true);
            m_RankList[place].ItemInt_HomrunDerby_RankingList(place, team);
        }
    }
}
