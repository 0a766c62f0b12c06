namespace Longball.Game.Inventory;

// The parts lists of figures. All lists are returned in the same array, so use one before you request the next.
public sealed partial class HItemManager
{
    /// <summary>The part id of goggles of type n is this value plus n.</summary>
    public const uint GogglesParts = 20001900;

    private readonly PartsList m_ReturnEquipIDList1 = new();
    private SI_ITEM? m_TriedOn;

    /// <summary>Runs the callback while the user's team wears this item in place of its own.</summary>
    public void TryOn(SI_ITEM item, Action dress)
    {
        m_TriedOn = item;
        try
        {
            dress();
        }
        finally
        {
            m_TriedOn = null;
        }
    }

    /// <summary>Returns the parts of one of the user's own cards in a match.</summary>
    public uint[] GetPlayerPartsIDListForDerbyBattle(PlayerCard card, TEAM_TYPE teamType, SIPLAYER_ROLE role)
    {
        PartsList list = BeginTeamList(null, card, teamType);
        switch (role)
        {
            case SIPLAYER_ROLE.eSR_PITCHER
                when card.m_DefensePosition == DEF_POSITION.ePDP_CATCHER && FindOwnClubSet() is { } set:
                list.AddCatcherGear(set);
                break;
            case SIPLAYER_ROLE.eSR_PITCHER or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER or SIPLAYER_ROLE.eSR_DEFENDER:
                list.AddGlove(TeamGear(null, ITEM_EQUIP_SLOT2.E_GLOVE));
                list.Add(ITEM_EQUIP.eIE_CAP, TeamGear(null, ITEM_EQUIP_SLOT2.E_HELMET), PartsList.CapEntry);
                break;
            case SIPLAYER_ROLE.eSR_BATTER or SIPLAYER_ROLE.eSR_DERBY_BATTER:
                list.AddBat(TeamGear(null, ITEM_EQUIP_SLOT2.E_BAT));
                list.AddHands(TeamGear(null, ITEM_EQUIP_SLOT2.E_BAT_GLOVE));
                break;
            case SIPLAYER_ROLE.eSR_TRADE_BATTER:
                list.AddBat(TeamGear(null, ITEM_EQUIP_SLOT2.E_BAT));
                break;
        }

        return list.IDs;
    }

    /// <summary>Returns the parts of one of the user's own cards in a menu.</summary>
    public uint[] GetPlayerPartsIDListForDisplay(PlayerCard card, TEAM_TYPE teamType, E_UIPLAYER_BUILD_TYPE eBuildType) =>
        GetPlayerPartsIDListForBattleTeam(null, card, teamType, eBuildType);

    /// <summary>Returns the parts of a card in the given team's gear. A null team stands for the user's own.</summary>
    public uint[] GetPlayerPartsIDListForBattleTeam(
        VEXIL_TEAM_INFO? team, PlayerCard card, TEAM_TYPE teamType, E_UIPLAYER_BUILD_TYPE eBuildType)
    {
        PartsList list = BeginTeamList(team, card, teamType);
        switch (eBuildType)
        {
            case E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT:
                list.AddHands(TeamGear(team, ITEM_EQUIP_SLOT2.E_BAT_GLOVE));
                break;
            case E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT:
                list.AddHands(TeamGear(team, ITEM_EQUIP_SLOT2.E_BAT_GLOVE));
                list.AddBat(TeamGear(team, ITEM_EQUIP_SLOT2.E_BAT));
                break;
            case E_UIPLAYER_BUILD_TYPE.eUBT_DEFENSE_NO_GLOVE:
                list.AddHands(0);
                list[ITEM_EQUIP.eIE_GLOVE_L] = list[ITEM_EQUIP.eIE_HAND_L];
                list[ITEM_EQUIP.eIE_GLOVE_R] = list[ITEM_EQUIP.eIE_HAND_R];
                break;
            default:
                list.AddGlove(TeamGear(team, ITEM_EQUIP_SLOT2.E_GLOVE));
                break;
        }

        return list.IDs;
    }

    /// <summary>Returns the parts of a new team's own player while the team is being created, in the chosen kit.</summary>
    public uint[] GetPlayerPartsIDListForNewTeam(PlayerCard card, SI2SelectTeamData kit)
    {
        PartsList list = m_ReturnEquipIDList1.Begin(card);
        list.AddKit(
            GroupOf(kit.m_UniformTop),
            GroupOf(kit.m_UniformPants),
            GroupOf(kit.m_Helmet),
            GroupOf(kit.m_Shoes),
            GroupOf(kit.m_Emblem),
            TEAM_TYPE.eTM_HOME);
        list.AddHands(0);
        list[ITEM_EQUIP.eIE_CAP] = list[ITEM_EQUIP.eIE_HELMET];
        list[ITEM_EQUIP.eIE_CAP_LOGO] = list[ITEM_EQUIP.eIE_HELMET_LOGO];
        return list.IDs;
    }

    /// <summary>Returns the parts of a card from the game tables in a club's uniform; null if the club has none.</summary>
    public uint[]? GetPlayerPartsIDListByTBL(PlayerCard card, TEAM_TYPE teamType, SIPLAYER_ROLE role, byte teamNo)
    {
        if (KOV.TBL.Get<SI2TeamUniformTBL>().GetTeamItems(teamNo) is not { } club)
        {
            Log.Error($" GetPlayerPartsIDListByTBL  teamItems == null    teamNo  :  {teamNo} ,teamType  {teamType}");
            return null;
        }

        uint uniform = teamType == TEAM_TYPE.eTM_HOME ? club.m_UniformH : club.m_UniformA;
        return DressInClubUniform(card, teamType, role, uniform, GroupOf(club.m_Emblem), asCatcher: true);
    }

    /// <summary>
    /// Returns the parts of a card in the complete uniform that its team wears for this side; null if the team wears single
    /// pieces. The team's own player has the team's bat and glove. The user's other players have them too if his settings say so.
    /// </summary>
    /// <param name="card">A card of the team.</param>
    /// <param name="teamType">Home or away.</param>
    /// <param name="role">The player's role.</param>
    /// <param name="asCatcher">Whether a fielding catcher wears his gear.</param>
    /// <param name="team">Another user's team; null for the user's own.</param>
    public uint[]? GetPlayerPartsIDListForDerby(
        PlayerCard card, TEAM_TYPE teamType, SIPLAYER_ROLE role, bool asCatcher = true, VEXIL_TEAM_INFO? team = null)
    {
        uint uniform = team?.m_TeamEquipTBLIDList[(int)UniformSlot(teamType)]
            ?? GetEquipUniform(teamType)?.m_BaseInfo.m_tblID ?? 0;
        uint[]? parts = DressInClubUniform(card, teamType, role, uniform, EmblemOf(team), asCatcher);
        if (parts is null)
        {
            return null;
        }

        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        bool isAce = card.IS_ACE_PLAYER;
        switch (role)
        {
            case SIPLAYER_ROLE.eSR_PITCHER or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER or SIPLAYER_ROLE.eSR_DEFENDER
                when isAce || (team is null && account.m_bApplyGlove2All):
                m_ReturnEquipIDList1.AddGlove(TeamGear(team, ITEM_EQUIP_SLOT2.E_GLOVE));
                break;
            case SIPLAYER_ROLE.eSR_BATTER or SIPLAYER_ROLE.eSR_DERBY_BATTER or SIPLAYER_ROLE.eSR_TRADE_BATTER
                when isAce || (team is null && account.m_bApplyBat2All):
                m_ReturnEquipIDList1.AddBat(TeamGear(team, ITEM_EQUIP_SLOT2.E_BAT));
                break;
        }

        return parts;
    }

    /// <summary>The complete club uniform that the team wears for this side; null if it wears single pieces.</summary>
    public ItemData? GetEquipUniform(TEAM_TYPE side) => In(EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP).FirstOrDefault(item =>
        item.EquipType == ITEM_EQUIP_SLOT2.E_NONE && item.m_BaseInfo.m_EquipSlot == (int)UniformSlot(side));

    /// <summary>The part of the team's helmet, to show the helmet alone.</summary>
    public uint GetHelmetPartsIDPlayer() => GetHelmetPartsIDUser(null);

    /// <summary>The part of a team's helmet, to show the helmet alone. A null team stands for the user's own.</summary>
    public uint GetHelmetPartsIDUser(VEXIL_TEAM_INFO? team) =>
        PartsList.GetPartsGroupItemID(TeamGear(team, ITEM_EQUIP_SLOT2.E_HELMET), 0);

    /// <summary>Puts a neutral uniform into the last parts list, for a derby batter who is in no lineup.</summary>
    public void ChangeToGuestUniform()
    {
        if (KOV.TBL.Get<SI2TeamItemGroupTBL>().FindFromTBL(Dresser.GuestTeamSet, out NM_TEAM_ITEM_GROUP? set))
        {
            PartsList list = m_ReturnEquipIDList1;
            list.AddUniform(set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_BODY], set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_PANTS]);
            list.AddHelmet(set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_HELMET], 0);
            list[ITEM_EQUIP.eIE_HELMET_LOGO] = Dresser.GuestHelmetLogo;
            list[ITEM_EQUIP.eIE_FLOGO] = 0;
        }
    }

    /// <summary>Returns the parts of an umpire, including the protection that only the plate umpire puts on.</summary>
    public uint[] GetPartsIDListForUmpire(PlayerCard person)
    {
        PartsList list = m_ReturnEquipIDList1.Begin(person);
        if (KOV.TBL.Get<SI2TeamItemGroupTBL>().FindFromTBL(Dresser.UmpireTeamSet, out NM_TEAM_ITEM_GROUP? set))
        {
            list.AddClubUniform(set, emblem: 0, TEAM_TYPE.eTM_HOME);
            list.AddClubCap(set, emblem: 0, asHelmetToo: false);
            list.AddCatcherGear(set);
            list.AddHands(0);
        }

        return list.IDs;
    }

    /// <summary>The part of the team's top. Its row in the uniform table has the colours of numbers and names.</summary>
    public uint GetUniformTopItem() => PartsList.GetPartsGroupItemID(TeamGear(null, ITEM_EQUIP_SLOT2.E_UNIFORM_TOP), 0);

    private static TEAM_ITEM_EQUIP_SLOT UniformSlot(TEAM_TYPE side) =>
        side == TEAM_TYPE.eTM_HOME ? TEAM_ITEM_EQUIP_SLOT.E_BODY_HOME : TEAM_ITEM_EQUIP_SLOT.E_BODY_AWAY;

    private static uint GroupOf(uint itemID) => KOV.TBL.Get<SI2ItemTBL>().GetItem(itemID)?.m_PartsGroupID ?? 0;

    /// <summary>The uniform set of the user's club in the game tables, which includes catcher's gear.</summary>
    private static NM_TEAM_ITEM_GROUP? FindOwnClubSet()
    {
        byte club = GameUtil.GetTeamNo(KOV.ACCOUNT.m_AccountInfo.m_TeamTableUID);
        uint uniform = KOV.TBL.Get<SI2TeamUniformTBL>().GetTeamItems(club)?.m_UniformH ?? 0;
        return KOV.TBL.Get<SI2TeamItemGroupTBL>().FindFromTBL(GroupOf(uniform), out NM_TEAM_ITEM_GROUP? set) ? set : null;
    }

    private static uint OwnGear(PlayerCard card, PLAYER_ITEM_EQUIP_SLOT slot, string? whenMissing = null)
    {
        uint group = GroupOf(card.m_CostumeInfo.m_EquipItemTblID[(int)slot]);
        if (group == 0 && whenMissing is not null)
        {
            Log.Warning($"{whenMissing} TBL_CARD_ID = {card.TBL_CARD_ID}");
        }

        return group;
    }

    /// <summary>Returns the parts of the card's armband; 0 if it wears none. Logs an armband that has no parts.</summary>
    private static uint OwnArmband(PlayerCard card)
    {
        uint item = card.m_CostumeInfo.m_EquipItemTblID[(int)PLAYER_ITEM_EQUIP_SLOT.E_ARMBAND];
        uint group = GroupOf(item);
        if (item != 0 && group == 0)
        {
            Log.Warning($"아이템테이블에 armBandItem가 없습니다!! ID = {item}");
        }

        return group;
    }

    private uint[]? DressInClubUniform(
        PlayerCard card, TEAM_TYPE teamType, SIPLAYER_ROLE role, uint uniform, uint emblem, bool asCatcher)
    {
        if (!KOV.TBL.Get<SI2TeamItemGroupTBL>().FindFromTBL(GroupOf(uniform), out NM_TEAM_ITEM_GROUP? set))
        {
            return null;
        }

        PartsList list = m_ReturnEquipIDList1.Begin(card);
        list.AddClubUniform(set, emblem, teamType);
        switch (role)
        {
            case SIPLAYER_ROLE.eSR_PITCHER or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER
                when asCatcher && card.m_DefensePosition == DEF_POSITION.ePDP_CATCHER:
                list.AddCatcherGear(set);
                break;
            case SIPLAYER_ROLE.eSR_PITCHER or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER or SIPLAYER_ROLE.eSR_DEFENDER:
                list.AddClubCap(set, emblem, asHelmetToo: role != SIPLAYER_ROLE.eSR_DEFENDER);
                list.AddGlove(OwnGear(card, PLAYER_ITEM_EQUIP_SLOT.E_GLOVE, "글러브 아이템이 없습니다!! 플레이어룩 테이블을 확인하세요."));
                list.AddArmband(OwnArmband(card), card.IS_LEFT_DEFENDER);
                break;
            case SIPLAYER_ROLE.eSR_BATTER or SIPLAYER_ROLE.eSR_DERBY_BATTER or SIPLAYER_ROLE.eSR_TRADE_BATTER:
                list.AddBat(OwnGear(card, PLAYER_ITEM_EQUIP_SLOT.E_BAT, "↙↙ 배트가 없다 ↙↙"));
                list.AddGuards(set);
                AddRunnersGear();
                break;
            case >= SIPLAYER_ROLE.eSR_1ST_RUNNER and <= SIPLAYER_ROLE.eSR_3ST_RUNNER: AddRunnersGear(); break;
        }

        return list.IDs;

        void AddRunnersGear()
        {
            list.AddHands(OwnGear(card, PLAYER_ITEM_EQUIP_SLOT.E_ATK_GLOVE));
            list.AddHelmet(set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_HELMET], emblem);
            list.AddArmband(OwnArmband(card), card.IS_LEFTHITTER);
        }
    }

    private uint TeamGear(VEXIL_TEAM_INFO? team, ITEM_EQUIP_SLOT2 slot) => GroupOf(
        team?.m_TeamEquipTBLIDList[(int)slot] ?? TriedOn(slot) ?? GetEquipItem(slot)?.m_BaseInfo.m_tblID ?? 0);

    private uint? TriedOn(ITEM_EQUIP_SLOT2 slot) => m_TriedOn?.m_EquipType == slot ? m_TriedOn.m_UID : null;

    private PartsList BeginTeamList(VEXIL_TEAM_INFO? team, PlayerCard card, TEAM_TYPE teamType)
    {
        PartsList list = m_ReturnEquipIDList1.Begin(card);
        list.AddKit(
            TeamGear(team, ITEM_EQUIP_SLOT2.E_UNIFORM_TOP),
            TeamGear(team, ITEM_EQUIP_SLOT2.E_UNIFORM_PANTS),
            TeamGear(team, ITEM_EQUIP_SLOT2.E_HELMET),
            TeamGear(team, ITEM_EQUIP_SLOT2.E_SHOES),
            EmblemOf(team),
            teamType);
        return list;
    }

    private uint EmblemOf(VEXIL_TEAM_INFO? team)
    {
        uint emblem = team is not null
            ? team.FindEmblemItem()?.m_tblID ?? 0
            : TriedOn(ITEM_EQUIP_SLOT2.E_EMBLEM) ?? KOV.ACCOUNT.m_AccountInfo.EMBLEM_ITEM_ID;
        return GroupOf(emblem == 0 ? SharedRules.BlankEmblemItem : emblem);
    }
}
