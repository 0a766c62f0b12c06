namespace Longball.Game.Scene;

/// <summary>The ten channels: six for effects, one for music, two mainly for the crowd, one for commentary.</summary>
public enum SOUND_TYPE
{
    eST_EFX,
    eST_EFX_2,
    eST_EFX_3,
    eST_EFX_SPECIAL,
    eST_EFX_CALL,
    eST_EFX_LAST,
    eST_BGM,
    eST_AMBIENT_SOUND1,
    eST_AMBIENT_SOUND2,
    eST_COMMENTARY,
    eST_MAX,
}
