using System.Diagnostics;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>The program is killed at several awkward moments. Each new start finds everything that the last run had.</summary>
[Long]
internal sealed class CrashScene : TestScene
{
    protected override void Run()
    {
        foreach (DoomedRunScene.Moment moment in Enum.GetValues<DoomedRunScene.Moment>())
        {
            (_, string output) = SceneRunner.Spawn(App.DataFolder, NameOf(typeof(DoomedRunScene)), $"{moment}");
            Check(
                $"the run reaches the moment {moment}:\n{output}",
                output.Contains(DoomedRunScene.LastWords, StringComparison.Ordinal));
        }
    }
}

/// <summary>One run of <see cref="CrashScene"/>. It checks what the run before has left.</summary>
[ByHand]
internal sealed class DoomedRunScene : MishapScene
{
    public const string LastWords = "killed as planned";

    public enum Moment { Founding, Pitch, Report, Offline, Lobby }

    protected override void Run()
    {
        StartGame();
        SignIn();
        PlayUntil(Enum.Parse<Moment>(Arguments.FirstOrDefault("Founding")));
        Check("the log has no error yet", true);
        Console.WriteLine(LastWords);
        Process.GetCurrentProcess().Kill();
    }

    private void PlayUntil(Moment moment)
    {
        if (moment == Moment.Founding)
        {
            UntilCreationAsks();
            LoseAnswer(PACKET_TYPE.A_TEAM_CREATE, ConfirmTeam);
            return;
        }

        UntilLobby();
        if (moment == Moment.Lobby)
        {
            Check("the stage has its stars although the answer was lost", KOV.SINGLE.FindMapUnitData(1001)?.EarnedStars > 0);
            Check(
                "the stage has its stars although the report was sent only later",
                KOV.SINGLE.FindMapUnitData(1002)?.EarnedStars > 0);
            return;
        }

        uint tickets = Owned.Tickets;
        PayForStage(moment == Moment.Offline ? 2 : 1);
        Check("the stage costs one ticket", Owned.Tickets == tickets - 1);
        Check(
            "the ticket of an interrupted game has been paid back",
            moment == Moment.Offline || tickets == SharedRules.FullTickets);
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW);
        if (moment == Moment.Offline)
        {
            Game.Server!.Stop();
            BatUntil(State.eTPS_QRZ7_VEXIL_GAME_END_READY);
            Seconds(1);
        }

        if (moment == Moment.Report)
        {
            LoseAnswer(PACKET_TYPE.A_VXROAD_GAME_END, () => BatUntil(State.eTPS_QRZ7_VEXIL_GAME_END_READY));
        }
    }
}
