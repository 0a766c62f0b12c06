namespace Longball.Game.Sim;

/// <summary>Shows on one figure what has been computed or recorded.</summary>
public abstract class ShownPlayer : TBAECacheObject
{
    /// <summary>Length of a cross-fade to a standing motion, in seconds.</summary>
    protected const float Settling = 0.2f;

    public TBAEPlayer PLAYER { get; private set; } = null!;

    public virtual void Initialize(TBAEPlayer tPlayer) => PLAYER = tPlayer;

    public override void Destroy() => PLAYER = null!;

    public override Vector3 GetPosition() => PLAYER.GetPosition();

    public override SceneObject? GetBaseObject() => PLAYER.GetBaseObject();

    /// <summary>Moves the player to his position at this time, in seconds.</summary>
    public abstract void Update(float fActionTime);

    protected void Play(PLAYER_MOTION_TYPE motion, bool force = false)
    {
        if (motion == PLAYER_MOTION_TYPE.ePMT_NONE)
        {
            return;
        }

        if (force)
        {
            PLAYER.PlayAnimationForce(motion);
        }
        else
        {
            PLAYER.PlayAnimation(motion);
        }
    }

    protected void BuildCurve(TBE_ROUND_MOVE way) =>
        PLAYER.B4SPLINE = B4Spline.Bowed(way.v3Start, way.v3End, way.fDelta1, way.fDelta2, way.bLeft);
}

/// <summary>The figures that show a play, and their clock.</summary>
public abstract class ShownPlay<T> where T : ShownPlayer, new()
{
    private readonly T?[] m_PlayerList = new T?[(int)SIPLAYER_ROLE.eSR_3ST_RUNNER + 1];

    /// <summary>Current playback time in seconds, on the clock of the computed or recorded actions.</summary>
    public float ActionTime { get; set; }

    public bool IsActive { get; set; }

    protected IEnumerable<T> Players => m_PlayerList.OfType<T>();

    /// <summary>The player who had this role when the play began, or null.</summary>
    public T? GetPlayer(SIPLAYER_ROLE eRole) => m_PlayerList.ElementAtOrDefault((int)eRole);

    /// <summary>Unbinds the playback from all figures, without removing them.</summary>
    public virtual void ClearPlayer()
    {
        ForAll(static player =>
        {
            player.Destroy();
            KOV.TBAE_CACHE.PushTBAECache(player);
        });
        Array.Clear(m_PlayerList);
    }

    public virtual void UpdatePlayer() => ForAll(player =>
    {
        player.Update(ActionTime);
        player.PLAYER.UpdateLOD();
    });

    /// <summary>Replaces all players with those on the field of a match.</summary>
    protected void RegistPlayers(TBAEPlayInfo play)
    {
        ClearPlayer();
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_3ST_RUNNER; role++)
        {
            if (play.GetPlayer(role) is { } player)
            {
                var shown = KOV.TBAE_CACHE.PopTBAECache<T>();
                shown.Initialize(player);
                m_PlayerList[(int)role] = shown;
            }
        }
    }

    protected void ForAll(Action<T> act)
    {
        foreach (T? player in m_PlayerList)
        {
            if (player is not null)
            {
                act(player);
            }
        }
    }
}
