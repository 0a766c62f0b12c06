using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// One of two players who meet in a versus league again and again, while the connection of one or both fails. Their processes
/// coordinate through files in the host's data folder.
/// </summary>
internal abstract class DuelistScene : LineScene
{
    private int _meetings;

    protected override int Matches => 1;

    protected override bool LosesIfCutOff => true;

    protected abstract bool IsHost { get; }

    protected abstract string Folder { get; }

    /// <summary>What the guest's process has printed, once it has ended. The host's scene sets it.</summary>
    protected string? GuestOutput { get; set; }

    protected override void GoOn(int played) => TapSoon(Control.eBTC_VSPLAY_LOBBY_EXIT);

    /// <summary>
    /// Waits until the other player's process has called this method too, and returns its message; "" once the host has ended and
    /// its folder is gone.
    /// </summary>
    protected string Meet(string word)
    {
        string FileOf(bool host) => Path.Combine(Folder, $"meeting {_meetings} {(host ? "host" : "guest")}");
        string draft = Path.Combine(Folder, $"draft {(IsHost ? "host" : "guest")}");
        _meetings++;
        File.WriteAllText(draft, word);
        File.Move(draft, FileOf(IsHost));
        Until(
            "the other player's game has got as far",
            () => File.Exists(FileOf(!IsHost)) || !Directory.Exists(Folder) || GuestOutput is not null,
            limit: float.MaxValue);
        Check($"the guest's process goes on:\n{GuestOutput}", GuestOutput is null);
        return Directory.Exists(Folder) ? File.ReadAllText(FileOf(!IsHost)) : "";
    }
}
