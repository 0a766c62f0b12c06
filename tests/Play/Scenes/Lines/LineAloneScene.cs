using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// A match against the computer and its rematch, over a connection that fails. Without arguments, each run tries a few of the
/// failures; docs/scenes.md says how to try them all.
/// </summary>
internal sealed class LineAloneScene : LineScene
{
    private const int Packets = 23;

    private static readonly Fault[] s_faults = [Fault.Lost, Fault.Broken, Fault.Late, Fault.Dead];

    protected override int Matches => 1;

    protected override bool LosesIfCutOff => false;

    private static AI_CONTROLLER AI => KOV.VSPLAY.AI;

    protected override void Run()
    {
        StartInLobby();
        Grant("Trophies", "400");
        Grant("Wallet.Tickets", "5000");
        OpenProxy();
        Recover();
        Sweep(Packets * s_faults.Length, few: 3, at =>
        {
            (int packet, Fault fault) = (1 + (at / s_faults.Length), s_faults[at % s_faults.Length]);
            string? wrong = PlayEvening(packet, fault);
            Console.WriteLine($"{packet} {fault}, {Story}");
            return wrong;
        });
    }

    protected override void GoOn(int played)
    {
        if (played > 1 || (!AI.IS_USER_REMATCH && ControlFor(Control.eBTC_VSPLAY_LOBBY_REMATCH_REQUEST) is null))
        {
            TapSoon(Control.eBTC_VSPLAY_LOBBY_EXIT);
        }
        else if (!AI.IS_USER_REMATCH)
        {
            AI.ForceClearEVStatus();
            AI.PushState(E_AI_CONTROLE_STATUS.eACS_REMATCH_SUGGEST, 1);
            TapSoon(Control.eBTC_VSPLAY_LOBBY_REMATCH_REQUEST);
        }
    }
}
