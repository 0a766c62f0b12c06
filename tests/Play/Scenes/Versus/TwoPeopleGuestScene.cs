using System.Globalization;
using System.Net;

namespace Longball.Play;

/// <summary>
/// The guest of <see cref="TwoPeopleScene"/>, which starts it. Plays at 30 frames a second over a slow connection. The arguments
/// are the server's web port and the host's data folder.
/// </summary>
[ByHand]
internal sealed class TwoPeopleGuestScene : PersonScene
{
    private const float ProxyDelay = 0.15f;

    private SlowProxy? _proxy;

    protected override int StallingPitch => 5;

    public override void End()
    {
        _proxy?.Dispose();
        base.End();
    }

    protected override void Run()
    {
        FrameLength = 1 / 30f;
        Game.Start(new DnsEndPoint("127.0.0.1", int.Parse(Arguments[0], CultureInfo.InvariantCulture)));
        UntilTitleAsks();
        SignIn();
        CreateTeam("Visitors");
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        _proxy = new SlowProxy(KOV.NET_CLIENT.m_ServerPort, TimeSpan.FromSeconds(ProxyDelay / Pace));
        OpenLeagues();
        File.WriteAllText(TwoPeopleScene.ReadyFile(Arguments[1]), "");
        PlayMatch();

        // Gives the host's game time to ask for a computer opponent before the guest searches again.
        Seconds(20);
        Tap(BTC_TYPE2.eBTC_VSPLAY_LOBBY_EXIT_AND_JOIN);
        Meet();
        BatUntil("a pitch is thrown", () => Now == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_THROW);
        Seen.ForEach(Console.WriteLine);
    }

    /// <summary>Routes the battle channel through the slow connection.</summary>
    protected override void PlayFrame(in InputState input)
    {
        if (_proxy is not null && KOV.NET_CLIENT.m_eServerType == ESERVER_TYPE.eST_GAME_2_BATTLE_CHANNEL)
        {
            KOV.NET_CLIENT.m_ServerPort = _proxy.Port;
        }

        base.PlayFrame(input);
    }
}
