namespace Longball.Engine;

/// <summary>
/// A value between two ends. With a handle it can be dragged; without, it is a gauge that lets the pointer through.
/// </summary>
public sealed class Slider : Selectable, IDragHandler, ILayoutSelf
{
    private float _amount;

    public Slider() => PressScale = 1;

    public event Action<float>? Changed;

    /// <summary>Raised when the player lets go. A drag raises <see cref="Changed"/> many times.</summary>
    public event Action? LetGo;

    /// <summary>Its fill amount shows the value.</summary>
    public Image? Fill { get; set; }

    /// <summary>Moves along the width of its parent.</summary>
    public RectTransform? Handle { get; set; }

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool WholeNumbers { get; set; }

    /// <summary>Setting another value raises <see cref="Changed"/>. Changing the limits does not.</summary>
    public float Value
    {
        get => Limited(_amount);
        set
        {
            float before = Value;
            SetSilently(value);
            if (Value != before)
            {
                Changed?.Invoke(Value);
            }
        }
    }

    /// <summary>The value as a share, from 0 to 1.</summary>
    public float Normalized
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = float.Lerp(Min, Max, value);
    }

    public override bool CatchesPointer => Handle is not null;

    public void SetSilently(float value) => _amount = float.IsNaN(value) ? Min : Limited(value);

    public void LayOut()
    {
        Fill?.FillAmount = Normalized;
        if (Handle is not null)
        {
            Handle.AnchorMin = Handle.AnchorMin with { X = Normalized };
            Handle.AnchorMax = Handle.AnchorMax with { X = Normalized };
        }
    }

    public override void OnPointerDown(PointerEvent pointer) => OnDrag(pointer);

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        LetGo?.Invoke();
    }

    public bool AcceptsDrag(Vector2 way) => Handle is not null;

    public void OnDrag(PointerEvent pointer)
    {
        if (CanBeUsed && Handle?.Parent is RectTransform track)
        {
            Normalized = (track.CanvasToLocal(pointer.Position).X - track.Area.Min.X) / track.Width;
        }
    }

    private float Limited(float value) => Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, MathF.Max(Min, Max));
}
