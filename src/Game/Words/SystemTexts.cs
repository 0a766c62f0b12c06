namespace Longball.Game.Words;

/// <summary>The system messages that code shows, by name.</summary>
public static class SystemTexts
{
    public static readonly SystemTextId Ok = new(100016);
    public static readonly SystemTextId Cancel = new(100017);
}
