namespace Longball.Game.Hud;

/// <summary>The panel below the strike zone about the last swing: its timing, and where on the bat the ball was.</summary>
public sealed class PitchTrackUI_SwingResult : TPUIObject
{
    private const float UnitsPerMetre = 420;

    [At(".")] private readonly ClipPlayer m_Animator = null!;
    [At("Call")] private readonly Image m_ResultBack = null!;
    [At("Call/Result")] private readonly Text m_Result = null!;
    [At("Advice")] private readonly Text m_Advice = null!;
    [At("Bat")] private readonly RectTransform m_Room = null!;
    [At("Bat/SweetSpot")] private readonly RectTransform m_SweetSpot = null!;
    [At("Bat/Ball")] private readonly RectTransform m_Ball = null!;

    /// <summary>The advice from the last <see cref="FillData"/>; null if the batter let the pitch pass.</summary>
    public SwingAdvice? Advice { get; private set; }

    /// <summary>Shows the panel for a while; hides it if the batter let the pitch pass.</summary>
    public void FillData(TBAEPlayInfo info, PitchTrack track)
    {
        Advice = info.BSWING_JUDGE == BATTER_SWING_JUDGMENT.eBSJ_NONE
            ? null
            : SwingVerdict.Of(info.BSWING_JUDGE, info.SWING_TIMING_VALUE, track.BallFromBat, track.SweetSpot);
        SetActive(Advice is not null);
        if (Advice is not { } advice)
        {
            return;
        }

        (TextId timing, string color) = advice switch
        {
            SwingAdvice.Early => (Texts.Early, "b40000C8"),
            SwingAdvice.Late => (Texts.Late, "00ae00C8"),
            _ => (Texts.OnTime, "095ac9C8"),
        };
        m_Result.Value = timing;
        m_ResultBack.Color = Color.Parse(color);
        m_Advice.Value = Texts.SwingAdvice[(int)advice];
        m_SweetSpot.Size = new Vector2(BBMath.cfEllipseRate, 1) * track.SweetSpot * UnitsPerMetre;
        Vector2 reach = (m_Room.Size - m_Ball.Size) / 2;
        m_Ball.AnchoredPosition = Vector2.Clamp(track.BallFromBat * UnitsPerMetre, -reach, reach);
        m_Animator.Play("Show");
    }

    public void HideEffect()
    {
        if (m_Animator is { IsRunning: true, Current: "Show" })
        {
            m_Animator.Play("Hide");
        }
    }
}
