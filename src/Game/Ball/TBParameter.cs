namespace Longball.Game.Ball;

/// <summary>
/// Calculates pitches and swings. Holds the current pitch and the launch values of the last hit. The match uses the instance in
/// <see cref="KOV"/>.
/// </summary>
public sealed partial class TBParameter
{
    private SwingRules m_Swing;

    // In km/h, whichever unit the settings show, because the hit force depends on it.
    private float m_fKmPerHour;

    public PLAYER_PITCH BALL_TYPE { get; set; }

    /// <summary>The pitch's id in the ball-data table; −1 while none is chosen.</summary>
    public int BALL_TYPE_ID { get; set; } = -1;

    public SIBallData? BALL_DATA { get; private set; }

    public PITCHER_RELEASE PITCH_RELEASE { get; set; } = PITCHER_RELEASE.ePR_NICE;

    public BBSpline? SPLINE { get; private set; }

    /// <summary>0 to 1: how fully the pitch breaks.</summary>
    public float QUALITY { get; private set; }

    /// <summary>The flight time in seconds, from the hand to the end of the pitch.</summary>
    public float SPEED { get; private set; }

    /// <summary>The speed to show: km/h or mph, as the settings ask.</summary>
    public float BALLSPEED_KM { get; set; }

    /// <summary>Seconds from the release until the ball is over the plate.</summary>
    public float ZTIME { get; private set; }

    /// <summary>Where the pitcher wants the ball, before his control scatters it.</summary>
    public Vector2 ADJ_PITCH_POS { get; set; }

    /// <summary>Where the ball would cross the plate if it did not break.</summary>
    public Vector2 PITCH_POS { get; set; }

    public Vector2 PHAND_POS { get; private set; }

    /// <summary>Where the ball crosses the plate, after its break.</summary>
    public Vector3 FIN_POS { get; private set; }

    /// <summary>Where the pitch ends, at the catcher.</summary>
    public Vector3 LAST_POS { get; private set; }

    /// <summary>Binds the loaded rule table. Call this before the first swing.</summary>
    public void Initialize() => m_Swing = SwingRules.Loaded;

    /// <summary>Resets most values for the next pitch, but not the curve.</summary>
    public void ClearData()
    {
        BALL_TYPE = PLAYER_PITCH.eP_PITCH1_4SEAM;
        BALL_TYPE_ID = -1;
        PITCH_RELEASE = PITCHER_RELEASE.ePR_NONE;
        QUALITY = 0;
        SPEED = 0;
        ZTIME = 0;
        THROW_TIME = 0;
        PITCH_POS = Vector2.Zero;
        PHAND_POS = Vector2.Zero;
        FIN_POS = Vector3.Zero;
        LAST_POS = Vector3.Zero;
        HIT_LHVALUE = 0;
        HIT_LRVALUE = 0;
        HIT_POWER = 0;
    }

    /// <summary>The share of the flight after which the catcher starts to follow the pitch's break.</summary>
    public float CalcPitchRateValue() =>
        PlayRules.RowOffset(PITCH_RELEASE) is { } offset
            ? PlayRules.Of(SIPITCHER_RULE.eSPR_BCURVE_CHANGE_BY_RELEASE_P + offset) * 0.01f
            : 0;

    /// <summary>The share of the pitch's break that the catcher has followed after this share of the flight.</summary>
    public float CalcPitchRateFromRelease(float fBallRate)
    {
        float hidden = CalcPitchRateValue();
        return fBallRate > hidden ? (fBallRate - hidden) / (1 - hidden) : 0;
    }

    public TBE_TBPARAM BuildTBParam() => new((int)BALL_TYPE, BALL_TYPE_ID, PITCH_RELEASE, SPEED, QUALITY, PITCH_POS);

    /// <summary>Builds the speed, quality and curve of a new pitch from the chosen kind, release and target.</summary>
    private void BuildPath(TBAEPlayer pitcher, float flightTimeScale = 1)
    {
        var pitch = FindBallData(pitcher);
        SPEED = pitcher.CalcBallSpeed(BALL_TYPE, pitch, PITCH_RELEASE, out m_fKmPerHour) * flightTimeScale;
        QUALITY = pitcher.CalcBallQuality(PITCH_RELEASE, BALL_TYPE_ID);
        BuildCurve(pitch, pitcher.THROW_POS);
    }

    /// <summary>Builds the curve from a hand to the target, for the speed and the quality that have been set.</summary>
    private void BuildCurve(SIBallData pitch, Vector3 hand)
    {
        BALL_DATA = pitch;
        BALLSPEED_KM = GAME_OPTION_MANAGER.UsesFeet ? m_fKmPerHour / BBMath.KmPerMile : m_fKmPerHour;
        ZTIME = pitch.m_fCenterRate / pitch.m_fEndRate * SPEED;

        SPLINE = BBMath.BuildRealSpline(KOV.TBL.Get<SI2SplineTBL>(), hand, pitch, QUALITY);
        SPLINE.StartPos = BBMath.Mound;
        SPLINE.Rotate = Maths.LookRotation(new Vector3(PITCH_POS, 0) - BBMath.Mound with { Y = BBMath.ZoneCenterY });
        PHAND_POS = SPLINE.FindPosition(0).AsVector2();
        FIN_POS = SPLINE.FindPosition(pitch.m_fCenterRate);
        LAST_POS = SPLINE.FindPosition(pitch.m_fEndRate);
    }

    // Replaces an unknown pitch by the first known one of the pitcher, or else by a plain fastball, so that he always throws.
    private SIBallData FindBallData(TBAEPlayer pitcher)
    {
        const int PlainFastball = 1010001;
        var table = KOV.TBL.Get<SI2BallDataTBL>();
        if (table.FindFromTBL((uint)BALL_TYPE_ID, out var pitch))
        {
            return pitch;
        }

        int first = Array.Find(pitcher.PLAYER_CARD.PITCHING_STYLE.m_Pitch, id => table.FindFromTBL((uint)id, out _));
        if (!table.FindFromTBL((uint)first, out pitch) && !table.FindFromTBL(PlainFastball, out pitch))
        {
            throw new InvalidDataException($"The ball-data table has neither pitch {BALL_TYPE_ID} nor {PlainFastball}.");
        }

        Log.Warning(
            $" 타수의 구종이 없어서 직구로 대체합니다.. 데이터를 확인하세요 투수 = {pitcher.PLAYER_CARD.TBL_CARD_ID}, "
            + $"이름 = {pitcher.PLAYER_CARD.GetPlayerName()}, 구사율 = {BALL_TYPE}, 구종ID={BALL_TYPE_ID}");
        BALL_TYPE_ID = (int)pitch.m_UID;
        BALL_TYPE = (PLAYER_PITCH)(BALL_TYPE_ID % 10 - 1);
        return pitch;
    }
}
