namespace Longball.Server;

/// <summary>Clamps the pitches and swings that one game sends to the other. Lengths are in metres, angles in degrees.</summary>
internal static class SwingLimits
{
    private const float ZoneCentre = 0.75f;

    /// <summary>How far to either side of the strike zone's centre a pitch may be.</summary>
    private const float PitchAside = 0.55f;
    private const float PitchUpOrDown = 0.6f;
    private const float BatReach = 1.5f;
    private const float ContactBeforePlate = 3;
    private const float FarthestAngle = 90;
    private const float HardestHit = 500;

    /// <summary>The limit of the sideways force on a batted ball. There is no force in other directions.</summary>
    private const float HardestPush = 5;

    public static PitchBlock Clamp(PitchBlock pitch) => pitch with
    {
        AimX = Within(pitch.AimX, PitchAside),
        AimY = ZoneCentre + Within(pitch.AimY - ZoneCentre, PitchUpOrDown),
        BallType = Math.Clamp(pitch.BallType, 0, (int)PLAYER_PITCH.eP_MAX - 1),
        Release = Math.Min(pitch.Release, (byte)PITCHER_RELEASE.ePR_PERFECT),
    };

    public static MissBlock Clamp(MissBlock miss) => miss with
    {
        ContactX = Within(miss.ContactX, BatReach),
        ContactY = ZoneCentre + Within(miss.ContactY - ZoneCentre, BatReach),
        SwingMode = Clamp(miss.SwingMode),
    };

    public static HitBlock Clamp(HitBlock hit) => new(
        Within(hit.X, BatReach), ZoneCentre + Within(hit.Y - ZoneCentre, BatReach), Within(hit.Z, ContactBeforePlate),
        Within(hit.LaunchAngle, FarthestAngle), Within(hit.SideAngle, FarthestAngle), MathF.Max(0, Within(hit.Power, HardestHit)),
        Within(hit.ForceX, HardestPush), ForceY: 0, ForceZ: 0);

    public static byte Clamp(byte swingMode) => Math.Min(swingMode, (byte)BATTER_SWING_MODE.eBST_BUNT_RETURN_SWING);

    /// <summary>Clamps a value to the range from -most to most. Returns 0 for NaN and infinity.</summary>
    private static float Within(float value, float most) => float.IsFinite(value) ? Math.Clamp(value, -most, most) : 0;
}
