using System.Diagnostics;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>The program is killed at one awkward moment after another. Each new start finds what the last one had.</summary>
[Long]
internal sealed class CrashScene : TestScene
{
    protected override void Run()
    {
        foreach (DoomedRunScene.Moment moment in Enum.GetValues<DoomedRunScene.Moment>())
        {
            (_, string output) = SceneRunner.Spawn(App.DataFolder, NameOf(typeof(DoomedRunScene)), $"{moment}");
            Check($"the run to reach {moment}:\n{output}", output.Contains(DoomedRunScene.LastWords, StringComparison.Ordinal));
        }
    }
}

/// <summary>One run of <see cref="CrashScene"/>. It expects what the run before it left.</summary>
[ByHand]
internal sealed class DoomedRunScene : MishapScene
{
    public const string LastWords = "killed as planned";

    public enum Moment { Founding, Pitch, Report, Lobby }

    protected override void Run()
    {
        StartGame();
        SignIn();
        PlayUntil(Enum.Parse<Moment>(Arguments.FirstOrDefault("Founding")));
        Check("no error so far", true);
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
            Check("the stars whose answer never came", Owned.Stars > 0);
            return;
        }

        if (moment == Moment.Report)
        {
            // As though the game that was cut short had cost the last one.
            Account.PLAY_TICKET = 0;
        }

        PayForStage(1);
        Check("one ticket for the stage, however often it was cut short", Owned.Tickets == SD_GAME_ACCOUNT_INFO.FullTickets - 1);
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW);
        if (moment == Moment.Report)
        {
            LoseAnswer(PACKET_TYPE.A_VXROAD_GAME_END, () => BatUntil(State.eTPS_QRZ7_VEXIL_GAME_END_READY));
        }
    }
}
