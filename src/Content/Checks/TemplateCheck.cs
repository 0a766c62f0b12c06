namespace Longball.Content;

/// <summary>Every template names only components, attributes, values and nodes that exist.</summary>
public sealed class TemplateCheck : ContentStep
{
    public override IEnumerable<string> Inputs => ["assets", "src/Engine", "src/Shared", "src/Game"];

    public override Stage Stage => Stage.Check;

    public override void Run(ContentBuild build)
    {
        Template.Register(typeof(KOV).Assembly);
        foreach (Fault fault in Assets.List("", Template.Extension).SelectMany(Template.Check))
        {
            build.Report(fault);
        }
    }
}
