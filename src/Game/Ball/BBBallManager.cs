namespace Longball.Game.Ball;

/// <summary>
/// Owns the balls of the scene: one pitched, one thrown, one held, one batted, and a pool of derby balls, since several can be in
/// the air at once. Most "Create" methods show a ball; most "Destroy" methods hide it for reuse. The registry owns the manager.
/// </summary>
public sealed partial class BBBallManager
{
    private readonly List<BBHitBallObject> m_DerbyHitBallList = [];
    private readonly Stack<BBHitBallObject> m_BackupDerbyHitBallList = [];
    private readonly BallDistanceManager m_BallDistanceManager = new();

    private SceneObject m_RootObject = null!;
    private BBPithcerThrowBall m_PitchedBall = null!;
    private BBThrowBallObject m_ThrownBall = null!;
    private BBHitBallObject m_BattedBall = null!;
    private BBAttachBall m_HeldBall = null!;
    private TPMATCHPLAYER_TYPE m_eMatchPlayerType;

    public BBPithcerThrowBall? PTHROW_BALL { get; private set; }

    public BBThrowBallObject? THROW_BALL { get; private set; }

    /// <summary>The newest batted ball, until a catch or the next pitch; in a derby, earlier ones may still be flying.</summary>
    public BBHitBallObject? HIT_BALL { get; private set; }

    public BBAttachBall? ATTACH_BALL
    {
        get => field is { Owner.IsDestroyed: false } ? field : null;
        private set;
    }

    public void Initilaize()
    {
        m_RootObject = Load("Ball/BMRoot", "BMROOT");
        m_PitchedBall = LoadBall<BBPithcerThrowBall>("Ball/PTHBall", "PTHROW_BALL");
        m_ThrownBall = LoadBall<BBThrowBallObject>("Ball/THBall", "THROW_BALL");
        m_BattedBall = LoadBall<BBHitBallObject>("Ball/NHitBall", "HIT_BALL");
        m_BackupDerbyHitBallList.Push(LoadDerbyBall(0));
        m_HeldBall = LoadHeldBall();
    }

    public void SetMatchPlayerType(TPMATCHPLAYER_TYPE ePlayerType) => m_eMatchPlayerType = ePlayerType;

    /// <summary>The ball that the cameras and the players' eyes follow.</summary>
    public BObject? GetBallObject() =>
        HIT_BALL ?? THROW_BALL ?? (ATTACH_BALL is { AttachedPlayer: not null } held ? held : (BObject?)PTHROW_BALL);

    public SceneObject? GetHitBallMesh() => GetBallObject()?.GetBaseObject()?.Find("Ball/Mesh");

    public BBPithcerThrowBall CreatePitcherThrowBall()
    {
        m_PitchedBall.Clear();
        m_PitchedBall.SetDustState(KOV.TB_PARAM.PITCH_RELEASE);
        PTHROW_BALL = HandOut(m_PitchedBall);
        return PTHROW_BALL;
    }

    public BBThrowBallObject CreateThrowBall(TBAEPlayer? tPlayer)
    {
        tPlayer?.LOCKSTATE = LOCK_SATTE.eLS_NONE;
        m_ThrownBall.Initialize();
        THROW_BALL = HandOut(m_ThrownBall);
        return THROW_BALL;
    }

    public BBHitBallObject CreateHitBall() => HandOutHitBall(m_BattedBall.Owner.ActiveSelf ? GetDerbyHitBall() : m_BattedBall);

    public BBHitBallObject CreateDerbyHitBall()
    {
        var ball = HandOutHitBall(GetDerbyHitBall());
        ball.DERBY_UPDATE = true;
        return ball;
    }

    /// <summary>Shows the held ball. Loads a new one if the last was destroyed with its holder's figure.</summary>
    public BBAttachBall CreateAttachBall(TBAEPlayer tAPlayer)
    {
        if (m_HeldBall.Owner.IsDestroyed)
        {
            m_HeldBall = LoadHeldBall();
        }

        m_HeldBall.AttachedPlayer = tAPlayer;
        ATTACH_BALL = HandOut(m_HeldBall);
        return m_HeldBall;
    }

    /// <summary>Gives the held ball to a player and removes all others; batted derby balls fly on.</summary>
    public void DestroyAndAttachBall(TBAEPlayer tAPlayer, E_ATTACH_TYPE eAType)
    {
        if (m_eMatchPlayerType.IsDerby())
        {
            DestroyAllBallForHomerunDerby();
        }
        else
        {
            DestroyAllBall();
        }

        CreateAttachBall(tAPlayer);
        tAPlayer.LOCKSTATE = LOCK_SATTE.eLS_THROW_LOCK;
        tAPlayer.IsBallAttached = true;

        PlayCatchSound(eAType);
        if (tAPlayer.POBJECT is { } body && eAType != E_ATTACH_TYPE.eAT_PTHROW_PITCHER_THROW)
        {
            bool catcherThrows = eAType == E_ATTACH_TYPE.eAT_PTHROW_CATCHER_THROW;
            var hand = catcherThrows || eAType == E_ATTACH_TYPE.eAT_THROW ? DUMMY_TYPE.eDT_THROW : DUMMY_TYPE.eDT_CATCH;
            body.AttachObject(body.GetDummyName(hand, !catcherThrows && tAPlayer.PLAYER_CARD.IS_LEFT_DEFENDER), m_HeldBall.Owner);
        }
    }

    public void DestroyAllBall()
    {
        if (HIT_BALL is { } ball)
        {
            KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBA_HITBALL_DESTORY, null);
            AddtBackupDerbyHitBall(ball);
            HIT_BALL = null;
            KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBA_HITBALL_DESTORY_COMPLETE, null);
        }

        DestroyAllBallForHomerunDerby();
    }

    /// <summary>Removes every ball except the batted ones, which fly on during the next pitch.</summary>
    public void DestroyAllBallForHomerunDerby()
    {
        BallDistanceUIOff(HIT_BALL);
        THROW_BALL?.Initialize();
        PTHROW_BALL?.Clear();
        ATTACH_BALL?.LeaveHolder();
        Park(THROW_BALL);
        Park(PTHROW_BALL);
        Park(ATTACH_BALL);
        HIT_BALL = null;
        THROW_BALL = null;
        PTHROW_BALL = null;
        ATTACH_BALL = null;
        KOV.IKLOOK.ApplyLookIK(null);
    }

    /// <summary>Hides the halo, ring and tail of all batted balls of a derby, so that the user watches the next pitch.</summary>
    public void ForgetHitBalls() => m_DerbyHitBallList.ForEach(static ball => ball.Forget());

    /// <summary>Hides a batted ball for reuse. Doing so twice is harmless.</summary>
    public void AddtBackupDerbyHitBall(BBHitBallObject? hit_ball)
    {
        if (hit_ball is null)
        {
            return;
        }

        BallDistanceUIOff(hit_ball);
        hit_ball.ShowTrailRender(false);
        hit_ball.ReleaseEffectTail();
        hit_ball.Initialize();
        Park(hit_ball);
        if (m_DerbyHitBallList.Remove(hit_ball))
        {
            m_BackupDerbyHitBallList.Push(hit_ball);
        }
    }

    /// <summary>Removes all balls and distance labels when a match ends or restarts.</summary>
    public void MatchClear()
    {
        DestroyAllBall();
        while (m_DerbyHitBallList.Count > 0)
        {
            AddtBackupDerbyHitBall(m_DerbyHitBallList[^1]);
        }

        m_BallDistanceManager.Clear();
    }

    /// <summary>Destroys all balls, hidden ones too.</summary>
    public void Destroy()
    {
        MatchClear();
        m_RootObject.Destroy();
    }

    public void PreLoadBallDistanceUI() => m_BallDistanceManager.PreLoad();

    public void CreateBallDistanceUI(BBHitBallObject hit_ball) => hit_ball.BallDistanceUI = m_BallDistanceManager.Add(hit_ball);

    public void BallDistanceUIOff(BBHitBallObject? hit_ball)
    {
        if (hit_ball?.BallDistanceUI is { } label)
        {
            m_BallDistanceManager.Backup(label);
            hit_ball.BallDistanceUI = null;
        }
    }

    private static void PlayCatchSound(E_ATTACH_TYPE type)
    {
        if (type == E_ATTACH_TYPE.eAT_PTHROW_CATCHER_CATCH)
        {
            SoundManager.Instance.Play(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_game_mitt1);
        }
        else if (type is E_ATTACH_TYPE.eAT_RECV or E_ATTACH_TYPE.eAT_FLYBALL_CATCH or E_ATTACH_TYPE.eAT_NORMAL_CATCH)
        {
            SoundManager.Instance.Play(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_game_mitt2);
        }
    }

    private static T HandOut<T>(T ball)
        where T : Component, BObject
    {
        ball.Owner.SetParent(null);
        ball.Owner.SetActive(true);
        KOV.IKLOOK.ApplyLookIK(ball);
        return ball;
    }

    private static SceneObject Load(string path, string name)
    {
        var loaded = HDATA.IF.LoadObject(path) ?? throw new FileNotFoundException($"The template {path} is missing.");
        loaded.Name = name;
        return loaded;
    }

    private T LoadBall<T>(string path, string name)
        where T : Component
    {
        var ball = Load(path, name).Get<T>() ?? throw new InvalidDataException($"The template {path} has no {typeof(T).Name}.");
        Park(ball);
        return ball;
    }

    private BBAttachBall LoadHeldBall() => LoadBall<BBAttachBall>("Ball/ATBall", "ATTACH_BALL");

    private BBHitBallObject LoadDerbyBall(int number) =>
        LoadBall<BBHitBallObject>("Ball/NHitBall_Event", $"HIT_BALL_Event{number}");

    private BBHitBallObject GetDerbyHitBall()
    {
        var ball = m_BackupDerbyHitBallList.TryPop(out var parked) ? parked : LoadDerbyBall(m_DerbyHitBallList.Count + 1);
        m_DerbyHitBallList.Add(ball);
        return ball;
    }

    private BBHitBallObject HandOutHitBall(BBHitBallObject ball)
    {
        ball.Initialize();
        HIT_BALL = HandOut(ball);
        return HIT_BALL;
    }

    private void Park(Component? ball)
    {
        if (ball is null)
        {
            return;
        }

        ball.Owner.SetActive(false);
        ball.Owner.SetParent(m_RootObject);
        ball.Transform.ResetLocal();
    }
}
