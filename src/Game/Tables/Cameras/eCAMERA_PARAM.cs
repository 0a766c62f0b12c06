namespace Longball.Game.Tables;

/// <summary>How a camera setting behaves.</summary>
public enum eCAMERA_PARAM
{
    eCP_NORMAL,
    eCP_LOOKAT,
    eCP_LOOKAT_DELTA,
    eCP_ANIMATION,
    eCP_LOOK_ANIMATION,
    eCP_LOOK_BALL,
    eCP_LAST_PLAYER,
    eCP_VIEW,
    eCP_VIEW_ANIMATION,
    eCP_LOOK_BALL_ZOOM,
    eCP_DLOOK_PLAYER,
    eCP_TIMER_CAMERA,
    eCP_PLAYER_DIST_CAMERA,
    eCT_HDERBY_LOOK_BALL,
    eCT_HDERBY_FOV,
    eCT_HDERBY_CHILD,
    eCT_HDERBY_BATTER_HIT,
    eCT_HDERBY_SPLINE,
    eCT_DYNAMIC_SPLINE_TARGET,
    eCT_DYNAMIC_SPLINE_WAIT,
    eCP_VIEW_CAMERA_DIST,
    eCP_LOOKAT_OBJECT,
}

/// <summary>The names of a setting's projection byte.</summary>
public enum CAMERA_PROJECTION
{
    eCP_ORTHO,
    eCP_PERSPECTIVE,
}
