namespace Longball.Engine;

/// <summary>
/// Shows its children, the cells, side by side, and always stops with one in the middle. Tapping a cell moves it to the middle. A
/// cell's place is 0 at the node's left edge and 1 at its right one; cells beyond are hidden.
/// </summary>
public sealed class Carousel : UiComponent, IPointerHandler, IDragHandler, IWheelHandler, ILayoutSelf
{
    private const float SnapSeconds = 0.3f;
    private const float FlingSeconds = 0.15f;
    private const float StretchGive = 0.3f;

    private bool _dragging;
    private float _finger;
    private float _lastPosition;
    private float _speed;
    private float _from;
    private float _seconds;
    private float _elapsed;

    /// <summary>Notches of the wheel that have not moved the cells yet. Touch pads send small parts of a notch.</summary>
    private float _turn;

    /// <summary>Raised with the index of a newly selected cell. The cell may still be on its way to the middle.</summary>
    public event Action<int>? SelectionChanged;

    /// <summary>The distance from one cell to the next, as a share of the node's width.</summary>
    public float CellInterval { get; set; } = 0.35f;

    /// <summary>The clip that plays in a cell while the cell moves from the left edge to the right one.</summary>
    public string CellClip { get; set; } = "";

    public int Count => Owner.ChildCount;

    public int Selected { get; private set; }

    /// <summary>The index of the cell in the middle, with a fraction while the carousel moves.</summary>
    public float Position { get; private set; }

    public float DragThreshold => 10;

    private int Last => Math.Max(0, Count - 1);

    public float PlaceOf(int index) => 0.5f + (index - Position) * CellInterval;

    public void ScrollTo(int index, float seconds = SnapSeconds)
    {
        int before = Selected;
        Selected = Math.Clamp(index, 0, Last);
        _from = Position;
        _seconds = seconds;
        _elapsed = 0;
        Position = seconds > 0 ? Position : Selected;
        if (Selected != before)
        {
            SelectionChanged?.Invoke(Selected);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        // Ignores drags, which also end in a click.
        if (Vector2.Distance(pointer.PressPosition, pointer.Position) > DragThreshold)
        {
            return;
        }

        float fromMiddle = Rect.CanvasToLocal(pointer.Position).X - Rect.Area.Center.X;
        ScrollTo(Selected + (int)MathF.Round(fromMiddle / (Rect.Width * CellInterval)));
    }

    public bool AcceptsDrag(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void OnBeginDrag(PointerEvent pointer)
    {
        _dragging = true;
        _finger = Position;
        _speed = 0;
    }

    public void OnDrag(PointerEvent pointer)
    {
        float way = Rect.CanvasToLocal(pointer.Position).X - Rect.CanvasToLocal(pointer.Position - pointer.Delta).X;
        _finger -= way / (Rect.Width * CellInterval);
        Position = float.Lerp(Math.Clamp(_finger, 0, Last), _finger, StretchGive);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        _dragging = false;
        ScrollTo((int)MathF.Round(Position + Math.Clamp(_speed * FlingSeconds, -1, 1)));
    }

    public void OnWheel(float notches)
    {
        _turn += notches;
        int cells = (int)MathF.Round(_turn);
        _turn -= cells;
        if (cells != 0)
        {
            ScrollTo(Selected - cells);
        }
    }

    public void LayOut()
    {
        for (int index = 0; index < Count; index++)
        {
            SceneObject cell = Owner.GetChild(index);
            float place = PlaceOf(index);
            cell.SetActive(place is >= 0 and <= 1);
            cell.Get<RectTransform>()?.X = (place - 0.5f) * Rect.Width;
            if (cell.ActiveSelf && cell.TryGet(out ClipPlayer? player))
            {
                player.Speed = 0;
                player.Play(CellClip, place);
            }
        }
    }

    protected override void Hidden()
    {
        _dragging = false;
        _seconds = 0;
    }

    protected override void Update()
    {
        float delta = Clock.ClipDelta;
        if (!_dragging)
        {
            _elapsed += delta;
            float left = _elapsed < _seconds ? 1 - _elapsed / _seconds : 0;
            Position = float.Lerp(Selected, _from, left * left * left);
        }
        else if (delta > 0)
        {
            _speed = Maths.Lerp(_speed, (Position - _lastPosition) / delta, delta * 20);
        }

        _lastPosition = Position;
    }
}
