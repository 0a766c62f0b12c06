namespace Longball.Game.Core;

/// <summary>The kinds of rig that a figure can be built on.</summary>
public enum PLDATA_TYPE
{
    ePLT_BATTER_L,
    ePLT_BATTER_R,
    ePLT_DEFENDER_L,
    ePLT_DEFENDER_R,
    ePLT_RUNNER,
    ePLT_CATCHER,
    ePLT_UMPIRE_MAIN,
    ePLT_UMPIRE_SUB,
    ePLT_UMPIRE_MAIN_E,
    ePLT_UMPIRE_SUB_E,
    ePLT_MYPLAYER_L,
    ePLT_MYPLAYER_R,
    ePLT_PHOTO_PLAYER,
    ePLT_MAX,
}

/// <summary>Hands out fresh, undressed rigs, and owns the object under which pooled effects are parked.</summary>
public sealed class PreLoadManager
{
    public SceneObject ROOT { get; } = new("OBJ_POOL") { Layer = 11, SiblingIndex = 0 };

    /// <summary>A new rig, which the caller destroys when done with it.</summary>
    public SceneObject? PopObject(PLDATA_TYPE ePLType) => HDATA.IF.LoadObject("Player/Prefabs/" + ePLType switch
    {
        PLDATA_TYPE.ePLT_BATTER_L => "MBatter_L",
        PLDATA_TYPE.ePLT_BATTER_R or PLDATA_TYPE.ePLT_RUNNER => "MBatter_R",
        PLDATA_TYPE.ePLT_DEFENDER_L => "MDefender_L",
        PLDATA_TYPE.ePLT_DEFENDER_R or PLDATA_TYPE.ePLT_CATCHER => "MDefender_R",
        PLDATA_TYPE.ePLT_MYPLAYER_L => "MyPlayer_L",
        PLDATA_TYPE.ePLT_MYPLAYER_R => "MyPlayer_R",
        PLDATA_TYPE.ePLT_PHOTO_PLAYER => "PhotoPlayer",
        _ => "PlayerE",
    });
}
