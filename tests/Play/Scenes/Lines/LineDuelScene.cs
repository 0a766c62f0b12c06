namespace Longball.Play;

/// <summary>
/// Plays versus against <see cref="LineDuelGuestScene"/>, which runs in another process, while the connection of one or both
/// players fails. If both receive the result, they must agree on the winner.
/// </summary>
[Long]
internal sealed class LineDuelScene : DuelistScene
{
    /// <summary>The last packet at which a connection can fail; the first is 1.</summary>
    private const int Packets = 36;

    /// <summary>The faults of the two connections. In the last case, both players lose contact with the server.</summary>
    private static readonly (Fault Mine, Fault Theirs)[] s_faults =
    [
        (Fault.Lost, Fault.None), (Fault.None, Fault.Lost), (Fault.Broken, Fault.None), (Fault.None, Fault.Broken),
        (Fault.Late, Fault.None), (Fault.None, Fault.Late), (Fault.Dead, Fault.None), (Fault.None, Fault.Dead),
        (Fault.Dead, Fault.Dead),
    ];

    protected override bool IsHost => true;

    protected override string Folder => App.DataFolder;

    protected override void Run()
    {
        StartInLobby();
        OpenProxy();
        string port = $"{Game.Server!.WebPort}";
        new Thread(() => GuestOutput = SceneRunner.Spawn(null, "LineDuelGuest", port, App.DataFolder).Output)
        {
            IsBackground = true,
        }.Start();
        Meet("founded");
        Grant("Trophies", "400");
        Grant("Wallet.Tickets", "5000");
        Meet("rich");
        Recover();
        Sweep(Packets * s_faults.Length, few: 2, at =>
        {
            int packet = 1 + (at / s_faults.Length);
            (Fault mine, Fault theirs) = s_faults[at % s_faults.Length];
            Meet($"{packet} {theirs}");
            string? wrong = PlayEvening(packet, mine);
            string[] guest = Meet("").Split('|');
            HasFailed |= guest[1] is not [':', ..];
            Console.WriteLine($"{packet} {mine}-{theirs}, {Story} | {guest[1]}");

            // The results need not match if a player met the computer instead, or did not receive the result.
            bool agree = MatchUid == 0 || Result is not { } result || guest[0] == $"{MatchUid} {HVSPlayManager.Opposite(result)}"
                || !guest[0].StartsWith($"{MatchUid} eGRT", StringComparison.Ordinal);
            return agree && wrong is null && guest[2] == "" ? null : $"host {Result} {wrong}, guest {guest[0]} {guest[2]}";
        });
    }
}
