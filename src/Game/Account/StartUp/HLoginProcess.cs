namespace Longball.Game.Account;

/// <summary>
/// Takes the program from the title screen to the login at the game server, step by step. Some steps wait until the sign-in, the
/// network client or the title screen sets the next one.
/// </summary>
public sealed class HLoginProcess : Component
{
    private const float LogoSeconds = 4;

    // For each step without an action of its own, the step that follows. A case in Update takes precedence. A step that has
    // neither an entry here nor a case waits until other code sets the next step.
    private static readonly Dictionary<enumStep, enumStep> s_next = new()
    {
        [enumStep.eStep_First_Logo_Click] = enumStep.eStep_Pathing_Go_Start,
        [enumStep.eStep_android_first_patch_check_size] = enumStep.eStep_AtferPathAwake,
        [enumStep.eStep_AtferPathAwake] = enumStep.eStep_AtferPathAwake_wait,
        [enumStep.eStep_AtferPathAwake_end] = enumStep.eStep_second_patch_end,
        [enumStep.eStep_android_second_connect] = enumStep.eStep_android_second_connect_wait,
        [enumStep.eStep_android_second_patch_check_size] = enumStep.eStep_android_second_patch_check_size_wait,
        [enumStep.eStep_android_second_patch_check_size_end] = enumStep.eStep_android_second_patch_check_size_end_wait,
        [enumStep.eStep_second_patch_ing_popup] = enumStep.eStep_second_patch_ing_popup_wait,
        [enumStep.eStep_second_patch_download_ok] = enumStep.eStep_android_first_patch_ing,
        [enumStep.eStep_second_patch_end] = enumStep.eStep_second_patch_end_wait,
        [enumStep.eStep_android_after_patch_start_end] = enumStep.eStep_android_after_patch_start_end_wait,
        [enumStep.eStep_ios_second_connect] = enumStep.eStep_ios_second_connect_wait,
        [enumStep.eStep_ios_after_patch_start_end] = enumStep.eStep_ios_after_patch_start_end_wait,
        [enumStep.eStep_patch_play_goto_logo] = enumStep.eStep_patch_play_goto_logo_wait,
        [enumStep.eStep_ios_second_patch_check_size] = enumStep.eStep_ios_second_patch_check_size_wait,
        [enumStep.eStep_ios_second_patch_check_size_end] = enumStep.eStep_ios_second_patch_check_size_end_wait,
    };

    public enumStep m_eStep;

    /// <summary>True until the title screen has started the process.</summary>
    public bool m_bFirstPlayOn = true;

    /// <summary>Whether a start-up that downloads a patch uses the steps with "ios" in their names.</summary>
    public bool m_bIosVesrion;

    /// <summary>Null until a version file has been read.</summary>
    public ConnectInfoData? m_ConnectInfo;

    /// <summary><see cref="RetryVersionCheck"/> calls this first, so that the game can start a new server if needed.</summary>
    public Action? BeforeRetry;

    private double m_fTempCheckTime;

    /// <summary>
    /// The steps. Their order matters, as other code compares them. The game never enters those from
    /// <see cref="eStep_android_first_connect"/> to <see cref="eStep_ios_second_patch_check_size_end_wait"/>, which are for a
    /// start-up that downloads a patch.
    /// </summary>
    public enum enumStep
    {
        none,
        eStep_FirstPlay_start,
        eStep_FirstPlay_start_wait,
        eStep_Re_Login_ConnectMainServer,
        eStep_Wait_Re_Login_ConnectMainServer,
        eStep_Version_Update_Open_URL,
        eStep_Version_Update_Open_URL_Wait,
        eStep_Re_Login,
        eStep_Re_Login_Wait,
        eStep_Wait_Connect_Main_Server,
        eStep_ans_version,
        eStep_First_Logo_Title,
        eStep_ShowUseAgreement,
        eStep_Account_Conditions,
        eStep_Selected_First_LoginType,
        eStep_Wait_Selected_First_LoginType,
        eStep_wait_patch_start,
        eStep_First_Logo_Click,
        eStep_Wait_FaceBook_Login,
        eStep_Wait_Apple_Login,
        eStep_Wait_Google_Login,
        eStep_Pathing_Go_Start,
        eStep_use_agreement,
        eStep_use_agreement_wait,
        eStep_android_first_connect,
        eStep_android_first_connect_wait,
        eStep_android_first_patch_check_size,
        eStep_android_first_patch_check_size_wait,
        eStep_android_first_patch_ing,
        eStep_ios_second_patch_ing,
        eStep_AtferPathAwake,
        eStep_AtferPathAwake_wait,
        eStep_AtferPathAwake_end,
        eStep_AtferPathAwake_end_wait,
        eStep_android_second_connect,
        eStep_android_second_connect_wait,
        eStep_android_second_patch_check_size,
        eStep_android_second_patch_check_size_wait,
        eStep_android_second_patch_check_size_end,
        eStep_android_second_patch_check_size_end_wait,
        eStep_second_patch_ing,
        eStep_second_patch_ing_popup,
        eStep_second_patch_ing_popup_wait,
        eStep_second_patch_download_ok,
        eStep_second_patch_end,
        eStep_second_patch_end_wait,
        eStep_android_after_patch_start_end,
        eStep_android_after_patch_start_end_wait,
        eStep_android_DisableSecondPatch,
        eStep_ios_connect,
        eStep_ios_connect_wait,
        eStep_ios_AtferPathAwake,
        eStep_ios_AtferPathAwake_wait,
        eStep_ios__ans_version,
        eStep_ios_second_connect,
        eStep_ios_second_connect_wait,
        eStep_ios_after_patch_start_end,
        eStep_ios_after_patch_start_end_wait,
        eStep_patch_play_goto_logo,
        eStep_patch_play_goto_logo_wait,
        eStep_ios_second_patch_check_size,
        eStep_ios_second_patch_check_size_wait,
        eStep_ios_second_patch_check_size_end,
        eStep_ios_second_patch_check_size_end_wait,
        eStep_ios_DisableSecondPatch,
        eSTEP_LOGIN_PROCESS_COMPLETE,
        eSTEP_LOGIN_PROCESS_COMPLETE_WAIT,
        max,
    }

    /// <summary>Whether the start-up is running, at a step before <see cref="enumStep.eStep_ShowUseAgreement"/>.</summary>
    public bool IsStartingUp => m_eStep is > enumStep.none and < enumStep.eStep_ShowUseAgreement;

    private static QORManager2 SignIn => KOV.QOR_MANAGER;

    private static bool IsInService =>
        KOV.NET_CLIENT.m_eConnectServerType is enumConnectServerType.Service or enumConnectServerType.branch;

    /// <summary>Repeats the start-up from the version check, after the check or a later step has failed.</summary>
    public void RetryVersionCheck()
    {
        BeforeRetry?.Invoke();
        m_eStep = m_eStep == enumStep.eStep_FirstPlay_start_wait ? enumStep.eStep_FirstPlay_start : enumStep.eStep_Re_Login;
    }

    public void _OnFirstPatchEnd() => m_eStep = enumStep.eStep_AtferPathAwake;

    public void DisableSecondPatch() => m_eStep = enumStep.eStep_second_patch_end;

    public void ReConnetLogin() => m_eStep = enumStep.eStep_android_after_patch_start_end;

    /// <summary>Whether a start-up that downloads a patch is complete.</summary>
    public bool IsLoginProcessComplete() => m_eStep
        is enumStep.eStep_android_after_patch_start_end or enumStep.eStep_android_after_patch_start_end_wait
        or enumStep.eStep_ios_after_patch_start_end or enumStep.eStep_ios_after_patch_start_end_wait;

    protected override void Update()
    {
        switch (m_eStep)
        {
            case enumStep.eStep_FirstPlay_start:
                m_eStep = enumStep.eStep_FirstPlay_start_wait;
                SignIn.StartSetup();
                OnFirstConnectInfo(StartSignIn);
                break;
            case enumStep.eStep_android_first_connect:
                m_eStep = enumStep.eStep_android_first_connect_wait;
                OnFirstConnectInfo(StartSignIn);
                break;
            case enumStep.eStep_ios_connect:
                m_eStep = enumStep.eStep_ios_connect_wait;
                StartSignIn();
                break;
            case enumStep.eStep_AtferPathAwake_end when m_bIosVesrion:
                m_eStep = enumStep.eStep_ios_second_connect;
                break;
            case enumStep.eStep_second_patch_download_ok when m_bIosVesrion:
                m_eStep = enumStep.eStep_ios_second_patch_ing;
                break;
            case enumStep.eStep_Version_Update_Open_URL:
                m_eStep = enumStep.eStep_Version_Update_Open_URL_Wait;
                App.Quit();
                break;
            case enumStep.eStep_Re_Login:
                m_eStep = enumStep.eStep_Re_Login_Wait;
                OnFirstConnectInfo(() => IdentifyServer(_ => m_eStep = enumStep.eStep_Re_Login_ConnectMainServer));
                break;
            case enumStep.eStep_Re_Login_ConnectMainServer:
                Go(enumStep.eStep_Wait_Re_Login_ConnectMainServer, TPUI2_COMMAND.eTU2C_NET_CONNECT_MAIN_SERVER);
                break;
            case enumStep.eStep_ans_version:
                m_fTempCheckTime = Clock.ClipTime;
                Go(enumStep.eStep_First_Logo_Title, TPUI2_COMMAND.eTU2C_NET_LOGO_ANIMATION_PLAY);
                break;
            case enumStep.eStep_First_Logo_Title when Clock.ClipTime - m_fTempCheckTime > LogoSeconds:
                LeaveLogo();
                break;
            case enumStep.eStep_Account_Conditions when SignIn.m_btAgreement == 0:
                Go(enumStep.eStep_ShowUseAgreement, TPUI2_COMMAND.eTU2C_NET_SHOW_AGREEMENT);
                break;
            case enumStep.eStep_Account_Conditions:
                m_eStep = SignIn.m_btSelected_First_LoginType == 0
                    ? enumStep.eStep_Selected_First_LoginType
                    : enumStep.eStep_Pathing_Go_Start;
                break;
            case enumStep.eStep_Selected_First_LoginType:
                Go(enumStep.eStep_Wait_Selected_First_LoginType, TPUI2_COMMAND.eTU2C_NET_SHOW_LOGIN_TYPE);
                break;
            case enumStep.eStep_Pathing_Go_Start:
                Go(enumStep.eSTEP_LOGIN_PROCESS_COMPLETE, TPUI2_COMMAND.eTU2C_NET_ANDROID_APPLE_LOGIN_OK);
                break;
            default:
                m_eStep = s_next.GetValueOrDefault(m_eStep, m_eStep);
                break;
        }
    }

    private void Go(enumStep step, TPUI2_COMMAND command)
    {
        m_eStep = step;
        KOV.UI_MANAGER.ExecuteUICommand(command);
    }

    /// <summary>Reads the version file, if the settings have an address for it. Calls back unless that fails.</summary>
    private void OnFirstConnectInfo(Action then)
    {
        StopRoutines(); // a new start-up replaces one that still waits for an answer
        string storage = IsInService ? KOV.SETTINGS.StoragePathService : KOV.SETTINGS.StoragePathInside;
        if (storage == "")
        {
            then();
            return;
        }

        KOV.FIRST_PATCH.CheckVersionCall(
            storage,
            IsInService ? "Vexil_Service_Connect.txt" : "Vexil_Inside_Connect.txt",
            info =>
            {
                m_ConnectInfo = info;
                then();
            },
            failure => KOV.UI_GLOBAL.POPUP.ShowPopup(
                HostServer.Explain(failure, SystemTexts.NoServerAt.Format(HostServer.NameOf(storage))),
                POPUP_CASE2.ePC_VERSION_CHECK_FAILED));
    }

    private void StartSignIn()
    {
        VornPlugin_Type.DEBUG_PLATFORM_USE =
            !IsInService || m_ConnectInfo?.ServerFor(KOV.TPLAY_MANAGER.GetVersionDay()).PlatformType != 1;
        IdentifyServer(host =>
        {
            SignIn.EnterServer(host);
            SignIn.Initialized();
        });
    }

    /// <summary>
    /// Makes the server prove its identity before the start-up goes on. The game's own server needs no proof. A friend's address
    /// may later belong to a stranger. Without the proof, the player would send the stranger his code for the friend's server, or
    /// start a new team there by mistake.
    /// </summary>
    private void IdentifyServer(Action<HostServer> then)
    {
        (string address, string key, bool isHome) =
            (KOV.SETTINGS.WebManagerURL, KOV.SETTINGS.WebManagerKey, KOV.SETTINGS.IsOwnServer);
        StartRoutine(Http.Await(() => HostServer.Identify(address, key), id =>
        {
            if (id is null && !isHome)
            {
                Log.Warning($"{address}: Error: it does not prove who it is");
                KOV.UI_GLOBAL.POPUP.ShowPopup(
                    SystemTexts.UnknownServer.Format(HostServer.NameOf(address)), POPUP_CASE2.ePC_VERSION_CHECK_FAILED);
            }
            else if (KOV.HOST is { IsHome: false } known && known.Id != id)
            {
                KOV.UI_GLOBAL.POPUP.ShowPopup(
                    Texts.OtherServer.Format(HostServer.NameOf(address)), POPUP_CASE2.ePC_APPLICATION_QUIT);
            }
            else
            {
                then(new(id ?? "", isHome));
            }
        }));
    }

    private void LeaveLogo()
    {
        if (SignIn.m_bFirstInstall || SignIn.m_btAgreement == 0 || SignIn.m_btSelected_First_LoginType == 0)
        {
            m_eStep = enumStep.eStep_Account_Conditions;
        }
        else
        {
            Go(enumStep.eStep_wait_patch_start, TPUI2_COMMAND.eTU2C_NET_SHOW_TOUCH_TEXT);
        }
    }
}
