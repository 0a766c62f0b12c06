namespace Longball.Game.Hud;

/// <summary>Hands out the distance labels of batted balls and takes them back. The ball manager owns it.</summary>
public sealed class BallDistanceManager
{
    private readonly List<TPU_BallDistance> m_InfoList = [];
    private readonly Queue<TPU_BallDistance> m_InfoBackList = [];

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
