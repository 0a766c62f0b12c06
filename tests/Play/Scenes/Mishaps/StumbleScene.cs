/*
 * Takes one manager at a time away from the running game, lets it stumble, puts the manager back
 * and checks where the player ends up. The first part does this to popups and screens on the map.
 * The second goes through a table of stumbles during a game, waits for the message that leads to
 * the title, returns, and compares the player's belongings with those held before the first
 * stumble.
 */
using System.Reflection;
using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// The game's own code throws an exception, because the scene removes one of its managers. The player must never get stuck. The
/// ticket for a game that fails is refunded, but not twice in a row.
/// </summary>
internal sealed class StumbleScene : MishapScene
{
    protected override void Run()
    {
        StartTour();
        OpenMap(1);
        Without(nameof(KOV.BOOSTER), () => Tap(Control.eBTC_SINGLE_SELECT_CURR_STAGE, 1));
        Check("a popup that could not open is gone", UI.FindUI(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP) is null);
        OpenStage(1, 1);
        Without(nameof(KOV.SINGLE), () => Tap(Canvas.PixelOf(ControlFor(Control.eBTC_SINGLE_PLAY_CURR_LEVEL)!)));
        Press(Keys.Escape);
        UntilFree(TPUI2_GROUP.eT2G_LOBBY_SINGLE);

        // Spent counts from here, not from the previous stumble. The second and third rows both
        // expect 1, so the third game must cost nothing on balance.
        Belongings full = Owned;
        (string Manager, Action GoThere, uint Spent)[] stumbles =
        [
            (nameof(KOV.TBAE_CACHE), () => PayForStage(1), 0),
            (nameof(KOV.GROUND_MANAGER), () => PayForStage(1), 1),
            (nameof(KOV.GAME_CAMERA), PlayToThePitch, 1),
            (nameof(KOV.PLAYERCARD_MANAGER), () => Tap(Control.eBTC_GAME_START_SINGLE), 1),
        ];
        foreach ((string manager, Action goThere, uint spent) in stumbles)
        {
            goThere();
            // The wait outlasts the patience of the stall watch by five seconds, so that it has
            // time to react.
            Without(manager, () => Seconds(StallWatch.Patience + 5));
            Check(
                $"without {manager}, a message leads to the title",
                MessageBox.IsPopupCase(POPUP_CASE2.ePC_RECONNECT_FAIL));
            ComeBack();
            CheckOwned($"after a game without {manager}", full with { Tickets = full.Tickets - spent });
        }

        PlayToThePitch();
    }

    private void PlayToThePitch()
    {
        PayForStage(1);
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW);
    }

    /// <summary>
    /// The manager must be a static property of KOV with a setter, since it is emptied and refilled
    /// by reflection.
    /// </summary>
    private void Without(string manager, Action play)
    {
        PropertyInfo slot = typeof(KOV).GetProperty(manager)!;
        object? taken = slot.GetValue(null);
        slot.SetValue(null, null);
        play();
        slot.SetValue(null, taken);
        ForgetErrors();
    }
}
