using Command = Longball.Game.Ui.TPUI2_COMMAND;

namespace Longball.Game.Screens.Team;

/// <summary>
/// The figure in the middle of the team screen. Looks are tried on a copy of the user's own player, and discarded if not bought.
/// </summary>
public sealed class TeamModel : CardModel
{
    private const string Idle = "Gesture_StandIdle_1";
    private const string TurnedAway = "Gesture_TurnBackStand";

    /// <summary>The user's own player, with the look that is being tried.</summary>
    public PlayerCard m_AcePlayerCardCopy { get; } = new();

    protected override PlayerCard LookCard => m_AcePlayerCardCopy;

    protected override string RestMotion =>
        m_ePlayerBuildType == E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT ? WithBat : Idle;

    /// <summary>Discards what has been tried but not bought, and shows the user's own player.</summary>
    public void ResetAcePlayerCard()
    {
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            m_AcePlayerCardCopy.CopyFrom(ace);
            m_ePlayerBuildType = E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT;
            RefreshModel(m_AcePlayerCardCopy, bSaveAnimation: false);
        }
    }

    /// <summary>Shows a card from the player book in a new team's kit, without making it the current card.</summary>
    public void RefreshModelBook(PlayerCard card)
    {
        var team = new VEXIL_TEAM_INFO();
        if (KOV.TBL.Get<SI2SelectTeamTBL>().Get(0) is { } kit)
        {
            team.m_TeamEquipTBLIDList[(int)ITEM_EQUIP_SLOT2.E_UNIFORM_TOP] = kit.m_UniformTop;
            team.m_TeamEquipTBLIDList[(int)ITEM_EQUIP_SLOT2.E_UNIFORM_PANTS] = kit.m_UniformPants;
            team.m_TeamEquipTBLIDList[(int)ITEM_EQUIP_SLOT2.E_HELMET] = kit.m_Helmet;
            team.m_TeamEquipTBLIDList[(int)ITEM_EQUIP_SLOT2.E_SHOES] = kit.m_Shoes;
        }

        Replace(
            keepMotion: true, () => m_Holder.RefreshModel(team, card, null, E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_NO_GLOVE));
    }

    public override void ShowCard(PlayerCard card)
    {
        m_CurrentPlayer = card;
        m_ePlayerBuildType = BareHanded;
        RefreshModel(card, bSaveAnimation: true);
    }

    /// <summary>Shows the current card without bat or glove, and without any item that was only tried on.</summary>
    public void TakeOffGear()
    {
        m_ePlayerBuildType = BareHanded;
        RefreshModel(m_CurrentPlayer, bSaveAnimation: false);
    }

    public override void Execute(Command command, int param = 0)
    {
        switch (command)
        {
            case Command.eTU2C_CUSTOMIZE_PLAYER_VIEW_MOTION: TryForm(); break;
            case Command.eTU2C_CUSTOMIZE_PLAYER_ROTATE_BACK: TurnAway(); break;
            case Command.eTU2C_CUSTOMIZE_PLAYER_ROTATE_FRONT: TurnBack(); break;
            case Command.eTU2C_CUSTOMIZE_PLAYER_FACE_MOTION: LookAhead(); break;
            case Command.eTU2C_CUSTOMIZE_PLAYER_REFRESH_BACK_NUMBER: m_SelectPlayer?.RefreshBackNumber((byte)param); break;
            case Command.eTU2C_CUSTOMIZE_PLAYER_ATTACH_BACK_NAME:
                m_SelectPlayer?.AttachBackNameTexture(KOV.CUST_SYSTEM.GetBackNameCameraTexture());
                break;
            case Command.eTU2C_CUSTOMIZE_PLAYER_REFRESH: PutBatAway(); break;
            case Command.eTU2C_EQUIP_PLAYER_FORCE_REFRESH: DropTriedItem(); break;
            case Command.eTU2C_EQUIP_PLAYER_FORCE_REFRESH_NO_BAT: TakeOffGear(); break;
            default: base.Execute(command, param); break;
        }
    }

    /// <summary>Tries on an item from the shop, until the figure is next rebuilt.</summary>
    public void OnEquipItemPreview(uint shopID)
    {
        if (KOV.TBL.Get<SI2ShopTBL>().GetItem(shopID) is { } row
            && KOV.TBL.Get<SI2ItemTBL>().GetItem(row.m_ItemUID) is { } item)
        {
            PreviewChangeParts(item);
        }
    }

    /// <summary>Shows the current card as if the team wore that item in place of its own.</summary>
    public void PreviewChangeParts(SI_ITEM item)
    {
        m_ePlayerBuildType = item.m_EquipType switch
        {
            ITEM_EQUIP_SLOT2.E_BAT => E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT,
            ITEM_EQUIP_SLOT2.E_BAT_GLOVE => E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT,
            ITEM_EQUIP_SLOT2.E_GLOVE => E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_WITH_GLOVE,
            _ => BareHanded,
        };
        KOV.ITEM_MANAGER.TryOn(item, () => RefreshModel(m_CurrentPlayer, bSaveAnimation: true));
        if (item.m_EquipType == ITEM_EQUIP_SLOT2.E_BAT)
        {
            TakeStance();
        }
    }

    protected override void Build(PlayerCard card) =>
        m_Holder.RefreshModel(card, TEAM_TYPE.eTM_AWAY, null, m_ePlayerBuildType);

    private void TryForm()
    {
        if (IsAce)
        {
            Equip(E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT, always: true);
            TakeStance();
        }
    }

    private void TurnAway()
    {
        FaceCamera();
        if (m_Motion != TurnedAway)
        {
            Play(TurnedAway);
        }
    }

    private void TurnBack()
    {
        FaceCamera();
        if (m_Motion == TurnedAway)
        {
            Play("Gesture_TurnStand");
        }
        else if (m_ePlayerBuildType != E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT)
        {
            Play(Idle, TPUI2Group.FadeTime);
        }
    }

    private void LookAhead()
    {
        FaceCamera();
        Play("Gesture_Idle", fade: 0.1f);
    }

    private void PutBatAway()
    {
        if (IsAce && m_ePlayerBuildType != BareHanded)
        {
            TakeOffGear();
        }
    }

    private void DropTriedItem()
    {
        if (IsAce)
        {
            bool asBefore = m_ePlayerBuildType == BareHanded;
            m_ePlayerBuildType = BareHanded;
            RefreshModel(m_CurrentPlayer, bSaveAnimation: asBefore);
        }
    }
}
