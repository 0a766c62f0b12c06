namespace Longball.Game.Core;

/// <summary>Addresses and keys of this installation. The player's own choices are in <c>GAME_OPTION_MANAGER</c>.</summary>
public sealed record GameSettings
{
    /// <summary>Where a newer version can be had.</summary>
    public string StorePage { get; init; } = "";
}
