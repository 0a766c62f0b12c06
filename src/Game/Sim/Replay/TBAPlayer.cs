namespace Longball.Game.Sim;

/// <summary>Shows recorded actions on the figures of a play, with a clock of its own.</summary>
public sealed class TBAPlayer : ShownPlay<TBA_BOPlayer>
{
    private readonly Dictionary<ulong, TBA_BOPlayer> m_PlayerDicList = [];

    /// <summary>Registers each player on the field under his recorded key. The keys are ordered by role.</summary>
    public void RegistPlayers(TBAEPlayInfo play, ulong[] keys)
    {
        RegistPlayers(play);
        for (int role = 0; role < keys.Length; role++)
        {
            if (GetPlayer((SIPLAYER_ROLE)role) is { } player)
            {
                player.Join(this);
                m_PlayerDicList[keys[role]] = player;
            }
        }
    }

    /// <summary>Shows a recorded action. Ignores players who are not on the field.</summary>
    public void ShowMessage(TBAStatus status)
    {
        if (status.m_PlayerKey == UmpireActions.PlayerKey)
        {
            P12_GLOBAL.UMPIRE?.ShowMessage(status);
            return;
        }

        m_PlayerDicList.GetValueOrDefault(status.m_PlayerKey)?.ShowMessage(status);
    }

    public override void UpdatePlayer()
    {
        base.UpdatePlayer();
        P12_GLOBAL.UMPIRE?.UpdatePlayer(ActionTime);
    }

    public override void ClearPlayer()
    {
        base.ClearPlayer();
        m_PlayerDicList.Clear();
    }
}
