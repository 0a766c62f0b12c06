namespace Longball.Simulation;

/// <summary>
/// Makes every pitch a strike that is hit in the same way, while <paramref name="thief"/> steals. The angles are in degrees, the
/// force in the unit of the tables.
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
