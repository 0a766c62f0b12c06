/*
 * Stands in for a visible body by keeping only the state that the game can ask about. Position and
 * rotation answer the questions of place and direction, and the play methods merely record
 * LAST_MOTION. That record has a use: GetDummyPosition looks up the throwing point by it, through
 * the player given to Initialize. Members that would need a rig are empty or return null, so
 * callers must accept a null OBJECT, ANIMATOR and OFINDER.
 */
namespace Longball.Game.Players;

/// <summary>The body of a player whom nobody sees: position, direction and last motion. Pooled; its player owns it.</summary>
public sealed class TBAEAIObject : TBAECacheObject, TBAEObject
{
    private TBAEPlayer? m_TPlayer;
    private Vector3 m_v3Position;
    /// <summary>
    /// Identity means facing along +Z, as GetForward rotates UnitZ by this.
    /// </summary>
    private Quaternion m_Rotation = Quaternion.Identity;

    public PLAYER_MOTION_TYPE LAST_MOTION { get; set; } = PLAYER_MOTION_TYPE.ePMT_NONE;

    /// <summary>
    /// The play methods leave this alone; apart from the reset in Destroy, it changes only when a
    /// caller sets it.
    /// </summary>
    public int LAST_MOTION_ID { get; set; }

    public OBJ_TYPE EOBJ_TYPE => OBJ_TYPE.eOT_AIOBJECT;

    public SceneObject? OBJECT => null;

    public Animator? ANIMATOR => null;

    public ObjectFinder? OFINDER => null;

    public void Initialize(TBAEPlayer tPlayer) => m_TPlayer = tPlayer;

    public override void Destroy()
    {
        // Clears all the state, so that the next player from the pool starts at the origin, facing
        // +Z, with no motion.
        m_TPlayer = null;
        m_v3Position = Vector3.Zero;
        m_Rotation = Quaternion.Identity;
        LAST_MOTION = PLAYER_MOTION_TYPE.ePMT_NONE;
        LAST_MOTION_ID = 0;
    }

    public void SetPosition(Vector3 v3Pos) => m_v3Position = BBMath.OnGround(v3Pos);

    public override Vector3 GetPosition() => m_v3Position;

    public Vector3 GetForward() => VectorRotate(Vector3.UnitZ);

    public Vector3 GetRotationAngle() => m_Rotation.ToEuler();

    public void LookAt(Vector3 v3Pos, bool bSmooth)
    {
        // The height difference is removed, so the body turns only about the vertical. From (2, 0,
        // 2), a target at (2, 9, 5) gives (0, 0, 3).
        Vector3 way = v3Pos with { Y = m_v3Position.Y } - m_v3Position;
        // A target straight above, below or at the body gives no direction, so the body then faces
        // +Z and does not keep its old direction.
        m_Rotation = way == Vector3.Zero ? Quaternion.Identity : Maths.LookRotation(way);
    }

    /// <summary>
    /// The turn is immediate: duration and side are ignored.
    /// </summary>
    public void LookAt(Vector3 v3Pos, float fDur, bool bLeft) => LookAt(v3Pos, false);

    public void LookAtBack(Vector3 v3Pos, bool bSmooth) => LookAt(2 * m_v3Position - v3Pos, bSmooth);

    public void ApplyReposition(Vector3 v3Pos) => SetPosition(GetReposition(v3Pos));

    /// <summary>
    /// With no rotation, an offset of (0, 1, 2) from (1, 0, 5) gives (1, 1, 7).
    /// </summary>
    public Vector3 GetReposition(Vector3 v3Pos) => m_v3Position + VectorRotate(v3Pos);

    public Vector3 VectorRotate(Vector3 v3Pos) => m_Rotation.Rotate(v3Pos);

    /// <summary>
    /// Turns a world direction into the body's local space. The conjugate is the inverse only while
    /// m_Rotation has unit length.
    /// </summary>
    public Vector3 VectorInvRotate(Vector3 v3Pos) => Quaternion.Conjugate(m_Rotation).Rotate(v3Pos);

    public string GetDummyName(DUMMY_TYPE eType, bool bLeft) => eType switch
    {
        DUMMY_TYPE.eDT_THROW => bLeft ? "LThrow" : "RThrow",
        DUMMY_TYPE.eDT_CATCH => bLeft ? "LCatch" : "RCatch",
        _ => "NO_NAME",
    };

    /// <summary>For <c>eDT_THROW</c>, the point from which the player throws the ball. For all other types, zero.</summary>
    public Vector3 GetDummyPosition(DUMMY_TYPE eType, bool bLeft)
    {
        const float shoulder = 1.5f;
        if (eType != DUMMY_TYPE.eDT_THROW || m_TPlayer is null)
        {
            return Vector3.Zero;
        }

        // The row's offset is turned and moved with the body. Without a row, the height is
        // replaced, not added to: (3, 0, 4) gives (3, 1.5, 4).
        return KOV.TBL.Get<SI2ThrowCatchTBL>().FindFromTBL(m_TPlayer.GetMotionData(LAST_MOTION), out SIThrowCatchData? row)
            ? GetReposition(bLeft ? row.v3LPos : row.v3RPos)
            : m_v3Position with { Y = shoulder };
    }

    /// <summary>
    /// The share of the length is dropped, as there is no pose, but the motion still decides the
    /// throwing point.
    /// </summary>
    public void LastSample(PLAYER_MOTION_TYPE ePMType, float fValue = 1) => LAST_MOTION = ePMType;

    public void PlayAnimation(PLAYER_MOTION_TYPE ePMotionType, float fSpeedRate, float fStartRate) => LAST_MOTION = ePMotionType;

    public void PlayAnimationForce(PLAYER_MOTION_TYPE ePMotionType, float fSpeedRate, float fStartRate) =>
        LAST_MOTION = ePMotionType;

    public void PlayAnimationForceRandom(PLAYER_MOTION_TYPE ePMotionType) => LAST_MOTION = ePMotionType;

    // Nobody sees this body, so the members below do nothing.
    public void BuildPlayerBasic(TBAEPlayer tPlayer, PITCHER_HAND ePPHand) { }

    public void BuildEquip(TBAEPlayer tPlayer, PITCHER_HAND ePPHand) { }

    public void SetName(string strName) { }

    public void SetActive(bool bActive, float fDelay = 0) { }

    /// <summary>
    /// SetActive starts no delay here, so there is none to advance.
    /// </summary>
    public void ForceUpdate() { }

    public void UpdateObject() { }

    /// <summary>
    /// The child keeps its present parent and place.
    /// </summary>
    public void AttachObject(string eFObject, SceneObject child) { }

    public void ActiveEquip(ATTACH_EQUIP eSlot, bool bActive) { }

    public void Rejoice() { }

    public void ApplyHeight(float fHeight) { }

    public void SetDummyPosition(DUMMY_TYPE eType, Vector3 v3Pos) { }

    public void PlayAnimation(string strMotion) { }

    public void CrossFade(PLAYER_MOTION_TYPE ePMotionType, float fCrossDelta, float fStartRate) { }

    public void AnimatorParam(string szParam, bool bValue) { }

    public void AnimatorParam(string szParam, float fValue) { }

    public void ForceAnimationUpdate(float fDelta) { }

    public void SetIKCatchPos(Vector2 v2Pos) { }

    public void SetPlayerLookIK(Transform? HeadLookObj, bool bHead) { }

    public void SetPlayerLookIK(Vector3 v3Pos, bool bHead) { }

    public void SetPlayerHandIK(Transform? HandObj, bool bLeft) { }

    public void SetPlayerHandIK(Vector3 v3HandPos, bool bLeft) { }

    public void StopIK() { }

    public void ActiveIKAnimation(IKACTIVE_TYPE eType, float fDeleay) { }

    public void ExecuteOBJCommand(E_OBJ_COMMAND eCommand, object? obj) { }
}
