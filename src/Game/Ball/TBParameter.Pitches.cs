namespace Longball.Game.Ball;

// One builder for each kind of pitching. Call CalcPitcherThrowPos first: it sets the pitcher's release point.
public sealed partial class TBParameter
{
    /// <summary>The computer's pitch in a derby, aimed by the throw pattern of the match.</summary>
    public void CalcThrowForNewDerby(TBAEPlayInfo TPLAY_INFO, TBAEPlayer tPitcher)
    {
        CalcDerbyThrow(tPitcher, TPLAY_INFO.MATCH_INFO.ThrowPattern);
        TPLAY_INFO.ATTACK_TEAM.CURR_DERBY_BATTER?.PLAYER_CARD.AddPitchAdaptationCount(BALL_TYPE);
    }

    /// <summary>
    /// Chooses one of the pitcher's pitches at random, with a PERFECT release, and aims it by the throw pattern with this id. An
    /// unknown id stands for the table's first pattern.
    /// </summary>
    public void CalcDerbyThrow(TBAEPlayer tPitcher, byte patternId)
    {
        ChoosePitch(tPitcher, tPitcher.PLAYER_CARD.GetPitchingRandomBallType(), PITCHER_RELEASE.ePR_PERFECT);
        PITCH_POS = DrawTarget(tPitcher, patternId);
        BuildPath(tPitcher);
    }

    /// <summary>Repeats the last pitch at the same speed, but to a new random target.</summary>
    public void AimDerbyThrowAnew(TBAEPlayer tPitcher, byte patternId)
    {
        PITCH_POS = DrawTarget(tPitcher, patternId);
        BuildCurve(FindBallData(tPitcher), tPitcher.THROW_POS);
    }

    /// <summary>The user's pitch to a computer batter, aimed at a point. With a BAD release, it goes down the middle.</summary>
    public void CalcThrowForVSPlayDerby(TBAEPlayer tPitcher, PLAYER_PITCH ePitch, PITCHER_RELEASE eRelease, Vector2 v2Aim)
    {
        ChoosePitch(tPitcher, ePitch, eRelease);
        PITCH_POS = tPitcher.AdjustPitchPosition(eRelease, v2Aim);
        BuildPath(tPitcher);
    }

    /// <summary>
    /// A pitch between two users: the caller has stored kind, id, release and target. The target seeds the random numbers, so
    /// both games get the same speed.
    /// </summary>
    public void CalcThrowVSPlayRecv(TBAEPlayInfo TPLAY_INFO)
    {
        int own = Rng.Range(0, int.MaxValue);
        Rng.Seed(BitConverter.SingleToInt32Bits(PITCH_POS.X) ^ BitConverter.SingleToInt32Bits(PITCH_POS.Y));
        BuildPath(TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER);
        Rng.Seed(own);
    }

    /// <summary>Chooses the pitch at this index of the pitcher's repertoire, unless one has been chosen.</summary>
    public void BuildDefaultBallType(TBAEPlayer tPitcher, int index)
    {
        if (BALL_TYPE_ID < 0)
        {
            ChoosePitch(tPitcher, tPitcher.PLAYER_CARD.PITCHING_STYLE.GetPitchByOrder(index), PITCH_RELEASE);
        }
    }

    /// <summary>
    /// Builds a pitch from the stored kind, aim and release. A pitch-out ignores them: it is a fastball to the given point.
    /// </summary>
    public void CalcThrowRTPlayBuild(TBAEPlayer tPitcher, CALC_THROW_METHOD eThrowMethod, Vector2 v2PitchPos)
    {
        if (eThrowMethod == CALC_THROW_METHOD.eCTM_POUT)
        {
            tPitcher.TBD_PLAYER.GetFastBallTypeID(out var fastball);
            ChoosePitch(tPitcher, fastball, PITCHER_RELEASE.ePR_GOOD);
            PITCH_POS = v2PitchPos;
            BuildPath(tPitcher, PlayRules.Of(ADJUST_RULE.eAR_POUT_BALL_SPEED_RATE));
            return;
        }

        bool exact = eThrowMethod is CALC_THROW_METHOD.eCTM_DBALL or CALC_THROW_METHOD.eCTM_ITN4BALL;
        PITCH_POS = exact ? ADJ_PITCH_POS : tPitcher.AdjustPitchPosition(PITCH_RELEASE, ADJ_PITCH_POS);
        BuildPath(tPitcher);
    }

    /// <summary>A test pitch of the given kind to the given point, with a PERFECT release.</summary>
    public void CalcThrowBallToolBuild(TBAEPlayer tPitcher, PLAYER_PITCH ePitch, Vector2 v2PitchPos)
    {
        ChoosePitch(tPitcher, ePitch, PITCHER_RELEASE.ePR_PERFECT);
        PITCH_POS = v2PitchPos;
        BuildPath(tPitcher);
    }

    private Vector2 DrawTarget(TBAEPlayer pitcher, byte patternId)
    {
        var patterns = KOV.TBL.Get<SI2SingleThrowTBL>();
        var pattern = patterns.GetThrowData(patternId) ?? patterns.GetFirstThrowData()!;
        return pattern.CALC_TYPE == SI_SINGLE_THROW.E_CALC_TYPE.eCT_CONER
            ? pitcher.CalcPitchingPositionByConner2(
                pattern.CalcRandomThrowPos(), PlayerCard.GetPitcherControlLevel(), PITCH_RELEASE,
                PITCHER_THROWPOS_TYPE.ePTT_INSIDE)
            : pattern.GetRandomThrowPos();
    }

    private void ChoosePitch(TBAEPlayer pitcher, PLAYER_PITCH kind, PITCHER_RELEASE release)
    {
        BALL_TYPE = kind;
        BALL_TYPE_ID = pitcher.GetPitcherPitchType(kind);
        PITCH_RELEASE = release;
    }
}
