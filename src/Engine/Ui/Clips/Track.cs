namespace Longball.Engine;

/// <summary>How a clip animates one node. Properties without a curve stay as they are.</summary>
public sealed class Track
{
    /// <summary>The node to animate. By default the clip player's own node.</summary>
    public SceneObject? Node { get; set; }

    /// <summary>The offset from the node's own position; y points up.</summary>
    public NumberCurve? Move { get; set; }

    public NumberCurve? Scale { get; set; }

    /// <summary>Degrees about x, y and z.</summary>
    public NumberCurve? Rotation { get; set; }

    /// <summary>Degrees anticlockwise on the screen.</summary>
    public NumberCurve? Turn { get; set; }

    /// <summary>Fades an interface node and everything below it.</summary>
    public NumberCurve? Alpha { get; set; }

    public NumberCurve? Size { get; set; }

    public NumberCurve? Fill { get; set; }

    public ColorCurve? Color { get; set; }

    public FlagCurve? Active { get; set; }

    public SpriteCurve? Sprite { get; set; }

    /// <summary>The motions that the node's <see cref="Animator"/> plays.</summary>
    public MotionCurve? Motion { get; set; }

    /// <summary>The field of view of the node's camera, in degrees.</summary>
    public NumberCurve? FieldOfView { get; set; }

    internal float Length => ((float?[])
    [
        Move?.Length, Scale?.Length, Rotation?.Length, Turn?.Length, Alpha?.Length,
        Size?.Length, Fill?.Length, Color?.Length, Active?.Length, Sprite?.Length,
        Motion?.Length, FieldOfView?.Length,
    ]).Max() ?? 0;

    internal void Apply(ClipPlayer player, float time)
    {
        SceneObject node = Node ?? player.Owner;
        if (node.IsDestroyed)
        {
            return;
        }

        Place(player, node.Transform, time);
        Paint(node, time);
        if (Active is not null)
        {
            node.SetActive(Active.At(time));
        }

        if (FieldOfView is not null)
        {
            node.Get<Camera>()?.FieldOfView = FieldOfView.At(time).X;
        }

        if (Motion is not null && node.Get<Animator>() is { } figure)
        {
            Motion.Pose(figure, time);
        }
    }

    private void Place(ClipPlayer player, Transform transform, float time)
    {
        if (Move is not null)
        {
            player.Displace(transform, Move.At(time));
        }

        if (Scale is not null)
        {
            transform.LocalScale = Scale.At(time);
        }

        if (Rotation is not null || Turn is not null)
        {
            transform.LocalEulerAngles = Rotation?.At(time) ?? Turn!.At(time) * Vector3.UnitZ;
        }

        if (Size is not null && transform is RectTransform rect)
        {
            rect.Size = Size.At(time).AsVector2();
        }
    }

    private void Paint(SceneObject node, float time)
    {
        if (Alpha is not null)
        {
            node.GetOrAdd<CanvasGroup>().Alpha = Alpha.At(time).X;
        }

        if (Color is not null)
        {
            node.Get<Graphic>()?.Color = Color.At(time);
            node.Get<SpriteRenderer>()?.Color = Color.At(time);
        }

        if (Fill is not null)
        {
            node.Get<Image>()?.FillAmount = Fill.At(time).X;
        }

        if (Sprite is not null)
        {
            node.Get<Image>()?.Sprite = Sprite.At(time);
        }
    }
}
