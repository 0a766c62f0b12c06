using System.Globalization;
using System.Net;

namespace Longball.Play;

/// <summary>
/// The guest in <see cref="LineDuelScene"/>, started by that scene. Arguments: the server's web port and the host's data folder.
/// </summary>
[ByHand]
internal sealed class LineDuelGuestScene : DuelistScene
{
    protected override bool IsHost => false;

    protected override string Folder => Arguments[1];

    protected override void Run()
    {
        Game.Start(new DnsEndPoint("127.0.0.1", int.Parse(Arguments[0], CultureInfo.InvariantCulture)));
        UntilTitleAsks();
        SignIn();
        CreateTeam("Visitors");
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        OpenProxy();
        Meet("founded");
        Meet("rich");
        Recover();
        while (Meet("ready").Split(' ') is [var packet, var fault])
        {
            string? wrong = PlayEvening(Fmt.Int(packet), Enum.Parse<Fault>(fault));
            Meet($"{MatchUid} {Result}|{Story}|{wrong}");
        }
    }
}
