namespace Longball.Game.Cards;

/// <summary>
/// One player: his rows of the design tables, the owner's progress with him, and the changes that a match makes. A card's
/// methods read the tables that it was initialised with.
/// </summary>
public sealed partial class PlayerCard : TBAECacheObject
{
    /// <summary>The table id of the user's own player.</summary>
    public const uint AceCardID = NM_PLAYER_CARD_BASE.AceId;

    private static readonly NM_PLAYER_CARD_BASE s_noPlayer = new();
    private static readonly NM_PLAYER_LOOK s_noLook = new();

    /// <summary>The card's id on the server; 0 for a card that nobody owns.</summary>
    public uint m_UniqueID;
    public uint m_TeamDBKey;
    public uint m_TeamTableUID;
    public uint m_UniformID;
    public PLAYERCARD_SLOT_TYPE m_CardType = PLAYERCARD_SLOT_TYPE.ePCT_NONE;

    /// <summary>The index in the list that <see cref="m_CardType"/> names.</summary>
    public int m_SlotIndex = -1;
    public int m_BattingOrder;
    public DEF_POSITION m_DefensePosition = DEF_POSITION.ePDP_NONE;
    public PLAYER_CONDITION_TYPE m_TodayCondition = PLAYER_CONDITION_TYPE.E_NORMAL;
    public bool m_PinchHitter;

    /// <summary>Games that a pitcher must still sit out.</summary>
    public byte m_RestCount;
    public byte m_PitcherStartInning, m_PitcherEndInning, m_PitcherSaveConditionOutCount;
    public uint m_OpponentPitcherUID;

    public NM_PLAYER_CARD_BASE m_BaseInfo = s_noPlayer;
    public NM_PLAYER_LOOK m_LookInfo = s_noLook;
    public PlayerCostumeData m_CostumeInfo = new();

    private TBLManager2? tables;

    public uint TBL_CARD_ID => m_BaseInfo.m_UID;
    public bool IS_ACE_PLAYER => TBL_CARD_ID == AceCardID;
    public bool IsPitcher => m_BaseInfo.m_MainPosition == DEF_POSITION.ePDP_PITCHER;
    public ushort PHOTO_MOTION_ID => m_LookInfo.m_PhotoMotionID;
    public PLAYER_PHOTO_POSE_TYPE PHOTO_TYPE => m_LookInfo.m_PhotoType;

    public bool IS_LEFTHITTER =>
        IS_ACE_PLAYER ? m_CostumeInfo.IS_LEFTHITTER : m_BaseInfo.m_Hand is PLAYER_HAND.ePH_RTLH or PLAYER_HAND.ePH_LTLH;

    public bool IS_SWITCH_HITTER => m_CostumeInfo.IS_SWITCH_HITTER;
    public bool IS_LEFT_DEFENDER => m_CostumeInfo.IS_LEFT_DEFENDER;
    public bool IS_LEFT_PITCHER => GetPitcherHand() is >= PITCHER_HAND.ePH_LP_OVER and <= PITCHER_HAND.ePH_LP_UNDER;

    private TBLManager2 Tables => tables ?? KOV.TBL;

    public PITCHER_HAND GetPitcherHand() => m_BaseInfo.m_PitcherHand;

    public string GetPlayerName() => m_CostumeInfo.m_PlayerName;

    public string GetPlayerNameLocalization() => IS_ACE_PLAYER && GetPlayerName() != ""
        ? GetPlayerName()
        : Tables.Get<SI2StringTBL>().FindString(m_BaseInfo.m_LocalizationString);

    public void SetBaseInfo(NM_PLAYER_CARD_BASE baseInfo) => m_BaseInfo = baseInfo;

    /// <summary>
    /// Builds the card from the design tables. Level, grade and the rest of the progress are the caller's to set.
    /// </summary>
    /// <returns>False when a row is missing; the card is then of no use.</returns>
    public bool Initialize(uint cardID) => Initialize(cardID, KOV.TBL);

    /// <inheritdoc cref="Initialize(uint)"/>
    public bool Initialize(uint cardID, TBLManager2 designTables)
    {
        tables = designTables;
        m_BaseInfo = tables.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(cardID) ?? s_noPlayer;
        if (m_BaseInfo == s_noPlayer)
        {
            Log.Error($"Player Card   Initialize  FindFromTBL   {cardID}");
            return false;
        }

        m_fPowerReduce = 1;
        ClearLayers();
        m_BaseInfo.m_BaseStatOrigin.CopyTo(m_CopyedBaseStat, 0);

        m_LookInfo = tables.Get<SI2PlayerLookTBL>().FindFromTBL(cardID) ?? s_noLook;
        if (m_LookInfo == s_noLook)
        {
            return ReportMissingRow($"NMPlayerLookTBL ID Find Error!!, ID : {cardID}");
        }

        m_PitchingStyleInfo = null;
        if (IsPitcher)
        {
            if (!tables.Get<SI2PitchingStyleTBL>().FindFromTBL(cardID, out var style))
            {
                return ReportMissingRow($"SI2PitchingStyleTBL ID Find Error!!, ID : {cardID}");
            }

            m_PitchingStyleInfo = new NM_PITCHING_STYLE();
            m_PitchingStyleInfo.CopyFrom(style);
        }

        // A look row without hair leaves the hair as it is, so start from a blank look.
        m_CostumeInfo.Clear();
        m_CostumeInfo.DefaultSetting(m_BaseInfo, m_LookInfo, tables);
        m_PlayerSkillData.Init();
        return true;
    }

    /// <summary>
    /// Turns this card into a copy of another. Resets base stats to the table's, and <see cref="m_fPowerReduce"/> to 1.
    /// </summary>
    public void CopyFrom(PlayerCard card)
    {
        Initialize(card.TBL_CARD_ID, card.Tables);
        CopyPlace(card);
        CopyProgress(card);
        CopyLayers(card);
        CopySkills(card);
        CopyPitching(card);
        m_CostumeInfo.CopyData(card.m_CostumeInfo);
    }

    /// <summary>Resets the card for reuse. It gets a new look, since a figure may still use the old one.</summary>
    public void Clear()
    {
        m_BaseInfo = s_noPlayer;
        m_CostumeInfo = new PlayerCostumeData();
        m_PitchingStyleInfo = null;
        m_IsPick = false;
        Array.Clear(m_CopyedBaseStat);
        Array.Clear(m_LastLevelUpStat);
        ClearLayers();
        CopyPlace(Blank.Card);
        CopyProgress(Blank.Card);
        CopySkills(Blank.Card);
        CopyPitching(Blank.Card);
        m_usBallmixID = 0;
    }

    public override void OnReturned() => Clear();

    private bool ReportMissingRow(string message)
    {
        if (Tables == KOV.TBL)
        {
            KOV.EXCEPTION.SendClientLogError(message);
        }
        else
        {
            Log.Error(message);
        }

        return false;
    }

    private void CopyPlace(PlayerCard card)
    {
        m_UniqueID = card.m_UniqueID;
        m_TeamDBKey = card.m_TeamDBKey;
        m_TeamTableUID = card.m_TeamTableUID;
        m_UniformID = card.m_UniformID;
        m_CardType = card.m_CardType;
        m_SlotIndex = card.m_SlotIndex;
        m_BattingOrder = card.m_BattingOrder;
        m_DefensePosition = card.m_DefensePosition;
        m_TodayCondition = card.m_TodayCondition;
        m_PinchHitter = card.m_PinchHitter;
        m_RestCount = card.m_RestCount;
        m_PitcherStartInning = card.m_PitcherStartInning;
        m_PitcherEndInning = card.m_PitcherEndInning;
        m_PitcherSaveConditionOutCount = card.m_PitcherSaveConditionOutCount;
        m_OpponentPitcherUID = card.m_OpponentPitcherUID;
    }

    /// <summary>An unused card, from which a cleared card copies its default values.</summary>
    private static class Blank
    {
        public static readonly PlayerCard Card = new();
    }
}
