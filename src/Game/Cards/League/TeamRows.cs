namespace Longball.Game.Cards;

/// <summary>A user's team: its name, level, emblem, equipment and boosters.</summary>
public record struct SD_USER_TEAM_BASE_INFO()
{
    private const int EquipSlots = (int)TEAM_ITEM_EQUIP_SLOT.E_GUARD_FOOT + 1;

    public uint m_TeamDBKey = 0, m_TeamIndex = 0, m_UserIndex = 0;
    public string m_TeamName = "", m_FacebookID = "", m_ProfileURL = "";
    public ushort m_TeamLevel = 0, m_Nation = 0;
    public uint m_AceCardUID = 0;
    public byte m_PitcherRot = 0;
    public int m_nTeamIconNo = 0, m_nTeamSpecID = 0;
    public uint m_TeamEmblemItemID = 0, m_TrophyCount = 0;

    /// <summary>The item in each <see cref="TEAM_ITEM_EQUIP_SLOT"/>, by UID and by table id.</summary>
    public uint[] m_TeamEquipList = new uint[EquipSlots], m_TeamEquipTBLIDList = new uint[EquipSlots];
    public CompactTeamCustomizingData m_TCData = new();
    public int m_nNation_Buff_ID = 0, m_nWorld_Buff_ID = 0;
    public int m_BoosterItemID1 = 0, m_BoosterItemID2 = 0, m_BoosterItemID3 = 0;

    /// <summary>Whether the whole team uses the same bat or glove.</summary>
    public bool m_bApplyBat2All = false, m_bApplyGlove2All = false;

    public byte EMBLEM_NO { get; set; } = 0;

    /// <summary>Clears everything but the boosters.</summary>
    public void Clear() => this = new()
    {
        m_BoosterItemID1 = m_BoosterItemID1,
        m_BoosterItemID2 = m_BoosterItemID2,
        m_BoosterItemID3 = m_BoosterItemID3,
    };
}

/// <summary>A team's name and outfit, and the cards of its batters and pitchers.</summary>
public sealed class SD_USER_TEAM_DETAIL_INFO
{
    public byte m_ID, m_TeamLogo;
    public uint m_GameIndex, m_TeamUID;
    public ushort m_CountryCode;
    public string m_TeamName = "";
    public uint[] m_TeamEquipList = new uint[(int)TEAM_ITEM_EQUIP_SLOT.E_GUARD_FOOT + 1];

    public uint[] m_PitcherList { get; private set; } = new uint[3];

    public uint[] m_BatterList { get; private set; } = new uint[TBDTeam.LineupSize];

    /// <summary>The fielding position of each batter.</summary>
    public DEF_POSITION[] m_BPositionList { get; private set; } = new DEF_POSITION[TBDTeam.LineupSize];

    /// <summary>Clears the players, but not the data of the team.</summary>
    public void Clear() => (m_PitcherList, m_BatterList, m_BPositionList) = ([], [], []);
}

/// <summary>The items that a player wears, by slot, and his batting form, throwing form and build.</summary>
public sealed class SI_PLAYER_PARTS_INFO
{
    public uint m_UID;
    public int[] m_Equip = new int[(int)ITEM_EQUIP.eIE_MAX];
    public uint m_FormHit, m_FormThrow, m_BodyType, m_NameTextureUID;

    public int GetEquip(ITEM_EQUIP eIENew) => m_Equip[(int)eIENew];
}

/// <summary>A pitcher's repertoire.</summary>
public sealed class SI_PITCHER_PITCH_INFO
{
    private const int Pitches = (int)PLAYER_PITCH.eP_MAX;

    public uint m_UID;

    /// <summary>The kind of each pitch; -1 for none.</summary>
    public int[] m_Index = new int[Pitches];

    /// <summary>The ball-table id of each pitch, and how well the pitcher throws it.</summary>
    public int[] m_Pitch = new int[Pitches], m_Value = new int[Pitches];

    /// <summary>0 for a pitch that is not in his repertoire.</summary>
    public int CalcPitcherPitchValue(int ballTypeID) => m_Value.ElementAtOrDefault(Array.IndexOf(m_Pitch, ballTypeID));

    public PLAYER_PITCH GetPitchType(int index) => (PLAYER_PITCH)Math.Max(m_Index[index], 0);
}
