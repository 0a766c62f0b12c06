namespace Longball.Game.Ui;

/// <summary>
/// Fades a popup's scrim out after the popup has closed. The next screen often takes a few frames to appear, and without this the
/// screen behind the popup would flash up in between.
/// </summary>
public sealed class LiftingScrim : Component
{
    protected override void Hidden()
    {
        if (Owner.Parent is { ActiveSelf: false, Parent: { ActiveInHierarchy: true } layer } popup
            && HDATA.IF.LoadObject("Pieces/Scrim", layer) is { } rest)
        {
            rest.SiblingIndex = popup.SiblingIndex;

            // The popup may still be fading in, or may have faded out before it closed. The scrim must not get darker again.
            rest.Add(new CanvasGroup { Alpha = OpacityOf(Owner) * OpacityOf(popup) });
            rest.Add<ScreenFade>().FadeAway();
        }
    }

    private static float OpacityOf(SceneObject node) => node.Get<CanvasGroup>()?.Alpha ?? 1;
}
