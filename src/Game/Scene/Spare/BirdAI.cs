namespace Longball.Game.Scene;

/// <summary>Flies from place to place, and rests for a while after each round.</summary>
public sealed class BirdAI : Component
{
    private const float Reach = 1;

    [TemplateName("way")]
    public Vector3[] m_vPosList = [];

    /// <summary>Metres a second.</summary>
    [TemplateName("speed")]
    public float m_fMoveSpeed = 3;

    /// <summary>Seconds of rest after each round.</summary>
    [TemplateName("rest")]
    public float m_fWaitTime;

    /// <summary>Where the bird starts; if not set, at a random waypoint.</summary>
    [TemplateName("from")]
    public Vector3 m_vStartPos;

    private Vector3 m_vTargetPos;
    private int m_nPosIndex;
    private double m_fWaitEndTime;

    protected override void Started()
    {
        Transform.Position = m_vStartPos != Vector3.Zero || m_vPosList.Length == 0
            ? m_vStartPos
            : m_vPosList[Rng.Range(0, m_vPosList.Length)];
        TakeNext();
    }

    protected override void Update()
    {
        if (Clock.ClipTime < m_fWaitEndTime)
        {
            return;
        }

        if (Vector3.Distance(Transform.Position, m_vTargetPos) > Reach)
        {
            Transform.Position = Maths.MoveTowards(Transform.Position, m_vTargetPos, m_fMoveSpeed * Clock.Delta);
            Transform.LookAt(m_vTargetPos);
        }
        else
        {
            TakeNext();
        }
    }

    private void TakeNext()
    {
        if (m_nPosIndex < m_vPosList.Length)
        {
            m_vTargetPos = m_vPosList[m_nPosIndex++];
        }
        else
        {
            m_nPosIndex = 0;
            m_fWaitEndTime = Clock.ClipTime + m_fWaitTime;
        }
    }
}
