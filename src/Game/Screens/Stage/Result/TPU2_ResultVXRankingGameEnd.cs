using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>
/// The derby screen's last panel of a ranked or a practice game: the record, its gold, and the player among his neighbours in the
/// season. If he has passed some of them, he is first seen climbing.
/// </summary>
public sealed class TPU2_ResultVXRankingGameEnd()
    : Popup(Control.eBTC_HDERBY_GAME_END, "_NR/UI/Prefabs/Unit/TPU_ResultHDerbyGameEnd_new")
{
    private readonly CommonRankItem[] m_RankList = new CommonRankItem[RankWindow.Size];
    private readonly CommonRankItem[] m_ClimbList = new CommonRankItem[RankWindow.Size];
    private readonly Text[] m_Score = new Text[2];
    private ClipPlayer m_RankingAnimator = null!;
    private SceneObject m_Result = null!;
    private SceneObject m_GameEndEffect = null!;
    private SceneObject m_NewRecord = null!;
    private SceneObject m_BtnAgain = null!;
    private Text m_Title = null!;
    private Text m_HomerunCount = null!;
    private Text m_MaxCombo = null!;
    private Text m_CalcReward_HomerunCnt_MaxCombo = null!;
    private DistanceText m_MaxDistance = null!;
    private Text m_CalcReward_MaxDistance_Score = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eSC_NONE;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    private static bool IsPractice =>
        KOV.TMATCH_MANAGER.CURR_MATCH?.MINFO.GAME_MODE == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE;

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_ANI_EVENT_RAKING_SHOW_COMPLETE:
            case Control.eBTC_HDERBY_GAME_END when !m_Result.ActiveSelf:
                ShowResult();
                return true;
            case Control.eBTC_HDERBY_GAME_END or Control.eBTC_HDERBY_PRACTICE_GAME_END:
                KOV.UI_MANAGER.PushUIEvent(
                    IsPractice ? UI2_EVENT.eUE_HDERBY_PRACTICE_GAME_END_COMPLETE : UI2_EVENT.eUE_HDERBY_GAME_END_COMPLETE);
                return true;
            case Control.eBTC_HOMERUN_DERBY_AGAIN_GAME:
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_HDERBY_GAME_END_REAGAIN1);
                return true;
            default:
                return false;
        }
    }

    protected override void OnBind()
    {
        Bind(out m_RankingAnimator, "UpperUIHRDerbyMyRank");
        Bind(out m_Result, "GameResultGroup_new");
        Bind(out m_GameEndEffect, "FX_Confetti");
        Bind(out m_Title, "GameResultGroup_new/TitleBanner/Mode/Text");
        Bind(out m_HomerunCount, "GameResultGroup_new/RecordGroup1/HRRecord/Value");
        Bind(out m_MaxCombo, "GameResultGroup_new/RecordGroup1/MaxCombo/Value");
        Bind(out m_CalcReward_HomerunCnt_MaxCombo, "GameResultGroup_new/RecordGroup1/Reward/Value");
        Bind(out m_MaxDistance, "GameResultGroup_new/RecordGroup2/MaxDistance/Value");
        Bind(out m_Score[0], "GameResultGroup_new/TitleBanner/FinalScore/Value");
        Bind(out m_Score[1], "GameResultGroup_new/RecordGroup2/Score/Value");
        Bind(out m_CalcReward_MaxDistance_Score, "GameResultGroup_new/RecordGroup2/Reward/Value");
        Bind(out m_NewRecord, "GameResultGroup_new/TitleBanner/NewRecord");
        Bind(out m_BtnAgain, "GameResultGroup_new/BtnGroup/BtnAgain");
        for (int place = 0; place < RankWindow.Size; place++)
        {
            Bind(out m_RankList[place], $"GameResultGroup_new/ContentGroup/UserRankItemNew{place + 1}");
        }

        Bind(out m_ClimbList[0], "UpperUIHRDerbyMyRank/ContentGroup/UserRankItemNew_MY");
        Bind(out m_ClimbList[1], "UpperUIHRDerbyMyRank/ContentGroup/UserRankItemNew_D1");
        Bind(out m_ClimbList[2], "UpperUIHRDerbyMyRank/ContentGroup/UserRankItemNew_D2");
    }

    protected override void OnOpen()
    {
        RankWindow window = RankWindow.Of(Derby.PROXIMITY_RANK_LIST, Derby.Rank_MyRank);
        ShowRecord();
        ShowRows(m_RankList, window.Places);
        bool climbs = Derby.IS_CHANGE_MY_RANK_TYPE > 0 && window.Climb != E_ANIMATION_TYPE.NONE;

        // It has been shown now, so the next list may tell a newer rank.
        Derby.IS_CHANGE_MY_RANK_TYPE = 0;
        if (!climbs)
        {
            ShowResult();
            return;
        }

        m_RankingAnimator.SetActive(true);
        ShowRows(m_ClimbList, window.Places.OrderBy(row => row?.m_CurRank == Derby.Rank_MyRank ? 0 : 1));
        m_RankingAnimator.Play(window.Climb == E_ANIMATION_TYPE.UP_CENTER_TO_TOP ? "UP_CenterToTop" : "UP_BottomToCenter");
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_hr_myrank_up);
    }

    private static void ShowRows(CommonRankItem[] rows, IEnumerable<HRDerbyRankData?> ranks)
    {
        foreach ((int place, HRDerbyRankData? rank) in ranks.Index())
        {
            if (rank is null)
            {
                rows[place].ItemClear_HomrunDerby_RankingList();
            }
            else
            {
                rows[place].ItemInt_HomrunDerby_RankingList(place, rank);
            }
        }
    }

    private void ShowRecord()
    {
        // A report that was refused has brought nothing.
        ScoreBlock score = DerbyReports.Score();
        bool paid = Derby.PROXIMITY_RANK_LIST.Count > 0;
        m_Title.Value = IsPractice ? Texts.Practice : Texts.DerbyNight;
        m_HomerunCount.Value = score.Counts.HomeRuns.Text();
        m_MaxCombo.Value = score.Counts.MaxCombo.Text();
        m_CalcReward_HomerunCnt_MaxCombo.Value = $"+{(paid ? score.GoldForHomeRuns : 0).Grouped()}";
        m_MaxDistance.Show(Derby.MaxBallDistanceMeter);
        Array.ForEach(m_Score, label => label.Value = score.TotalScore.Grouped());
        m_CalcReward_MaxDistance_Score.Value = $"+{(paid ? score.GoldForScore : 0).Grouped()}";
        m_BtnAgain.SetActive(IsPractice);
    }

    private void ShowResult()
    {
        bool record = Derby.IS_NEW_RECORD;
        Derby.IS_NEW_RECORD = false;
        m_RankingAnimator.SetActive(false);
        m_NewRecord.SetActive(record);
        m_Result.SetActive(true);
        m_GameEndEffect.SetActive(Derby.GetGameEndStatus() >= E_GAME_END_STATUS.eGS_GOOD);
        SoundManager sound = SoundManager.Instance;
        sound.PlayEffect(record ? AUDIO_CLIP.eff_hr_newrecord_result2 : AUDIO_CLIP.eff_hr_result);
        sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.eff_result_win, bLoop: true);
    }
}
