namespace Longball.Game.Core;

/// <summary>Why the game cannot start, in the player's language.</summary>
public sealed class StartUpException(SystemTextId reason, params object?[] details) : Exception(Describe(reason, details))
{
    /// <summary>What stands above the reason.</summary>
    public static string Title => KOV.LoadSystemMessages() ? SystemTexts.CannotStart : "Longball cannot start";

    // Without the messages there is no other language to say it in.
    private static string Describe(SystemTextId reason, object?[] details) => KOV.LoadSystemMessages()
        ? reason.Format(details)
        : "Some of the game's files are missing or damaged. Please install it again.";
}
