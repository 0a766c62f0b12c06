/*
 * Checks two messages around stage battles: the warning when a pitcher who already holds a stage
 * is chosen for another, and the title after a battle. The constructor selects level 1, stage 2,
 * on which both tests rely.
 */
using Longball.Game.Screens.Stage;

namespace Longball.Game.Tests;

/// <summary>The messages to the player after a battle for a stage.</summary>
public sealed class BattleResultTests : DerbyTest
{
    private const ushort Held = 1002;
    private const uint MyTeam = 7;

    public BattleResultTests()
    {
        (KOV.SINGLE.m_SelectLevel, KOV.SINGLE.m_iSelectStage) = (1, 2);
        KOV.SINGLE.FindStageData();
    }

    [Theory]
    [InlineData(Held, false)]
    [InlineData(1005, true)]
    public void IfThePitcherHoldsAnotherStageThePopupWarnsAndEnterDoesNotLeaveHimHere(ushort stage, bool loses)
    {
        // Stage 1005 is shown as "1-5". With 1002, the stage being played, the pitcher has nothing
        // to lose and the warning stays empty.
        KOV.SINGLE.SetOccupyStageUID(0, stage);
        var popup = new DEPLOY_POPUP();
        Screen.Open(popup);
        popup.OnClick(BTC_TYPE2.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT, 0);
        Assert.Equal(loses ? Texts.LosesStage.Format("1-5") : "", popup.Root.Require<Text>("Panel/Leaving").Value);
        KOV.BACK_KEY.ProcessEnterKey();
        // Enter closes the popup in the harmless case but leaves it open when a stage would be
        // lost.
        Assert.Equal(loses, popup.GetActive());
    }

    [Theory]
    [InlineData(MyTeam, false)]
    [InlineData(8, true)]
    public void OnlyIfAnotherTeamHoldsTheStageDoesTheTitleSayTheyHeldOn(uint holder, bool heldOn)
    {
        KOV.BATTLE_TEAM.AddOccupy(new() { m_usStageUID = Held, m_TeamDBKey = holder, m_OccupyPoint = 900, m_btLevel = 1 }, false);
        KOV.BATTLE_TEAM.SetOccupyDirty(Held, false);
        var panel = new TPU2_ResultVXOccupyGameEnd();
        Screen.Open(panel);
        Assert.Equal(!heldOn, panel.Root.Require<Text>("TitleBanner/Failed/Text").Value == Texts.NotThisTime);
    }
}
