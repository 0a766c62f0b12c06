namespace Longball.Game.Actions;

// How a bunt is taken back, and when it is played.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>When he swings, in seconds from the pitch's release.</summary>
    public float BatterHitTimming { get; set; }

    /// <summary>Takes the bat back when he is squared to bunt.</summary>
    public void BuntCancel()
    {
        if (SquaredToBunt)
        {
            BatterBuntCancel();
        }
    }

    /// <summary>Leaves the bunt stance for good.</summary>
    public void BatterBuntModeCancel() => TakeBatBack(TBA_STATUS.eTBA_BUNT_MODE_CANCEL);

    /// <summary>Takes the bat back and does nothing else until it is.</summary>
    public void BatterBuntModeCancelWithTime() =>
        PerformAtOnce(TBA_STATUS.eTBA_BUNT_CANCEL, PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL);

    /// <summary>Has the user's batter, once squared, meet the pitch when it is due.</summary>
    public void UpdateBatterSwingTiming(TBAEPlayInfo play, BBPithcerThrowBall pitch)
    {
        bool buntMode = play.BSWING_MODE is BATTER_SWING_MODE.eBST_BUNT_SWING or BATTER_SWING_MODE.eBST_BUNT_SUDDEN_SWING;
        if (play.MY_TEAM.IS_ATTACK_TEAM && buntMode && SquaredToBunt && pitch.CUR_TIME > BatterHitTimming)
        {
            play.BSWING_TYPE = BATTER_SWING_TYPE.eBST_BUNT_SWING;
            BatterBuntHit();
        }
    }
}
