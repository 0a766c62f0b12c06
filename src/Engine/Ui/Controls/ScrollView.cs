namespace Longball.Engine;

/// <summary>Scrolls its content by drag and wheel. The content glides on after a fling, and springs back at the ends.</summary>
public class ScrollView : UiComponent, IPointerHandler, IDragHandler, IWheelHandler
{
    private const float Friction = 3;
    private const float Spring = 14;
    private const float StretchGive = 0.4f;
    private const float StopSpeed = 8;
    private const float NotchSpeed = 1500;
    private const float WheelFriction = 12;

    private Vector2 _velocity;
    private Vector2 _fingerOffset;
    private Vector2 _lastOffset;
    private float _friction;
    private bool _springing;

    /// <summary>Raised in each frame in which the content has moved.</summary>
    public event Action? Scrolled;

    public RectTransform? Content { get; set; }

    /// <summary>The masked node that holds the content. By default the scroll view's own node.</summary>
    public RectTransform Viewport
    {
        get => field ?? Rect;
        set;
    }

    /// <summary>Shows the scroll position, and can be dragged.</summary>
    public Scrollbar? Bar { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public bool IsDragging { get; private set; }

    public float DragThreshold => 10;

    /// <summary>How far the content has been scrolled from its left and its top end.</summary>
    public Vector2 Offset
    {
        get
        {
            Area content = Content?.AreaSeenFrom(Viewport) ?? Viewport.Area;
            return new Vector2(Viewport.Area.Min.X - content.Min.X, content.Max.Y - Viewport.Area.Max.Y) * Axes;
        }

        set
        {
            Rebuild();
            StopMovement();
            MoveTo(Limited(value));
        }
    }

    /// <summary>The greatest offset.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, (Content?.AreaSeenFrom(Viewport).Size ?? default) - Viewport.Size) * Axes;

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalNormalizedPosition
    {
        get => Range.Y > 0 ? 1 - Offset.Y / Range.Y : 1;
        set
        {
            Rebuild();
            Offset = Offset with { Y = (1 - value) * Range.Y };
        }
    }

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public void StopMovement() => _velocity = Vector2.Zero;

    public void OnPointerDown(PointerEvent pointer) => StopMovement();

    public bool AcceptsDrag(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        IsDragging = true;
        _fingerOffset = Offset;
    }

    public void OnDrag(PointerEvent pointer)
    {
        Vector2 way = Viewport.CanvasToLocal(pointer.Position) - Viewport.CanvasToLocal(pointer.Position - pointer.Delta);
        _fingerOffset += new Vector2(-way.X, way.Y) * Axes;
        MoveTo(Vector2.Lerp(Limited(_fingerOffset), _fingerOffset, StretchGive));
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        IsDragging = false;
        _springing = true;
        _friction = Friction;
    }

    public void OnWheel(float notches)
    {
        _velocity -= (Vertical ? Vector2.UnitY : Axes) * notches * NotchSpeed;
        _friction = WheelFriction;
        _springing = false;
    }

    /// <summary>Runs an action that adds content at the left or top end, and keeps the visible part in place.</summary>
    protected void GrowAtStart(Action grow)
    {
        (Vector2 offset, Vector2 size) = (Offset, Content!.Size);
        grow();
        Rebuild();
        Vector2 grown = (Content.Size - size) * Axes;
        _fingerOffset += grown;
        _lastOffset += grown;
        MoveTo(offset + grown);
    }

    protected override void Created() => Bar?.Changed += share => Offset = Offset.WithElement(Bar.Axis, share * Range[Bar.Axis]);

    protected override void Hidden()
    {
        IsDragging = false;
        _velocity = Vector2.Zero;
    }

    protected override void Update()
    {
        float delta = Clock.ClipDelta;
        if (!IsDragging)
        {
            Glide(delta);
        }
        else if (delta > 0)
        {
            _velocity = Vector2.Lerp(_velocity, (Offset - _lastOffset) / delta, MathF.Min(1, delta * 20));
        }

        PlaceBar();
        if (Offset != _lastOffset)
        {
            _lastOffset = Offset;
            Scrolled?.Invoke();
        }
    }

    private void Glide(float delta)
    {
        Vector2 offset = Offset + _velocity * delta;
        _velocity = _velocity.Length() > StopSpeed ? _velocity * MathF.Exp(-_friction * delta) : Vector2.Zero;
        if (Vector2.Distance(offset, Limited(offset)) > 0.01f)
        {
            // The content may have grown since it was last laid out.
            Rebuild();
            Vector2 inside = Limited(offset);
            float left = _springing && Vector2.Distance(offset, inside) > 0.5f ? MathF.Exp(-Spring * delta) : 0;
            offset = Vector2.Lerp(inside, offset, left);
            _velocity *= left * left;
        }
        else if (_velocity == Vector2.Zero)
        {
            _springing = false;
        }

        MoveTo(offset);
    }

    private void PlaceBar()
    {
        if (Bar is not null)
        {
            float range = Range[Bar.Axis];
            float seen = Viewport.Size[Bar.Axis];
            Bar.Size = range > 1 ? seen / (seen + range) : 1;
            Bar.SetSilently(Offset[Bar.Axis] / range);
        }
    }

    private Vector2 Limited(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Range);

    private void MoveTo(Vector2 offset) => Content?.AnchoredPosition += (offset - Offset) * new Vector2(-1, 1);

    private void Rebuild() => LayoutGroup.Rebuild(Owner);
}
