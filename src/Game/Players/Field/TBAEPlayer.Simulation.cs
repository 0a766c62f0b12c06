namespace Longball.Game.Players;

// A player in a turn that is computed but not drawn. <c>TBE_BBPlayer</c> carries out his actions.
public sealed partial class TBAEPlayer
{
    /// <summary>Whether the player is in a computed turn; false without a team.</summary>
    public bool USE_TBE => PLAYER_TEAM is { USE_TBE: true };

    /// <summary>Carries out the player's actions in a computed turn. Binding a new one returns the old one to the pool.</summary>
    public TBE_BBPlayer? TBE_PLAYER
    {
        get;
        set => Bind(ref field, value);
    }

    /// <summary>Carries out the player's decisions, in the live match or in a computed turn.</summary>
    public IFieldActions? ACTIONS => USE_TBE ? TBE_PLAYER : TBA_PLAYER;

    /// <summary>When RUN_STATE was last set, in milliseconds of the computed turn.</summary>
    public int LAST_MARK_TIME { get; private set; }

    /// <summary>Seconds that the pitcher is still busy with his pitch after the ball has been hit.</summary>
    public float THROW_REMAIN { get; set; }

    /// <summary>The match's time in seconds: game time, or the time of the turn that is being computed.</summary>
    public float NOW => PLAYER_TEAM.NOW;

    /// <summary>Has the fielder hold the ball until the last runner should have arrived. False outside a computed turn.</summary>
    public bool RecvFinAllRunner()
    {
        TBE_PLAYER?.RecvFin(Runners.CalacReachRemainTimeBig() + BBMath.cfRecvFinWaitTime);
        return TBE_PLAYER is not null;
    }

    /// <summary>Makes the player's messages carry his new role.</summary>
    public void UpdateRoleIndex() => TBE_PLAYER?.UpdateRoleIndex();

    /// <summary>For a copied team: takes over the original player's role, runner state, release point and motions.</summary>
    public void Copy(TBAEPlayer other)
    {
        PLAYER_ROLE = other.PLAYER_ROLE;
        RUN_STATE = other.RUN_STATE;
        THROW_POS = other.THROW_POS;
        other.m_MotionList.CopyTo(m_MotionList, 0);
    }
}
