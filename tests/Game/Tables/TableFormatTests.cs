/*
 * Checks how tables are read from text and from bytes, how they are written back, and how the
 * table manager reports a bad or missing asset. Most tests write a few lines with | between the
 * fields, which Text encodes and Load turns into a table that must have no faults. Binary then
 * saves a table into memory, so that a test can compare, cut or change the bytes before it gives
 * them to LoadBinary. The tests of the manager pass it a Damaged source, which replaces one asset
 * and takes the others from the shipped data.
 */
using System.Text;

namespace Longball.Game.Tests;

/// <summary>The text and binary forms of the tables.</summary>
[Collection(nameof(GameTest))]
public sealed class TableFormatTests
{
    /// <summary>
    /// Taken from the catalogue itself, so a table added there is also put through the round trip
    /// test without a change here.
    /// </summary>
    public static TheoryData<TBL2> AllTables => [.. TableCatalogue.Entries.Select(entry => entry.Index)];

    /// <summary>Makes the text form of a table from lines in which | stands for the separator.</summary>
    internal static byte[] Text(string lines) => Encoding.UTF8.GetBytes(lines.Replace('|', TextColumnReader.Separator));

    internal static T Load<T>(string lines)
        where T : TBLObject2, new()
    {
        // The result of Load is not looked at here, because the check for faults fails the test
        // with the faults in its message.
        var table = new T();
        table.Load("TBL/Test", Text(lines));
        Assert.Empty(table.Faults);
        return table;
    }

    /// <summary>
    /// The third case mixes a byte order mark, \r\n, a lone \r and a final \n. It also has spaces
    /// around an id and a fourth column that is not read. The final line end does not begin a
    /// fourth row.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("1|0|0.5", 1)]
    [InlineData("\uFEFF1|0|0.5\r\n 2 |0|-1|ignored\r3|1|0\n", 3)]
    public void TablesAreReadWithAnyKindOfLineEnd(string lines, int rows) =>
        Assert.Equal(rows, Load<SI2SingleThrowTBL>(lines).GetCount());

    [Theory]
    [InlineData("1|0|0.5\n\n", "TBL/Test:2: column 0 id")]
    [InlineData("1||0.5", "TBL/Test:1: column 1 type")]
    [InlineData("1|0", "TBL/Test:1: column 2 range: the line ends")]
    [InlineData("256|0|0", "TBL/Test:1: column 0 id: \"256\"")]
    [InlineData("1|0|0,5", "TBL/Test:1: column 2 range")]
    [InlineData("1|0|0\n1|0|0", "TBL/Test:2: key 1 occurs twice")]
    public void AnInvalidTableLineIsReportedWithItsNumberAndTheReason(string lines, string fault)
    {
        var table = new SI2SingleThrowTBL();
        Assert.False(table.Load("TBL/Test", Text(lines)));
        Assert.StartsWith(fault, Assert.Single(table.Faults).ToString(), StringComparison.Ordinal);
    }

    [Fact]
    public void UnreadColumnsOfATableMayHoldAnything()
    {
        // Column 15 holds the words and is skipped, while column 16 after it is still read as the
        // price of 450.
        var item = Load<SI2ItemTBL>("7|1|2|3|8|0|0|0|8|0|3|0|0|0|0|any text|450").GetItem(7)!;
        Assert.Equal((ITEM_EQUIP_SLOT2.E_BAT, 450u), (item.m_EquipType, item.m_SellPriceGold));
        Assert.True(item.CheckStackItem() && !item.CheckEquipItem());

        var look = Load<SI2PlayerLookTBL>("5" + string.Concat(Enumerable.Repeat("|0", 32)) + "|1|2|3|0|0").FindFromTBL(5)!;
        Assert.Equal((1u, 2u, 3u), (look.m_ArmbandItemID, look.m_GloveItemID, look.m_GogglesItemID));

        // The join puts a column with - between the groups of three: 1|1|10|100|-|2|20|200 and so
        // on. The cost of 80 is the second number of the eighth group.
        string grades = string.Join("|-", Enumerable.Range(1, 8).Select(grade => $"|{grade}|{grade}0|{grade}00"));
        Assert.Equal(80, Load<SI2UpGradeBatterTBL>("1" + grades).GetUpgradeCost(8, 1));
    }

    [Fact]
    public void TheTextFormOfTheBoneTableHasOneBonePerLine()
    {
        // Each entry is a name, a count and then that many lines. body announces 3 bones but the
        // text ends after two, so the third is empty. A name with no count after it is refused.
        var bones = Load<SI2BoneTBL>("empty\n0\nbody\n3\nHips\nSpine");
        Assert.True(bones.FindFromTBL("body", out var body));
        Assert.Equal(["Hips", "Spine", ""], body.m_BoneList);
        Assert.False(new SI2BoneTBL().Load("TBL/Test", Text("body")));

        using var stream = new MemoryStream();
        // A name that is already taken is refused and leaves the first entry as it was. The saved
        // text therefore has cap with one bone, and a blank line for the empty third bone of body.
        Assert.True(bones.AddMeshBoneData("cap", new() { m_MeshName = "cap", m_BoneList = ["Head"] }));
        Assert.False(bones.AddMeshBoneData("cap", new() { m_MeshName = "cap" }));
        bones.SaveData(stream);
        Assert.Equal(Text("empty\n0\nbody\n3\nHips\nSpine\n\ncap\n1\nHead\n"), stream.ToArray());
    }

    [Theory]
    [InlineData(TBL2.eTBL_SITHROW_CATCH_TBL, "5|a|1|0|0|0|0|0")]
    [InlineData(TBL2.eTBL_SIPITCHER_THROW_ADJUST_TBL, "7|1|-|0|0|-|0|0|-|0|0|-|0|0|-|0|0|-|0|0|-|0|0|-|0|0")]
    public void ThrowCatchAndThrowAdjustTablesMayRepeatRowsInTextButNotInBinary(TBL2 index, string line)
    {
        // The binary form starts with 7 bytes that are not part of a row. Leaving them out of the
        // second copy appends just the rows again, so the repeated key is what makes the load
        // fail.
        const int header = 7;
        TBLObject2 table = TableCatalogue.Find(index)!.Create();
        Assert.True(table.Load("TBL/Test", Text($"{line}\n{line}")));
        byte[] bytes = Binary(table);
        Assert.True(TableCatalogue.Find(index)!.Create().LoadBinary("TBL_BIN/Test", bytes));
        Assert.False(TableCatalogue.Find(index)!.Create().LoadBinary("TBL_BIN/Test", [.. bytes, .. bytes[header..]]));
    }

    /// <summary>
    /// The number is how many bytes are added to the end of the shipped table, as zeros, or cut
    /// from it if negative.
    /// </summary>
    [Theory]
    [InlineData(TBL2.eTBL_SIBATTER_RULE_TBL, 8, true)]
    [InlineData(TBL2.eTBL_SIDEFENSE_RULE_TBL, 8, false)]
    [InlineData(TBL2.eTBL_SIADJUST_RULE_TBL, 8, false)]
    [InlineData(TBL2.eTBL_SISTRENGTH_REDUCE_TBL, -8, false)]
    public void ExtraBatterRulesAreIgnoredButExtraFielderRulesAndMissingStrengthValuesAreRefused(TBL2 index, int more, bool loads)
    {
        TBLObject2 table = TableCatalogue.Find(index)!.Create();
        Assert.True(table.Initialize(TBLManager2.GetName(index), new HDataManager()));
        byte[] bytes = Binary(table);
        Array.Resize(ref bytes, bytes.Length + more);
        Assert.Equal(loads, TableCatalogue.Find(index)!.Create().LoadBinary("TBL_BIN/Test", bytes));
    }

    [Theory]
    [InlineData("1000\n0.5", 0.5f, 34)]
    [InlineData("3", 3, 34)]
    public void AnAdjustRuleTableMayBeginWithAVersionNumber(string start, float first, float last)
    {
        var rules = Load<SI2AdjustRuleTBL>(start + string.Concat(Enumerable.Range(1, 40).Select(value => $"\n{value}")));
        Assert.Equal(first, rules.GetData(ADJUST_RULE.eAR_FASTBALL_SPEED_RATE_MIN));
        Assert.Equal(last, rules.GetData(ADJUST_RULE.eAR_OVERDRIVE_GAUGE_REDUCE));
        Assert.False(new SI2AdjustRuleTBL().Load("TBL/Test", Text(start)));
    }

    [Fact]
    public void ABinaryTableHasAHeaderAndALengthBeforeEachText()
    {
        byte[] bytes = Binary(Load<SI2CountryTBL>("258|abc||x"));
        // After the 7 bytes of the header comes 258 as 02 01, low byte first. Each length counts
        // bytes and not characters: abc takes 6 at two bytes each, and an empty text is a single
        // 00.
        Assert.Equal("000000004B5644" + "0201" + "06610062006300" + "00" + "027800", Convert.ToHexString(bytes));
        Assert.False(new SI2CountryTBL().LoadBinary("TBL_BIN/Test", bytes[..^1]));

        const string camera = "7|0|-|1|2|3|0|0|0|-|1|20|3|300|40|1|0|P12|";
        // The rows differ from the column after P12 on. With 5 there the next column is not read
        // and the row takes 61 bytes; with 21 five more columns are read and it takes 81.
        byte[] cameras = Binary(Load<SI2CameraDataTBL>($"{camera}5|unread\n{camera}21|1|2|0|0|0"));
        Assert.Equal(7 + 61 + 81, cameras.Length);

        // Gives the first camera a type that does not exist.
        cameras[7] = byte.MaxValue;
        // Byte 7 is the first after the header. The row with the unknown type is left out, yet the
        // load succeeds and the second row is still read from its right place.
        var known = new SI2CameraDataTBL();
        Assert.True(known.LoadBinary("TBL_BIN/Test", cameras));
        Assert.Single(known.Rows);

        // The binary form has a row for each grade from 0 to 6. Of two text lines for one grade, the later counts.
        string file = Path.GetTempFileName();
        Load<SI2GradeUPBatterTBL>("1|5|0|7\n1|6|0|8").SaveDataBin(file);
        byte[] grades = File.ReadAllBytes(file);
        File.Delete(file);
        // Seven rows of 10 bytes follow the header. Index 18 is the second byte in the row of
        // grade 1, and its 6 comes from the later line.
        Assert.Equal((7 + 7 * 10, 6), (grades.Length, grades[7 + 10 + 1]));
    }

    [Theory]
    [MemberData(nameof(AllTables))]
    public void LoadingAndSavingTheBinaryFormOfAShippedTableDoesNotChangeIt(TBL2 index)
    {
        var entry = TableCatalogue.Find(index)!;
        var (fromText, fromBinary) = (entry.Create(), entry.Create());
        Assert.True(fromText.Initialize(TBLManager2.GetName(index), new HDataManager()));
        // The bytes are compared rather than the rows, so no row type needs an equality of its
        // own.
        Assert.True(fromBinary.LoadBinary(entry.Asset, Binary(fromText)));
        Assert.Equal(Binary(fromText), Binary(fromBinary));
    }

    [Fact]
    public void LoadingStopsAtTheFirstBadTableAndSaysWhy()
    {
        var tables = new TBLManager2();
        // With false the manager reads the text assets. It keeps the tables loaded before the bad
        // one, such as the splines, and leaves the bad one and those after it null.
        Assert.False(tables.Initilaize(false, new Damaged("TBL/SITeamTBL", Text("1|one"))));
        Assert.Equal("TBL/SITeamTBL:1: column 1 number: \"one\" is not a Int32", tables.LoadError);
        Assert.NotNull(tables.GetTable(TBL2.eTBL_SPLINE_DATA));
        Assert.Null(tables.GetTable(TBL2.eTBL_SITEAM));
        // ReloadTBL loads just the table it is given, so the tables that the stopped start left
        // out stay null.
        Assert.False(tables.ReloadTBL(TBL2.eTBL_SITEAM, new Damaged("TBL/SITeamTBL", new byte[1000])));
        Assert.Equal("TBL/SITeamTBL: the asset is damaged", tables.LoadError);
        Assert.Null(tables.GetTable(TBL2.eTBL_SITEAM_CREATE_TBL));

        Assert.False(tables.ReloadTBL(TBL2.eTBL_SPLINE_DATA, new Damaged("TBL/SISplineDataTBL", null)));
        Assert.Equal("TBL/SISplineDataTBL: the asset is missing", tables.LoadError);
        Assert.True(tables.ReloadTBL(TBL2.eTBL_SITEAM, new HDataManager()));
    }

    [Fact]
    public void MissingBinaryTablesAreEmptyAndTablesCanBeReloadedFromText()
    {
        byte[] countries = Binary(Load<SI2CountryTBL>("392|JPN|Japan|jp"));
        var tables = new TBLManager2();
        // With true the manager reads the binary assets. A missing one gives an empty table and no
        // error, unlike a missing text asset in ReloadTBL.
        Assert.True(tables.Initilaize(true, new Damaged("TBL_BIN/NMCountryTBL", countries)));
        Assert.Equal((1, 0), (tables.Get<SI2CountryTBL>().GetCount(), tables.Get<SI2PlayerEnchantTBL>().GetCount()));

        // A second Initilaize succeeds but keeps the tables it has, so the count is still 1.
        // ReloadTBL is what replaces a loaded table.
        Assert.True(tables.Initilaize(false));
        Assert.Equal(1, tables.Get<SI2CountryTBL>().GetCount());
        Assert.True(tables.ReloadTBL(TBL2.eTBL_SICOUNTRY_TBL, new HDataManager()));
        Assert.True(tables.Get<SI2CountryTBL>().GetCount() > 1);
    }

    private static byte[] Binary(TBLObject2 table)
    {
        using var stream = new MemoryStream();
        table.SaveDataBin(stream);
        return stream.ToArray();
    }

    /// <summary>
    /// Gives the bytes for one asset name, or null to act as a missing asset, and passes other
    /// names on to the shipped data.
    /// </summary>
    private sealed class Damaged(string asset, byte[]? bytes) : HDataInterface
    {
        public override SceneObject? LoadObject(string strName, SceneObject? parent = null) => null;

        public override byte[]? LoadTBL(string tblName) => tblName == asset ? bytes : new HDataManager().LoadTBL(tblName);
    }
}
