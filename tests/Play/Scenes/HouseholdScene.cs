using System.Net;
using Longball.Desktop;
using Longball.Server;

namespace Longball.Play;

/// <summary>
/// A player goes to and fro between his own server and a friend's, and to his own by its address. Wherever he has been, his team
/// of that place is simply there. While his own server runs by itself, his game plays on that.
/// </summary>
[Long]
internal sealed class HouseholdScene : TestScene
{
    protected override void Run()
    {
        string player = FolderOf("player");
        string friend = FolderOf("friend");
        (string? Server, string Team, string Task)[] visits =
        [
            (null, "Moonshots", "begin"), (friend, "Visitors", "begin"), (null, "Moonshots", "return"),
            (friend, "Visitors", "return"), (player, "Moonshots", "return"), (null, "Moonshots", "return"),
            (player, "Moonshots", "join"),
        ];
        foreach ((string? folder, string team, string task) in visits)
        {
            using LocalServer? server = folder is null ? null : new(folder) { Seed = 1 };
            server?.Start();
            (bool passed, string output) =
                SceneRunner.Spawn(player, NameOf(typeof(HouseholdVisitScene)), $"{server?.WebPort ?? 0}", task, team);
            Check($"{team} to {task}:\n{output}", passed);
        }
    }
}

/// <summary>
/// One run of <see cref="HouseholdScene"/>. Arguments: the web port of somebody's server or 0, whether to begin, to return, or to
/// join the server without being told of it, and the team.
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
        Check("one server for a folder", port == 0 || Game.Server is null);
        SignIn();
        if (Arguments[1] == "begin")
        {
            CreateTeam(Arguments[2]);
        }

        Until("the lobby", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK) || MessageBox.GetActive(), ServerPatience);
        Check($"no word of a missing team: {MessageBox.Message}", !MessageBox.GetActive());
        Check("the team of this place", KOV.ACCOUNT.m_AccountInfo.m_TeamName == Arguments[2]);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }
}
