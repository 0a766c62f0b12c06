namespace Longball.Game.Ball;

/// <summary>A cell of the strike zone: column 0 is at −x, row 0 at the bottom.</summary>
public readonly record struct STRIKE_ZONE_INDEX(float x, float y);

/// <summary>An upright rectangle above home plate, such as the strike zone or one of its nine cells.</summary>
public readonly record struct PlateArea(Vector2 Min, Vector2 Max)
{
    public static PlateArea StrikeZone
    {
        get
        {
            float halfWidth = PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_WIDTH) / 2;
            float bottom = PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_YHEIGHT);
            return new(new(-halfWidth, bottom), new(halfWidth, bottom + PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_HEIGHT)));
        }
    }

    public Vector2 Size => Max - Min;

    public Vector2 Center => (Min + Max) / 2;

    /// <summary>Points on the edges are outside.</summary>
    public bool Contains(Vector2 point) => point.X > Min.X && point.X < Max.X && point.Y > Min.Y && point.Y < Max.Y;

    public PlateArea Cell(THROW_COURSE course)
    {
        var (column, row) = BBMath.ZONE_INDEX[(int)course];
        var corner = Min + Size / 3 * new Vector2(column, row);
        return new(corner, corner + Size / 3);
    }

    public Vector2 RandomPoint() => new(Rng.Range(Min.X, Max.X), Rng.Range(Min.Y, Max.Y));
}
