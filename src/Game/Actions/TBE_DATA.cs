using System.Runtime.InteropServices;

namespace Longball.Game.Actions;

/// <summary>
/// The payload of a <see cref="TimedRecord"/>: a union, so writing one member overwrites the others. All records of a player's
/// move begin with its start and end point, so <see cref="moveData"/> can always read these.
/// </summary>
[StructLayout(LayoutKind.Explicit)]
public struct TBE_DATA
{
    [FieldOffset(0)] public TBE_MOVE moveData;
    [FieldOffset(0)] public TBE_MOTION_MOVE motionMoveData;
    [FieldOffset(0)] public TBE_MOTION_MOVE_SIM motionMoveSimData;
    [FieldOffset(0)] public TBE_THROW throwData;
    [FieldOffset(0)] public TBE_BALL ballData;
    [FieldOffset(0)] public TBE_TARGET targetData;
    [FieldOffset(0)] public TBE_RECV recvData;
    [FieldOffset(0)] public TBE_RSTATE rState;
    [FieldOffset(0)] public TBE_REPOSITION repos;
    [FieldOffset(0)] public TBE_UMPIRE umpire;
    [FieldOffset(0)] public TBE_BLEND_MOVE blenMove;
    [FieldOffset(0)] public TBE_ROUND_MOVE roundMove;
    [FieldOffset(0)] public TBE_TBPARAM tbParam;
    [FieldOffset(0)] public TBE_SETINFO tbSetInfo;
}

/// <summary>A move from one point to another. In a wait at home plate, v3Start.X is its length in seconds.</summary>
public record struct TBE_MOVE(Vector3 v3Start, Vector3 v3End, PROCESS_ROLE ePRole);

/// <summary>The place and state of a runner who turns back.</summary>
public record struct TBE_RSTATE(Vector3 v3Start, RUNNER_STATE eRState);

/// <summary>A curved move, bent sideways by the two offsets.</summary>
public record struct TBE_ROUND_MOVE(Vector3 v3Start, Vector3 v3End, float fDelta1, float fDelta2, bool bLeft);

/// <summary>A move, and the motion to play during it or at its end.</summary>
public record struct TBE_MOTION_MOVE(
    Vector3 v3Start, Vector3 v3End, Vector3 v3Target, PROCESS_ROLE ePRole, PLAYER_MOTION_TYPE ePMotion, AI_COMMAND eAICommand);

/// <summary>As <see cref="TBE_MOTION_MOVE"/>, but with the computed position of the ball at the catch.</summary>
public record struct TBE_MOTION_MOVE_SIM(
    Vector3 v3Start, Vector3 v3End, Vector3 v3Target, Vector3 v3BallPos,
    PROCESS_ROLE ePRole, PLAYER_MOTION_TYPE ePMotion, AI_COMMAND eAICommand);

/// <summary>A throw to the player whose role is <c>RoleIndex</c>; also a pitch or a tag, which names no receiver.</summary>
public record struct TBE_THROW(
    int RoleIndex, PLAYER_MOTION_TYPE ePMotion, THROW_TYPE eTType, float fDistance, THROW_BALL_SPEED_TYPE eBSpeedType);

/// <summary>The details of a throw for its receiver.</summary>
public record struct TBE_RECV(int RoleIndex, float fDistance, bool bBasePlayer, PLAYER_MOTION_TYPE ePMotion, float fCatchY);

/// <summary>The launch values of a thrown or batted ball.</summary>
public record struct TBE_BALL(
    TMSG_BALL_TTYPE btType, float fLHDegree, float fLRDegree, float fForce, Vector3 v3StartPos, Vector3 v3EForce);

/// <summary>A motion, a number and a point. What the number and the point mean depends on the action or event.</summary>
public record struct TBE_TARGET(int iTarget, PLAYER_MOTION_TYPE ePMotion, bool bCheck, Vector3 v3Target);

/// <summary>A motion and, for some actions, the position to play it at.</summary>
public record struct TBE_REPOSITION(PLAYER_MOTION_TYPE ePMotion, Vector3 v3Pos);

/// <summary>An umpire's move or call.</summary>
public record struct TBE_UMPIRE(UMPIRE_TYPE eUType, PLAYER_MOTION ePMotion, Vector3 v3Start, Vector3 v3End);

/// <summary>The values needed to build a pitch again.</summary>
public record struct TBE_TBPARAM(
    int BallType, int BallTypeID, PITCHER_RELEASE ePitcherRelease, float fSPMeter, float fBQuality, Vector2 v2PitchPos);

/// <summary>A player's place, direction and motion. In a dive back to base, v3Pos.X is the share of the motion to skip.</summary>
public record struct TBE_SETINFO(PLAYER_MOTION_TYPE ePMotion, Vector3 v3Pos, Vector3 v3Forward);

/// <summary>A run whose running clip fades out over the last quarter.</summary>
public record struct TBE_BLEND_MOVE(
    Vector3 v3Start, Vector3 v3End, float fDist,
    float fStartMin, float fStartMax, float fEndMin, float fEndMax, float fParam, PROCESS_ROLE ePRole)
{
    public void BuildMinMaxData(Vector3 start, Vector3 end, PROCESS_ROLE role)
    {
        float length = Vector3.Distance(start, end);
        float fullSpeed = length - 0.25f * length;
        this = new(start, end, length, 0, fullSpeed, fullSpeed, length, fParam, role);
    }

    /// <summary>The blend weight of the running clip at this fraction of the distance. It falls to 0 at the end.</summary>
    public readonly float FindBlendMoveValue(float fraction) =>
        fEndMax > fEndMin ? 1 - Math.Clamp((fDist * fraction - fEndMin) / (fEndMax - fEndMin), 0, 1) : 0;
}
