namespace Longball.Game.Match;

/// <summary>The data of a team: who it is, its cards and what they wear.</summary>
public sealed class VEXIL_TEAM_INFO
{
    private const int EquipSlots = 9;

    public readonly List<ITEM_BASE> m_EquipInfo = [];
    public readonly List<PlayerCard> m_PlayerCardList = [];

    /// <summary>The item in each slot of the team's equipment, by UID and by table id.</summary>
    public readonly uint[] m_TeamEquipList = new uint[EquipSlots];
    public readonly uint[] m_TeamEquipTBLIDList = new uint[EquipSlots];

    /// <summary>0 in an empty record.</summary>
    public uint m_TeamDBKey;
    public uint m_UserIndex;
    public uint m_TeamIndex;
    public string m_TeamName = "";
    public ushort m_TeamLevel;

    /// <summary>The team's trophies.</summary>
    public int m_TeamExp;
    public ushort m_Nation;

    /// <summary>The id of the team's own player in the card table.</summary>
    public uint m_AceCardUID;
    public uint m_Streak;
    public int m_Nation_Buff_ID;
    public int m_World_Buff_ID;
    public int m_BoosterItemID1;
    public int m_BoosterItemID2;
    public int m_BoosterItemID3;
    public byte m_btPitcherSlotOpen;

    /// <summary>
    /// Whether the photos taken for this record still exist. A team can have two records, as the last versus opponent and as the
    /// holder of a stage. Either record can replace or delete the photos.
    /// </summary>
    public bool m_bBuildProfile => KOV.CUST_SYSTEM.HasPhotosOf(this);

    /// <summary>Empties the record; trophies and streak stay until the next answer writes them.</summary>
    public void Clear()
    {
        if (m_TeamDBKey != 0 && m_TeamDBKey != KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey)
        {
            KOV.CUST_SYSTEM.DeleteEmblemCacheList(m_TeamDBKey);
        }

        m_TeamDBKey = m_UserIndex = m_TeamIndex = m_AceCardUID = 0;
        m_TeamName = "";
        m_TeamLevel = m_Nation = m_btPitcherSlotOpen = 0;
        m_Nation_Buff_ID = m_World_Buff_ID = 0;
        ClearBooster();
        Array.Clear(m_TeamEquipList);
        Array.Clear(m_TeamEquipTBLIDList);
        m_EquipInfo.Clear();
        m_PlayerCardList.Clear();
    }

    public void SetBoosters(int[] ids) => (m_BoosterItemID1, m_BoosterItemID2, m_BoosterItemID3) = (ids[0], ids[1], ids[2]);

    public void ClearBooster() => m_BoosterItemID1 = m_BoosterItemID2 = m_BoosterItemID3 = 0;

    public void AddItemEquip(ITEM_BASE equipItem)
    {
        int slot = (int)equipItem.m_EquipSlot;
        if (equipItem.m_ContainerType == EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP && slot is >= 0 and < EquipSlots)
        {
            m_TeamEquipList[slot] = equipItem.m_UID;
            m_TeamEquipTBLIDList[slot] = equipItem.m_tblID;
        }

        m_EquipInfo.Add(equipItem);
    }

    public ITEM_BASE? FindEquipItem(uint tblID) => m_EquipInfo.Find(item => item.m_tblID == tblID);

    public ITEM_BASE? FindEmblemItem() => m_EquipInfo.Find(item =>
        item.m_ContainerType == EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP && item.m_tblID != SharedRules.BlankEmblemItem);

    public void AddPlayerCard(SD_USER_PLAYER_BASE_INFO info)
    {
        var card = new PlayerCard();
        card.Initialize(info.m_TblCardID);
        card.m_TeamDBKey = info.m_TeamDBKey;
        card.m_UniqueID = info.m_CardUID;
        card.m_TeamTableUID = m_TeamIndex;
        card.CUR_GRADE = info.m_Grade;
        card.CUR_LEVEL = info.m_Level;
        card.m_BattingOrder = info.m_BattingOrder;
        card.m_DefensePosition = info.m_DefPostion;
        card.m_CardType = info.m_CardType;
        card.m_TodayCondition = (PLAYER_CONDITION_TYPE)info.m_btCondition;
        if (info.m_CardType == PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER)
        {
            card.m_SlotIndex = info.m_BattingOrder;
        }

        if (card.IS_ACE_PLAYER)
        {
            foreach (var (stat, value) in info.m_LevelStat.Index())
            {
                card.SetLevelStat((NMPLAYER_STAT)stat, value);
            }
        }
        else
        {
            card.ApplyLevelStat();
        }

        card.m_CostumeInfo.CopyData(info.m_CostumeInfo);
        info.m_SkillList.CopyTo(card.m_PlayerSkillData.m_SkillID, 0);
        info.m_PositionSkillList.CopyTo(card.m_PositionSkillList, 0);
        AddPlayerCard(card);
    }

    public void AddPlayerCard(PlayerCard pCard) => m_PlayerCardList.Add(pCard);

    /// <summary>Makes the team's profile photo if it is missing. The user's own team always has one.</summary>
    public void BuildProfile()
    {
        if (!m_bBuildProfile && m_TeamDBKey != KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey)
        {
            KOV.CUST_SYSTEM.BuildProfile(this);
        }
    }

    public PlayerCard? FindAcePlayerCard() => m_PlayerCardList.Find(card => card.TBL_CARD_ID == m_AceCardUID);

    public PlayerCard? FindPitcherCard(byte btSlot) =>
        m_PlayerCardList.Find(card => card.m_DefensePosition == DEF_POSITION.ePDP_PITCHER && card.m_SlotIndex == btSlot);
}
