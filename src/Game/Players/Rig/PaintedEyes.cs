namespace Longball.Game.Players;

/// <summary>Moves the eyes that are painted on a face to where its figure looks.</summary>
public sealed class PaintedEyes : Component
{
    // How far the eyes' texture can shift, sideways and up or down.
    private static readonly Vector2 s_farthest = new(0.2f, 0.1f);

    public Animator? Figure { get; init; }

    protected override void LateUpdate()
    {
        Vector2 gaze = Vector2.Clamp(Figure?.Gaze ?? default, -s_farthest, s_farthest);
        Owner.Get<SkinnedMeshRenderer>()!.SharedMaterial.TextureOffset = gaze;
    }
}
