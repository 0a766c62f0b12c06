using System.Text;
using Longball.Content.Maps;

namespace Longball.Content.Tests;

/// <summary>Compiles CSV sources to tables, and lists all faults found on the way.</summary>
public sealed class TablePipelineTests
{
    [Fact]
    public void SourceColumnsAreMatchedByNameInAnyOrder()
    {
        // The quoted comma must not split its cell, the blank line is skipped, and the note column
        // leaves neither output nor fault. A kind may be given by name or by number: eDPT_GEM is
        // written as 5, the plain 2 stays 2. Output fields without a source column become 0.
        var (compiler, tables) = Compile("kind,note,id,scale\neDPT_GEM,\"big, shiny\",5,12\n\n2,,6,9", "");
        Assert.Empty(compiler.Faults);
        Assert.Equal(
            "5|5|12|0|0|0\n6|2|9|0|0|0\n",
            Encoding.UTF8.GetString(compiler.Output["TBL/Targets"]).Replace(TextColumnReader.Separator, '|'));
        Assert.Equal(E_DERBY_POINT_TYPE.eDPT_GEM, tables.Get<SI2SingleStageObjectDefineTBL>().GetDerbyObject(5)!.m_btType);
    }

    [Fact]
    public void AllFaultsAreListedAtOnceWithFileAndLine()
    {
        // The targets hold a repeated ID, an unknown kind, a scale too large, a scale too small
        // and a word for a number. The first layout points to target 9, which does not exist. The
        // second points to target 1, which does, so only the character in its template is at
        // fault.
        var (compiler, _) = Compile(
            "id,kind,scale,size\n1,eDPT_POINT,10\n1,eDPT_POINT,10\n2,eDPT_CAKE,10\n3,1,300\n4,1,0\n5,1,10,big",
            "id,template,slot2\n1,Group,9\n2,aㆍb,1");
        (string File, int Line, string Says)[] expected =
        [
            ("layouts.csv", 2, "has no row 9"),
            ("layouts.csv", 3, "U+318D"),
            ("targets.csv", 3, "occurs twice"),
            ("targets.csv", 4, "eDPT_CAKE"),
            ("targets.csv", 5, "\"300\""),
            ("targets.csv", 6, "below 1"),
            ("targets.csv", 7, "column size"),
        ];
        // Sorted by file and line, so the test does not depend on the order in which the
        // compiler's steps find the faults.
        var faults = compiler.Faults.OrderBy(fault => (fault.File, fault.Line)).ToList();
        // Comparing the places first also settles the count, so the index into expected below
        // stays in range.
        Assert.Equal(expected.Select(fault => (fault.File, fault.Line)), faults.Select(fault => (fault.File, fault.Line)));
        Assert.All(faults, (fault, i) => Assert.Contains(expected[i].Says, fault.Message, StringComparison.Ordinal));
    }

    [Fact]
    public void AFaultyCellIsReportedWithItsLineAndColumn()
    {
        // Each cell has its own slip: a letter l instead of a digit in the route, four digits for
        // a colour, and one unknown name after a good one. They are read one by one because a read
        // throws at its first fault.
        SheetRow row = Sheet.Parse("areas.csv", "area,route,sun,kinds\n1,90 l720,FFD9,eDPT_GEM eDPT_CAKE")[0];
        (string Column, Action Read)[] readings =
        [
            ("route", () => row.Read("route", Fmt.Floats)),
            ("sun", () => row.Color("sun")),
            ("kinds", () => row.Choices<E_DERBY_POINT_TYPE>("kinds")),
        ];
        Assert.All(readings, reading => Assert.StartsWith(
            $"areas.csv(2): error: column {reading.Column}: ", Assert.Throws<SourceException>(reading.Read).Message));
    }

    [Fact]
    public void AFaultInADesignSheetNamesItsLineAndColumn()
    {
        Grades Grades(string rows) => new(Sheet.Parse("grades.csv", $"grade\n{rows}"));
        // Knows only grade 1, which is why grade 9 is refused. The remaining cases give a first
        // row for stage 2, too few pitches, and a pitch number 8 in a list of the right length.
        List<Pitcher> Pitchers(string row) =>
            Pitcher.Read(Sheet.Parse("pitchers.csv", $"stage,grade,arm,pitches\n{row}"), [], Grades("1"));
        List<MissionPlan.Mission> Missions(string rows) =>
            MissionPlan.Read(Sheet.Parse("missions.csv", $"mission,first\n{rows}"), "first");
        // Two batters in one position are reported at the second one. A lone batter is reported
        // under area, since the area's line-up is then incomplete.
        List<Batter> Batters(string rows) => Batter.Read(Sheet.Parse("batters.csv", $"area,position,hand\n{rows}"));
        Club Club(string row) => new(Sheet.Parse("clubs.csv", $"area,lights,teams\n{row}")[0]);
        // Built outside the checked calls, so the misspelt colour must not throw here. It is
        // reported when ColorOf looks it up.
        var house = new Prop(Sheet.Parse("props.csv", "prop,shape,color\nhouse,Box,wlal"));
        (string Where, Func<object> Read)[] slips =
        [
            ("pitchers.csv(2): error: column grade", () => Pitchers("1,9,ePH_RP_OVER,0 1 2 3 4 5 6")),
            ("pitchers.csv(2): error: column stage", () => Pitchers("2,1,ePH_RP_OVER,0 1 2 3 4 5 6")),
            ("pitchers.csv(2): error: column pitches", () => Pitchers("1,1,ePH_RP_OVER,0 1 2")),
            ("pitchers.csv(2): error: column pitches", () => Pitchers("1,1,ePH_RP_OVER,0 1 2 3 4 5 8")),
            ("missions.csv(2): error: column mission", () => Missions("eCGT_WIN,1")),
            ("missions.csv(2): error: column first", () => Missions("eCGT_HDERBY_HIT,1 2 3 4 5 6 7 8 9")),
            ("missions.csv(3): error: column mission", () => Missions("eCGT_HDERBY_HIT,1\neCGT_HDERBY_HIT,2")),
            ("batters.csv(3): error: column position", () => Batters("1,ePDP_SSMAN,ePH_RTRH\n1,ePDP_SSMAN,ePH_RTRH")),
            ("batters.csv(2): error: column area", () => Batters("1,ePDP_SSMAN,ePH_RTRH")),
            ("areas.csv(2): error: column route", () => MapPlan.Read(Sheet.Parse("areas.csv", "area,route\n1,9 9|8 8"), [], [])),
            ("grades.csv(3): error: column grade", () => Grades("1\n1")),
            ("clubs.csv(2): error: column lights", () => Club("1,0 0 0,").LightOf(2)),
            ("clubs.csv(2): error: column teams", () => Club("1,,Owls|Cats").TeamOf(10)),
            ("props.csv(2): error: column color", () => MapPlan.LoadAll()[0].ColorOf(house.Parts[0], 0)),
        ];
        Assert.All(slips, slip => Assert.StartsWith(
            slip.Where, Assert.Throws<SourceException>(slip.Read).Message, StringComparison.Ordinal));
    }

    [Fact]
    public void AFilledCellBeyondTheLastColumnIsReported()
    {
        // Only the first row has text in a fourth cell. The second has an empty one there and the
        // third is shorter than the header, and both are accepted.
        List<SheetRow> arms = Sheet.Parse("arms.csv", "arm,slower,note\nover,0,5,fast\nside,4,,\nunder,8");
        Fault fault = Assert.Single(SheetStep.Faults(arms));
        Assert.Equal(("arms.csv", 2), (fault.File, fault.Line));
    }

    [Fact]
    public void AFaultInAPitchIsReportedAtItsLine()
    {
        var tables = new TableSet();
        var compiler = new TableCompiler(tables);
        // Reaches the compiler only through the shared table set, so the faults are looked for
        // after Compile has run.
        void Add(string pitches) => PitchPathGenerator.Add(
            tables, Sheet.Parse("arms.csv", "arm\nePH_RP_OVER"),
            Sheet.Parse("pitches.csv", $"kind,min_speed,max_speed\n{pitches}"));

        Add("eP_PITCH1_4SEAM,90,120\neP_PITCH1_4SEAM,90,120\neP_PITCH2_CUTTER,,120");
        compiler.Compile("TBL/Pitches", new SI2BallDataTBL());
        Assert.Equal(
            [("pitches.csv", 3), ("pitches.csv", 4)],
            compiler.Faults.Select(fault => (fault.File, fault.Line)).Order());
        // A lowest speed above the highest, 130 over 120, is not collected like the faults above
        // but thrown at once.
        Assert.StartsWith(
            "pitches.csv(2): error: column max_speed",
            Assert.Throws<SourceException>(() => Add("eP_PITCH3_SLIDER,130,120")).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void APitchThatTheBallToolSavedReplacesTheGeneratedOne()
    {
        var saved = new TextColumnWriter();
        saved.Write(new SIBallData { m_UID = 1010001, m_strName = "Knuckle", m_fMinSpeed = 80 });
        var compiler = new TableCompiler(new TableSet());
        var pitches = new SI2BallDataTBL();
        // The saved pitch has to be read before the generator runs and the table is compiled. The
        // name Knuckle then shows that the saved row won over the generated one with the same ID.
        compiler.Read(pitches, "1010001.txt", saved.ToBytes());
        compiler.Run(new PitchPathGenerator());
        compiler.Compile("TBL/Pitches", pitches);
        Assert.Empty(compiler.Faults);
        Assert.True(pitches.FindFromTBL(1010001, out SIBallData? pitch));
        Assert.Equal(("Knuckle", 48), (pitch.m_strName, pitches.GetCount()));

        // Holds an ID and none of the fields after it. The fault list was empty until here, so the
        // one entry must come from this file.
        compiler.Read(pitches, "damaged.txt", "1010002"u8.ToArray());
        Assert.Equal(("damaged.txt", 1), (compiler.Faults.Single().File, compiler.Faults[0].Line));
    }

    [Fact]
    public void BannedTermsAreReportedAndKoreanParticlesAfterPlaceholdersNeedBothForms()
    {
        var terms = Sheet.Parse("terms.csv", "language,never,use\nen,colour,color\njp,賞品,報酬");
        var texts = Sheet.Parse("texts.csv", """
            id,kr,en,jp
            1,{0}을(를) 켜요.,A Colourful bat,報酬
            2,{0}을 켜요.,The COLOUR of it,豪華賞品
            """);
        string[] expected = ["texts.csv(3): error: en", "texts.csv(3): error: jp", "texts.csv(3): error: \"}을\""];
        string[] faults = [.. texts.SelectMany(text => WordingStep.Faults(text, terms)).Select(fault => $"{fault}")];
        Assert.Equal(expected.Length, faults.Length);
        Assert.All(faults, (fault, i) => Assert.StartsWith(expected[i], fault, StringComparison.Ordinal));
    }

    /// <summary>
    /// Both tables are compiled before the links are checked, because a layout may refer to a row
    /// of the targets. Faults do not stop the run; they stay in the compiler for the caller to
    /// read.
    /// </summary>
    private static (TableCompiler, TBLManager2) Compile(string targetSheet, string layoutSheet)
    {
        var compiler = new TableCompiler(new TableSet());
        var (targets, layouts) = (new SI2SingleStageObjectDefineTBL(), new SI2SingleStageObjectTBL());
        compiler.Read(targets, Sheet.Parse("targets.csv", targetSheet));
        compiler.Read(layouts, Sheet.Parse("layouts.csv", layoutSheet));
        compiler.Compile("TBL/Targets", targets);
        compiler.Compile("TBL/Layouts", layouts);
        var tables = TBLManager2.Of(targets, layouts);
        compiler.CheckLinks(tables);
        return (compiler, tables);
    }
}
