namespace Longball.Game.Core;

/// <summary>Why the game cannot start, in the player's language.</summary>
public sealed class StartUpException(SystemTextId reason, params object?[] details) : Exception(Describe(reason, details))
{
    /// <summary>What stands above the reason.</summary>
    public static string Title => KOV.LoadSystemMessages() ? SystemTexts.CannotStart : "Longball can't start";

    /// <summary>
    /// What to tell the player of an error at the start, or null if it is a fault of the code. Files may be missing, cut or
    /// unreadable: a virus scanner took them, or the game was not unpacked whole.
    /// </summary>
    public static StartUpException? Behind(Exception? error) => error switch
    {
        null => null,
        StartUpException known => known,
        DriverException => new(SystemTexts.DriverRefuses, error.Message),
        DllNotFoundException or BadImageFormatException or InvalidDataException or IOException or UnauthorizedAccessException =>
            new(SystemTexts.FilesDamaged, error.Message.Split(". ")[0]),
        _ => Behind(error.InnerException),
    };

    // Without the messages there is no other language to say it in.
    private static string Describe(SystemTextId reason, object?[] details) => KOV.LoadSystemMessages()
        ? reason.Format(details)
        : $"Some of the game's files are missing or damaged. Please reinstall the game.\n\n{SISystemStringTBL.AssetName}";
}
