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
            rest.Add<ScreenFade>().FadeAway();
        }
    }
}
