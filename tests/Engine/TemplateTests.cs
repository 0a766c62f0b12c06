namespace Longball.Engine.Tests;

/// <summary>Loading templates and their pieces, and listing their faults.</summary>
public sealed class TemplateTests : WorldTest
{
    public TemplateTests() => Template.Register(typeof(Marker).Assembly);

    [Fact]
    public void ATemplateCanPassArgumentsToAPieceAndEditItsNodes()
    {
        Write("Piece", """
            <Node scale="2">
              <Param name="count"/>
              <Repeat count="{count}"><Node name="P{i+1}" position="{i*2-1} 0 0"><Marker size="1"/></Node></Repeat>
            </Node>
            """);
        Write("Whole", """
            <Node>
              <Marker/>
              <Node name="Posts" use=".TemplateTests/Piece" count="3" active="false">
                <Edit path="P2"><Marker size="5"/></Edit>
              </Node>
            </Node>
            """);
        SceneObject root = Template.Load(".TemplateTests/Whole")!;

        Assert.Equal(new(6, 0, 0), root.Find("Posts/P3")!.Transform.Position);
        Assert.Equal([0, 1, 5, 1], root.GetAllInChildren<Marker>().Select(marker => marker.Size));
        Assert.Equal([true, false, false, false], root.GetAllInChildren<Marker>().Select(marker => marker.IsRunning));
    }

    [Fact]
    public void TemplateReferencesAreSetBeforeTheCreatedCallback()
    {
        Write("References", """
            <Node>
              <Marker targets="Post/Ring, Post"/>
              <Node name="Post"><Node name="Ring"/></Node>
            </Node>
            """);
        Marker marker = Template.Load(".TemplateTests/References")!.Get<Marker>()!;

        Assert.Equal(["Ring", "Post"], marker.TargetsAtCreation);
    }

    [Fact]
    public void AllFaultsOfATemplateAreListedWithTheirLines()
    {
        Write("Piece", """
            <Node>
              <Param name="size"/>
              <Marker size="{size}"/>
            </Node>
            """);
        Write("Broken", """
            <Node>
              <Marker size="big"/>
              <Marker weight="1"/>
              <Nonsense/>
              <Marker targets="Nowhere"/>
              <Node use=".TemplateTests/Broken"/>
              <Node name="{who}"/>
              <Node use=".TemplateTests/Piece" size="big"/>
            </Node>
            """);
        Assert.Equal([2, 3, 4, 5, 6, 7, 8], Template.Check(".TemplateTests/Broken").Select(fault => fault.Line).Order());
        Assert.Empty(World.Roots);
    }

    [Theory]
    [InlineData("../README")]
    [InlineData("Fonts/../README")]
    public void AnAssetPathCannotLeaveTheAssetFolder(string path) => Assert.Null(Assets.Locate(path, ".md"));

    [Fact]
    public void APublishedGameIgnoresFilesThatAnEarlierVersionLeft()
    {
        Write("Left", "<Node/>");
        Assets.Listed = [Write("Kept", "<Node/>")];
        try
        {
            Assert.NotNull(Assets.Locate(".TemplateTests/Kept", Template.Extension));
            Assert.Null(Assets.Locate(".TemplateTests/Left", Template.Extension));
        }
        finally
        {
            Assets.Listed = null;
        }
    }

    private static string Write(string name, string xml)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Assets.BuiltFolder, "." + nameof(TemplateTests))).FullName;
        string file = Path.Combine(folder, name + Template.Extension);
        File.WriteAllText(file, xml);
        return file;
    }

    public sealed class Marker : Component
    {
        public int Size;
        public SceneObject[] Targets = [];

        public string[] TargetsAtCreation { get; private set; } = [];

        protected override void Created() => TargetsAtCreation = [.. Targets.Select(target => target.Name)];
    }
}
