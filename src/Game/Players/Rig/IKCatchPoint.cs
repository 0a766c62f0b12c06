/*
 * Moves its own transform in local space, so a reaching hand or gaze that targets this transform
 * follows it. IKStart stores both ends and the times and puts the point at its start; GameStep
 * then advances the timer until the slide is over. After that the point rests at its end until the
 * next IKStart.
 */
namespace Longball.Game.Players;

/// <summary>A point that the glove reaches for in a catch: it waits, then slides along a short path.</summary>
public sealed class IKCatchPoint : GameStepComponent
{
    private Vector3 m_v3StartDelta;
    private Vector3 m_v3EndDelta;
    private float m_fWaitTime;
    private float m_fPlayTime;
    private CustomTimer m_Timer;

    public void IKStart(Vector3 v3StartDelta, Vector3 v3EndDeltaPos, float fTargetY, float fWaitTime, float fPlayTime)
    {
        m_v3StartDelta = v3StartDelta + (fTargetY * Vector3.UnitY);
        m_v3EndDelta = v3EndDeltaPos + (fTargetY * Vector3.UnitY);
        m_fWaitTime = fWaitTime;
        m_fPlayTime = fPlayTime;
        m_Timer.ACTIVE = true;
        Transform.LocalPosition = m_v3StartDelta;
    }

    protected override void GameStep()
    {
        if (!m_Timer.ACTIVE)
        {
            return;
        }

        m_Timer.TIME += KOV.UPDATE_TIME;
        // Negative during the wait. With a wait of 0.2 and a play time of 0.5, a timer at 0.45
        // gives 0.25, half of the path. Once past the end, the factor is set to 1, so an
        // overshooting step still lands exactly on the end offset.
        float sliding = m_Timer.TIME - m_fWaitTime;
        bool arrived = sliding > m_fPlayTime;
        Transform.LocalPosition =
            Vector3.Lerp(m_v3StartDelta, m_v3EndDelta, arrived ? 1 : Maths.InverseLerp(0, m_fPlayTime, sliding));
        if (arrived)
        {
            m_Timer.ACTIVE = false;
        }
    }
}
