namespace Longball.Game.Screens.Stage;

/// <summary>
/// The last panel of Derby Night and of practice: the game's records, what they paid, and the teams around the user's. If he has
/// passed one of them, he is first seen climbing.
/// </summary>
public sealed class TPU2_ResultVXRankingGameEnd(bool practice) : Popup(
    practice ? BTC_TYPE2.eBTC_HDERBY_PRACTICE_GAME_END : BTC_TYPE2.eBTC_HDERBY_GAME_END,
    "_NR/UI/Prefabs/Unit/TPU_ResultHDerbyGameEnd_new")
{
    private readonly CommonRankItem[] m_RankList = new CommonRankItem[RankWindow.Size];

    /// <summary>The user's row, and those that he climbs past.</summary>
    private readonly CommonRankItem[] m_ClimbList = new CommonRankItem[RankWindow.Size];
    private ClipPlayer m_ResultAnimator = null!;
    private ClipPlayer m_RankingAnimator = null!;
    private SceneObject m_Result = null!;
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
        if (iButton == BTC_TYPE2.eBTC_ANI_EVENT_RAKING_SHOW_COMPLETE || (iButton == BackButton && !m_Result.ActiveSelf))
        {
            ShowResult();
            return true;
        }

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

    protected override void OnOpen()
    {
        RankWindow window = RankWindow.Of(Derby.PROXIMITY_RANK_LIST, Derby.Rank_MyRank);
        m_Mode.Value = practice ? Texts.Practice : Texts.DerbyNight;
        if (Derby.GetGameEndStatus() == E_GAME_END_STATUS.eGS_BAD)
        {
            Find<Text>("GameResultGroup_new/TitleBanner/Title/Text").Value = Texts.NotThisTime;
        }

        FillRecords();
        ShowRows(m_RankList, window.Places);
        if (Derby.IS_CHANGE_MY_RANK_TYPE > 0 && window.Climb != E_ANIMATION_TYPE.NONE)
        {
            ShowClimb(window);
        }
        else
        {
            ShowResult();
        }

        // It has been shown now, so the next list may tell a newer rank.
        Derby.IS_CHANGE_MY_RANK_TYPE = 0;
    }

    protected override void OnBind()
    {
        Bind(out m_ResultAnimator, "GameResultGroup_new");
        Bind(out m_Result, "GameResultGroup_new");
        Bind(out m_RankingAnimator, "UpperUIHRDerbyMyRank");
        Bind(out m_GameEndEffect, "GameResultGroup_new/TitleBanner/FX_Firecracker");
        Bind(out m_Mode, "GameResultGroup_new/TitleBanner/Mode/Text");
        Bind(out m_Homeruns, "GameResultGroup_new/RewardGroup/RecordGroup1/HRRecord/Value");
        Bind(out m_MaxCombo, "GameResultGroup_new/RewardGroup/RecordGroup1/MaxCombo/Value");
        Bind(out m_HomerunReward, "GameResultGroup_new/RewardGroup/RecordGroup1/Reward1/Value");
        Bind(out m_MaxDistance, "GameResultGroup_new/RewardGroup/RecordGroup2/MaxDistance/Value");
        Bind(out m_Score, "GameResultGroup_new/RewardGroup/RecordGroup2/FinalScore/Value");
        Bind(out m_ScoreReward, "GameResultGroup_new/RewardGroup/RecordGroup2/Reward2/Value");
        for (int row = 0; row < RankWindow.Size; row++)
        {
            Bind(out m_RankList[row], $"GameResultGroup_new/ContentGroup/UserRankItemNew{row + 1}");
        }

        Bind(out m_ClimbList[0], "UpperUIHRDerbyMyRank/ContentGroup/UserRankItemNew_MY");
        Bind(out m_ClimbList[1], "UpperUIHRDerbyMyRank/ContentGroup/UserRankItemNew_D1");
        Bind(out m_ClimbList[2], "UpperUIHRDerbyMyRank/ContentGroup/UserRankItemNew_D2");
        Find<SceneObject>("GameResultGroup_new/Buttons/Practice").SetActive(practice);
        Find<SceneObject>("GameResultGroup_new/Buttons/Ranking").SetActive(!practice);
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

    private void FillRecords()
    {
        m_Homeruns.Value = Derby.HomerunCnt.Grouped();
        m_MaxCombo.Value = Derby.MaxComboCnt.Grouped();
        m_MaxDistance.Value = GameUtil.GetDistance(Derby.MaxBallDistanceMeter);
        m_Score.Value = Derby.TOTAL_SCORE.Grouped();
        m_HomerunReward.Value = $"+{Derby.PAY.ForHomeruns.Grouped()}";
        m_ScoreReward.Value = $"+{Derby.PAY.ForScore.Grouped()}";
    }

    private void ShowClimb(RankWindow window)
    {
        m_RankingAnimator.SetActive(true);
        ShowRows(m_ClimbList, window.Places.OrderBy(row => row?.m_CurRank == Derby.Rank_MyRank ? 0 : 1));
        m_RankingAnimator.Play(window.Climb == E_ANIMATION_TYPE.UP_CENTER_TO_TOP ? "UP_CenterToTop" : "UP_BottomToCenter");
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_hr_myrank_up);
    }

    private void ShowResult()
    {
        m_RankingAnimator.SetActive(false);
        m_Result.SetActive(true);
        m_GameEndEffect.SetActive(Derby.GetGameEndStatus() >= E_GAME_END_STATUS.eGS_GOOD);
        SoundManager sound = SoundManager.Instance;
        sound.PlayEffect(Derby.IS_NEW_RECORD ? AUDIO_CLIP.eff_hr_newrecord_result2 : AUDIO_CLIP.eff_hr_result);
        sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.eff_result_win, bLoop: true);
        m_ResultAnimator.Play(Derby.IS_NEW_RECORD ? "NewRecord" : "HDerby_Result");
        Derby.IS_NEW_RECORD = false;
    }
}
