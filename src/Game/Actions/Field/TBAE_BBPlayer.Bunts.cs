namespace Longball.Game.Actions;

// How a bunt is called off, and when a bunt or a swing is played.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>The planned time of the batter's swing or bunt, in seconds after the pitch's release.</summary>
    public float BatterHitTimming { get; set; }

    /// <summary>Takes the bat back if the batter is squared to bunt.</summary>
    public void BuntCancel()
    {
        if (SquaredToBunt)
        {
            BatterBuntCancel();
        }
    }

    /// <summary>Makes the batter leave the bunt stance.</summary>
    public void BatterBuntModeCancel() => TakeBatBack(TBA_STATUS.eTBA_BUNT_MODE_CANCEL);

    /// <summary>Replaces the batter's current action: he leaves the bunt stance, and is busy until that motion is over.</summary>
    public void BatterBuntModeCancelWithTime() =>
        Start(TBA_STATUS.eTBA_BUNT_CANCEL, PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL);

    /// <summary>Starts the bunt of the user's batter at the planned time, if he has squared to bunt.</summary>
    public void UpdateBatterSwingTiming(TBAEPlayInfo play, BBPithcerThrowBall pitch)
    {
        bool buntMode = play.BSWING_MODE is BATTER_SWING_MODE.eBST_BUNT_SWING or BATTER_SWING_MODE.eBST_BUNT_SUDDEN_SWING;
        if (play.MY_TEAM.IS_ATTACK_TEAM && buntMode && SquaredToBunt && pitch.CUR_TIME > BatterHitTimming)
        {
            play.BSWING_TYPE = BATTER_SWING_TYPE.eBST_BUNT_SWING;
            BatterBuntHit();
        }
    }

    /// <summary>
    /// Starts a swing at the bat's current aim before the pitch arrives. A batter of the home team swings only if the match has
    /// planned a swing for this pitch.
    /// </summary>
    public void ForceUpdateBatterSwingTiming(TBAEPlayInfo play, BBPithcerThrowBall pitch)
    {
        const float early = 0.95f;
        bool willing = play.AWAY_TEAM.IS_ATTACK_TEAM
            || (AIBATTER_RESULT)KOV.TMATCH_MANAGER.CURR_MATCH!.RetriveParameter(IPARAM_TYPE.eIPT_ACTION_AIBATTTER_RESULT)
                is AIBATTER_RESULT.eABR_HUT_SWING or AIBATTER_RESULT.eABR_SWING;
        bool swings = m_tPlayer.LAST_MOTION is PLAYER_MOTION_TYPE.ePMT_B_HIT_BLEND or PLAYER_MOTION_TYPE.ePMT_B_SWING_BLEND
            or PLAYER_MOTION_TYPE.ePMT_B_SWING_MISS or PLAYER_MOTION_TYPE.ePMT_B_SWINGOUT;
        if (willing && !swings && pitch.CUR_TIME > early * KOV.TB_PARAM.ZTIME - TimeOf(PLAYER_MOTION_TYPE.ePMT_B_HIT))
        {
            play.BSWING_TYPE = BATTER_SWING_TYPE.eBST_SWING;
            BatterSwingStart(KOV.PITCH_TRACK?.GetObjectPosition(E_SZONE_OBJECT.BContact) ?? new(0, BBMath.ZoneCenterY, 0));
        }
    }
}
