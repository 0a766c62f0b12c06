namespace Longball.Game.Players;

/// <summary>The actions that a motion asks of the rig's inverse kinematics.</summary>
public enum IKACTION_TYPE
{
    eIKAT_LOOK,
    eIKAT_LOOK_HAND_RECV,
    eIKAT_RUN_CATCH,
    eIKAT_HAND_PARAM,
    eIKAT_DISABLE,
    eIKAT_DISABLE_ANIM,
}
