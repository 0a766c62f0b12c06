namespace Longball.Game.Core;

/// <summary>The game's scene driver. It adds settings, sign-in and the server connection, and runs the game clock.</summary>
public sealed class HPlayManager : SceneDriver, PacketInterface
{
    [TemplateName("versionDay")]
    public int m_VersionDay;

    /// <summary>
    /// Seconds after a click or an Enter in which another Enter is ignored. It could confirm a payment before the player has read
    /// the question.
    /// </summary>
    private const float DoublePress = 0.3f;

    private StallWatch m_StallWatch = null!;

    /// <summary>The <see cref="Clock.ClipTime"/> of the last click on a control or the last Enter that was not ignored.</summary>
    private double m_PressedAt;

    /// <summary>Loads the main scene and starts the managers. No screen is open yet.</summary>
    /// <exception cref="StartUpException">The game cannot run.</exception>
    public static HPlayManager Boot()
    {
        Template.Register(typeof(HPlayManager).Assembly);
        HPlayManager manager = HDATA.IF.LoadObject("Main")?.Get<HPlayManager>()
            ?? throw new StartUpException(SystemTexts.FilesDamaged, "assets/Main.xml");
        GAME_OPTION_MANAGER.Initialize();
        manager.StartManagers();
        manager.StartServices();
        manager.Enabled = true;
        return manager;
    }

    public override void OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        base.OnValueChange(iControl, bOn);
        KOV.TMATCH_MANAGER.OnValueChange(iControl, bOn);
    }

    public override void OnValueChange(BTC_TYPE2 iControl, int iValue)
    {
        base.OnValueChange(iControl, iValue);
        KOV.TMATCH_MANAGER.OnValueChange(iControl, iValue);
    }

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue)
    {
        base.OnValueChange(iControl, fValue);
        KOV.TMATCH_MANAGER.OnValueChange(iControl, fValue);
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
        if (!KOV.NET_CLIENT.TakeAnswer(type) && !KOV.UI_MANAGER.OnProcessPacket(type) && match?.OnProcessPacket(type) != true)
        {
            Log.Error(match is null
                ? $"패킷을 처리하지 못하였습니다.!! 현재UI = {Screen?.UI_GROUP}, PACKET_TYPE = {type}"
                : $"매치에서 패킷을 처리하지 못하였습니다.!!  PACKET_TYPE = {type}");
        }
    }

    protected override void Created() => Enabled = false;

    protected override void Update()
    {
        if (Pointer.HasClicked)
        {
            // Ignores the keys of this frame, since the click may already be leading to another screen.
            m_PressedAt = Clock.ClipTime;
        }
        else if (Input.WasReleased(Keys.Escape))
        {
            KOV.BACK_KEY.ProcessBackKey();
        }
        else if (Input.WasPressed(Keys.Enter | Keys.Space) && !InputField.IsTyping
            && Clock.ClipTime - m_PressedAt > DoublePress)
        {
            m_PressedAt = Clock.ClipTime;
            KOV.BACK_KEY.ProcessEnterKey();
        }

        base.Update();
    }

    protected override void GameStep()
    {
        if (KOV.UI_GLOBAL.WAIT_CONNECT.GetActive())
        {
            return;
        }

        KOV.FixedUpdate();
        base.GameStep();
        KOV.UI_GLOBAL.Update();
        m_StallWatch.FrameDone();
    }

    protected override void LateUpdate()
    {
        KOV.TL_DIRECTOR.CheckDirector();
        KOV.TIME_SCALE.EndStep();
    }

    protected override void Quit()
    {
        SoundManager.Instance.StopAll(0);
        KOV.TBAE_CACHE.Destroy();
        KOV.PLAY_CACHE.Destroy();
        KOV.UI_CACHE.Destroy();
        KOV.DB_MANAGER.Destroy();
        KOV.LOCAL_DB_MANAGER.Destroy();
    }

    private void StartServices()
    {
        KOV.NET_CLIENT ??= new SceneObject("NetworkManager", Owner).Add<NetworkClient>();
        KOV.NET_CLIENT.SetPacketInterface(this);
        KOV.LOGIN_PROCESS ??= Owner.Add<HLoginProcess>();
        KOV.FIRST_PATCH ??= Owner.Add<FirstPatchLoader>();
        KOV.WEB ??= Owner.Add<WebManager>();
        m_StallWatch = Owner.Add<StallWatch>();
    }
}
