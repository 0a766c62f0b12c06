namespace Longball.Simulation;

/// <summary>Every pitch is a strike. A bunt rolls towards third base, and a swing is a clean single.</summary>
public sealed class PlannedBunt(SI_RESULT plan) : PitchSource
{
    /// <summary>The batter shows a bunt early, and bunts.</summary>
    public static PlannedBunt Bunt => new(SI_RESULT.eSI_HIT_BUNT);

    /// <summary>The batter shows a bunt, but swings.</summary>
    public static PlannedBunt Slash => new(SI_RESULT.eSI_BUNT_SLASH_HIT);

    public override SI_RESULT Pitch(TBEEngine engine)
    {
        ModelPitches.Throw(engine, inZone: true);
        return plan;
    }

    public override AIBATTER_RESULT Swing(TBEEngine engine, bool bBunt) =>
        bBunt ? ModelPitches.Hit(engine, -20, -20, 90) : ModelPitches.Hit(engine, 12, -5, 300);
}
