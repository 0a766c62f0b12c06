namespace Longball.Engine;

public sealed class Button : Selectable
{
    private const float SecondsToFirstRepeat = 0.4f;
    private const float SecondsBetweenRepeats = 0.07f;

    private float _untilRepeat;
    private bool _hasRepeated;

    /// <summary>Lets Enter and the space bar press this button in a popup, unless another main button is visible.</summary>
    [TemplateName("main")]
    public bool IsMain { get; set; }

    /// <summary>Keeps clicking while it is held down.</summary>
    public bool Repeats { get; set; }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        _untilRepeat = SecondsToFirstRepeat;
        _hasRepeated = false;
    }

    /// <summary>Ignores the release of a button that has already clicked while it was held down.</summary>
    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!_hasRepeated)
        {
            base.OnPointerClick(pointer);
        }
    }

    protected override void Update()
    {
        base.Update();
        if (!Repeats || !IsHeld)
        {
            return;
        }

        _untilRepeat -= Clock.ClipDelta;
        if (_untilRepeat <= 0 && CanBeUsed)
        {
            _hasRepeated = true;
            _untilRepeat += SecondsBetweenRepeats;
            Click();
        }
    }
}
