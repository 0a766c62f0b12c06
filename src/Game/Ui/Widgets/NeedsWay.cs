namespace Longball.Game.Ui;

/// <summary>Shows a node more or less, by whether the game has the place that a way leads to. By default only if it has.</summary>
public sealed class NeedsWay : Component
{
    public UI2_EVENT Way;

    /// <summary>The node's alpha in either case.</summary>
    public float Built = 1, Unbuilt;

    protected override void Created() => Owner.GetOrAdd<CanvasGroup>().Alpha = TPUI2Manager.IsBuilt(Way) ? Built : Unbuilt;
}
