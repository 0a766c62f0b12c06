namespace Longball.Game.Ui;

/// <summary>Shows a node only once the game has the place that a way leads to; or fades it, or does the reverse.</summary>
public sealed class NeedsWay : Component
{
    public UI2_EVENT Way;

    /// <summary>The node's alpha in either case.</summary>
    public float Built = 1, Unbuilt;

    protected override void Created() => Owner.GetOrAdd<CanvasGroup>().Alpha = TPUI2Manager.IsBuilt(Way) ? Built : Unbuilt;
}
