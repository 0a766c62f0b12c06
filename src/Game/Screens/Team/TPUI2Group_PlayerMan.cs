using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>The team screen: one of four pages in front of a 3D figure.</summary>
[Screen(TPUI2_GROUP.eT2G_PLAYER_MAN, "Jq_Sample/New/UIGroup_PlayerManage2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_TEAM)]
public sealed class TPUI2Group_PlayerMan : TPUI2Group
{
    private const float MusicFade = 0.3f;

    private readonly TeamModel m_Model = new();
    [At("ContentsGroup/PlayerGroup")] private readonly TPU2_PlayerEquip m_PlayerEquip;
    [At("ContentsGroup/EquipGroup")] private readonly TPU2_PlayerItemEquip m_ItemEquip;
    [At("ContentsGroup/CustomizeGroup")] private readonly TPU2_PlayerCustomize m_PlayerCustomize;
    [At("ContentsGroup/BookGroup")] private readonly TPU2_PlayerBook m_PlayerBook = new();
    private TeamPage m_CurrPage;

    public TPUI2Group_PlayerMan()
    {
        m_PlayerEquip = new TPU2_PlayerEquip(m_Model);
        m_ItemEquip = new TPU2_PlayerItemEquip(m_Model);
        m_PlayerCustomize = new TPU2_PlayerCustomize(m_Model);
        m_CurrPage = m_PlayerEquip;
    }

    public override Control BackButton =>
        m_CurrPage.HasSelection ? Control.eBTC_PLAYER_MAN_LET_GO : Control.eBTC_PLAYER_MAN_2_MAINS;

    public override void ReSet_Init() => m_CurrPage = m_PlayerEquip;

    public override void OnClick(Control iButton)
    {
        if (iButton == Control.eBTC_PLAYER_MAN_LET_GO)
        {
            m_CurrPage.ClearSelection();
        }
        else if (iButton == Control.eBTC_PLAYER_MAN_2_MAINS)
        {
            if (m_ItemEquip.m_bEquipDirty)
            {
                m_ItemEquip.m_bEquipDirty = false;
                TeamPage.RetakePhotos();
            }

            UI.PushUIEvent(UI2_EVENT.eUE_PLAYER_MAN_2_MAIN);
        }
    }

    public override void OnValueChange(Control iControl, bool bOn)
    {
        switch (iControl)
        {
            case Control.eBTC_EQUIP_PLAYER_PAGE when bOn: SetPage(m_PlayerEquip); break;
            case Control.eBTC_EQUIP_ITEM_PAGE when bOn: SetPage(m_ItemEquip); break;
            case Control.eBTC_PLAYER_CUSTOMIZE_PAGE when bOn: SetPage(m_PlayerCustomize); break;
            case Control.eBTC_PLAYER_BOOK_PAGE when bOn: SetPage(m_PlayerBook); break;
        }
    }

    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case UI2_EVENT.eUE_MAKE_PHOTO_FOR_LINEUP_END:
                UI.SetUILock(false);
                m_PlayerEquip.EquipChangeComplete();
                break;
            case UI2_EVENT.eUE_TEAM_MABAGER_CHANGE_NAME_OK:
                UI.OnClick(Control.eBTC_PROFILE_CHANGE_NAME_CHANGE_CONFIRM);
                break;
        }
    }

    public override void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case Command.eTU2C_REFRESH_PLAYERMAN_PHOTO: RefreshPage(); break;
            case Command.eTU2C_PHOTOBOOK_CLICKED_REFRESH when m_PlayerBook.m_SelectedPlayerCard is { } card:
                m_Model.RefreshModelBook(card);
                break;
            case Command.eTU2C_PLAYER_STAT_APPLY_PROCESS: m_PlayerEquip.ApplyPoints(); break;
            case Command.eTU2C_PLAYER_STAT_APPLY_CANCEL: m_PlayerEquip.DiscardPoints(); break;
            case Command.eTU2C_BGM_SOUND_RELOAD: PlayMusic(); break;
            default: m_Model.Execute(eUICommand, iParam); break;
        }
    }

    public override bool OnProcessPacket(PACKET_TYPE ePacketType)
    {
        if (ePacketType != PACKET_TYPE.A_TEAMCARD_CUSTOMIZE_NAME)
        {
            return false;
        }

        m_PlayerCustomize.ANS_TEAMCARD_CUSTOMIZE_NAME(NetworkClient.Read<A_TEAMCARD_CUSTOMIZE_NAME>());
        return true;
    }

    public override void Release()
    {
        KOV.GAME_CAMERA.MAIN_CAMERA.GrowsDown = false;
        m_Model.DestroyPlayer();
        KOV.CUST_SYSTEM.ClearPreviewTexture();
    }

    protected override void OnOpen()
    {
        PlayMusic();
        m_Model.ResetAcePlayerCard();
        RefreshPage();

        // Opens without a fade. Otherwise the empty floor of the 3D scene would be seen through the panels.
        FadeIn(seconds: 0);
    }

    private static void PlayMusic() =>
        SoundManager.Instance.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.bgm_team_loop, MusicFade, bLoop: true);

    private void SetPage(TeamPage page)
    {
        TeamPage before = m_CurrPage;
        m_CurrPage = page;
        if (!m_ItemEquip.m_bEquipDirty)
        {
            before.SetActive(false);
        }

        m_Model.FaceCamera();
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP);
        if (before == m_PlayerCustomize || page == m_PlayerCustomize)
        {
            m_Model.ResetAcePlayerCard();
        }
        else if (before != m_PlayerEquip)
        {
            m_Model.TakeOffGear();
        }

        if (m_ItemEquip.m_bEquipDirty)
        {
            // Retakes the photos in the new gear first. The old page stays until eTU2C_REFRESH_PLAYERMAN_PHOTO arrives.
            m_ItemEquip.m_bEquipDirty = false;
            TeamPage.RetakePhotos();
        }
        else
        {
            RefreshPage();
        }
    }

    private void RefreshPage()
    {
        foreach (TeamPage page in (TeamPage[])[m_PlayerEquip, m_ItemEquip, m_PlayerCustomize, m_PlayerBook])
        {
            page.SetActive(page == m_CurrPage);
        }

        // A narrow window shows more of the scene. On most pages the extra part is added at the bottom, where panels cover it.
        KOV.GAME_CAMERA.MAIN_CAMERA.GrowsDown = m_CurrPage != m_PlayerCustomize;
        m_CurrPage.FillData();
    }
}
