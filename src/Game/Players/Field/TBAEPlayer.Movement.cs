namespace Longball.Game.Players;

// How he moves over the field.
public sealed partial class TBAEPlayer
{
    /// <summary>The bent way he runs; null while he runs straight.</summary>
    public B4Spline? B4SPLINE { get; set; }

    /// <summary>Puts him on his way after a share of it, facing ahead, and answers the point.</summary>
    public Vector3 ApplyBezierPos(float rate)
    {
        if (B4SPLINE is not { } way)
        {
            return Vector3.Zero;
        }

        var place = way.GetPoint(rate);
        LookAt(place + way.GetDirection(rate));
        SetPosition(place);
        return place;
    }

    /// <summary>A point so many metres in front of him.</summary>
    public Vector3 SetAdjustPosition(float distance) => GetPosition() + GetForward() * distance;

    /// <summary>His pace on the bases, in seconds per 100 m.</summary>
    public float GetRunnerSpeed(RUNNER_STATE state, PLAYER_STATUS status) => TBD_PLAYER.AI_STAT.GetRunnerSpeed(state, status);
}
