namespace Longball.Game.Players;

/// <summary>On a face: the eyes are painted on it, and follow the look of its figure.</summary>
public sealed class PaintedEyes : Component
{
    // In the eyeball's own measure. Farther out the lids would cover them.
    private static readonly Vector2 s_farthest = new(0.2f, 0.1f);

    public Animator? Figure { get; init; }

    protected override void LateUpdate()
    {
        Vector2 gaze = Vector2.Clamp(Figure?.Gaze ?? default, -s_farthest, s_farthest);
        Owner.Get<SkinnedMeshRenderer>()!.SharedMaterial.TextureOffset = gaze;
    }
}
