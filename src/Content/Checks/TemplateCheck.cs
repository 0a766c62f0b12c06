using System.Reflection;

namespace Longball.Content;

/// <summary>
/// Checks that templates name only components, attributes, values and nodes that exist, and have the parts that code needs.
/// </summary>
public sealed class TemplateCheck : ContentStep
{
    public override IEnumerable<string> Inputs =>
        ["assets", "src/Content/Checks", "src/Content/Maps", "src/Engine", "src/Shared", "src/Game"];

    public override Stage Stage => Stage.Check;

    public override void Run(ContentBuild build)
    {
        Assembly game = typeof(KOV).Assembly;
        Template.Register(game);
        IEnumerable<Fault> templates = Assets.List("", Template.Extension).SelectMany(path => Template.Check(path));
        foreach (Fault fault in templates.Concat(LayoutCheck.Run(game.GetTypes())))
        {
            build.Report(fault);
        }
    }
}
