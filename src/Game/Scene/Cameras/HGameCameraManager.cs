namespace Longball.Game.Scene;

/// <summary>How the camera gets to a view.</summary>
public enum CAMERA_ACTION
{
    eCA_NONE,
    eCA_INSTANCE,
    eCA_DELAY,
    eCA_LERP,

    /// <summary>Cuts to the end of the view's animation.</summary>
    eCA_LAST,

    /// <summary>Ends the current view, but leaves the camera where it is.</summary>
    eCA_CLEAR,
}

/// <summary>Drives the game camera from a table: callers name a view, whose row says where to stand and what to do.</summary>
public sealed partial class HGameCameraManager
{
    private const float ClipStart = 0.001f;

    /// <summary>Difference in height, in metres, between the faces of the shortest and the tallest player.</summary>
    private const float FaceHeightRange = 0.27f;

    private static readonly Vector3 s_batterHitPosition = new(-3.1f, 0.91f, -4.93f);
    private static readonly Vector3 s_batterHitRotation = new(-2.7f, 28.3f, 0);

    private readonly CameraShake m_CameraShake;
    private readonly ClipPlayer m_CameraAnimator;
    private readonly CameraFov m_CameraFov;
    private SICameraData m_CurCameraData = new();

    /// <summary>The player that the camera moves along with.</summary>
    private SceneObject? m_TargetObject;

    public HGameCameraManager(Camera gameCamera)
    {
        MAIN_CAMERA = gameCamera;
        LOOK_AT = gameCamera.Owner.GetOrAdd<CameraLookAt>();
        m_CameraShake = gameCamera.Owner.GetOrAdd<CameraShake>();
        m_CameraAnimator = gameCamera.Owner.GetOrAdd<ClipPlayer>();
        m_CameraFov = gameCamera.Owner.GetOrAdd<CameraFov>();
    }

    public Camera MAIN_CAMERA { get; }

    public Transform MAIN_TRANSFORM => MAIN_CAMERA.Transform;

    public CameraLookAt LOOK_AT { get; }

    public E_CAMERA_TYPE2 CAMERA_TYPE { get; private set; } = E_CAMERA_TYPE2.eCT_NONE;

    /// <summary>-1 for a view of a ball hit to the left, 1 to the right, 0 for any other view.</summary>
    public static int SideOf(E_CAMERA_TYPE2 hitView) => hitView switch
    {
        E_CAMERA_TYPE2.eCT_BATTER_L_HIT_L or E_CAMERA_TYPE2.eCT_BATTER_L_HIT_LH
            or E_CAMERA_TYPE2.eCT_BATTER_R_HIT_L or E_CAMERA_TYPE2.eCT_BATTER_R_HIT_LH => -1,
        E_CAMERA_TYPE2.eCT_BATTER_L_HIT_R or E_CAMERA_TYPE2.eCT_BATTER_L_HIT_RH
            or E_CAMERA_TYPE2.eCT_BATTER_R_HIT_R or E_CAMERA_TYPE2.eCT_BATTER_R_HIT_RH => 1,
        _ => 0,
    };

    /// <summary>Sets up any camera from a row of the camera table.</summary>
    public static void UpdateCameraData(Camera applyCamera, SICameraData camData)
    {
        Place(applyCamera, camData.m_v3Position, camData.m_v3Rotation, camData.m_fFOV);
        applyCamera.Orthographic = camData.m_btProjection == 1;
        applyCamera.Near = camData.m_fNear;
        applyCamera.Far = camData.m_fFar;
        applyCamera.ShadowDistance = camData.m_fShadowDistance;
    }

    /// <summary>Shows the camera's picture, or hides it and ends the current view.</summary>
    public void SetActive(bool bActive)
    {
        MAIN_CAMERA.SetActive(bActive);
        if (!bActive)
        {
            ClearCameraType();
        }
    }

    /// <param name="cameraIndex">Index among the view's rows; -1 takes the next one at each call.</param>
    public void ActiveCamera(
        E_CAMERA_TYPE2 eCType,
        CAMERA_ACTION eCAction = CAMERA_ACTION.eCA_INSTANCE,
        float fActionTime = 0,
        int cameraIndex = -1,
        bool disableShake = true)
    {
        m_CameraAnimator.Stop();
        m_CameraFov.Clear();
        m_Move = null;
        m_Pan = null;
        if (eCAction == CAMERA_ACTION.eCA_CLEAR)
        {
            CAMERA_TYPE = E_CAMERA_TYPE2.eCT_NONE;
        }
        else if (eCAction == CAMERA_ACTION.eCA_DELAY)
        {
            m_Move = new(eCAction, eCType, fActionTime, CurrentView, EndsShake: disableShake);
        }
        else if (eCAction != CAMERA_ACTION.eCA_NONE && TakeRow(eCType, cameraIndex))
        {
            View from = CurrentView;
            CAMERA_TYPE = eCType;
            LOOK_AT.Clear();
            m_CameraAnimator.Rewind();
            if (m_CurCameraData.m_PData.m_eParam != eCAMERA_PARAM.eCP_PLAYER_DIST_CAMERA)
            {
                UpdateCameraData(MAIN_CAMERA, m_CurCameraData);
            }

            if (eCAction == CAMERA_ACTION.eCA_LERP)
            {
                Advance(new(eCAction, eCType, fActionTime, from));
                return;
            }

            if (disableShake)
            {
                m_CameraShake.DisableShake();
            }

            m_CameraShake.Recentre();
            StartMode(m_CurCameraData.m_PData, eCAction == CAMERA_ACTION.eCA_LAST ? 1 : ClipStart);
        }
    }

    /// <summary>Moves the camera to the view without playing the view's animation. <see cref="CAMERA_TYPE"/> stays.</summary>
    public void ActiveCameraWithNoParam(E_CAMERA_TYPE2 eCType)
    {
        if (TakeRow(eCType, cameraIndex: -1))
        {
            m_CameraAnimator.Rewind();
            UpdateCameraData(MAIN_CAMERA, m_CurCameraData);
        }
    }

    /// <summary>Leaves the camera where it stands, watching nothing.</summary>
    public void ClearCameraType()
    {
        ActiveCamera(E_CAMERA_TYPE2.eCT_NONE, CAMERA_ACTION.eCA_CLEAR);
        LOOK_AT.Clear();
    }

    public bool CheckPossibleClear(SceneObject lookObject) => LOOK_AT.TARGET_OBJ == lookObject;

    /// <summary>Cuts to a view made for the shortest player, and raises the camera for a taller one.</summary>
    /// <param name="height">0 for the shortest person, 1 for the tallest.</param>
    public void AimAtFace(E_CAMERA_TYPE2 eCType, float height)
    {
        ActiveCamera(eCType);
        float lowest = MAIN_TRANSFORM.Position.Y;
        AdjustCameraPosY(lowest, lowest + FaceHeightRange, height);
    }

    public void AdjustCameraPosY(float fMin, float fMax, float fValue) =>
        MAIN_TRANSFORM.Position = MAIN_TRANSFORM.Position with { Y = float.Lerp(fMin, fMax, fValue) };

    public void CameraPowerShake() => m_CameraShake.PlayShake(seconds: 0.2f, amount: 0.1f);

    public void CameraNormalShake() => m_CameraShake.PlayShake(seconds: 0.15f, amount: 0.06f);

    public void ActivePostProcessVolume() => MAIN_CAMERA.PostProcess = true;

    public void DeActivePostProcessVolume() => MAIN_CAMERA.PostProcess = false;

    private static void Place(Camera camera, Vector3 position, Vector3 rotation, float lens)
    {
        camera.Transform.Position = position;
        camera.Transform.EulerAngles = rotation;
        camera.FieldOfView = camera.OrthographicSize = lens;
    }

    private static SceneObject? PartOf(in CAMERA_DATA mode)
    {
        TBAEPlayInfo? play = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo();
        TBAEPlayer? player = mode.eLookPlayer == SIPLAYER_ROLE.eSR_BATTER
            ? play?.ATTACK_TEAM.CURR_DERBY_BATTER
            : play?.GetPlayer(mode.eLookPlayer);
        return player?.GetBaseObject()?.FindDeep(mode.targetName ?? "");
    }

    private static SceneObject? FindGroundObject(in CAMERA_DATA mode) =>
        KOV.GROUND_MANAGER.GetGroundObject((E_GROUND_OBJECT_TYPE)mode.iValue1);

    private bool TakeRow(E_CAMERA_TYPE2 type, int cameraIndex)
    {
        KOV.TBL.Get<SI2CameraDataTBL>().FindFromTBL(type, out SICameraGroup? group);
        if ((cameraIndex < 0 ? group?.GetNextCamera() : group?.GetCamera(cameraIndex)) is not { } row)
        {
            Log.Error($"카메라 정보를 찾을수 없습니다.!! 카메라 타입 = {type}");
            return false;
        }

        if (row.m_PData.m_eParam == eCAMERA_PARAM.eCT_HDERBY_BATTER_HIT)
        {
            row.m_v3Position = s_batterHitPosition;
            row.m_v3Rotation = s_batterHitRotation;
        }

        m_CurCameraData = row;
        return true;
    }

    private void StartMode(in CAMERA_DATA mode, float clipTime)
    {
        SceneObject? ball = KOV.BALL_MANAGER?.HIT_BALL?.Owner;
        switch (mode.m_eParam)
        {
            case eCAMERA_PARAM.eCP_LOOKAT_DELTA when PartOf(mode) is { } part:
                LOOK_AT.Watch(part, mode.v3DeltaPos1, holdHeight: true);
                break;
            case eCAMERA_PARAM.eCP_LOOKAT_OBJECT when FindGroundObject(mode) is { } thing:
                LOOK_AT.Watch(thing, mode.v3DeltaPos1, holdHeight: true);
                break;
            case eCAMERA_PARAM.eCP_PLAYER_DIST_CAMERA:
                m_TargetObject = PartOf(mode);
                break;
            case eCAMERA_PARAM.eCP_LAST_PLAYER when PartOf(mode) is { } part:
                LOOK_AT.Watch(part, mode.v3DeltaPos1, holdHeight: true);
                m_CameraFov.m_Target = part;
                m_CameraFov.m_fTargetRate = mode.fTargetRate;
                m_CameraFov.m_fStartFOV = mode.fStartFOV;
                m_CameraFov.m_fFOVAnimDur = mode.fFOVAnimDur;
                m_CameraFov.Initialize();
                break;
            case eCAMERA_PARAM.eCP_ANIMATION or eCAMERA_PARAM.eCP_VIEW_ANIMATION:
                m_CameraAnimator.Play(mode.clipName ?? "", clipTime);
                break;
            case eCAMERA_PARAM.eCP_LOOK_ANIMATION when PartOf(mode) is { } part:
                m_CameraAnimator.Play(mode.clipName ?? "", clipTime);
                LOOK_AT.Watch(part);
                break;
            case eCAMERA_PARAM.eCT_HDERBY_CHILD when ball is not null:
                m_Chase = Chase.Riding;
                m_LastBallPosition = ball.Transform.Position;
                break;
            case eCAMERA_PARAM.eCT_HDERBY_SPLINE when ball is not null:
                SICameraSplineData? path = KOV.TBL.Get<SI2CameraSplineTBL>().FindFromTBL(mode.GetDerbySplineIndex());
                m_Spline = path?.m_VectorArray is [var a, var b, var c, var d] ? new(a, b, c, d) : null;
                RideSpline();
                LOOK_AT.Watch(ball, LOOK_AT.DELTA_POS);
                break;
        }
    }
}
