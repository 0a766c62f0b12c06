using System.Reflection;
using System.Text.RegularExpressions;

namespace Longball.Content.Tests;

/// <summary>The faults that the build reports for classes with [Layout] and [At].</summary>
public sealed class LayoutCheckTests : IDisposable
{
    private const string Folder = "." + nameof(LayoutCheckTests);

    public void Dispose() => Directory.Delete(Path.Combine(Assets.BuiltFolder, Folder), recursive: true);

    [Fact]
    public void EveryAttributeInCodeThatDoesNotFitItsLayoutIsReportedAtItsLine()
    {
        string layout = Path.Combine(Directory.CreateDirectory(Path.Combine(Assets.BuiltFolder, Folder)).FullName, "Menu.xml");
        File.WriteAllText(layout, """
            <Rect>
              <Rect name="Title"><Text value="Menu"/></Rect>
              <Rect name="Row1"><Rect name="Icon"><Image/></Rect></Rect>
              <Rect name="Row2"/>
              <Rect name="Buy" use="Pieces/PriceButton" main="true" event="eBTC_SHOP_BUY_PRODUCT"/>
              <Rect name="Train" use="Pieces/PriceButton" event="eBTC_EQUIP_TRANING_PLAYER"/>
            </Rect>
            """);

        Template.Register(typeof(KOV).Assembly);
        List<Fault> faults = LayoutCheck.Run(typeof(LayoutCheckTests).GetNestedTypes(BindingFlags.NonPublic));

        string file = Path.Combine("tests", "Content", "LayoutCheckTests.cs");
        IEnumerable<Fault> expected =
            from line in File.ReadLines(Path.Combine(Assets.Home, file)).Index()
            let remark = Regex.Match(line.Item, @"[;\]]\s//\s(.+)")
            where remark.Success
            select new Fault(file, line.Index + 1, remark.Groups[1].Value);
        Assert.Equal(expected, faults.OrderBy(fault => fault.Line));
    }

#pragma warning disable CS0169, CS0414, CA1823 // The fields are only read by reflection.
    // Each comment at the end of a line is the fault expected there.
    [Offers(BTC_TYPE2.eBTC_SHOP_BUY_PRODUCT)]
    [Layout(Folder + "/Menu")] // Menu.m_Forgotten names no place with [At]
    private sealed class Menu : TPUIObject
    {
        [At("Title")] private readonly Text m_Title = null!;
        [At("Titel")] private readonly Text m_Misspelt = null!; // .LayoutCheckTests/Menu has no Text at Titel
        [At("Title")] private readonly Image m_Mistaken = null!; // .LayoutCheckTests/Menu has no Image at Title
        [At("Row{1..2}")] private readonly Row[] m_Rows = [new(), new()];
        [At("Row{1,3}")] private readonly SceneObject[] m_Nodes = []; // .LayoutCheckTests/Menu has no SceneObject at Row3
        private readonly Text m_Forgotten = null!;
        [At("Hint", Optional = true)] private readonly Text? m_Hint = null; // no layout of Menu has a Text at Hint
    }

    private sealed class Row : TPUIObject
    {
        [At("Icon")] private readonly Image m_Icon = null!; // .LayoutCheckTests/Menu/Row2 has no Image at Icon
        [At("Icon", Optional = true)] private readonly Image? m_Spare = null;
    }

    private sealed class Nowhere : TPUIObject
    {
        [At(".")] private readonly Text m_Text = null!; // Nowhere has neither a layout nor a place in one
    }

    private sealed class Stranger
    {
        [At("Title")] private readonly Text m_Text = null!; // Stranger is neither a screen nor a panel
    }

    [Layout(Folder + "/Menu")] private sealed class Greedy : TPUIObject; // Enter would pay at .LayoutCheckTests/Menu/Buy unasked
    [Layout(Folder + "/Menus")] private sealed class Lost : TPUIObject; // there is no layout .LayoutCheckTests/Menus
#pragma warning restore CS0169, CS0414, CA1823
}
