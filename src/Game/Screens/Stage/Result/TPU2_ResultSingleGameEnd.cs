namespace Longball.Game.Screens.Stage;

/// <summary>The derby screen's last panel of a stage: cleared or not, the goals met, and what they paid this time.</summary>
public sealed partial class TPU2_ResultSingleGameEnd()
    : Popup(BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM, "_NR/UI/Prefabs/Unit/TPU_ResultSingleGameEnd_new")
{
    /// <summary>The music follows what was won in this game, not the banner.</summary>
    private const int RewardsForFanfare = 2;

    private readonly CLEAR_FIRST_GROUP m_Mission0 = new();
    private readonly CLEAR_GROUP[] m_Missions = [new(), new(), new()];
    private ClipPlayer m_ResultAnimator = null!;
    private Text m_StageTitle = null!;
    private SceneObject m_SuccessBanner = null!;
    private SceneObject m_SuccessCon = null!;
    private SceneObject m_FailBanner = null!;
    private SceneObject m_SuperClear = null!;
    private Image m_SuperIcon = null!;
    private Text m_GemReward = null!;
    private Text m_AceReward = null!;
    private HEquipPlayerSmall m_PlayerIco = null!;
    private Text m_Score = null!;
    private SceneObject m_GoldGroup = null!;
    private Text m_Gold = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eSC_NONE;

    /// <summary>The match answers its button: it leaves the park, and this panel with it.</summary>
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
        m_Score.Value = KOV.DERBY_MANAGER.TOTAL_SCORE.Grouped();
        m_GoldGroup.SetActive(result.addGold > 0);
        m_Gold.Value = $"+{result.addGold.Grouped()}";
        ShowGoals(team, result);
        ShowSuperClear(team, result.btRecvRewardS != 0);
        StageGoals.PlayResultMusic(result.CountStar() >= RewardsForFanfare);
    }

    protected override void OnBind()
    {
        Bind(out m_ResultAnimator, ".");
        Bind(out m_StageTitle, "TitleBanner/Stage/TextStageNum");
        Bind(out m_SuccessBanner, "TitleBanner/Success");
        Bind(out m_FailBanner, "TitleBanner/Failed");
        Bind(out m_SuccessCon, "FX_Confetti");
        Bind(out m_SuperClear, "SuperReward");
        Bind(out m_SuperIcon, "SuperReward/Box/RewardGroup/Icon");
        Bind(out m_GemReward, "SuperReward/Box/RewardGroup/Text");
        Bind(out m_AceReward, "SuperReward/Box/RewardGroup_1/Text");
        Bind(out m_PlayerIco, "SuperReward/Box/RewardGroup_1/PlayerSmallItem");
        Bind(out m_Score, "Takings/Score/Value");
        Bind(out m_GoldGroup, "Takings/Gold");
        Bind(out m_Gold, "Takings/Gold/Value");
        Attach(m_Mission0, "StarGroup/Clear0");
        foreach ((int goal, CLEAR_GROUP row) in m_Missions.Index())
        {
            Attach(row, $"StarGroup/Clear{goal + 1}");
        }
    }

    private void ShowGoals(SI_SINGLE_TEAM team, SINGLE_RESULT result)
    {
        m_Mission0.ShowReward(result.btFirstClearCardCount);
        m_Mission0.SetClear(result.IsFistClear());

        // The server only says which goals paid; how much is in the stage's row.
        byte[] stars = [result.btStar1, result.btStar2, result.btStar3];
        byte[] paid = [result.btRecvReward1, result.btRecvReward2, result.btRecvReward3];
        foreach ((int goal, CLEAR_GROUP row) in m_Missions.Index())
        {
            (StarReward kind, int amount) = team.Rewards[goal];
            bool clear = stars[goal] == 1;
            row.ShowGoal(StageGoals.Describe(team, goal), kind, clear);
            row.ShowReward(paid[goal] != 0 ? amount : 0);
            row.SetClear(clear);
        }
    }

    private void ShowSuperClear(SI_SINGLE_TEAM team, bool earned)
    {
        m_SuperClear.SetActive(earned);
        m_ResultAnimator.Play(earned ? "Result_HomerunDerbyGame" : "Result_HomerunDerbyGame_SuperOff");
        if (earned && KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            (StarReward kind, int amount) = team.Rewards[^1];
            m_SuperIcon.Sprite = StageGoals.RewardIcon(kind, lit: true);
            m_GemReward.Value = $"+{amount}";
            m_PlayerIco.Initialize(ace);
            m_AceReward.Value = $"+{team.m_btSuperClearGiveCardCount}";
        }
    }
}
