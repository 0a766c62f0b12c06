using Event = Longball.Game.Ui.UI2_EVENT;

namespace Longball.Game.Screens.Lobby;

/// <summary>Creates a team. The user's own player gets up from a chair; then the user chooses a look and a team name.</summary>
[Screen(TPUI2_GROUP.eT2G_CREATE_TEAM, "_NR/UI/Prefabs/UIGroup/UIGroup_CreateTeam", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_CREATETEAM)]
public sealed partial class TPUI2Group_CreateTeam : SigningOutScreen
{
    private const float SeatedTime = 1;
    private const float RisingTime = 4.6f;
    private const float PanelDelay = 0.5f;
    private const uint NewTeamTableUID = 10000001;
    private const int AceIndex = 12;

    // Offset of the camera until a page opens: closer to the player, as no panel covers the lower part of the screen yet.
    private static readonly Vector3 s_introCloser = new(0, 0.36f, 1.6f);

    private PlayerCard m_AcePlayer = null!;
    private E_CREATE_TEAM_ACTION m_eAction;
    [At("Panel/TPU_CreateTeamNotice")] private readonly SceneObject m_TopGuide = null!;
    [At("Panel/SideGroup")] private readonly SceneObject m_SideGroup = null!;
    [At("Panel/TPU_CreateTeamNotice/Text")] private readonly Text m_GuideText = null!;
    [At("Panel/PlayerName/InputField")] private readonly InputField m_NameField = null!;

    private enum E_CREATE_TEAM_ACTION
    {
        eCTS_NO_ACTION,
        eCTS_BUILD_ACCOUNT,
        eCTS_MAK_TEAM,
    }

    public override BTC_TYPE2 BackButton => BTC_TYPE2.eBTC_BOTTOMBAR_BACK_SPACE;

    private static HGroundManager Stage => KOV.GROUND_MANAGER;

    public override void Release()
    {
        base.Release();
        UI.SetUILock(false, this);
    }

    public override void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_CREATETEAM_ACTIVE_NAME: OpenPage(E_STYLE_GROUP.eCTS_PLAYER_NAME); break;
            case BTC_TYPE2.eBTC_CREATETEAM_TEAM_CREATE_OK: AskToConfirm(); break;
            case BTC_TYPE2.eBTC_BOTTOMBAR_BACK_SPACE:
                KOV.UI_GLOBAL.POPUP.ShowQuestion(Texts.LeaveCreation, KOV.ACCOUNT.RemoveLogout, givesUp: true);
                break;
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_CREATETEAM_BUILD_UNIQUE_KEY:
                m_eAction = E_CREATE_TEAM_ACTION.eCTS_BUILD_ACCOUNT;
                break;
            case TPUI2_COMMAND.eTU2C_CREATETEAM_MAKE_VIEW when m_eAction != E_CREATE_TEAM_ACTION.eCTS_MAK_TEAM:
                m_eAction = E_CREATE_TEAM_ACTION.eCTS_MAK_TEAM;
                PushUIEvent(Event.eUE_CREATETEAM_MAKE_TEAM);
                break;
            case TPUI2_COMMAND.eTU2C_CREATE_TEAM_OK:
                CreateTeam();
                break;
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case Event.eUE_UI_INITIALIZE_END when m_eAction == E_CREATE_TEAM_ACTION.eCTS_BUILD_ACCOUNT:
                BuildAccount();
                break;
            case Event.eUE_CREATETEAM_MAKE_TEAM:
                SeatPlayer();
                break;
            case Event.eUE_CREATETEAM_PLAYER_ACTION_WAIT_1:
                Then(Event.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_1, SeatedTime);
                break;
            case Event.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_1:
                Stage.OnUIEvent(eUIEvent);
                Then(Event.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_2, RisingTime);
                break;
            case Event.eUE_CREATETEAM_PLAYER_ACTION_WAIT_END_2:
                Stage.OnUIEvent(eUIEvent);
                ShowControls(true);
                Then(Event.eUE_CREATETEAM_PLAYER_START, PanelDelay);
                break;
            case Event.eUE_CREATETEAM_PLAYER_START:
                UI.SetUILock(false, this);
                OpenPage(E_STYLE_GROUP.eCTS_FACE);
                break;
            default:
                base.OnUIEvent(eUIEvent, evParam);
                break;
        }
    }

    public override bool OnProcessPacket(PACKET_TYPE ePacketType)
    {
        NetworkClient client = KOV.NET_CLIENT;
        switch (ePacketType)
        {
            case PACKET_TYPE.A_GAMEACCOUNT_UNIQUEKEY_CREATE: client.ANS_GAMEACCOUNT_UNIQUEKEY_CREATE(); return true;
            case PACKET_TYPE.A_GAMEACCOUNT_CREATE_THIRD_PARTY: client.ANS_ACCOUNT_CREATE_THIRD_PARTY(); return true;
            case PACKET_TYPE.A_GAMEACCOUNT_LOGIN_THIRD_PARTY: client.ANS_GAMEACCOUNT_LOGIN_THIRD_PARTY(); return true;
            case PACKET_TYPE.A_GAME_BASEINFO: client.ANS_GAMEBASE_INFO(); return true;
            default: return false;
        }
    }

    protected override void OnOpen()
    {
        m_eAction = E_CREATE_TEAM_ACTION.eCTS_BUILD_ACCOUNT;
        m_AcePlayer = new PlayerCard();
        m_AcePlayer.Initialize(PlayerCard.AceCardID);
        m_NameField.SetSilently(TeamNames.Propose(KOV.TBL.Get<SI2TeamNameTBL>()));
        m_GuideText.Value = s_pages[E_STYLE_GROUP.eCTS_FACE].Guide;
        ShowControls(false);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_CREATE_PLAYER_BASIC);
        KOV.GAME_CAMERA.MAIN_TRANSFORM.Position += s_introCloser;
        FadeIn();
    }

    private static void BuildAccount()
    {
        GAME_ACCOUNT_TYPE kind = KOV.NET_CLIENT.GetSnsLoginType();
        KOV.ACCOUNT.m_eReqAccountType = kind;
        if (KOV.ACCOUNT.LoadAccountByType(kind))
        {
            KOV.DB_MANAGER.DeleteGameAccountInfoByAccountType(kind);
        }

        KOV.NET_CLIENT.REQ_GAMEACCOUNT_UNIQUEKEY_CREATE();
    }

    private static SI2SelectTeamData? StartingKit()
    {
        SI2SelectTeamData? kit = KOV.TBL.Get<SI2SelectTeamTBL>().Get(0);
        if (kit is null)
        {
            Log.Error("SISelectTeamData == null, selectIndex = 0");
        }

        return kit;
    }

    /// <summary>Returns the looks of the new team, except for the first batter, whom the user's own player replaces.</summary>
    private static IEnumerable<PlayerCostumeData> TeamMates(int lineupID)
    {
        SI2_TEAM_CREATE? lineup = KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup((uint)lineupID);
        foreach (uint id in lineup?.m_BatterList.Skip(1).Concat(lineup.m_PitcherList) ?? [])
        {
            if (KOV.PLAYERCARD_MANAGER.GetPlayerCostumeData(id) is { } look)
            {
                yield return look;
            }
        }
    }

    private void ShowControls(bool shown)
    {
        m_TopGuide.SetActive(shown);
        m_SideGroup.SetActive(shown);
        UI.ExecuteUICommand(shown ? TPUI2_COMMAND.eTU2C_BOTTOMBAR_ACTIVE : TPUI2_COMMAND.eTU2C_BOTTOMBAR_DEACTIVE);
    }

    private void SeatPlayer()
    {
        KOV.UI_GLOBAL.SetActiveSceneLoading(false);
        UI.SetUILock(true, this);
        if (StartingKit() is { } kit)
        {
            Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_SELECT_TEAM_ID, kit.m_ID);
            Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_ACEPLAYER_INITIALIZE, m_AcePlayer);
            PushUIEvent(Event.eUE_CREATETEAM_PLAYER_ACTION_WAIT_1);
        }
    }

    // Asks whether to create the team, and shows its name, which the user has not seen unless he opened the name page.
    private void AskToConfirm()
    {
        string name = TypedName.Tidy(m_NameField.Value);
        if (TeamNames.Objection(name, KOV.TBL.Get<SI2StringChatModTBL>()) is { } objection)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(objection);
            return;
        }

        KOV.UI_GLOBAL.POPUP.ShowPopup(name.WithoutTags(), Texts.ConfirmTeam, POPUP_CASE2.ePC2_CREATE_TEAM_OK);
    }

    private void CreateTeam()
    {
        if (StartingKit() is not { } kit)
        {
            return;
        }

        if (KOV.TBL.Get<SI2CreateTeamInfoTBL>().GetData(kit.m_ID) is not { } info)
        {
            Log.Error($"SICreateTeamInfoData == null {kit.m_ID}");
            return;
        }

        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        account.m_TeamName = Look.m_PlayerName = TypedName.Tidy(m_NameField.Value);
        account.m_TeamTableUID = NewTeamTableUID;
        account.m_CountryCode =
            KOV.TBL.Get<SI2CountryTBL>().GetRandomCountryCode(DeviceLanguage.Current, DeviceLanguage.Country);
        Look.m_BackName = Texts.FirstBackName;
        int lineup = info.m_NMCreateTeamTBL_ID;
        KOV.NET_CLIENT._REQ_TEAM_CREATE(
            account.m_CountryCode, m_AcePlayer.TBL_CARD_ID, AceIndex, (uint)kit.m_ID, TeamMates(lineup).Prepend(Look),
            kit.m_TeamNo, kit.m_BuffID, lineup);
    }
}
