namespace Longball.Game.Net;

/// <summary>
/// Stores which answer of a battle server is awaited, since when, and how long it may take. Enabled only while it waits.
/// </summary>
public sealed class MatchCheckManager : Component
{
    private const int Patience = 35;
    private const int ExtraPatience = 20;

    public int VSTeamIdex { get; set; } = -1;

    public bool BattleState { get; set; }

    /// <summary>0 while nothing is awaited.</summary>
    public PACKET_TYPE AwaitedType { get; private set; }

    public DateTime SentAt { get; private set; }

    public int MaxWaitTime { get; private set; } = Patience;

    /// <summary>The seconds that this answer may take.</summary>
    public int WaitTime { get; private set; } = Patience;

    public void Clear()
    {
        AwaitedType = 0;
        SentAt = default;
        Disable();
    }

    public void Enable() => Enabled = true;

    public void Disable() => Enabled = false;

    public void SetMaxWaitTime() => MaxWaitTime = Patience;

    public void Send(PACKET_TYPE eType) => Await(eType, Patience);

    /// <summary>As Send, but for an answer that takes longer.</summary>
    public void Wait(PACKET_TYPE eType) => Await(eType, Patience + ExtraPatience);

    public void Recv() => Clear();

    protected override void Created() => Clear();

    private void Await(PACKET_TYPE eType, int seconds)
    {
        SetMaxWaitTime();
        AwaitedType = eType;
        SentAt = Clock.Now;
        WaitTime = seconds;
        Enable();
    }
}
