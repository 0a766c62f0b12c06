namespace Longball.Game.Core;

/// <summary>Base of the scene drivers: starts and updates the managers, and passes on what controls and sticks report.</summary>
public abstract class SceneDriver : VornBehaviourExt
{
    [TemplateName("camera")]
    public Camera m_MainCamera = null!;

    [TemplateName("lower")]
    public SceneObject m_LowerRoot = null!;

    [TemplateName("upper")]
    public SceneObject m_UpperRoot = null!;

    [TemplateName("top")]
    public SceneObject m_UpperHighRoot = null!;

    /// <summary>Updates screens and match before the components, which then show the result in the same frame.</summary>
    public override int UpdateOrder => -100;

    protected static TPUI2Group? Screen => KOV.UI_MANAGER.CURR_UI;

    public void OpenTitle() =>
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_LOGO_NETWORK, TPUI2G_ACTION_EVENT.eTAE_SHOW_NORMAL);

    public override void OnClick(BTC_TYPE2 iButton)
    {
        KOV.UI_MANAGER.OnClick(iButton);
        KOV.TMATCH_MANAGER.OnClick(iButton);
    }

    public override void OnClick(BTC_TYPE2 iButton, int iValue) => KOV.UI_MANAGER.OnClick(iButton, iValue);

    public override void OnValueChange(BTC_TYPE2 iControl, bool bOn) => KOV.UI_MANAGER.OnValueChange(iControl, bOn);

    public override void OnValueChange(BTC_TYPE2 iControl, int iValue) => KOV.UI_MANAGER.OnValueChange(iControl, iValue);

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue) => KOV.UI_MANAGER.OnValueChange(iControl, fValue);

    public override void OnValueChange(BTC_TYPE2 iControl, string text) => KOV.UI_MANAGER.OnValueChange(iControl, text);

    public override void OnEnterModule(TMATCHPLAYER_STATE eState) => KOV.UI_MANAGER.OnEnter(eState);

    public override void OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj) => KOV.TMATCH_MANAGER.OnPlayEvent(ePlayEvent, tbeObj);

    public override void OnStickChange(ZONESTICK_TYPE iStickType, Vector2 v2Pos) =>
        KOV.TMATCH_MANAGER.SendParameter(StickParameters.OfMove(iStickType), new Vector3(v2Pos, 0));

    public override void OnStickDownUPChange(ZONESTICK_TYPE iStickType, bool bDown) =>
        KOV.TMATCH_MANAGER.SendParameter(bDown ? IPARAM_TYPE.eIPT_NONE : StickParameters.OfRelease(iStickType), Vector3.Zero);

    public override Camera? GetMainCamera() => m_MainCamera;

    public override void ExecuteUICommand(
        CORUTINE_WORKER2 eWorker, PLAYER_PHOTO_MAKE_TYPE eCards = PLAYER_PHOTO_MAKE_TYPE.E_MAKE_WITH_NO_PHOTO) =>
        StartJob(eWorker, eCards);

    protected override void Update()
    {
        SoundManager.Instance.UpdateSound(Clock.RealDelta);
        UISoundSystem.Update(Clock.RealDelta);
        KOV.TMATCH_MANAGER.UpdateRealTimer();
        if (GAME_OPTION_MANAGER.USE_FIXED_UPDATE && Clock.TimeScale > 0)
        {
            Clock.FixedDelta = KOV.UPDATE_TIME;
        }

        base.Update();
    }

    protected override void GameStep()
    {
        KOV.UI_MANAGER.OnUpdate();
        KOV.TMATCH_MANAGER.Update();
        KOV.GAME_CAMERA.Update();
    }

    protected void StartJob(CORUTINE_WORKER2 eWorker, PLAYER_PHOTO_MAKE_TYPE eCards)
    {
        if (Jobs.Create(eWorker, eCards) is { } worker)
        {
            StartRoutine(CoRutineManager2.RegistWorker(worker));
        }
    }

    protected void StartManagers()
    {
        KOV.TPLAY_MANAGER = this;
        KOV.GAME_CAMERA = new(m_MainCamera);
        KOV.Initialize();
        Clock.FixedDelta = KOV.TIME_SCALE.GetCurrentFixedFrameTime();
        KOV.CROWD_MANAGER = HDATA.IF.LoadObject("PreFabs_P/CrowdManager_1")?.Get<CrowdGroupManager>();
        KOV.CROWD_MANAGER?.Initialize();
        KOV.RES_MANAGER = Owner.GetInChildren<ResolutionManager>()!;
        KOV.RES_MANAGER.AdjustCanvasScale();
        KOV.UI_MANAGER.Initialize(m_LowerRoot, m_UpperRoot, m_UpperHighRoot);
        KOV.UI_GLOBAL = new(m_UpperHighRoot);
        SoundManager.Instance.PreLoad();
        if (KOV.OPTION_MANAGER.CHEET_MENU_ON)
        {
            HDATA.IF.LoadObject("Tools/Console", Owner);
        }
    }
}
