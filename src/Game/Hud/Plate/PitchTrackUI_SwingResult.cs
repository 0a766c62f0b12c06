namespace Longball.Game.Hud;

/// <summary>The card below the plate that tells of the last swing: its timing, and where on the bat the ball was.</summary>
public sealed class PitchTrackUI_SwingResult : TPUIObject
{
    private const float UnitsPerMetre = 420;

    private ClipPlayer m_Animator = null!;
    private Image m_ResultBack = null!;
    private Text m_Result = null!;
    private Text m_Advice = null!;
    private RectTransform m_Room = null!;
    private RectTransform m_SweetSpot = null!;
    private RectTransform m_Ball = null!;

    /// <summary>What the card said of the last pitch that it was filled for.</summary>
    public SwingAdvice? Advice { get; private set; }

    /// <summary>Shows the card for a while; a pitch that the batter let pass has none.</summary>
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

    protected override void OnBind()
    {
        m_Animator = Root.Get<ClipPlayer>()!;
        Bind(out m_ResultBack, "Call");
        Bind(out m_Result, "Call/Result");
        Bind(out m_Advice, "Advice");
        Bind(out m_Room, "Bat");
        Bind(out m_SweetSpot, "Bat/SweetSpot");
        Bind(out m_Ball, "Bat/Ball");
    }
}
