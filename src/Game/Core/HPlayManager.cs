namespace Longball.Game.Core;

/// <summary>The game's driver: starts the managers, runs each frame, and passes events and packets to screens and match.</summary>
public sealed class HPlayManager : VornBehaviourExt, PacketInterface
{
    [TemplateName("camera")]
    public Camera m_MainCamera = null!;

    [TemplateName("lower")]
    public SceneObject m_LowerRoot = null!;

    [TemplateName("upper")]
    public SceneObject m_UpperRoot = null!;

    [TemplateName("top")]
    public SceneObject m_UpperHighRoot = null!;

    [TemplateName("versionDay")]
    public int m_VersionDay;

    /// <summary>Screens and match move first; components then show the result in the same frame.</summary>
    public override int UpdateOrder => -100;

    private static TPUI2Group? Screen => KOV.UI_MANAGER.CURR_UI;

    /// <summary>Loads the main scene and starts the managers. No screen is open yet.</summary>
    /// <exception cref="StartUpException">The game cannot run.</exception>
    public static HPlayManager Boot()
    {
        Template.Register(typeof(HPlayManager).Assembly);
        HPlayManager manager = HDATA.IF.LoadObject("Main")?.Get<HPlayManager>() ?? throw new StartUpException("assets/Main.xml is missing.");
        manager.StartManagers();
        return manager;
    }

    public void OpenTitle() =>
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_LOGO_NETWORK, TPUI2G_ACTION_EVENT.eTAE_SHOW_NORMAL);

    public override void OnClick(BTC_TYPE2 iButton)
    {
        KOV.UI_MANAGER.OnClick(iButton);
        KOV.TMATCH_MANAGER.OnClick(iButton);
    }

    public override void OnClick(BTC_TYPE2 iButton, int iValue) => Screen?.OnClick(iButton, iValue);

    public override void OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        Screen?.OnValueChange(iControl, bOn);
        KOV.TMATCH_MANAGER.OnValueChange(iControl, bOn);
    }

    public override void OnValueChange(BTC_TYPE2 iControl, int iValue) => Screen?.OnValueChange(iControl, iValue);

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue) => Screen?.OnValueChange(iControl, fValue);

    public override void OnValueChange(BTC_TYPE2 iControl, string text) => Screen?.OnValueChange(iControl, text);

    public override void OnEnterModule(TMATCHPLAYER_STATE eState) => KOV.UI_MANAGER.OnEnter(eState);

    public override void OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj) => KOV.TMATCH_MANAGER.OnPlayEvent(ePlayEvent, tbeObj);

    public override void OnStickChange(ZONESTICK_TYPE iStickType, Vector2 v2Pos) =>
        KOV.TMATCH_MANAGER.SendParameter(StickParameters.OfMove(iStickType), new Vector3(v2Pos, 0));

    public override void OnStickDownUPChange(ZONESTICK_TYPE iStickType, bool bDown) =>
        KOV.TMATCH_MANAGER.SendParameter(bDown ? IPARAM_TYPE.eIPT_NONE : StickParameters.OfRelease(iStickType), Vector3.Zero);

    public override void ExecuteUICommand(CORUTINE_WORKER2 eWorker)
    {
        if (Jobs.Create(eWorker) is { } worker)
        {
            StartRoutine(CoRutineManager2.RegistWorker(worker));
        }
    }

    public override Vector3 GetVersion()
    {
        var version = Version.Parse(App.Version);
        return new(version.Major, version.Minor, version.Build);
    }

    public override int GetVersionDay() => m_VersionDay;

    public void OnConnectionEvent(ORTCPEventType eventType) { }

    public void OnProcessPacket(PACKET_TYPE type)
    {
        TMatch? match = KOV.TMATCH_MANAGER.CURR_MATCH;
        if (!KOV.UI_MANAGER.OnProcessPacket(type) && match?.OnProcessPacket(type) != true)
        {
            Log.Error(match is null
                ? $"패킷을 처리하지 못하였습니다.!! 현재UI = {Screen?.UI_GROUP}, PACKET_TYPE = {type}"
                : $"매치에서 패킷을 처리하지 못하였습니다.!!  PACKET_TYPE = {type}");
        }
    }

    protected override void Created() => Enabled = false;

    protected override void Update()
    {
        SoundManager.Instance.UpdateSound(Clock.UnscaledDelta);
        if (Input.WasReleased(Keys.Escape))
        {
            KOV.BACK_KEY.ProcessBackKey();
        }
        if (KOV.UI_GLOBAL.WAIT_CONNECT.GetActive())
        {
            return;
        }
        KOV.FixedUpdate();
        KOV.UI_MANAGER.OnUpdate();
        KOV.TMATCH_MANAGER.Update();
        KOV.GAME_CAMERA.Update();
    }

    protected override void Quit()
    {
        SoundManager.Instance.StopAll();
        KOV.TBAE_CACHE.Destroy();
        KOV.PLAY_CACHE.Destroy();
        KOV.DB_MANAGER.Destroy();
    }

    private void StartManagers()
    {
        KOV.TPLAY_MANAGER = this;
        KOV.GAME_CAMERA = new(m_MainCamera);
        GAME_OPTION_MANAGER.Initialize();
        KOV.Initialize();
        KOV.NET_CLIENT ??= new SceneObject("NetworkManager", Owner).Add<NetworkClient>();
        KOV.NET_CLIENT.SetPacketInterface(this);
        KOV.LOGIN_PROCESS ??= Owner.Add<HLoginProcess>();
        KOV.FIRST_PATCH ??= Owner.Add<FirstPatchLoader>();
        KOV.WEB ??= Owner.Add<WebManager>();
        KOV.CROWD_MANAGER = HDATA.IF.LoadObject("PreFabs_P/CrowdManager_1")?.Get<CrowdGroupManager>();
        KOV.CROWD_MANAGER?.Initialize();
        KOV.RES_MANAGER = Owner.GetInChildren<ResolutionManager>()!;
        KOV.RES_MANAGER.AdjustCanvasScale();
        KOV.UI_MANAGER.Initialize(m_LowerRoot, m_UpperRoot, m_UpperHighRoot);
        KOV.UI_GLOBAL = new(m_UpperHighRoot);
        Enabled = true;
    }
}

/// <summary>Why the game cannot start, in words for the player.</summary>
public sealed class StartUpException(string message) : Exception(message);
