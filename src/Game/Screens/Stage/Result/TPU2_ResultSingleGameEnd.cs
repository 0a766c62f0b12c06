namespace Longball.Game.Screens.Stage;

/// <summary>The last panel after a stage: cleared or not, its goals, and what they paid this time.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_ResultSingleGameEnd_new")]
public sealed partial class TPU2_ResultSingleGameEnd() : Popup(BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM)
{
    [At("StarGroup/Clear0")] private readonly CLEAR_FIRST_GROUP m_Mission0 = new();
    [At("StarGroup/Clear{1..3}")] private readonly CLEAR_GROUP[] m_Missions = [];
    [At(".")] private readonly ClipPlayer m_ResultAnimator = null!;
    [At("TitleBanner/Stage/TextStageNum")] private readonly Text m_StageTitle = null!;
    [At("TitleBanner/Success")] private readonly SceneObject m_SuccessBanner = null!;
    [At("TitleBanner/Success/Text")] private readonly Text m_SuccessTitle = null!;
    [At("FX_Confetti")] private readonly SceneObject m_SuccessCon = null!;
    [At("TitleBanner/Failed")] private readonly SceneObject m_FailBanner = null!;
    [At("SuperReward")] private readonly SceneObject m_SuperClear = null!;
    [At("SuperReward/Box/RewardGroup/Icon")] private readonly Image m_SuperIcon = null!;
    [At("SuperReward/Box/RewardGroup/Text")] private readonly Text m_GemReward = null!;
    [At("SuperReward/Box/RewardGroup_1/Text")] private readonly Text m_AceReward = null!;
    [At("SuperReward/Box/RewardGroup_1/PlayerSmallItem")] private readonly HEquipPlayerSmall m_PlayerIco = null!;
    [At("Takings/Score/Value")] private readonly Text m_Score = null!;
    [At("Takings/Gold")] private readonly SceneObject m_GoldGroup = null!;
    [At("Takings/Gold/Value")] private readonly Text m_Gold = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eSC_NONE;

    /// <summary>Keeps the panel open when its button is clicked: the match closes it together with the park.</summary>
    public override bool OnClick(BTC_TYPE2 iButton) => iButton == BackButton;

    protected override void OnOpen()
    {
        if (KOV.SINGLE.m_SelectTeam is not { } team)
        {
            return;
        }

        SINGLE_RESULT result = KOV.SINGLE.m_SResult;
        bool cleared = result.eRType != SINGLE_RESULT.RESULT_TYPE.eRT_FAIL;
        m_StageTitle.Value = StageGoals.Title;
        m_SuccessBanner.SetActive(cleared);
        m_SuccessCon.SetActive(cleared);
        m_FailBanner.SetActive(!cleared);
        if (Tour.IsJustCompleted)
        {
            m_SuccessTitle.Value = Texts.TourWon;
        }

        m_Score.Value = KOV.DERBY_MANAGER.TOTAL_SCORE.Grouped();
        m_GoldGroup.SetActive(result.addGold > 0);
        m_Gold.Value = $"+{result.addGold.Grouped()}";
        ShowGoals(team, result);
        ShowSuperClear(team, result.btRecvRewardS != 0);
        StageGoals.PlayResultMusic(cleared);
    }

    private void ShowGoals(SI_SINGLE_TEAM team, SINGLE_RESULT result)
    {
        m_Mission0.ShowCards(result.btFirstClearCardCount);
        m_Mission0.SetClear(result.IsFistClear());

        // For each goal, the server says whether it paid, but not how much. The amounts are in the tables.
        byte[] stars = [result.btStar1, result.btStar2, result.btStar3];
        byte[] paid = [result.btRecvReward1, result.btRecvReward2, result.btRecvReward3];
        foreach ((int goal, CLEAR_GROUP row) in m_Missions.Index())
        {
            (StarReward kind, int amount) = team.Rewards[goal];
            bool clear = stars[goal] == 1;
            row.ShowGoal(StageGoals.Describe(team, goal), StageGoals.Reached(team, goal), kind, clear);
            row.ShowReward(paid[goal] != 0 ? amount : 0);
            row.SetClear(clear);
        }
    }

    private void ShowSuperClear(SI_SINGLE_TEAM team, bool earned)
    {
        m_SuperClear.SetActive(earned);
        m_ResultAnimator.Play(earned ? "Result_HomerunDerbyGame" : "Result_HomerunDerbyGame_SuperOff");
        if (earned)
        {
            (StarReward kind, int amount) = team.Rewards[^1];
            m_SuperIcon.Sprite = StageGoals.RewardIcon(kind, lit: true);
            m_GemReward.Value = $"+{amount}";
            m_AceReward.Value = $"+{m_PlayerIco.ShowAceCards(team.m_btSuperClearGiveCardCount).Grouped()}";
        }
    }
}
