namespace Longball.Simulation;

/// <summary>
/// Every pitch is a strike, and is hit in the same way. The angles are in degrees, the force in the unit of the tables. Who is
/// told to steal goes with the pitch.
/// </summary>
public sealed class ScriptedHit(
    float elevation, float direction, float force, SIPLAYER_ROLE thief = SIPLAYER_ROLE.eSR_NONE) : PitchSource
{
    public override SI_RESULT Pitch(TBEEngine engine)
    {
        engine.ActiveStealBase(thief);
        ModelPitches.Throw(engine, inZone: true);
        return SI_RESULT.eSI_HIT;
    }

    public override AIBATTER_RESULT Swing(TBEEngine engine, bool bBunt) =>
        ModelPitches.Hit(engine, elevation, direction, force);
}
