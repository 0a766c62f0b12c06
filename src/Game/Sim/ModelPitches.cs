using static Longball.Game.Actions.SI_RESULT;

namespace Longball.Game.Sim;

/// <summary>
/// Pitches and batted balls distributed as in real games. The game's own tables are made for a derby, which has no fielders.
/// </summary>
public sealed class ModelPitches : PitchSource
{
    /// <summary>How often a pitch has each result, in percent. The batter hits all other pitches.</summary>
    private static readonly (SI_RESULT Result, float Percent)[] s_pitches =
        [(eSI_DEAD_BALL, 0.3f), (eSI_BALL, 32.6f), (eSI_LOOKING, 14.5f), (eSI_HUTSWING, 9.2f)];

    /// <summary>Percentage of hit balls that are certain to be fouls.</summary>
    private const float Fouls = 50;

    /// <summary>Pick-offs, steals and bunts per 100 pitches with a runner on first and none on second.</summary>
    private const float PickOffs = 3;

    private const float Steals = 2;

    private const float Bunts = 1;

    private bool m_Misses;

    public override SI_RESULT Pitch(TBEEngine engine)
    {
        m_Misses = false;
        if (OrderPlay(engine) is { } play)
        {
            return play;
        }

        SI_RESULT wanted = Draw();
        Throw(engine, inZone: wanted is not (eSI_BALL or eSI_DEAD_BALL));
        m_Misses = wanted == eSI_HUTSWING;
        return wanted switch
        {
            eSI_BALL => eSI_LOOKING,
            eSI_HUTSWING => eSI_HIT,
            _ => wanted,
        };
    }

    /// <summary>A pitch that crosses the plate well inside or well outside the strike zone.</summary>
    public static void Throw(TBEEngine engine, bool inZone)
    {
        PlateArea zone = PlateArea.StrikeZone;
        float across = inZone ? Rng.Range(-0.4f, 0.4f) : Side() * Rng.Range(0.7f, 0.9f);
        Throw(engine, zone.Center + zone.Size * new Vector2(across, Rng.Range(-0.4f, 0.4f)));
    }

    /// <summary>A pitch that passes over the plate, or beside it, at this point.</summary>
    public static void Throw(TBEEngine engine, Vector2 place)
    {
        KOV.TB_PARAM.CalcThrow(engine.TPLAY_INFO, place, bUseCornerRandom: false, CALC_THROW_METHOD.eCTM_AUTO);
        KOV.TB_PARAM.PITCH_POS += place - new Vector2(KOV.TB_PARAM.FIN_POS.X, KOV.TB_PARAM.FIN_POS.Y);
        KOV.TB_PARAM.RebuildThrow(engine.TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER);
    }

    public override AIBATTER_RESULT Swing(TBEEngine engine, bool bBunt)
    {
        if (m_Misses)
        {
            return AIBATTER_RESULT.eABR_HUT_SWING;
        }

        if (bBunt)
        {
            return Hit(engine, Bell(-15, 10), Bell(0, 25), Rng.Range(60f, 110f));
        }

        bool foul = Rng.Value * 100 < Fouls;
        float direction = foul ? Side() * Rng.Range(50f, 85f) : Bell(0, 28);
        float elevation = Math.Clamp(Bell(12, 25), -40, 80);

        // Balls fly without drag here, so high ones get less force, to land as far as real ones.
        float mishit = MathF.Max(MathF.Abs(elevation - 15) - 10, 0);
        float force = elevation switch
        {
            < 10 => 300,
            < 22 => 325,
            _ => 275,
        };
        return Hit(engine, elevation, direction, Math.Clamp(Bell(force - 1.2f * mishit, 42), 80, 420));
    }

    public static AIBATTER_RESULT Hit(TBEEngine engine, float elevation, float direction, float force)
    {
        KOV.TB_PARAM.HIT_POS = new(0, BBMath.ZoneCenterY, 0);
        KOV.TB_PARAM.HIT_EFORCE = Vector3.Zero;
        (KOV.TB_PARAM.HIT_LHVALUE, KOV.TB_PARAM.HIT_LRVALUE, KOV.TB_PARAM.HIT_POWER) = (elevation, direction, force);
        KOV.TB_PARAM.BuildPhysicParameter(engine.HitBall);
        return TBAETeam.CalcFoulBall(engine.HitBall) ? AIBATTER_RESULT.eABR_FOUL : AIBATTER_RESULT.eABR_HIT;
    }

    /// <summary>
    /// May order a pick-off, steal or bunt at random. Returns null if a pitch must still be chosen, as with a steal.
    /// </summary>
    private static SI_RESULT? OrderPlay(TBEEngine engine)
    {
        TBAERunnerManager runners = engine.TPLAY_INFO.ATTACK_TEAM.ATTACK_RUNNER;
        if (!runners.IsExistRunner(RUNNER_TYPE.eRT_1ST_BASE) || runners.IsExistRunner(RUNNER_TYPE.eRT_2ST_BASE))
        {
            return null;
        }

        switch (Rng.Value * 100)
        {
            case < PickOffs when engine.TPLAY_INFO.PickOffPossible():
                engine.PickOff(BASE_ROLE.eBR_1BASE);
                return eSI_PICKOFF;
            case < PickOffs + Steals:
                engine.ActiveStealBase(SIPLAYER_ROLE.eSR_1ST_RUNNER);
                return null;
            case < PickOffs + Steals + Bunts when engine.TPLAY_INFO.OUT_COUNT < 2:
                Throw(engine, inZone: true);
                return eSI_HIT_BUNT;
            default:
                return null;
        }
    }

    private static SI_RESULT Draw()
    {
        float left = Rng.Value * 100;
        foreach (var (result, percent) in s_pitches)
        {
            left -= percent;
            if (left < 0)
            {
                return result;
            }
        }

        return eSI_HIT;
    }

    private static float Side() => Rng.Value < 0.5f ? -1 : 1;

    private static float Bell(float middle, float spread) =>
        middle + spread * MathF.Sqrt(-2 * MathF.Log(MathF.Max(Rng.Value, 1e-6f))) * MathF.Cos(MathF.Tau * Rng.Value);
}
