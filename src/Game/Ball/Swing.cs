namespace Longball.Game.Ball;

/// <summary>The input for judging one swing: batter, pitcher, the ball's position and the centre of the bat.</summary>
public readonly record struct Swing(TBAEPlayer Batter, TBAEPlayer Pitcher, Vector3 Ball, Vector2 Contact)
{
    public TPMATCHPLAYER_TYPE Match { get; init; } = TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY;

    public BATTER_SWING_MODE Mode { get; init; }

    public BATTER_SWING_TYPE Type { get; init; } = BATTER_SWING_TYPE.eBST_SWING;

    /// <summary>Whether the batter's tiredness weakens the swing.</summary>
    public bool ApplyStrength { get; init; }

    /// <summary>Whether the derby's power mode is on.</summary>
    public bool PowerMode { get; init; }

    /// <summary>A derby against the computer's pitcher, not a versus match. Also true if <see cref="Match"/> is unset.</summary>
    public bool IsSoloDerby => Match == TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY;

    public bool IsBunt => Type is BATTER_SWING_TYPE.eBST_BUNT_SWING or BATTER_SWING_TYPE.eBST_BUNT_SUDDEN_SWING;

    public float Distance => ContactRings.Distance(Contact, Ball.AsVector2());
}

/// <summary>Tells which kinds of match are derbies.</summary>
public static class MatchPlayerKinds
{
    public static bool IsDerby(this TPMATCHPLAYER_TYPE kind) => kind
        is TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY
        or TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY
        or TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY_AI;
}
