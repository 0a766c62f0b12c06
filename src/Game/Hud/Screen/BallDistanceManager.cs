namespace Longball.Game.Hud;

/// <summary>Pools the distance labels of batted balls. Owned by the ball manager.</summary>
public sealed class BallDistanceManager
{
    private const int SpareLabels = 2;

    private readonly List<TPU_BallDistance> m_InfoList = [];
    private readonly Queue<TPU_BallDistance> m_InfoBackList = [];

    /// <summary>Number of balls that have an icon. The chance of another icon depends on this number.</summary>
    public int ShowIconCnt { get; set; }

    /// <summary>Creates the first labels in advance, so that the first hits need not wait for them.</summary>
    public void PreLoad()
    {
        while (m_InfoBackList.Count < SpareLabels && Load() is { } label)
        {
            m_InfoBackList.Enqueue(label);
        }
    }

    /// <summary>Decides at random whether the next ball gets an icon.</summary>
    public bool IsShowIcon() => Rng.Range(1, ShowIconCnt < 1 ? 7 : ShowIconCnt * 5) == 3;

    public TPU_BallDistance? Add(BBHitBallObject ball)
    {
        TPU_BallDistance? label = m_InfoBackList.TryDequeue(out TPU_BallDistance? spare) ? spare : Load();
        label?.ApplyBall(ball);
        return label;
    }

    public void Backup(TPU_BallDistance label)
    {
        label.SetActive(false);
        m_InfoBackList.Enqueue(label);
    }

    public void Clear()
    {
        ShowIconCnt = 0;
        m_InfoList.ForEach(static label => label.Owner.Alive()?.DestroyNow());
        m_InfoList.Clear();
        m_InfoBackList.Clear();
    }

    private TPU_BallDistance? Load()
    {
        TPU_BallDistance? label = HDATA.IF.LoadObject("UIPrefabs_P/DDistanceInfo")?.Get<TPU_BallDistance>();
        if (label is not null)
        {
            m_InfoList.Add(label);
        }

        return label;
    }
}
