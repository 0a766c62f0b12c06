namespace Longball.Game.Ball;

/// <summary>The half heights of the bat's three nested ellipses: the sweet spot, decent contact and any contact at all.</summary>
public readonly record struct ContactRings(float Mid, float Inner, float Outer)
{
    public bool Contains(Vector2 contact, Vector2 ball) =>
        BBMath.CalcPointInEllipse(contact, BBMath.cfEllipseRate * Outer, Outer, ball);

    /// <summary>The ball's distance from the bat's centre, scaled sideways so that the ellipses become circles.</summary>
    public static float Distance(Vector2 contact, Vector2 ball) =>
        ((ball - contact) / new Vector2(BBMath.cfEllipseRate, 1)).Length();

    /// <summary>0 at the edge of the sweet spot, 1 at the edge of the inner ring.</summary>
    public float AcrossInner(float distance) => (distance - Mid) / (Inner - Mid);

    /// <summary>0 at the edge of the inner ring, 1 at the edge of the outer one.</summary>
    public float AcrossOuter(float distance) => (distance - Inner) / (Outer - Inner);
}

/// <summary>Computes the angles and force of a hit from where the ball meets the bat, with values of the rule table.</summary>
public readonly struct SwingRules(SI2RuleDefineTBL table)
{
    /// <summary>The rules with the table values that the game has loaded.</summary>
    public static SwingRules Loaded => new(KOV.TBL.Get<SI2RuleDefineTBL>());

    private float this[SI_RULE_DEFINE row] => table.GetData(row);

    public ContactRings Rings(float contactRate, float scale) => new(
        Radius(SI_RULE_DEFINE.eSRD_MID_CONTACT_MIN, SI_RULE_DEFINE.eSRD_MID_CONTACT_MAX, contactRate, scale),
        Radius(SI_RULE_DEFINE.eSRD_CONTACT_MIN, SI_RULE_DEFINE.eSRD_CONTACT_MAX, contactRate, scale),
        Radius(SI_RULE_DEFINE.eSRD_CONTACT_EXT_MIN, SI_RULE_DEFINE.eSRD_CONTACT_EXT_MAX, contactRate, scale));

    /// <summary>The factor for the bat's size in the hit test; 1 unless the batter bunts.</summary>
    public float ModeScale(BATTER_SWING_MODE mode) => mode switch
    {
        BATTER_SWING_MODE.eBST_BUNT_SWING => this[SI_RULE_DEFINE.eSRD_BUNT_MODE_CONTACT_SCALE],
        BATTER_SWING_MODE.eBST_BUNT_SUDDEN_SWING => this[SI_RULE_DEFINE.eSRD_SUDDEN_BUNT_MODE_CONTACT_SCALE],
        BATTER_SWING_MODE.eBST_BUNT_RETURN_SWING => this[SI_RULE_DEFINE.eSRD_BUNT_RETURN_MODE_CONTACT_SCALE],
        _ => 1,
    };

    /// <summary>The elevation of a ball met this far above (+) or below (−) the bat's centre.</summary>
    public float BuildLHValue(ContactRings rings, float fDeltaY, bool bunt)
    {
        // Six rows for a swing and six for a bunt: the edges of the three rings above the centre, then those below it.
        var above = bunt ? SI_RULE_DEFINE.eSRD_BUNT_MID_CONTACT_ANGLE_MAX : SI_RULE_DEFINE.eSRD_MID_CONTACT_ANGLE_MAX;
        var below = above + 3;
        var side = fDeltaY > 0 ? above : below;
        float distance = MathF.Abs(fDeltaY);
        if (distance <= rings.Mid)
        {
            // On the sweet spot, a ball just below the bat's centre gets the lowest elevation. Farther down, the elevation rises.
            float middle = (this[above] + this[below]) / 2;
            return fDeltaY > 0
                ? BBMath.Lerp(middle, this[above], distance / rings.Mid)
                : BBMath.Lerp(this[below], middle, distance / rings.Inner);
        }

        if (distance <= rings.Inner)
        {
            return Between(side, side + 1, rings.AcrossInner(distance));
        }

        return distance <= rings.Outer ? Between(side + 1, side + 2, rings.AcrossOuter(distance)) : 0;
    }

    /// <summary>The direction of a ball met this far right (+) or left (−) of the bat's centre.</summary>
    public float BuildLRValue_BatPos(float fDeltaX)
    {
        float halves = MathF.Abs(fDeltaX) / (this[SI_RULE_DEFINE.eSRD_CONTACT_BAT_SIZE] / 2);
        float middle = this[SI_RULE_DEFINE.eSRD_CONTACT_BAT_SIZE_ANGLE_MID];
        float angle = halves < 1
            ? middle * halves
            : BBMath.Lerp(middle, this[SI_RULE_DEFINE.eSRD_CONTACT_BAT_SIZE_ANGLE_MAX], MathF.Min(halves - 1, 1));
        return fDeltaX < 0 ? -angle : angle;
    }

    /// <summary>
    /// As <see cref="BuildLRValue_BatPos"/>, but interpolates between the angles at the edges of the <see cref="ContactRings"/>.
    /// </summary>
    public float BuildLRValue(ContactRings rings, float fDeltaX, bool bunt)
    {
        // Six rows: the angles at the edges of the three rings on the left, which are negative, then those on the right.
        var left = bunt ? SI_RULE_DEFINE.eSRD_BUNT_MID_CONTACT_ANGLE_L : SI_RULE_DEFINE.eSRD_MID_CONTACT_ANGLE_L;
        var side = fDeltaX < 0 ? left : left + 3;
        float distance = MathF.Abs(fDeltaX) / BBMath.cfEllipseRate;
        return distance <= rings.Mid ? this[side] * distance / rings.Mid
            : distance <= rings.Inner ? Between(side, side + 1, rings.AcrossInner(distance))
            : distance <= rings.Outer ? Between(side + 1, side + 2, rings.AcrossOuter(distance))
            : 0;
    }

    /// <summary>
    /// The force of an aimed swing. On the sweet spot, a faster pitch adds force, and a pitch of higher quality takes some away.
    /// </summary>
    public float BuildHitForce(ContactRings rings, float fDist, float fBatterPower, float pitchKmPerHour, float pitchQuality)
    {
        if (fDist <= rings.Mid)
        {
            float fromSpeed = this[SI_RULE_DEFINE.eSRD_PITCHER_BALLSPPED_FORCE_MAX] * pitchKmPerHour / 160;
            return fBatterPower
                + this[SI_RULE_DEFINE.eSRD_PITCHER_BALLSPPED_APPLY_PERCENT] * (fromSpeed - QualityForce(pitchQuality));
        }

        var innerEdge = SI_RULE_DEFINE.eSRD_HITFORCE_REDUCE_BY_HITPOS1;
        if (fDist <= rings.Inner)
        {
            return fBatterPower * BBMath.Lerp(1, this[innerEdge], rings.AcrossInner(fDist));
        }

        return fDist <= rings.Outer
            ? fBatterPower * Between(innerEdge, SI_RULE_DEFINE.eSRD_HITFORCE_REDUCE_BY_HITPOS2, rings.AcrossOuter(fDist))
            : 0;
    }

    /// <summary>The force of a swing that is not aimed: the batter's power times a factor for the elevation.</summary>
    public float BuildHitForce2(float fLHValue, float fBatterPower)
    {
        // The table has six angles, the highest first. Between two angles the factor changes gradually, but between the middle
        // two it stays the same.
        var angles = SI_RULE_DEFINE.eSRD_HFORCE2_EXT_UP_ANGLE;
        var factors = SI_RULE_DEFINE.eSRD_HFORCE2_REDUCE_BY_U_HITPOS2;
        int band = 0;
        while (band < 6 && fLHValue < this[angles + band])
        {
            band++;
        }

        float rise = band is 0 or 6 ? 0 : (fLHValue - this[angles + band]) / (this[angles + band - 1] - this[angles + band]);
        return fBatterPower * band switch
        {
            0 when fLHValue > this[angles] => this[factors],
            1 or 2 => Between(factors + band, factors + band - 1, rise),
            4 or 5 => Between(factors + band - 1, factors + band - 2, rise),
            6 => this[factors + 4],
            _ => this[factors + 2],
        };
    }

    public float BuildBuntForce(ContactRings rings, float fDist) =>
        Between(SI_RULE_DEFINE.eSRD_BUNT_FORCE_MIN, SI_RULE_DEFINE.eSRD_BUNT_FORCE_MAX, MathF.Min(1 - fDist / rings.Outer, 1));

    /// <summary>The strength of the force that curves a hit sideways: 0 straight ahead, full at the limit angle.</summary>
    public float CalcEForceFromHitAngle(float angle, float? limit = null) =>
        this[SI_RULE_DEFINE.eSRD_EFORCE_X_MAX] * MathF.Abs(angle) / (limit ?? this[SI_RULE_DEFINE.eSRD_PUSHPULL_ANGLE_LRMAX]);

    // The table holds diameters.
    private float Radius(SI_RULE_DEFINE min, SI_RULE_DEFINE max, float contactRate, float scale) =>
        Between(min, max, contactRate) / 2 * scale;

    private float QualityForce(float rate) =>
        Between(SI_RULE_DEFINE.eSRD_PITCHER_BALLQUALITY_FORCE_MIN, SI_RULE_DEFINE.eSRD_PITCHER_BALLQUALITY_FORCE_MAX, rate);

    private float Between(SI_RULE_DEFINE from, SI_RULE_DEFINE to, float rate) => BBMath.Lerp(this[from], this[to], rate);
}
