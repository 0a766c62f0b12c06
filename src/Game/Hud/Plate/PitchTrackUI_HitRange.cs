namespace Longball.Game.Hud;

/// <summary>A hint on how to swing, for the space below the plate. Yellow text means that the ball can be hit.</summary>
public sealed class PitchTrackUI_HitRange : TPUIObject
{
    [At("HitRangeNotice")] private readonly Text m_Text = null!;

    /// <summary>Sets the text: "let go to swing" if the bat aims itself, else "drag to aim, let go to swing".</summary>
    public void ChangeLanguage(BATTER_HIT_DEFINE eHitDefine) =>
        m_Text.Value = eHitDefine == BATTER_HIT_DEFINE.eBHD_NORMAL ? Texts.LetGoToSwing : Texts.DragToAim;

    public void SetActiveText() => m_Text.Color = Color.Yellow;

    public void SetDeActiveText() => m_Text.Color = Color.White;
}
