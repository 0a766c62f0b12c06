namespace Longball.Game.Sim;

/// <summary>A change of speed at a time of the replay, in seconds.</summary>
public readonly record struct TRCStatus(float fTime, E_TIME_SCALE eTScale);

/// <summary>Slows a replay down and speeds it up again.</summary>
public sealed class TBAEReplayControl
{
    private readonly Queue<TRCStatus> m_StatusList = [];

    public bool ACTIVE { get; set; }

    /// <summary>Changes apply in the order in which they are pushed.</summary>
    public void PushStatus(TRCStatus change) => m_StatusList.Enqueue(change);

    public void UpdateControl(float fTime)
    {
        while (m_StatusList.TryPeek(out TRCStatus next) && next.fTime <= fTime)
        {
            KOV.TIME_SCALE.ApplyTimeScale(m_StatusList.Dequeue().eTScale);
        }
    }

    public void Clear()
    {
        m_StatusList.Clear();
        ACTIVE = false;
    }
}
