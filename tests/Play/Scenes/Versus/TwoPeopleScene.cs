namespace Longball.Play;

/// <summary>
/// Two copies of the game meet in a versus league and play each other to the end: this one, and <see cref="TwoPeopleGuestScene"/>
/// in another process. Both must have shown the same pitches and hits.
/// </summary>
[Long]
internal sealed class TwoPeopleScene : PersonScene
{
    protected override int StallingPitch => 3;

    public static string ReadyFile(string hostFolder) => Path.Combine(hostFolder, "the guest is ready");

    protected override void Run()
    {
        StartInLobby();
        string port = $"{Game.Server!.WebPort}";
        (bool Passed, string Output)? guest = null;
        new Thread(() => guest = SceneRunner.Spawn(null, "TwoPeopleGuest", port, App.DataFolder)) { IsBackground = true }.Start();
        OpenLeagues();
        Until("the guest's game is ready", () => guest is not null || File.Exists(ReadyFile(App.DataFolder)), ServerPatience);
        PlayMatch();
        Tap(BTC_TYPE2.eBTC_VSPLAY_LOBBY_EXIT_AND_JOIN);
        Meet();
        Until("the match's opening begins", () => !KOV.UI_GLOBAL.IsLoading, ServerPatience);

        // On a slow machine the pitch is still going on when the server gives up on the guest.
        Until(
            "the game shows that it waits for the guest",
            () => KOV.UI_GLOBAL.IsLoading || MessageBox.Message == Texts.OpponentLeft,
            ServerPatience);
        Seconds(1);
        Shot("TwoPeople-waiting");
        Until("a message says that the opponent has left", () => MessageBox.Message == Texts.OpponentLeft, ServerPatience);
        Seconds(1);
        Shot("TwoPeople-left-alone");
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        Check(
            "the remaining player has won and is in the versus lobby",
            KOV.VSPLAY.RESULT == GAME_RESULT_TYPE.eGRT_WIN && IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY));
        Until("the guest's process ends", () => guest is not null, ServerPatience);
        string output = guest!.Value.Output;
        Check($"the guest's process passes:\n{output}", guest.Value.Passed);
        string[] theirs = [.. output.Split('\n').Where(line => line.StartsWith(Note, StringComparison.Ordinal))];
        Seen.ForEach(Console.WriteLine);
        Check(
            $"both games show the same match, not\n{string.Join('\n', theirs)}",
            Seen.SequenceEqual(theirs.Select(line => line.TrimEnd())));
    }
}
