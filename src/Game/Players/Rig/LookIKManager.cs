namespace Longball.Game.Players;

/// <summary>
/// The figures that can watch the ball, by role. A figure that is watching turns to a new ball. When the ball is removed, the
/// figure looks away and, unless a hand reaches for the ball, stops watching.
/// </summary>
public sealed class LookIKManager
{
    private readonly PlayerIK?[] m_LookIKList = new PlayerIK[(int)SIPLAYER_ROLE.eSR_PRACTICE_PITCHER + 1];

    public void RegistLookIK(SIPLAYER_ROLE eRole, PlayerIK? pIK)
    {
        if ((uint)eRole < m_LookIKList.Length)
        {
            m_LookIKList[(int)eRole] = pIK;
        }
    }

    public void UnRegistLookIK(SIPLAYER_ROLE eRole) => RegistLookIK(eRole, null);

    public void ApplyLookIK(BObject? bObj)
    {
        foreach (PlayerIK? watcher in m_LookIKList)
        {
            if (watcher is { IsDestroyed: false, IsOn: true })
            {
                watcher.SetPlayerLookIK(bObj?.GetBaseObject()?.Transform);
            }
        }
    }
}
