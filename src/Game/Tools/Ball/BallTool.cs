using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Tools;

/// <summary>
/// A developer tool to edit pitches: it opens the pitching practice without a server, and throws the edited pitch. Docs:
/// tools.md.
/// </summary>
public sealed class BallTool : KOVSceneManager
{
    private const PLAYER_MOTION_TYPE Delivery = PLAYER_MOTION_TYPE.ePMT_P_THROW_1;
    private const float PickerMetresPerSecond = 0.2f;

    /// <summary>How far in front of the middle of home plate the picker marks the pitch's target, in metres.</summary>
    private const float PickerZ = 0.05f;

    private static readonly Vector3 s_zone = new(0, BBMath.ZoneCenterY, 0);

    public SplineTool m_SplineTool = null!;
    public SceneObject m_Picker = null!;
    public LineRenderer m_ThrowLine = null!;
    public OrbitCamera m_Orbit = null!;

    private CustomTimer m_ThrowTimer;
    private float m_fThrowMotionTime;
    private float m_KMSpeed = 120;
    private float m_CurrentRate = 0.5f;
    private BallToolForm? m_Form;
    private Quaternion m_Framed;

    /// <summary>Degrees by which a view is tilted down, so that its middle appears above the form.</summary>
    private float Tilt => MathF.Atan(0.42f * MathF.Tan(m_MainCamera.FieldOfView / 2 * Maths.DegToRad)) * Maths.RadToDeg;

    private static TMatch? Match => KOV.TMATCH_MANAGER.CURR_MATCH;

    private static TBAETeam? Battery => Match?.TPLAY_INFO?.DEFENSE_TEAM;

    private static TBAEPlayer? Pitcher => Battery?.CURR_PRACTICE_PITCHER;

    /// <summary>Loads the tool's scene instead of the game's, without a server.</summary>
    /// <exception cref="StartUpException">The tool cannot run.</exception>
    public static void Open()
    {
        Template.Register(typeof(BallTool).Assembly);
        GAME_OPTION_MANAGER.Initialize();
        KOV.OPTION_MANAGER = OptionManager.ForDevelopers();
        if (HDATA.IF.LoadObject("Tools/BallTool") is null)
        {
            throw new StartUpException(SystemTexts.FilesDamaged, "assets/Tools/BallTool.xml");
        }
    }

    public override void ExecuteUICommand(
        CORUTINE_WORKER2 eWorker, PLAYER_PHOTO_MAKE_TYPE eCards = PLAYER_PHOTO_MAKE_TYPE.E_MAKE_WITH_NO_PHOTO) =>
        StartJob(eWorker, eCards);

    public override void OnEnterModule(State eState)
    {
        base.OnEnterModule(eState);
        m_Orbit.Enabled = false;
        if (eState == State.eTPS_QRZ7_BALLTOOL_PREPARE && m_Form is null)
        {
            m_Form = new BallToolForm(KOV.UI_MANAGER.CURR_UI!.Root.Require<SceneObject>("Tool"));
            m_Form.ShowSettings(m_CurrentRate, m_KMSpeed);
            BeginAnew();
        }
    }

    public override void OnClick(BTC_TYPE2 iButton)
    {
        m_Form?.LogString(COLOR_TYPE.eCT_BLUE, "");
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_BALLTOOL_CHANGE_TOOL_CAMERA: ChangeCamera(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_UPDATE_THROW_POS:
                m_SplineTool.ZAlign(ReleasePoint());
                m_Form?.ShowRates(m_SplineTool.SIBALL_DATA);
                break;
            case BTC_TYPE2.eBTC_BALLTOOL_SPLINE_BUILD_RATE:
                m_SplineTool.OnBuildRate();
                m_Form?.ShowRates(m_SplineTool.SIBALL_DATA);
                break;
            case BTC_TYPE2.eBTC_BALLTOOL_SPLINE_THROW_RATE_APPLY: Read("Rate", ref m_CurrentRate); break;
            case BTC_TYPE2.eBTC_BALLTOOL_SPLINE_X_FLIP: m_SplineTool.XPositionFlip(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_THROW_BALL: ThrowBall(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_INIT_SPLINE: BeginAnew(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_FILE_LOAD: LoadFile(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_FILE_SAVE: SaveFile(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_TBL_LOAD: LoadFromTable(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_INFO_UPDATE: m_Form?.RefreshViewToData(m_SplineTool.SIBALL_DATA); break;
            case BTC_TYPE2.eBTC_BALLTOOL_RESET_THROWPOS: m_Picker.Transform.Position = s_zone with { Z = PickerZ }; break;
            case BTC_TYPE2.eBTC_BALLTOOL_STEP: KOV.TIME_SCALE.Step(); break;
            case BTC_TYPE2.eBTC_BALLTOOL_PRACTICE: SetPractice(true); break;
            case BTC_TYPE2.eBTC_BALLTOOL_PRACTICE_END: SetPractice(false); break;
            default: base.OnClick(iButton); break;
        }
    }

    public override void OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        switch (iControl)
        {
            case BTC_TYPE2.eBTC_BALLTOOL_MAX_SPLINE_VIEW: m_SplineTool.MaxObjecSetActive(bOn); break;
            case BTC_TYPE2.eBTC_BALLTOOL_MIN_SPLINE_VIEW: m_SplineTool.MinObjecSetActive(bOn); break;
            case BTC_TYPE2.eBTC_BALLTOOL_SHOW_BALL_CURVE: m_SplineTool.SetDrawLineRender(bOn); break;
            case BTC_TYPE2.eBTC_BALLTOOL_SHOW_CATCHER: Battery?.CURR_PRACTICE_CATCHER?.POBJECT?.SetActive(bOn); break;
            default:
                base.OnValueChange(iControl, bOn);
                KOV.TMATCH_MANAGER.OnValueChange(iControl, bOn);
                break;
        }
    }

    public override void OnValueChange(BTC_TYPE2 iControl, int iValue) => KOV.TMATCH_MANAGER.OnValueChange(iControl, iValue);

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue) => KOV.TMATCH_MANAGER.OnValueChange(iControl, fValue);

    protected override void OpenFirstScreen()
    {
        SampleTeam.Sign();
        ExecuteUICommand(CORUTINE_WORKER2.eCW_SCENE_PITCHER_BALL_TOOL);
    }

    /// <summary>Advances the game clock too, since the players in this scene need it.</summary>
    protected override void GameStep()
    {
        KOV.FixedUpdate();
        base.GameStep();
    }

    protected override void Update()
    {
        base.Update();
        UpdateThrow();
        if (m_Form is not null)
        {
            m_SplineTool.OnSelectUpdate(m_MainCamera, takesKeys: !m_Form.IsTyping);
            MovePicker();
            TurnCamera();
        }
    }

    protected override void LateUpdate()
    {
        KOV.TIME_SCALE.EndStep();
        FrameView();
    }

    /// <summary>Where the pitcher releases the ball.</summary>
    private static Vector3 ReleasePoint()
    {
        Pitcher!.CalcPitcherThrowPos(Delivery);
        return Pitcher.THROW_POS;
    }

    private void BeginAnew()
    {
        m_SplineTool.InitSplineTool(ReleasePoint());
        m_Form!.RefreshDataToView(m_SplineTool.SIBALL_DATA);
    }

    private void SetPractice(bool bOn)
    {
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_NORMAL);
        KOV.BALL_MANAGER.DestroyAllBall();
        KOV.PITCH_TRACK?.AllClear();
        m_ThrowTimer.ACTIVE = false;
        m_ThrowLine.Points = [];
        m_SplineTool.MaxObjecSetActive(!bOn && m_Form!.IsOn("ShowBest"));
        m_SplineTool.MinObjecSetActive(!bOn && m_Form!.IsOn("ShowWorst"));
        m_SplineTool.SetDrawLineRender(!bOn && m_Form!.IsOn("ShowCurves"));
        m_Picker.SetActive(!bOn);
        Match?.PushState(bOn ? State.eTPS_QRZ7_PRACTICE_PITCHING_PREPARE : State.eTPS_QRZ7_BALLTOOL_PREPARE);
    }

    private bool Read<T>(string field, ref T value) where T : unmanaged, INumber<T>
    {
        if (TextColumnReader.TryParse(m_Form!.Field(field).Value, out T typed))
        {
            value = typed;
            return true;
        }

        m_Form.LogString(COLOR_TYPE.eCT_RED, $"{field}: \"{m_Form.Field(field).Value}\"");
        return false;
    }

    private void ChangeCamera()
    {
        int group = 0;
        if (!Read("Camera", ref group))
        {
            m_Form!.LogString(COLOR_TYPE.eCT_RED, "카메라 번호가 잘못되었습니다. 숫자로 입력하세요.");
        }
        else if (KOV.TBL.Get<SI2CameraDataTBL>().FindFromTBL((E_CAMERA_TYPE2)group, out _))
        {
            m_Orbit.Enabled = false;
            KOV.GAME_CAMERA.ActiveCamera((E_CAMERA_TYPE2)group);
        }
        else
        {
            m_Form!.LogString(
                COLOR_TYPE.eCT_RED, $"해당 번호의 카메라를 찾을수 없습니다. 카메라 타입 = {(E_CAMERA_TYPE2)group}");
        }
    }

    private void LoadFile()
    {
        uint uid = 0;
        if (!Read("File", ref uid))
        {
            return;
        }

        try
        {
            Tell(m_SplineTool.LoadBallData(uid), "파일을 불러왔습니다.", "해당 파일을 불러오지 못했습니다.!!");
        }
        catch (InvalidDataException fault)
        {
            m_Form!.LogString(COLOR_TYPE.eCT_RED, fault.Message);
        }
    }

    private void SaveFile()
    {
        if (m_Form!.RefreshViewToData(m_SplineTool.SIBALL_DATA))
        {
            bool saved = m_SplineTool.SaveBallData();
            string file = $"{m_SplineTool.SIBALL_DATA.m_UID}";
            m_Form.Field("File").Value = saved ? file : m_Form.Field("File").Value;
            Tell(saved, $"{file}.txt 파일을 저장했습니다.", $"{file}.txt 파일을 저장하지 못했습니다.!!");
        }
    }

    private void LoadFromTable()
    {
        uint uid = 0;
        if (!Read("Table", ref uid))
        {
            m_Form!.LogString(COLOR_TYPE.eCT_RED, "UID값을 변환하지 못하였습니다. 값을 확인하세요");
            return;
        }

        bool found = KOV.TBL.Get<SI2BallDataTBL>().FindFromTBL(uid, out SIBallData? row);
        if (found)
        {
            m_SplineTool.ResetBallData(row!);
        }

        Tell(found, "테이블에서 불러왔습니다.", "UID값을 가진 데이터를 테이블에서 찾지 못하였습니다. 테이블을 확인하세요.");
    }

    private void Tell(bool success, string done, string failed)
    {
        m_Form!.LogString(success ? COLOR_TYPE.eCT_BLUE : COLOR_TYPE.eCT_RED, success ? done : failed);
        m_Form.RefreshDataToView(m_SplineTool.SIBALL_DATA);
    }

    private void ThrowBall()
    {
        float speed = m_KMSpeed;
        if (!Read("Speed", ref speed) || Pitcher is not { } pitcher)
        {
            return;
        }

        if (speed <= 0)
        {
            m_Form!.LogString(COLOR_TYPE.eCT_RED, $"Speed: {speed}");
            return;
        }

        m_KMSpeed = speed;
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_NORMAL);
        KOV.BALL_MANAGER.DestroyAllBall();
        pitcher.PlayAnimationForce(Delivery);
        m_fThrowMotionTime = MOTION_CONVERT.GetMotionTime(pitcher, Delivery);
        m_ThrowTimer.ACTIVE = true;
    }

    private void UpdateThrow()
    {
        if (m_ThrowTimer.ACTIVE)
        {
            m_ThrowTimer.TIME += KOV.UPDATE_TIME;
            if (m_ThrowTimer.TIME > m_fThrowMotionTime)
            {
                m_ThrowTimer.ACTIVE = false;
                OnThrowBall();
            }
        }
        else if (KOV.BALL_MANAGER.PTHROW_BALL is { BACTIVE: false, UPDATE_TYPE: BALL_UPDATE_TYPE.e_BUT_NORMAL })
        {
            KOV.BALL_MANAGER.DestroyAllBall();
            m_ThrowLine.Points = [];
        }
    }

    /// <summary>Throws the edited pitch towards the target, which the picker marks.</summary>
    private void OnThrowBall()
    {
        m_SplineTool.OnBuildBallData();
        IReadOnlyList<Vector3> path = m_SplineTool.MAX_VERTEX_LIST;
        float seconds = BBMath.CalcFlightTime(
            PLAYER_PITCH.eP_PITCH1_4SEAM, m_KMSpeed, fStatRate: 1, Vector3.Distance(path[0], path[^1]));
        BBPithcerThrowBall ball = KOV.BALL_MANAGER.CreatePitcherThrowBall();
        ball.Initialize(
            m_SplineTool.SIBALL_DATA, BALL_UPDATE_TYPE.e_BUT_NORMAL, BBMath.Mound, ReleasePoint(),
            Maths.LookRotation(m_Picker.Transform.Position - BBMath.Mound - s_zone), m_CurrentRate, seconds);
        ball.Retrive4LineRender(m_ThrowLine);
        Pitcher!.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_THROW_END1);
    }

    /// <summary>
    /// Moves the picker, which marks the pitch's target, slowly with the arrow keys. In the close view of the plate, the mouse
    /// can also drag the picker.
    /// </summary>
    private void MovePicker()
    {
        if (!m_Form!.IsTyping)
        {
            m_Picker.Transform.Position +=
                SplineTool.Move(Keys.Right, Keys.Left, Keys.Down, Keys.Up) * PickerMetresPerSecond * Clock.ClipDelta;
        }

        if (KOV.GAME_CAMERA.CAMERA_TYPE == E_CAMERA_TYPE2.eCT_PIT_POS1 && Input.PointerHeld && !Pointer.IsOverUi)
        {
            float depth = m_MainCamera.Transform.Position.Length() - 0.3f;
            m_Picker.Transform.Position = m_MainCamera.PixelToWorld(Input.Pointer, depth) with { Z = PickerZ };
        }
    }

    /// <summary>Tilts each new view so that its middle is above the form, which covers the lower part of the window.</summary>
    private void FrameView()
    {
        if (m_Form is { IsShown: true } && !m_Orbit.Enabled && m_MainCamera.Transform.Rotation != m_Framed)
        {
            m_MainCamera.Transform.Rotation *= Maths.Euler(Tilt, 0, 0);
            m_Framed = m_MainCamera.Transform.Rotation;
        }
    }

    /// <summary>
    /// When the right or middle mouse button is held, starts to orbit the point halfway between mound and plate. The camera is
    /// far enough away to show both.
    /// </summary>
    private void TurnCamera()
    {
        if (!m_Orbit.Enabled && Input.IsHeld(Keys.RightButton | Keys.MiddleButton))
        {
            KOV.GAME_CAMERA.ClearCameraType();
            m_MainCamera.FieldOfView = 70;
            float widthPerMetre = 2 * MathF.Tan(m_MainCamera.FieldOfView / 2 * Maths.DegToRad) * Window.Width / Window.Height;
            m_Orbit.TakeOver(BBMath.Mound / 2 + s_zone, distance: 1.2f * BBMath.MoundDistance / widthPerMetre, pitch: 12);
            m_Orbit.Tilt = Tilt;
        }
    }
}
