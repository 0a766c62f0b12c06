using System.Xml.Linq;

namespace Longball.Content;

/// <summary>Writes the seat table of every stadium from its park's plan.</summary>
public sealed class SeatTableStep : ContentStep
{
    public static readonly string[] Sources = ["assets/Field", "assets/Parks", "src/Game/Scene/Parks"];

    public override IEnumerable<string> Inputs =>
        [.. Sources, "src/Game/Scene/Crowd", "src/Content/Parks", "src/Engine/Drawing/Bounds.cs"];

    /// <summary>Returns the number of each stadium, and the park sheet that its template names.</summary>
    public static IEnumerable<(ushort GroundNo, ParkSheet Sheet)> Stadiums()
    {
        foreach (string path in Assets.List("Field", Template.Extension))
        {
            string file = path + Template.Extension;
            if (ushort.TryParse(Path.GetFileName(path), out ushort groundNo)
                && XElement.Load(Path.Combine(Assets.SourceFolder, file)).Attribute("park") is { Value: var park })
            {
                yield return Assets.Locate($"Parks/{park}", ".park") is not null
                    ? (groundNo, Read($"Parks/{park}.park", () => ParkSheet.Load(park)))
                    : throw new SourceException(new Fault($"assets/{file}", 1, $"there is no park {park}"));
            }
        }
    }

    public override void Run(ContentBuild build)
    {
        foreach ((ushort groundNo, ParkSheet sheet) in Stadiums())
        {
            byte[] table = Read($"{sheet}", () => SeatTable.Of(new ParkPlan(sheet)).ToBytes());
            File.WriteAllBytes(build.OutputFile(SeatTable.PathOf(groundNo) + SeatTable.Extension), table);
        }
    }

    private static T Read<T>(string path, Func<T> reader)
    {
        try
        {
            return reader();
        }
        catch (FormatException fault)
        {
            throw new SourceException(new Fault($"assets/{path}", 0, fault.Message));
        }
    }
}
