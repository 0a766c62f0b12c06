using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>A match against the computer: the search, both halves, and the result in the versus lobby.</summary>
internal sealed class HitchVersusScene : HitchScene
{
    protected override Action[] Flows => [Versus];

    private void Versus()
    {
        uint trophies = Account.TROPHY;
        OpenLeagues();
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Until("the versus match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
        BatUntil("the versus match ends", () =>
        {
            if (UI.BackButton == Control.eBTC_ACTION_SKIP)
            {
                KOV.TPLAY_MANAGER.OnClick(Control.eBTC_ACTION_SKIP);
            }

            if (Now == State.eTPS_QRZ7_HDERBY_THROW_START)
            {
                Derby.RemainBallCount = 0;
            }

            return Now == State.eTPS_QRZ7_VXVSPLAY_GAME_END;
        }, 100 * ServerPatience);
        Until("the versus lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY));
        Check(
            $"the trophies, now {Account.TROPHY} after {trophies}, fit the result {KOV.VSPLAY.RESULT}",
            Account.TROPHY.CompareTo(trophies) == KOV.VSPLAY.RESULT switch
            {
                GAME_RESULT_TYPE.eGRT_WIN => 1,
                GAME_RESULT_TYPE.eGRT_LOSE => -1,
                _ => 0,
            });
        Seconds(4);
    }
}
