/*
 * Builds the game state from which card and account tests start. The constructor fills KOV with
 * tables made from the rows below and with new managers, then has outgoing messages collected in
 * Sent. Table writes rows to bytes and loads them with the table's own loader, so the rows pass
 * through that code too. Dispose takes back the message hook and the server time offset, which are
 * static and would otherwise reach the next test.
 */
namespace Longball.Game.Tests;

/// <summary>Sets up the account's managers on a few table rows, so that results can be worked out by hand.</summary>
public abstract class CardFixture : GameTest
{
    protected const uint Ace = PlayerCard.AceCardID;
    protected const uint Shortstop = 1;
    protected const uint Pitcher = 2;
    protected const uint BaldCatcher = 3;
    /// <summary>
    /// Has a player row and a look row but no pitching style row, for tests of a failed style
    /// lookup.
    /// </summary>
    protected const uint PitcherWithoutStyle = 4;
    protected const uint Bat = 23000001;
    protected const uint Emblem = 40000001;
    protected const uint Package = 7101;
    protected const int Buff = 5;

    protected CardFixture()
    {
        // The texts include awkward formats on purpose: 901 has an unclosed brace, and 2150004
        // starts at {1} and leaves out {0}.
        KOV.TBL = TBLManager2.Of([.. PlayerTables(), .. AccountTables(), Texts<SI2StringTBL>(
            (231, "{0} days"), (242, "{0} hours"), (243, "{0} min"), (1100136, "{0}d {1}h"), (1100137, "{0}h {1}m"),
            (1100138, "{0}m {1}s"), (1100139, "{0}s"), (900, "{0} of {1}"), (901, "broken {"), (2150004, "{1} is no. {2}"))]);
        KOV.SYS_STRING = Texts<SISystemStringTBL>((17, "y"), (18, "mo"), (19, "d"), (20, "h"), (21, "m"), (22, "s"));
        KOV.EXCEPTION = new();
        // The tables are already in place here, so a manager that looks up a row while it is being
        // built finds these.
        KOV.ACCOUNT = new();
        KOV.TBAE_CACHE = new();
        KOV.UI_MANAGER = new();
        KOV.TMATCH_MANAGER = new();
        KOV.DERBY_MANAGER = new();
        KOV.SINGLE = new();
        KOV.BOOSTER = new();
        KOV.BATTLE_TEAM = new();
        KOV.NOTICE = new();
        KOV.SOCIAL = new();
        // Sent exists by now, because property initializers run before the constructor's body.
        NetworkClient.Intercept = Sent.Add;
    }

    protected List<object> Sent { get; } = [];

    public override void Dispose()
    {
        NetworkClient.Intercept = null;
        GameUtil.m_lServerTimeSync = TimeSpan.Zero;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Initialize takes the card's fixed data from its id, and Apply then sets the level. The
    /// assertion stops a test at once if the id cannot be initialized.
    /// </summary>
    protected static PlayerCard Card(uint id, byte level = 1)
    {
        var card = new PlayerCard();
        Assert.True(card.Initialize(id));
        card.Apply(new MAKE_PLAYERCARD_INFO { m_TblCardID = id, m_Level = level });
        return card;
    }

    /// <summary>
    /// Stops the calendar at the given moment, so remaining times can be compared exactly.
    /// </summary>
    protected static void SetDate(DateTime now) => Clock.Calendar = new StoppedCalendar(now);

    /// <summary>
    /// The rows differ where a mix-up should show. Only BaldCatcher has hair 0, and the upgrade
    /// counts are 1 to 8 for pitchers but all 9 for batters. Experience is simple to work out: 20 ×
    /// level for levels 0 to 60 and 10 × grade for grades 0 to 8, so level 3 needs 60 and grade 3
    /// needs 30.
    /// </summary>
    private static IEnumerable<TBLObject2> PlayerTables() =>
    [
        Table<SI2PlayerBaseTBL>(
            Player(Ace, DEF_POSITION.ePDP_DH, 1), Player(Shortstop, DEF_POSITION.ePDP_SSMAN, 3),
            Player(Pitcher, DEF_POSITION.ePDP_PITCHER, 4), Player(BaldCatcher, DEF_POSITION.ePDP_CATCHER, 2),
            Player(PitcherWithoutStyle, DEF_POSITION.ePDP_PITCHER, 1)),
        Table<SI2PlayerLookTBL>(new[] { Ace, Shortstop, Pitcher, BaldCatcher, PitcherWithoutStyle }.Select(id =>
            new NM_PLAYER_LOOK { m_UID = id, m_Hair = (byte)(id == BaldCatcher ? 0 : 1), m_Height = 1815, m_Fat = 53 })),
        Table<SI2CostumeItemTBL>(new SI_COSTUME_ITEM { m_UID = 600, m_Type = COSTUME_ITEM_TYPE.E_HAIR }),
        Table<SI2PitchingStyleTBL>(new NM_PITCHING_STYLE
        {
            m_UID = Pitcher,
            m_Pitch = [1010001, 0, 1010003, 1010004, 0, 0, 0, 0],
            m_Value = [70, 0, 60, 50, 0, 0, 0, 0],
        }),
        Table<SI2PlayerEnchantTBL>(
            new NM_PLAYER_ENCHANT_DATA { m_UID = 1, m_EnchantData = [3, 2, 1, 0, 1, 0, 2, 1, 0, 3, 4, 0, 0, 0, 0] }),
        Table<SI2PlayerLevelUpTBL>(Enumerable.Range(0, 61).Select(level =>
            new SI_PLAYER_LEVELUP_INFO { m_LevelExp = 20 * level })),
        Table<SI2PlayerGradeUpTBL>(Enumerable.Range(0, 9).Select(grade =>
            new SI_PLAYER_GRADEUP_INFO { m_Grade_EXP = (uint)(10 * grade), m_Limit_LV = 7 })),
        Table<SI2PositionValueTBL>(new NM_POSITION_VALUE_DATA { m_PositionID = DEF_POSITION.ePDP_SSMAN }),
        Table<SI2UpGradePitcherTBL>(new NM_PLAYER_UPGRADE_DATA { m_Level = 1, m_CardCount = [1, 2, 3, 4, 5, 6, 7, 8] }),
        Table<SI2UpGradeBatterTBL>(new AceUpgradeData { m_Level = 1, m_CardCount = [9, 9, 9, 9, 9, 9, 9, 9] }),
    ];

    /// <summary>
    /// Some lookups are meant to find nothing: the country table is empty, and of the two stage
    /// teams only 1010 has a team row. Stages 2 to 9 are absent too.
    /// </summary>
    private static IEnumerable<TBLObject2> AccountTables() =>
    [
        Table<SI2ItemTBL>(
            new SI_ITEM { m_UID = Bat, m_Type = ITEM_TYPE2.E_EQUIPTEAM, m_EquipType = ITEM_EQUIP_SLOT2.E_BAT },
            new SI_ITEM { m_UID = Emblem, m_Type = ITEM_TYPE2.E_EMBLEM, m_EquipType = ITEM_EQUIP_SLOT2.E_EMBLEM },
            new SI_ITEM { m_UID = Package, m_Type = ITEM_TYPE2.E_CONSUMABLE_ITEM }),
        Table<SI2PackageOpenTBL>(
            new NM_PACKAGE_OPEN_DATA
            {
                m_Type = PACKAGE_SLOT_TYPE.E_LEAGUE_REWARD, m_Level = 2, m_ConditionValue = 14400, m_OpenGem = 30,
            },
            new NM_PACKAGE_OPEN_DATA { m_Type = PACKAGE_SLOT_TYPE.E_WINBALL, m_Level = 1, m_ConditionValue = 10 }),
        Table<SI2SingleStageTBL>(
            new SI_SINGLE_STAGE { m_btLevel = 1, m_btStage = 1, m_usTeamID = 1001 },
            new SI_SINGLE_STAGE { m_btLevel = 1, m_btStage = 10, m_usTeamID = 1010, m_OccupyPoint = 500 }),
        Table<SI2SingleTeamTBL>(new SI_SINGLE_TEAM { m_TeamID = 1010 }),
        Table<SI2BuffTBL>(new NMBuffData { m_Index = Buff, m_btGrade = 2 }),
        Table<SI2CountryTBL>(),
    ];

    /// <summary>
    /// Stats and enchant type are the same for all players, so differences between their results
    /// come from position, grade or the other tables.
    /// </summary>
    private static NM_PLAYER_CARD_BASE Player(uint id, DEF_POSITION position, byte grade) => new()
    {
        m_UID = id,
        m_Name = $"Player {id}",
        m_MainPosition = position,
        m_Grade = grade,
        m_EnchantType = 1,
        m_BaseStatOrigin = [70, 71, 30, 50, 50, 50, 60, 50, 0],
    };

    /// <summary>
    /// English and Korean get the same text, so a result does not depend on which of the two is
    /// chosen.
    /// </summary>
    private static T Texts<T>(params (uint Id, string Text)[] texts) where T : TBLObject2, new() =>
        Table<T>(texts.Select(entry => new LANG_PACK { m_ID = entry.Id, m_stringEN = entry.Text, m_stringKR = entry.Text }));

    /// <summary>
    /// Accepts single rows or a whole sequence, and no rows at all give an empty table. The table
    /// is loaded under its type's name.
    /// </summary>
    protected static T Table<T>(params IEnumerable<ITableRow> rows) where T : TBLObject2, new()
    {
        var writer = new TextColumnWriter();
        foreach (var row in rows)
        {
            writer.Write(row);
        }

        var table = new T();
        // If loading fails, the message lists the table's own faults, which point to the bad row
        // data.
        Assert.True(table.Load(typeof(T).Name, writer.ToBytes()), string.Join('\n', table.Faults));
        return table;
    }
}
