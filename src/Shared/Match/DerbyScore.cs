namespace Longball.Game.Match;

/// <summary>The target a ball struck, if any.</summary>
public readonly record struct DerbyTarget(E_DERBY_POINT_TYPE Type, float Value);

/// <summary>A batter's scoring skills; 0 means that he lacks the skill.</summary>
/// <param name="TargetPoints">Added when the ball strikes a point or ratio target.</param>
/// <param name="HomerunFactor">Multiplies the home-run bonus.</param>
/// <param name="PowerHitFactor">In power mode, multiplies a hit's distance score or a home run's bonus.</param>
public readonly record struct DerbyScoreSkills(float TargetPoints, float HomerunFactor, float PowerHitFactor);

/// <summary>The score for one batted ball.</summary>
/// <param name="Distance">The distance score, including the home-run bonus.</param>
/// <param name="Total">The amount that is added to the game's score.</param>
public readonly record struct DerbyScore(int Distance, int HomerunBonus, int Combo, int Total)
{
    private const int PointsPerMetre = 10;
    private const int HomerunBonusFactor = 5;

    public int Pure => Total - HomerunBonus - Combo;

    public static DerbyScore ForHomerun(int metres, DerbyTarget target, int combo, bool powerHit, DerbyScoreSkills skills)
    {
        int score = BaseScore(metres, target, skills);
        int bonus = (int)(Factor(skills.HomerunFactor) * PowerFactor(powerHit, skills) * (HomerunBonusFactor * score));
        int distance = score + bonus;
        int comboScore = ComboScore(combo, distance);
        return new DerbyScore(distance, bonus, comboScore, distance + comboScore);
    }

    /// <summary>Scores a fair ball that is no home run. The stage's ratio multiplies this score, but not a home run's.</summary>
    public static DerbyScore ForHit(
        int metres, DerbyTarget target, int combo, bool powerHit, DerbyScoreSkills skills, float ratio)
    {
        int distance = (int)(PowerFactor(powerHit, skills) * BaseScore(metres, target, skills));
        int comboScore = ComboScore(combo, distance);
        return new DerbyScore(distance, 0, comboScore, (int)((decimal)ratio * (distance + comboScore)));
    }

    private static int BaseScore(int metres, DerbyTarget target, DerbyScoreSkills skills)
    {
        int plain = PointsPerMetre * metres;
        return target.Type switch
        {
            E_DERBY_POINT_TYPE.eDPT_POINT => (int)skills.TargetPoints + plain + (int)target.Value,
            E_DERBY_POINT_TYPE.eDPT_MULTIPLE => (int)skills.TargetPoints + (int)(target.Value * plain),
            _ => plain,
        };
    }

    private static int ComboScore(int combo, int distance) => (int)((long)combo * distance / 10);

    private static decimal PowerFactor(bool powerHit, DerbyScoreSkills skills) => powerHit ? Factor(skills.PowerHitFactor) : 1;

    // Decimal, so that 1.3 x 90 is 117 and not 116.
    private static decimal Factor(float skill) => skill > 0 ? (decimal)skill : 1;
}
