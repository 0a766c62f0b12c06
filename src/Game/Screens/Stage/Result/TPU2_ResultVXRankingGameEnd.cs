namespace Longball.Game.Screens.Stage;

/// <summary>
/// The last panel after Derby Night and practice: the game's results and rewards, and the teams ranked around the user's. If he
/// has passed one of them, an animation shows that first.
/// </summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_ResultHDerbyGameEnd_new")]
public sealed class TPU2_ResultVXRankingGameEnd(bool practice) : Popup(
    practice ? BTC_TYPE2.eBTC_HDERBY_PRACTICE_GAME_END : BTC_TYPE2.eBTC_HDERBY_GAME_END)
{
    [At("GameResultGroup_new/ContentGroup/UserRankItemNew{1..3}")] private readonly CommonRankItem[] m_RankList = [];

    /// <summary>The rows of the animation in which the user climbs: his own first, then his two neighbours'.</summary>
    [At("UpperUIHRDerbyMyRank/ContentGroup/UserRankItemNew_{MY,D1,D2}")]
    private readonly CommonRankItem[] m_ClimbList = [];

    [At("GameResultGroup_new")] private readonly ClipPlayer m_ResultAnimator = null!;
    [At("UpperUIHRDerbyMyRank")] private readonly ClipPlayer m_RankingAnimator = null!;
    [At("GameResultGroup_new")] private readonly SceneObject m_Result = null!;
    [At("GameResultGroup_new/TitleBanner/FX_Firecracker")] private readonly SceneObject m_GameEndEffect = null!;
    [At("GameResultGroup_new/TitleBanner/Mode/Text")] private readonly Text m_Mode = null!;
    [At("GameResultGroup_new/RewardGroup/RecordGroup1/HRRecord/Value")] private readonly Text m_Homeruns = null!;
    [At("GameResultGroup_new/RewardGroup/RecordGroup1/MaxCombo/Value")] private readonly Text m_MaxCombo = null!;
    [At("GameResultGroup_new/RewardGroup/RecordGroup2/MaxDistance/Value")] private readonly Text m_MaxDistance = null!;
    [At("GameResultGroup_new/RewardGroup/RecordGroup2/FinalScore/Value")] private readonly Text m_Score = null!;
    [At("GameResultGroup_new/RewardGroup/RecordGroup1/Reward1/Value")] private readonly Text m_HomerunReward = null!;
    [At("GameResultGroup_new/RewardGroup/RecordGroup2/Reward2/Value")] private readonly Text m_ScoreReward = null!;
    [At("GameResultGroup_new/TitleBanner/Title/Text")] private readonly Text m_Title = null!;
    [At("GameResultGroup_new/RewardGroup")] private readonly RectTransform m_Records = null!;
    [At("GameResultGroup_new/ContentGroup")] private readonly RectTransform m_Ranking = null!;

    /// <summary>The heading "Derby Night" over the ranking. Shown after practice, which has no ranking of its own.</summary>
    [At("GameResultGroup_new/ContentGroup/PracticeHeading")] private readonly SceneObject m_PracticeHeading = null!;
    [At("GameResultGroup_new/Buttons/Practice")] private readonly SceneObject m_PracticeButtons = null!;
    [At("GameResultGroup_new/Buttons/Ranking")] private readonly SceneObject m_RankingButtons = null!;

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
        if (!practice && Derby.GetGameEndStatus() == E_GAME_END_STATUS.eGS_BAD)
        {
            m_Title.Value = Texts.NotThisTime;
        }

        FillRecords();
        ShowRows(m_RankList, window.Places);
        if (Derby.PROXIMITY_RANK_LIST.Count == 0)
        {
            m_Ranking.Owner.SetActive(false);
            m_Records.MarginBottom = m_Ranking.MarginBottom;
        }

        if (Derby.IS_CHANGE_MY_RANK_TYPE > 0 && window.Climb != E_ANIMATION_TYPE.NONE)
        {
            ShowClimb(window);
        }
        else
        {
            ShowResult();
        }

        // From now on, rankings from the server may update the player's rank again.
        Derby.IS_CHANGE_MY_RANK_TYPE = 0;
    }

    protected override void OnBind()
    {
        m_PracticeHeading.SetActive(practice);
        m_PracticeButtons.SetActive(practice);
        m_RankingButtons.SetActive(!practice);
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
