namespace Longball.Game.Players;

/// <summary>The kind of a player's body: an animated figure, or only a position.</summary>
public enum OBJ_TYPE
{
    eOT_3DOBJECT,
    eOT_AIOBJECT,
}

/// <summary>A named point of a rig.</summary>
public enum DUMMY_TYPE
{
    eDT_NONE,
    eDT_THROW,
    eDT_CATCH,
    eDT_FOOTSTEP,
    eDT_SHADOW,
}

/// <summary>A command that a player passes on to his body.</summary>
public enum E_OBJ_COMMAND
{
    eOC_NONE,
    eOC_ATTACH_BACKNAME,
}

/// <summary>How the weight of the inverse kinematics ramps.</summary>
public enum IKACTIVE_TYPE
{
    eIKAT_DISABLE,
    eIKAT_ENABLE,
    eIKAT_ENABLE_DISABLE,
    eIKAT_KEEP,
}

/// <summary>The equipment slots of a dressed figure.</summary>
public enum ATTACH_EQUIP
{
    eAE_BODY,
    eAE_PANTS,
    eAE_UNDER_SHIRTS,
    eAE_HAND,
    eAE_CAP,
    eAE_CATCHER_BODY,
    eAE_CATCHER_HELMET,
    eAE_CATCHER_GLOVE,
    eAE_GLOVE,
    eAE_SHOSE,
    eAE_BAT,
    eAE_GUARD_FOOT,
    eAE_GUARD_ARM,
    eAE_GOGGLE,
    eAE_ARMBAND_L,
    eAE_ARMBAND_R,
    eAE_FACE,
    eAE_HAIR,
    eAE_BEARD,
    eAE_FLOGO,
    eAE_FRNUMBER,
    eAE_FLNUMBER,
    eAE_BNAME,
    eAE_CLOGO,
    eAE_MAX,
}
