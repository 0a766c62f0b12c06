namespace Longball.Game.Players;

// The player of a computed turn: a mind instead of an action player, and a body without a figure.
public sealed partial class TBAEPlayer
{
    /// <summary>False also for a player without a team.</summary>
    public bool USE_TBE => PLAYER_TEAM is { USE_TBE: true };

    /// <summary>Binding a new mind returns the old one to the pool.</summary>
    public TBE_BBPlayer? TBE_PLAYER
    {
        get;
        set => Bind(ref field, value);
    }

    /// <summary>Who carries out what he decides.</summary>
    public IFieldActions? ACTIONS => USE_TBE ? TBE_PLAYER : TBA_PLAYER;

    /// <summary>When his way on the bases last changed, in milliseconds of the computed turn.</summary>
    public int LAST_MARK_TIME { get; private set; }

    /// <summary>How long the pitcher is still busy with his pitch when the ball has been hit, in seconds.</summary>
    public float THROW_REMAIN { get; set; }

    /// <summary>Seconds on the clock of his match: that of the game, or that of the turn that is being computed.</summary>
    public float NOW => PLAYER_TEAM.NOW;

    /// <summary>Holds the ball until the last runner is where he is going. False outside a computed turn.</summary>
    public bool RecvFinAllRunner()
    {
        TBE_PLAYER?.RecvFin(Runners.CalacReachRemainTimeBig() + BBMath.cfRecvFinWaitTime);
        return TBE_PLAYER is not null;
    }

    /// <summary>His messages go by his new role.</summary>
    public void UpdateRoleIndex() => TBE_PLAYER?.UpdateRoleIndex();

    /// <summary>Makes him the same man as another one, on a copy of the other's team.</summary>
    public void Copy(TBAEPlayer other)
    {
        PLAYER_ROLE = other.PLAYER_ROLE;
        RUN_STATE = other.RUN_STATE;
        THROW_POS = other.THROW_POS;
        other.m_MotionList.CopyTo(m_MotionList, 0);
    }
}
