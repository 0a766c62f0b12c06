namespace Longball.Game.Ball;

/// <summary>The scene's layers. PREFAB_ORIGIN stands for the layer of the figure to which a part is attached.</summary>
public enum SCENE_LAYER
{
    eSL_3D = 8,
    eSL_HOMERUN_WALL,
    eSL_FENCE,
    eSL_MOUND,
    eSL_PLAYER,
    eSL_DERBY_OBJECT = 19,

    /// <summary>The points of a curve that the ball tool edits.</summary>
    eSL_SPLINE_POINT = 28,
    eSL_PHOTO = 30,
    eSL_PREFAB_ORIGIN = 32,
}

/// <summary>The kinds of obstacle that a ball can hit.</summary>
public enum MESH_TYPE
{
    eMT_NONE = -1,
    eMT_NORMAL,
    eMT_WIRE,
    eMT_WEB,
    eMT_HOMERUN_WALL,
    eMT_FENCE,
    eMT_MOUND,
    eMT_STAND,
    eMT_BLOCK,
    eMT_HDERBY_OBJECT,
    eMT_E_BOARD,
}

/// <summary>The state of a derby target.</summary>
public enum E_MESH_TYPE_EVENT
{
    eMTE_NONE,
    eMTE_NORMAL,
    eMTE_CRASHED,
}

/// <summary>Where something lies as seen by a player.</summary>
public enum TARGET_POS_TYPE
{
    eTPT_FORWARD,
    eTPT_LEFT,
    eTPT_RIGHT,
    eTPT_BACKWARD,
}

/// <summary>24 sectors of 15 degrees, clockwise from straight ahead.</summary>
public enum TARGET_POS_TYPE2
{
    eTPT_FORWARD_15,
    eTPT_FORWARD_30,
    eTPT_FORWARD_45,
    eTPT_RIGHT_60,
    eTPT_RIGHT_75,
    eTPT_RIGHT_90,
    eTPT_RIGHT_105,
    eTPT_RIGHT_120,
    eTPT_RIGHT_135,
    eTPT_BACKWARD_150,
    eTPT_BACKWARD_165,
    eTPT_BACKWARD_180,
    eTPT_BACKWARD_195,
    eTPT_BACKWARD_210,
    eTPT_BACKWARD_225,
    eTPT_LEFT_240,
    eTPT_LEFT_255,
    eTPT_LEFT_270,
    eTPT_LEFT_285,
    eTPT_LEFT_300,
    eTPT_LEFT_315,
    eTPT_FORWARD_330,
    eTPT_FORWARD_345,
    eTPT_FORWARD_360,
}
