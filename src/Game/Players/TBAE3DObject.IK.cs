/*
 * Steers a body's head and glove through the PlayerIK component of its rig; without that component
 * the calls have no effect. The public methods hand targets and commands straight on, while
 * ApplyIKData is the automatic path as a motion starts: it finds the clip's row, copies the
 * weights, then follows the ball, reaches for a catch or stops, by the row's action type.
 * FollowBall registers the component with KOV.IKLOOK under WatcherRole, and StopFollowing removes
 * it under the same role.
 */
namespace Longball.Game.Players;

public sealed partial class TBAE3DObject
{
    public void SetIKCatchPos(Vector2 v2Pos) => m_PlayerIK?.SetIKCatchPos(v2Pos);

    public void SetPlayerLookIK(Transform? HeadLookObj, bool bHead)
    {
        m_PlayerIK?.SetPlayerLookIK(HeadLookObj);
        m_PlayerIK?.m_bActiveHeadLookIK = bHead;
        m_PlayerIK?.ReSetAnimationWeight();
    }

    public void SetPlayerLookIK(Vector3 v3Pos, bool bHead)
    {
        m_PlayerIK?.SetPlayerLookIK(v3Pos);
        m_PlayerIK?.m_bActiveHeadLookIK = bHead;
        m_PlayerIK?.ReSetAnimationWeight();
    }

    public void SetPlayerHandIK(Transform? HandObj, bool bLeft)
    {
        m_PlayerIK?.SetPlayerHandIK(HandObj, bLeft);
        m_PlayerIK?.ReSetAnimationWeight();
    }

    public void SetPlayerHandIK(Vector3 v3HandPos, bool bLeft)
    {
        m_PlayerIK?.SetPlayerHandIK(v3HandPos, bLeft);
        m_PlayerIK?.ReSetAnimationWeight();
    }

    public void StopIK() => m_PlayerIK?.StopIK();

    public void ActiveIKAnimation(IKACTIVE_TYPE eType, float fDeleay) => m_PlayerIK?.ActiveIKAnimation(eType, fDeleay);

    /// <summary>Sets how head and glove follow the ball in a clip. A clip without a row in the table changes nothing.</summary>
    private void ApplyIKData(SIAnimationNameData? clip)
    {
        if (clip is null || m_PlayerIK is not { } ik
            || !KOV.TBL.Get<SI2MotionIKTBL>().FindData((PLAYER_MOTION)clip.AnimID, out var row))
        {
            return;
        }

        ik.m_fLookAtWeight = row.LookAtWeight;
        ik.m_fLookAtBodyWeight = row.LookAtBodyWeight;
        ik.m_fLAtHeadWeight = row.LAtHeadWeight;
        ik.m_fLookAtEyesWeight = row.LookAtEyesWeight;
        ik.m_fLookAtClampWeight = row.LookAtClampWeight;
        ik.m_fHandPositionWeight = row.HandPositionWeight;
        ik.m_fHandRotationWeight = row.HandRotationWeight;
        switch (row.eIKActionType)
        {
            case IKACTION_TYPE.eIKAT_LOOK or IKACTION_TYPE.eIKAT_LOOK_HAND_RECV:
                FollowBall(ik, clip.Length, withGlove: row.eIKActionType == IKACTION_TYPE.eIKAT_LOOK_HAND_RECV);
                break;
            case IKACTION_TYPE.eIKAT_RUN_CATCH:
                ik.ActiveIKCatchPos(row.v3StartDelta, row.v3EndDelta, row.IKCATCHRateTime1, row.IKCATCHRateTime2, !ThrowsLeft);
                ik.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_ENABLE_DISABLE, row.PlayMotionApplyTime, row.StopMotionApplyTime);
                break;
            case IKACTION_TYPE.eIKAT_DISABLE:
                StopFollowing();
                break;
            case IKACTION_TYPE.eIKAT_DISABLE_ANIM:
                // Unlike eIKAT_DISABLE, which unregisters and stops at once, this gives the
                // component a time for the stop and leaves the registration in place.
                ik.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_DISABLE, row.StopMotionApplyTime);
                break;
        }
    }

    private void FollowBall(PlayerIK ik, float seconds, bool withGlove)
    {
        var ball = KOV.BALL_MANAGER.GetBallObject();
        // A player who holds the ball himself has nothing to follow. An umpire's m_TPlayer is null
        // and the pattern needs a non-null holder, so this branch is not taken for him.
        if (ball is BBAttachBall { AttachedPlayer: { } holder } && holder == m_TPlayer)
        {
            StopFollowing();
            return;
        }

        var target = ball?.GetBaseObject()?.Transform;
        ik.SetPlayerLookIK(target);
        if (withGlove)
        {
            // The glove is on the hand that does not throw: a right-hander has ThrowsLeft false,
            // so bLeft is true.
            ik.SetPlayerHandIK(target, !ThrowsLeft);
        }

        ik.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_KEEP, seconds);
        KOV.IKLOOK.RegistLookIK(WatcherRole, ik);
    }

    private void StopFollowing()
    {
        if (m_PlayerIK is not null)
        {
            // WatcherRole reads m_TPlayer, so this must run before the player is cleared.
            KOV.IKLOOK.UnRegistLookIK(WatcherRole);
            m_PlayerIK.StopIK();
        }
    }
}
