namespace Longball.Game.Tables;

/// <summary>The sets in which sound clips are loaded and freed.</summary>
public enum enumAudioFolder
{
    NONE,
    BGM,
    INGAME,
    COMMON,
    LOBBY,
}
