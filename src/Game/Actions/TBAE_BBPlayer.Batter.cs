/*
 * Queues the batter's statuses and starts their clips, from loading up to swinging, bunting and
 * taking the bat back. A swing takes effect only when its status ends, as OnExitStatus then raises
 * an event or calls back into these methods. Only BatterWait replaces the current status outright;
 * the other actions let it run its exit step first. The last motion, not the status, tells whether
 * he is showing a bunt.
 */
namespace Longball.Game.Actions;

public sealed partial class TBAE_BBPlayer
{
    /// <summary>
    /// In seconds, about 23 days, so the bunt stance does not run out by itself and UpdateAction
    /// keeps raising ePE_TBA_PTHROW_UPDATE while there is a pitched ball.
    /// </summary>
    private const float UntilInterrupted = 2000000;

    private bool StartedBunt => m_tPlayer.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_BUNT_START;

    private bool SquaredToBunt => StartedBunt || m_tPlayer.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_BUNT_WAIT;

    public void BatterWait() => PushStatus(TBA_STATUS.eTBA_BATTER_WAIT, 0, TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE);

    /// <summary>Makes the batter get ready for a pitch that takes this many seconds.</summary>
    public void BatterReady(float fBallTime)
    {
        if (!StartedBunt)
        {
            // The wait is the pitch time less the clip length, but at least 0: 1.5 s with a 0.6 s
            // clip waits 0.9 s, and its exit step then calls LoadUp.
            Interrupt(TBA_STATUS.eTBA_BATTER_READY_WAIT, WaitBefore(PLAYER_MOTION_TYPE.ePMT_B_READY, fBallTime));
        }
    }

    public void Batter4BallThrowReady() => Interrupt(TBA_STATUS.eTBA_BATTER_4BTHROW_READY, KOV.TB_PARAM.SPEED);

    /// <summary>Starts a swing, which is judged in the very next update.</summary>
    public void BatterSwingStart(Vector3 v3ContactPos) => StartSwing(TBA_STATUS.eTBA_HIT_START, v3ContactPos);

    /// <summary>As <see cref="BatterSwingStart"/>, but for a batter who has just shown a bunt.</summary>
    public void BatterSlashHit(Vector3 v3ContactPos) => StartSwing(TBA_STATUS.eTBA_SLASH_HIT, v3ContactPos);

    /// <summary>Starts a full swing from the bunt stance, after the bat has been taken back.</summary>
    public void BatterSlashSwingStart(Vector3 v3ContactPos)
    {
        if (!SquaredToBunt)
        {
            BatterSlashHit(v3ContactPos);
            return;
        }

        // The payload holds the contact point until the bat is back; the exit step then passes it
        // to BatterSlashHit, which aims the swing.
        Perform(TBA_STATUS.eTBA_SLASH_HIT_START, PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL)
            .Carry(new TBE_TARGET { v3Target = v3ContactPos });
    }

    public void BatterBuntStart()
    {
        Interrupt(TBA_STATUS.eTBA_BUNT_START, UntilInterrupted);
        if (!SquaredToBunt)
        {
            m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_B_BUNT_START);
        }
    }

    public void BatterBuntCancelWait(float fDur) => Interrupt(TBA_STATUS.eTBA_BUNT_CANCEL_WAIT, fDur);

    public void BatterBuntCancel() => TakeBatBack(TBA_STATUS.eTBA_BUNT_CANCEL);

    public void BatterBuntHit()
    {
        Interrupt(TBA_STATUS.eTBA_BUNT_HIT_START);
        m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_BUNT_HIT);
    }

    /// <summary>Plays the swing that is shown once the ball has been hit.</summary>
    public void DBY_BatterHitWait(bool bBunt, bool bFoul)
    {
        // A bunt wins over a foul, so (true, true) still takes the bat back.
        var motion = (bBunt, bFoul) switch
        {
            (true, _) => PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL,
            (_, false) => PLAYER_MOTION_TYPE.ePMT_B_PRACTICESWING_01,
            _ => ChooseFoulSwing(),
        };
        var place = m_tPlayer.GetPosition();
        PerformAtOnce(TBA_STATUS.eTBA_DBY_HIT_SWING, motion)
            .Carry(new TBE_MOTION_MOVE { v3Start = place, v3End = place, ePMotion = motion });
    }

    private void TakeBatBack(TBA_STATUS action)
    {
        Interrupt(action);
        m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL);
    }

    private void StartSwing(TBA_STATUS action, Vector3 contact)
    {
        var blend = m_tPlayer.AimSwing(contact.AsVector2());
        Interrupt(action).Carry(new TBE_TARGET { v3Target = new Vector3(blend, 0) });
        m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_HIT_BLEND);
    }

    private static PLAYER_MOTION_TYPE ChooseFoulSwing() =>
        BBMath.CalcRandomPer100(50) ? PLAYER_MOTION_TYPE.ePMT_B_FOULSWING_1 : PLAYER_MOTION_TYPE.ePMT_B_FOULSWING_2;

    private void LoadUp()
    {
        float length = TimeOf(PLAYER_MOTION_TYPE.ePMT_B_READY);
        float timeToPlate = KOV.TB_PARAM.ZTIME;
        PushStatus(TBA_STATUS.eTBA_BATTER_READY, length);
        // A 0.6 s clip with a ZTIME of 0.5 s plays at rate 1.2. A ZTIME of 0 or less gives rate 1,
        // which avoids the division.
        m_tPlayer.PlayAnimationRate(PLAYER_MOTION_TYPE.ePMT_B_READY, timeToPlate > 0 ? length / timeToPlate : 1);
    }
}
