using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>The popup of an ordinary stage, with its goals and rewards.</summary>
[Screen(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP, "_NR/UI/Prefabs/UIGroup/UIGroup_StageInfo_SIngle_new", UiLayer.Upper)]
[Offers(Control.eBTC_SINGLE_PLAY_CURR_LEVEL)]
public sealed partial class TPUI2Group_SingleStageInfoPopup() : StageInfoPopup(
    Control.eBTC_SINGLE_STAGE_INFO_POPUP_CLOSE, Control.eBTC_SINGLE_PLAY_CURR_LEVEL,
    UI2_EVENT.eUE_SINGLE_STAGE_INFO_CLOSE, UI2_EVENT.eUE_SINGLE_STAGE_INFO_PLAY)
{
    [At("InBox/RewardGroup/Condition0")] private readonly CLEAR_PLAYER_GROUP m_Mission0 = new();
    [At("InBox/RewardGroup/Condition{1..3}")] private readonly CLEAR_GROUP[] m_Missions = [];
    [At("InBox/RewardGroup/ConditionS")] private readonly CLEAR_PLAYER_GROUP m_SuperClear = new();
    [At("InBox/BtnPlay")] private readonly ButtonMoneyData m_StartButton = null!;
    [At("InBox/Purse/Best")] private readonly Text m_BestScore = null!;
    [At("InBox/Purse/Gold")] private readonly Text m_ClearGold = null!;
    [At("InBox/Advice")] private readonly SceneObject m_Advice = null!;
    [At("InBox/Advice/Text")] private readonly Text m_AdviceText = null!;
    [At("InBox/BattleHint")] private readonly SceneObject m_BattleHint = null!;

    protected override int TicketCost => Single.m_SelectStage?.m_btSingleStaminaCost ?? 0;

    protected override void Fill(SI_SINGLE_STAGE stage, SI_SINGLE_TEAM team)
    {
        SINGLE_MAP_UNIT_DATA progress = Single.FindMapUnitData(team.m_TeamID) ?? new();
        m_BestScore.SetActive(progress.ScoreMax > 0);
        m_BestScore.Value = Texts.BestScore.Format(progress.ScoreMax.Grouped());
        m_ClearGold.Value = $"+{stage.m_StageBonus.Grouped()}";
        m_BattleHint.SetActive(Tour.CanBeHeld(stage));
        m_Mission0.ShowCards(team.m_btFirstClearGiveCardCount);
        m_Mission0.SetClear(progress.IsClear());

        byte[] stars = progress.Stars;
        foreach ((int goal, CLEAR_GROUP row) in m_Missions.Index())
        {
            row.ShowGoal(StageGoals.Describe(team, goal));
            row.ShowReward(team.Rewards[goal]);
            row.SetClear(stars[goal] == 1);
        }

        int goalToLearn = StageGoals.ToLearn(team);
        m_Advice.SetActive(goalToLearn >= 0);
        m_AdviceText.Value = goalToLearn >= 0 ? StageGoals.Advise(team, goalToLearn) : "";

        m_SuperClear.ShowReward(team.Rewards[^1]);
        m_SuperClear.ShowCards(team.m_btSuperClearGiveCardCount);
        m_SuperClear.SetClear(progress.IsSuperClear());
    }

    protected override void ShowPrice() => m_StartButton.SetTicketStyle(TicketCost);

    protected override void StartGame()
    {
        if (Single.m_SelectTeam is { } team)
        {
            Single.SaveTotalStar();
            Ask<A_VXROAD_GAME_START>(
                new R_VXROAD_GAME_START((byte)Single.m_SelectLevel, (byte)Single.m_iSelectStage, (int)team.m_TeamID),
                answer => Play(answer.Tickets), (GameResult.NoTickets, Texts.NoTickets));
        }
    }
}
