namespace Longball.Simulation;

/// <summary>A play without a batted ball, such as a steal. If the pitcher pitches, the ball misses the strike zone.</summary>
public sealed class OrderedPlay(Func<TBEEngine, SI_RESULT> give) : PitchSource
{
    /// <summary>The foremost runner steals.</summary>
    public static OrderedPlay Steal => new(static engine =>
    {
        TBAEPlayer? thief = engine.TPLAY_INFO.ATTACK_TEAM.ATTACK_RUNNER.RUNNER_LIST.Skip(1)
            .LastOrDefault(static runner => runner is not null);
        engine.ActiveStealBase(thief?.PLAYER_ROLE ?? SIPLAYER_ROLE.eSR_NONE);
        return SI_RESULT.eSI_LOOKING;
    });

    /// <summary>The pitcher throws to first base.</summary>
    public static OrderedPlay PickOff => new(static engine =>
    {
        engine.PickOff(BASE_ROLE.eBR_1BASE);
        return SI_RESULT.eSI_PICKOFF;
    });

    /// <summary>An intentional walk after a single pitch, which goes to the catcher standing aside.</summary>
    public static OrderedPlay Walk => new(static engine =>
    {
        float side = engine.TPLAY_INFO.ATTACK_TEAM.CURR_BATTER is { PLAYER_CARD.IS_LEFTHITTER: true } ? -1 : 1;
        ModelPitches.Throw(engine, new Vector2(0.9f * side, 1.3f));
        return SI_RESULT.eSI_BASE_ON_BALLS;
    });

    public override SI_RESULT Pitch(TBEEngine engine)
    {
        ModelPitches.Throw(engine, inZone: false);
        return give(engine);
    }
}
