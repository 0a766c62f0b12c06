namespace Longball.Game.Players;

// The motions in which a fielder catches a ball, and where he looks.
public sealed partial class TBAEPlayer
{
    public PLAYER_MOTION_TYPE CalcNextMotion() => MOTION_CONVERT.GetNext(LAST_MOTION);

    /// <summary>Swaps left and right for left-handed throwers, whose motions are mirrored.</summary>
    public TARGET_POS_TYPE MotionSide(TARGET_POS_TYPE side) => side switch
    {
        TARGET_POS_TYPE.eTPT_LEFT when PLAYER_CARD.IS_LEFT_DEFENDER => TARGET_POS_TYPE.eTPT_RIGHT,
        TARGET_POS_TYPE.eTPT_RIGHT when PLAYER_CARD.IS_LEFT_DEFENDER => TARGET_POS_TYPE.eTPT_LEFT,
        _ => side,
    };

    /// <summary>The motion for catching a grounder, or a fly on the run, at this height.</summary>
    public PLAYER_MOTION_TYPE DEFCalcGroundRunCatchReadyMotion(Vector3 target, float height)
    {
        if (height > Overhead)
        {
            return PLAYER_MOTION_TYPE.ePMT_DC_JUMPCATCH_READY;
        }

        var way = target - GetPosition();
        bool low = height <= (IS_INFIELDER ? 0.45f : 1.15f);
        if (low && PLAYER_TEAM.AICOMMAND == AI_COMMAND.eAC_MID_GROUND_CATCH_SLIDING)
        {
            return MotionSide(BBMath.CalcRelativePositionLR(GetForward(), way)) == TARGET_POS_TYPE.eTPT_RIGHT
                ? PLAYER_MOTION_TYPE.ePMT_DC_SLIDINGCATCH_R_READY
                : PLAYER_MOTION_TYPE.ePMT_DC_SLIDINGCATCH_L_READY;
        }

        return IS_INFIELDER ? CalcInfieldRunCatch(way, height) : CalcOutfieldRunCatch(way, height);
    }

    /// <summary>The motion for catching a fly while standing, by its height.</summary>
    public PLAYER_MOTION_TYPE CalcStandingCatchReadyMotion()
    {
        const float knee = 0.45f;
        const float breast = 1.5f;
        return PLAYER_TEAM.BALL_CATCH_Y > Overhead ? PLAYER_MOTION_TYPE.ePMT_DC_JUMPCATCH_READY
            : PLAYER_TEAM.BALL_CATCH_Y < knee ? PLAYER_MOTION_TYPE.ePMT_DC_GROUNDCATCH_READY
            : PLAYER_TEAM.BALL_CATCH_Y < breast ? PLAYER_MOTION_TYPE.ePMT_DI_LINEDRIVECATCH_READY
            : PLAYER_MOTION_TYPE.ePMT_DC_FLYBALLCATCH_READY;
    }

    /// <summary>The motion for a ball that comes almost straight to the fielder; none if it passes behind him.</summary>
    public PLAYER_MOTION_TYPE CalcLineDriveCatchReadyMotion(Vector3 target) =>
        MotionSide(BBMath.CalcRelativePositionMinFBMaxLR(GetForward(), target - GetPosition())) switch
        {
            TARGET_POS_TYPE.eTPT_FORWARD => PLAYER_MOTION_TYPE.ePMT_DI_LINEDRIVECATCH_READY,
            TARGET_POS_TYPE.eTPT_BACKWARD => PLAYER_MOTION_TYPE.ePMT_NONE,
            TARGET_POS_TYPE.eTPT_LEFT => PLAYER_MOTION_TYPE.ePMT_DI_LINEDRIVECATCHL_READY,
            _ => PLAYER_MOTION_TYPE.ePMT_DI_LINEDRIVECATCHR_READY,
        };

    /// <summary>Turns the fielder as the catching motion requires: towards the ball or the plate, or side-on to either.</summary>
    public void CatchReadyMotionLookAt(Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        float quarter = PLAYER_CARD.IS_LEFT_DEFENDER ? -90 : 90;
        if (motion is PLAYER_MOTION_TYPE.ePMT_DI_LINEDRIVECATCHL_READY or PLAYER_MOTION_TYPE.ePMT_DI_LINEDRIVECATCHR_READY)
        {
            quarter = motion == PLAYER_MOTION_TYPE.ePMT_DI_LINEDRIVECATCHL_READY ? quarter : -quarter;
            LookAt(GetPosition() + Vector3.Transform(target - GetPosition(), BBMath.Yaw(quarter)));
            return;
        }

        float? turn = motion switch
        {
            PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMALR_READY => quarter,
            PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMALL_READY => -quarter,
            PLAYER_MOTION_TYPE.ePMT_DC_FLYBALLCATCH_READY or PLAYER_MOTION_TYPE.ePMT_DC_JUMPCATCH_READY => 0,
            _ => null,
        };
        LookAt(turn is { } angle
            ? GetPosition() + Vector3.Transform(-BBMath.Flat(GetPosition()).Normalized(), BBMath.Yaw(angle))
            : target);
    }

    private PLAYER_MOTION_TYPE CalcInfieldRunCatch(Vector3 way, float height)
    {
        var side = BBMath.CalcRelativePositionFBLR(GetForward(), way);
        bool behind = side == TARGET_POS_TYPE.eTPT_BACKWARD;
        if (behind)
        {
            side = BBMath.ContAngle(GetForward(), way) < 180 ? TARGET_POS_TYPE.eTPT_RIGHT : TARGET_POS_TYPE.eTPT_LEFT;
        }

        bool bunt = PlayInfo.IsBuntSwing();
        switch (height)
        {
            case > 1.5f when behind:
                return PLAYER_MOTION_TYPE.ePMT_DC_RUNCATCHB_READY;
            case > 1.15f:
                return Sided(
                    side, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3_READY,
                    PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3L_READY, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3R_READY);
            case > 0.45f:
                return Sided(
                    side, bunt ? PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2_READY : PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMAL_READY,
                    PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2L_READY, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2R_READY);
        }

        bool ahead = side == TARGET_POS_TYPE.eTPT_FORWARD;
        bool far = way.Length() > (ahead ? BBMath.cfInfieldRuncatchReadyDistF : BBMath.cfInfieldRuncatchReadyDistLR);
        return far || behind
            ? Sided(
                side, bunt ? PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1_READY : PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMAL_READY,
                PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1L_READY, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH1R_READY)
            : Sided(
                ahead ? BBMath.CalcRelativePositionMinFBMaxLR(GetForward(), way) : side,
                PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMAL_READY,
                PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMALL_READY, PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMALR_READY);
    }

    private PLAYER_MOTION_TYPE CalcOutfieldRunCatch(Vector3 way, float height)
    {
        var side = BBMath.CalcRelativePosition60FBMinLR(GetForward(), way);
        bool behind = side == TARGET_POS_TYPE.eTPT_BACKWARD;
        bool grounder = PLAYER_TEAM.AICOMMAND == AI_COMMAND.eAC_MID_GROUND_CATCH_RUN;
        bool fly = PLAYER_TEAM.AICOMMAND is AI_COMMAND.eAC_MID_FLY_CATCH_RUN or AI_COMMAND.eAC_FLY_CATCH_RUN;
        return height switch
        {
            > 1.5f when behind => PLAYER_MOTION_TYPE.ePMT_DC_RUNCATCHB_READY,
            > 1.15f when !behind => Sided(
                side, PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH3_READY,
                PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH3L_READY, PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH3R_READY),
            > 0.45f and <= 1.15f when !grounder => PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH2_READY,
            <= 0.45f when !grounder && !fly => PLAYER_MOTION_TYPE.ePMT_DC_RUNCATCH1_READY,
            _ when behind => PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMAL_READY,
            > 0.45f => Sided(
                side, PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH2_READY,
                PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH2L_READY, PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH2R_READY),
            _ when fly => PLAYER_MOTION_TYPE.ePMT_DC_SLIDINGCATCH_READY,
            _ => Sided(
                side, PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH1_READY,
                PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH1L_READY, PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH1R_READY),
        };
    }

    private PLAYER_MOTION_TYPE Sided(
        TARGET_POS_TYPE side, PLAYER_MOTION_TYPE ahead, PLAYER_MOTION_TYPE left, PLAYER_MOTION_TYPE right) =>
        MotionSide(side) switch
        {
            TARGET_POS_TYPE.eTPT_LEFT => left,
            TARGET_POS_TYPE.eTPT_RIGHT => right,
            _ => ahead,
        };
}
