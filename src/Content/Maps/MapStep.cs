using System.Xml.Linq;

namespace Longball.Content.Maps;

/// <summary>Paints the map of each area from assets/Maps, and writes the layout that places its stages along the road.</summary>
public sealed class MapStep : ContentStep
{
    private const string Layouts = "_NR/Contents/Prefabs/Single";

    public override IEnumerable<string> Inputs => ["assets/Maps", "src/Content/Maps", "src/Engine/Drawing/Texture.cs"];

    public override void Run(ContentBuild build) => Parallel.ForEach(MapPlan.LoadAll(), plan =>
    {
        try
        {
            Make(build, plan);
        }
        catch (SourceException exception)
        {
            build.Report(exception.Fault);
        }
    });

    private static void Make(ContentBuild build, MapPlan plan)
    {
        Texture picture = MapPainter.Paint(plan);
        Save(build, picture, $"Area{plan.Area}");
        Save(build, MapCuttings.Card(picture), $"Card{plan.Area}");
        Save(build, MapCuttings.Haze(picture), $"Haze{plan.Area}");
        LayoutOf(plan).Save(build.OutputFile($"{Layouts}/CampaignCurrStageNew_{plan.Area}.xml"));
    }

    private static void Save(ContentBuild build, Texture picture, string name) =>
        File.WriteAllBytes(build.OutputFile($"Maps/{name}.png"), picture.EncodePng());

    private static XElement LayoutOf(MapPlan plan) => new(
        "Rect",
        new XAttribute("use", $"{Layouts}/CampaignMap"),
        new XAttribute("area", plan.Area),
        new XAttribute("stages", plan.Stages.Length),
        plan.Stages.Select((stage, index) => new XElement(
            "Edit",
            new XAttribute("path", $"CurrStageListGroup/ListGroup/CampaignEmblem{index + 1}"),
            new XAttribute("box", $"{stage.X.Text()} {stage.Y.Text()} 0 0"))));
}
