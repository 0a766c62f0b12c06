using System.Net;
using Longball.Desktop;
using Longball.Server;

namespace Longball.Play;

/// <summary>
/// A guest and a player with an account switch between their own server and a friend's, and also reach their own by its address.
/// On each server they find the team that they have there. If their own server already runs as a separate program, the game joins
/// it.
/// </summary>
[Long]
internal sealed class HouseholdScene : TestScene
{
    protected override void Run()
    {
        foreach (string beginning in (string[])["begin", "sign up"])
        {
            GoToAndFro(FolderOf($"{beginning} player"), FolderOf($"{beginning} friend"), beginning);
        }
    }

    private void GoToAndFro(string player, string friend, string beginning)
    {
        (string? Server, string Team, string Task)[] visits =
        [
            (null, "Moonshots", beginning), (friend, "Visitors", "begin"), (null, "Moonshots", "return"),
            (friend, "Visitors", "return"), (player, "Moonshots", "return"), (null, "Moonshots", "return"),
            (player, "Moonshots", "join"),
        ];
        foreach ((string? folder, string team, string task) in visits)
        {
            using LocalServer? server = folder is null ? null : new(folder) { Seed = 1 };
            server?.Start();
            (bool passed, string output) =
                SceneRunner.Spawn(player, NameOf(typeof(HouseholdVisitScene)), $"{server?.WebPort ?? 0}", task, team);
            Check($"the run '{task}' of {team} passes:\n{output}", passed);
        }
    }
}

/// <summary>
/// One run of <see cref="HouseholdScene"/>. Arguments: the web port of a server, or 0 for the game's own; the task (begin, sign
/// up, return, or join a server that the game must find by itself); and the team.
/// </summary>
[ByHand]
internal sealed class HouseholdVisitScene : PlayScene
{
    protected override void Run()
    {
        int port = int.Parse(Arguments[0], Fmt.Culture);
        bool joins = Arguments[1] == "join";
        using IDisposable? serving = joins ? FolderLock.TryTake(FolderLock.Server) : null;
        if (joins)
        {
            File.WriteAllText(DataFiles.PathOf(StandaloneServer.AddressFile), $"http://127.0.0.1:{port}");
        }

        Game.Start(joins || port == 0 ? null : new DnsEndPoint("localhost", port));
        UntilTitleAsks();
        Check("the game starts no server of its own beside another one", port == 0 || Game.Server is null);
        switch (Arguments[1])
        {
            case "begin":
                SignIn();
                CreateTeam(Arguments[2]);
                break;
            case "sign up":
                SignUp("slugger", "seventh inning");
                CreateTeam(Arguments[2]);
                break;
            default:
                LeaveTitle();
                break;
        }

        Until(
            "the lobby or a message opens",
            () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK) || MessageBox.GetActive(),
            ServerPatience);
        Check($"no message opens, such as about a missing team: {MessageBox.Message}", !MessageBox.GetActive());
        Check("the player has his team of this server", KOV.ACCOUNT.m_AccountInfo.m_TeamName == Arguments[2]);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }
}
