namespace Longball.Game.Sim;

/// <summary>Shows recorded actions on the thirteen figures of a play, by a clock of its own.</summary>
public sealed class TBAPlayer
{
    private readonly TBA_BOPlayer?[] m_PlayerList = new TBA_BOPlayer?[(int)SIPLAYER_ROLE.eSR_3ST_RUNNER + 1];
    private readonly Dictionary<ulong, TBA_BOPlayer> m_PlayerDicList = [];

    /// <summary>Seconds on the clock by which the play was recorded.</summary>
    public float ActionTime { get; set; }

    public bool IsActive { get; set; }

    public TBA_BOPlayer? GetPlayer(SIPLAYER_ROLE eRole) => m_PlayerList.ElementAtOrDefault((int)eRole);

    /// <summary>Has everybody on the field show what was recorded under these keys, which go by their roles.</summary>
    public void RegistPlayers(TBAEPlayInfo play, ulong[] keys)
    {
        ClearPlayer();
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_3ST_RUNNER; role++)
        {
            if (play.GetPlayer(role) is { } player)
            {
                var shown = KOV.TBAE_CACHE.PopTBAECache<TBA_BOPlayer>();
                shown.Initialize(player, this);
                m_PlayerList[(int)role] = shown;
                m_PlayerDicList[keys[(int)role]] = shown;
            }
        }
    }

    /// <summary>What was recorded of somebody who is not here is passed over.</summary>
    public void ShowMessage(TBAStatus status)
    {
        if (status.m_PlayerKey == UmpireActions.PlayerKey)
        {
            P12_GLOBAL.UMPIRE?.ShowMessage(status);
            return;
        }

        m_PlayerDicList.GetValueOrDefault(status.m_PlayerKey)?.ShowMessage(status);
    }

    public void UpdatePlayer()
    {
        foreach (TBA_BOPlayer? player in m_PlayerList)
        {
            player?.Update(ActionTime);
        }

        P12_GLOBAL.UMPIRE?.UpdatePlayer(ActionTime);
    }

    public void ClearPlayer()
    {
        foreach (TBA_BOPlayer? player in m_PlayerList)
        {
            player?.Destroy();
            KOV.TBAE_CACHE.PushTBAECache(player);
        }

        Array.Clear(m_PlayerList);
        m_PlayerDicList.Clear();
    }
}
