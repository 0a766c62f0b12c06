using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>All that is played alone, cut short to a ball.</summary>
[Long]
internal sealed class HitchPlateScene : HitchScene
{
    protected override Action[] Flows => [Stage, Battle, DerbyNight, Practice];

    private void Stage()
    {
        uint tickets = Account.PLAY_TICKET;
        EnterStage(1, 1);
        PlayOut(State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END);
        Seconds(2.5f);
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        UntilMap();
        Check($"a ticket for the game, not {tickets - Account.PLAY_TICKET}", tickets - Account.PLAY_TICKET == 1);
    }

    private void Battle()
    {
        OpenStage(1, 2);
        UntilScreen(TPUI2_GROUP.eT2G_BATTLE_STAGE_INFO_POPUP);
        Seconds(0.4f);
        if (UI.OpenPopups.Length > 0)
        {
            Press(Keys.Escape);
            Seconds(0.4f);
        }

        PlayBall(Control.eBTC_VEXIL_PLAY_CURR_LEVEL);
        PlayOut(State.eTPS_QRZ7_VEXIL_GAME_END);
        Seconds(3);
        Tap(Control.eBTC_HDERBY_BATTLE_GAME_END_CONFIRM);
        UntilMap();
    }

    private void DerbyNight()
    {
        OpenStage(Tour.EventLevel, 1);
        UntilScreen(TPUI2_GROUP.eT2G_HDERBY_STAGE_INFO_POPUP);
        Seconds(0.3f);
        PlayBall(Control.eBTC_HDERBY_PLAY_CURR_LEVEL);
        PlayOut(State.eTPS_QRZ7_HDERBY_GAME_END);
        Until("the result", () => Shows("GameResultGroup_new"));
        Seconds(2.5f);
        Press(Keys.Escape);
        UntilMap();
    }

    private void Practice()
    {
        LetMinutesPass();
        Seconds(0.6f);
        Tap(Control.eBTC_GAME_START1);
        Until("the match", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_INGAME), ServerPatience);
        PlayOut(State.eTPS_QRZ7_VEXIL_PRACTICE_GAME_END);
        Seconds(2);
        Check("the practice to be paid", Derby.PAY.Gold > 0);
        Tap(Control.eBTC_HDERBY_PRACTICE_GAME_END);
    }

    private void PlayOut(State end)
    {
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW_START);
        Derby.RemainBallCount = 1;
        BatUntil("the result", () =>
        {
            if (ControlFor(Control.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE) is not null)
            {
                Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT, 0);
                Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE);
            }

            return Now == end;
        }, 100 * ServerPatience);
    }

    private void UntilMap()
    {
        Until("the map", () => IsMapShowing && !UI.IsLocked, ServerPatience);
        Seconds(3);
    }
}
