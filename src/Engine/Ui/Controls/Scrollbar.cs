namespace Longball.Engine;

/// <summary>
/// A handle that can be dragged along its node, which may be upright or wide. A press beside the handle moves it there.
/// </summary>
public sealed class Scrollbar : Selectable, IDragHandler, ILayoutSelf
{
    private const float ShortestHandle = 48;

    private float _amount;
    private float _grip;

    public Scrollbar() => PressScale = 1;

    public event Action<float>? Changed;

    /// <summary>The part that the user drags: a direct child of the scrollbar's node.</summary>
    public RectTransform? Handle { get; set; }

    /// <summary>The visible share of the content. At 1 there is nothing to scroll, and the handle hides.</summary>
    public float Size { get; set; } = 1;

    /// <summary>0 at the top or left end, 1 at the other. Raises <see cref="Changed"/> when the value differs.</summary>
    public float Value
    {
        get => _amount;
        set
        {
            float before = _amount;
            SetSilently(value);
            if (_amount != before)
            {
                Changed?.Invoke(_amount);
            }
        }
    }

    public override bool CatchesPointer => Size < 1;

    /// <summary>0 for horizontal, 1 for vertical.</summary>
    internal int Axis => Rect.Height > Rect.Width ? 1 : 0;

    private float HandleLength => MathF.Min(Rect.Size[Axis], MathF.Max(ShortestHandle, Rect.Size[Axis] * Size));

    private float Travel => Rect.Size[Axis] - HandleLength;

    public void SetSilently(float value) => _amount = float.IsNaN(value) ? 0 : Maths.Clamp01(value);

    public void LayOut()
    {
        Handle?.Owner.SetActive(Size < 1);
        Handle?.Place(Rect.Area, Axis, Rect.Area.Min[Axis] + Travel * (Axis == 0 ? Value : 1 - Value), HandleLength);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        float onHandle = Along(pointer) - Travel * Value;
        _grip = onHandle >= 0 && onHandle <= HandleLength ? onHandle : HandleLength / 2;
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (CanBeUsed && Travel > 0)
        {
            Value = (Along(pointer) - _grip) / Travel;
        }
    }

    private float Along(PointerEvent pointer)
    {
        Vector2 point = Rect.CanvasToLocal(pointer.Position);
        return Axis == 0 ? point.X - Rect.Area.Min.X : Rect.Area.Max.Y - point.Y;
    }
}
