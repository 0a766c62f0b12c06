namespace Longball.Game.Players;

/// <summary>A match player's body: it has his position, plays his motions and carries his equipment.</summary>
public interface TBAEObject
{
    /// <summary>The last motion played. <c>PlayAnimation</c> also sets it when the body is hidden or lacks the clip.</summary>
    PLAYER_MOTION_TYPE LAST_MOTION { get; set; }

    /// <summary>Hash of the last motion's animator state. Motions that mix several clips may leave it unchanged.</summary>
    int LAST_MOTION_ID { get; set; }

    OBJ_TYPE EOBJ_TYPE { get; }

    SceneObject? OBJECT { get; }

    Animator? ANIMATOR { get; }

    ObjectFinder? OFINDER { get; }

    void Initialize(TBAEPlayer tPlayer);

    void Destroy();

    /// <summary>Takes the rig for the player's role and handedness. For a batter, <c>ePPHand</c> is the pitcher's arm.</summary>
    void BuildPlayerBasic(TBAEPlayer tPlayer, PITCHER_HAND ePPHand);

    void BuildEquip(TBAEPlayer tPlayer, PITCHER_HAND ePPHand);

    void SetName(string strName);

    void SetActive(bool bActive, float fDelay = 0);

    /// <summary>Advances a delayed show or hide by one frame.</summary>
    void ForceUpdate();

    /// <summary>
    /// Called once a frame where many players are in view: matches the legs to the run, and hides some details that are
    /// far from the camera or turned away.
    /// </summary>
    void UpdateObject();

    /// <summary>Stands the body on the ground, or on the mound, at this point.</summary>
    void SetPosition(Vector3 v3Pos);

    Vector3 GetPosition();

    Vector3 GetForward();

    Vector3 GetRotationAngle();

    void LookAt(Vector3 v3Pos, bool bSmooth);

    void LookAt(Vector3 v3Pos, float fDur, bool bLeft);

    void LookAtBack(Vector3 v3Pos, bool bSmooth);

    /// <summary>Moves the body by an offset in its local space.</summary>
    void ApplyReposition(Vector3 v3Pos);

    /// <summary>The world position of an offset in the body's local space.</summary>
    Vector3 GetReposition(Vector3 v3Pos);

    void AttachObject(string eFObject, SceneObject child);

    void ActiveEquip(ATTACH_EQUIP eSlot, bool bActive);

    /// <summary>Makes the face laugh from now on.</summary>
    void Rejoice();

    /// <param name="fHeight">0 for the shortest person, 1 for the tallest.</param>
    void ApplyHeight(float fHeight);

    string GetDummyName(DUMMY_TYPE eType, bool bLeft);

    Vector3 GetDummyPosition(DUMMY_TYPE eType, bool bLeft);

    void SetDummyPosition(DUMMY_TYPE eType, Vector3 v3Pos);

    /// <summary>
    /// If the last motion has not yet played to its end, blends into the beginning of the new one and ignores <c>fStartRate</c>.
    /// Otherwise acts like <see cref="PlayAnimationForce"/>.
    /// </summary>
    void PlayAnimation(PLAYER_MOTION_TYPE ePMotionType, float fSpeedRate, float fStartRate);

    /// <summary>
    /// Switches to the motion at once, but blends briefly into running, most fielding and some stances. Most motions begin at
    /// the share <c>fStartRate</c> of their length or, if that is 0, at the share set for the clip.
    /// </summary>
    void PlayAnimationForce(PLAYER_MOTION_TYPE ePMotionType, float fSpeedRate, float fStartRate);

    void PlayAnimationForceRandom(PLAYER_MOTION_TYPE ePMotionType);

    void PlayAnimation(string strMotion);

    void CrossFade(PLAYER_MOTION_TYPE ePMotionType, float fCrossDelta, float fStartRate);

    /// <summary>Jumps to the pose at this share of a motion's length. The default is the last pose.</summary>
    void LastSample(PLAYER_MOTION_TYPE ePMType, float fValue = 1);

    void AnimatorParam(string szParam, bool bValue);

    void AnimatorParam(string szParam, float fValue);

    void ForceAnimationUpdate(float fDelta);

    void SetIKCatchPos(Vector2 v2Pos);

    void SetPlayerLookIK(Transform? HeadLookObj, bool bHead);

    void SetPlayerLookIK(Vector3 v3Pos, bool bHead);

    void SetPlayerHandIK(Transform? HandObj, bool bLeft);

    void SetPlayerHandIK(Vector3 v3HandPos, bool bLeft);

    void StopIK();

    void ActiveIKAnimation(IKACTIVE_TYPE eType, float fDeleay);

    void ExecuteOBJCommand(E_OBJ_COMMAND eCommand, object? obj);
}
