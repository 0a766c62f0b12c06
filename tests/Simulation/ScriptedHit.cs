namespace Longball.Simulation;

/// <summary>Every pitch is a strike, and is hit in the same way. The angles are in degrees, the force in the unit of the tables.</summary>
public sealed class ScriptedHit(float elevation, float direction, float force) : PitchSource
{
    public override SI_RESULT Pitch(TBEEngine engine)
    {
        ModelPitches.Throw(engine, inZone: true);
        return SI_RESULT.eSI_HIT;
    }

    public override AIBATTER_RESULT Swing(TBEEngine engine, bool bBunt) =>
        ModelPitches.Hit(engine, elevation, direction, force);
}
