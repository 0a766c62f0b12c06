namespace Longball.Game.Account;

/// <summary>
/// The stores of a team that plays without a server. They are separate from those of <see cref="HDBManager"/>, with a key of
/// their own. Nothing opens them yet.
/// </summary>
public sealed class HLocalDBManager : HDBManager
{
    private static readonly string s_teamSchema = $"""
        CREATE TABLE IF NOT EXISTS OFFLineTeamBaseInfoTBL (
            id INTEGER PRIMARY KEY, f_TeamDBKey INTEGER, f_TeamIndex INTEGER, f_TeamName TEXT, f_TeamLevel INTEGER,
            f_Country INTEGER, f_TeamLogo INTEGER);
        CREATE TABLE IF NOT EXISTS OFFLinePlayerCardInfoTBL (
            id INTEGER PRIMARY KEY, f_TeamDBKey INTEGER, f_CardUID INTEGER, f_CardType INTEGER, f_TlbCardID INTEGER,
            f_Grade INTEGER, f_Level INTEGER, f_DefPosition INTEGER, f_BattingOrder INTEGER);
        CREATE TABLE IF NOT EXISTS OFFLinePlayerCardCustInfoTBL (
            id INTEGER PRIMARY KEY, f_TeamDBKey INTEGER, f_CardUID INTEGER, f_SkinType INTEGER,
            {Numbered("f_FaceValue{0} INTEGER", 1, 20)}, f_BodyValue1 INTEGER, {Numbered("f_CInventory{0} INTEGER", 1, 4)},
            f_Height INTEGER, f_UnderShirts INTEGER, f_PantsType INTEGER, f_GuardsType INTEGER, f_GogglesType INTEGER,
            f_ArmbandType INTEGER, f_HandType INTEGER, f_FormType INTEGER, f_BackName TEXT, f_PlayerName TEXT, f_BackNo INTEGER);
        """;

    protected override string AccountStoreName => "LocalAccount.db";

    protected override string UserSchema => s_teamSchema;

    protected override string StoreKey => KOV.SETTINGS.OfflineStoreKey;

    public void InsertOffLineUserTeamBaseInfo(SD_GAME_ACCOUNT_INFO info) => User.Execute(
        """
        INSERT INTO OFFLineTeamBaseInfoTBL (f_TeamDBKey, f_TeamIndex, f_TeamName, f_TeamLevel, f_Country, f_TeamLogo)
        VALUES ($1, $2, $3, $4, $5, $6)
        """,
        info.m_TeamDBKey, info.m_TeamTableUID, info.m_TeamName, info.m_TeamLevel, info.m_CountryCode, info.m_TeamLogo);

    public bool QueryOffLineTeamBaseInfo(SD_GAME_ACCOUNT_INFO info) => User.Query("SELECT * FROM OFFLineTeamBaseInfoTBL", row =>
    {
        info.m_TeamDBKey = (uint)row.GetInt64(1);
        info.m_TeamTableUID = (uint)row.GetInt64(2);
        info.m_TeamName = row.GetString(3);
        info.m_TeamLevel = (ushort)row.GetInt32(4);
        info.m_CountryCode = (ushort)row.GetInt32(5);
        info.m_TeamLogo = row.GetByte(6);
    });

    public void InsertOffLinePlayerBaseInfo(MAKE_PLAYERCARD_INFO card) => User.Execute(
        """
        INSERT INTO OFFLinePlayerCardInfoTBL
            (f_TeamDBKey, f_CardUID, f_CardType, f_TlbCardID, f_Grade, f_Level, f_DefPosition, f_BattingOrder)
        VALUES ($1, $2, $3, $4, $5, $6, $7, $8)
        """,
        card.m_TeamDBKey, card.m_CardUID, (int)card.m_CardType, card.m_TblCardID, card.m_Grade, card.m_Level,
        (int)card.m_DefPosition, card.m_BattingOrder);

    public void InsertOffLinePlayerBaseInfo(PlayerCard card) => InsertOffLinePlayerBaseInfo(new MAKE_PLAYERCARD_INFO
    {
        m_TeamDBKey = card.m_TeamDBKey, m_CardUID = card.m_UniqueID, m_CardType = card.m_CardType, m_TblCardID = card.TBL_CARD_ID,
        m_Grade = card.CUR_GRADE, m_Level = card.m_CurrentLevel, m_DefPosition = card.m_DefensePosition,
        m_BattingOrder = (byte)card.m_BattingOrder,
    });

    /// <summary>Returns the team's cards, sorted by part of the roster and then by batting order.</summary>
    public IReadOnlyList<MAKE_PLAYERCARD_INFO> QueryOffLinePlayerBaseInfo(uint teamKey)
    {
        List<MAKE_PLAYERCARD_INFO> cards = [];
        User.QueryAll(
            "SELECT * FROM OFFLinePlayerCardInfoTBL WHERE f_TeamDBKey = $1 ORDER BY f_CardType, f_BattingOrder",
            row => cards.Add(new()
            {
                m_TeamDBKey = (uint)row.GetInt64(1),
                m_CardUID = (uint)row.GetInt64(2),
                m_CardType = (PLAYERCARD_SLOT_TYPE)row.GetInt32(3),
                m_TblCardID = (uint)row.GetInt64(4),
                m_Grade = row.GetByte(5),
                m_Level = row.GetByte(6),
                m_DefPosition = (DEF_POSITION)row.GetInt32(7),
                m_BattingOrder = row.GetByte(8),
            }),
            teamKey);
        return cards;
    }

    protected override string UserStoreName(uint userIndex) => $"LocalData_{userIndex}";
}
