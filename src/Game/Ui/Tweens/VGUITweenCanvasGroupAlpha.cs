namespace Longball.Game.Ui;

/// <summary>Fades the object with everything below it.</summary>
public class VGUITweenCanvasGroupAlpha : VGUINumberTween
{
    public override float value
    {
        get => Group.Alpha;
        set => Group.Alpha = value;
    }

    private CanvasGroup Group => field ??= Owner.GetOrAdd<CanvasGroup>();

    public static VGUITweenCanvasGroupAlpha Begin(SceneObject go, float duration, Color color)
        => BeginTowards<VGUITweenCanvasGroupAlpha>(go, duration, color.A);

    // A fade always ends at `to`, even in reverse. So a panel that was faded out in reverse is opaque when it is next shown.
    protected override void OnUpdate(float factor, bool isFinished) => base.OnUpdate(isFinished ? 1 : factor, isFinished);
}

/// <summary>Whether a fade also shows or hides its object.</summary>
public enum ACTIVE_STATUS
{
    eAS_NONE,
    eAS_ACTIVE,
    eAS_DEACTIVE,
}

/// <summary>A fade that can hide its object when it ends. Setting <c>eAS_ACTIVE</c> shows the object at once.</summary>
public sealed class VGUITweenCanvasGroupAlphaActive : VGUITweenCanvasGroupAlpha
{
    public ACTIVE_STATUS ActiveStatus
    {
        get;
        set
        {
            field = value;
            if (value == ACTIVE_STATUS.eAS_ACTIVE)
            {
                Owner.SetActive(true);
            }
        }
    }

    public static new VGUITweenCanvasGroupAlphaActive Begin(SceneObject go, float duration, Color color)
        => BeginTowards<VGUITweenCanvasGroupAlphaActive>(go, duration, color.A);

    protected override void OnUpdate(float factor, bool isFinished)
    {
        base.OnUpdate(factor, isFinished);
        if (isFinished && ActiveStatus == ACTIVE_STATUS.eAS_DEACTIVE)
        {
            Owner.SetActive(false);
        }
    }
}
