using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The countdowns on the lobby's buttons.</summary>
public sealed class LobbyClockTests : GameTest
{
    [Fact]
    public void LobbyTimersCatchUpWhenTheLobbyIsShownAgain()
    {
        HPlayManager.Boot();
        KOV.ADS.m_ADSManager.SetLadder(new(1, 1, 0, 300));
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Text left = World.Find("SideGroup/BtnAds/RemainTime")!.Get<Text>()!;
        string atFirst = left.Value;
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_MAIN_2_SETTING);
        Step(290);
        Assert.Equal(atFirst, left.Value);

        KOV.UI_MANAGER.OnClick(Control.eBTC_SETTING_CLOSE);
        Step(0.1f);
        Assert.Equal(GameUtil.ConvertTimeSecCompact(9), left.Value);
    }
}
