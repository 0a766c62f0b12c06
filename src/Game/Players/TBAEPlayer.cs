namespace Longball.Game.Players;

/// <summary>
/// One person on the field: his card, his role and his state in the play. He owns a body and an action player, and may be without
/// either. Pooled; his team owns him.
/// </summary>
public sealed partial class TBAEPlayer : TBAECacheObject, BObject
{
    /// <summary>The card's table id in the high half, its team key in the low half.</summary>
    public ulong PLAYER_KEY { get; private set; }

    public TBAETeam PLAYER_TEAM { get; private set; } = null!;

    public TBDPlayer TBD_PLAYER { get; private set; } = null!;

    public PlayerCard PLAYER_CARD => TBD_PLAYER.PLAYER_CARD;

    public TBAEObject? POBJECT { get; private set; }

    /// <summary>Plays the player's actions. Setting another object returns the old one to the pool.</summary>
    public TBAE_BBPlayer? TBA_PLAYER
    {
        get;
        set => Bind(ref field, value);
    }

    public SIPLAYER_ROLE PLAYER_ROLE { get; set; } = SIPLAYER_ROLE.eSR_NONE;

    public PROCESS_ROLE PR_ROLE { get; set; }

    public PROCESS_ROLE PR_NEXT_ROLE { get; set; }

    public PLAYER_STATUS PSTATUS { get; set; }

    public NOTIFY_COMMAND NCommand { get; set; }

    public BASE_ROLE BaseRole { get; set; } = BASE_ROLE.eBR_NONE;

    public LOCK_SATTE LOCKSTATE { get; set; }

    public bool IsBallAttached { get; set; }

    public RUNNER_STATE RUN_STATE
    {
        get;
        set
        {
            field = value;
            LAST_MARK_TIME = KOV.TBE_RECORDER?.TIME_LINE ?? 0;
        }
    }

    public RUNNER_ADVANCE_TYPE R_ADVANCE { get; set; }

    public RUNNER_RETURN_CASE RRCASE { get; set; }

    public RUNNER_LEAD_DIST RUNNER_LEAD_TYPE { get; set; }

    public bool IS_RETURNED_PLAYER { get; set; }

    /// <summary>Seconds until the player reaches the place he is moving to.</summary>
    public float MoveRemain { get; set; }

    public bool IS_INFIELDER => PLAYER_ROLE is >= SIPLAYER_ROLE.eSR_CATCHER and <= SIPLAYER_ROLE.eSR_SSMAN;

    public bool IsPitching => PLAYER_ROLE is SIPLAYER_ROLE.eSR_PITCHER or SIPLAYER_ROLE.eSR_PRACTICE_PITCHER;

    public bool IsBatting =>
        PLAYER_ROLE is SIPLAYER_ROLE.eSR_BATTER or SIPLAYER_ROLE.eSR_DERBY_BATTER or SIPLAYER_ROLE.eSR_TRADE_BATTER;

    public bool IsBasePlayer => BaseRole is >= BASE_ROLE.eBR_1BASE and <= BASE_ROLE.eBR_HOME_BASE;

    public bool BASE_REACH => NCommand is NOTIFY_COMMAND.eNC_DEF_REACHED or NOTIFY_COMMAND.eNC_DEF_BASE_REACHED;

    public void Initialize(TBAETeam team, TBDPlayer record)
    {
        PLAYER_TEAM = team;
        TBD_PLAYER = record;
        PLAYER_KEY = (ulong)PLAYER_CARD.TBL_CARD_ID << 32 | PLAYER_CARD.m_TeamDBKey;
    }

    /// <summary>Builds and dresses a body for the player's role, in place of any he has.</summary>
    public void CreateObject(PITCHER_HAND ePHand)
    {
        ReleaseBody();
        TBD_PLAYER.AI_STAT.CalcPace(PLAYER_ROLE);
        POBJECT = USE_TBE ? KOV.TBAE_CACHE.PopTBAECache<TBAEAIObject>() : KOV.TBAE_CACHE.PopTBAECache<TBAE3DObject>();
        POBJECT.Initialize(this);
        POBJECT.BuildPlayerBasic(this, ePHand);
        POBJECT.SetName(PLAYER_ROLE.ToString());
        POBJECT.BuildEquip(this, ePHand);
    }

    /// <summary>Advances the player's actions. Also shows or hides his body once a set delay has passed.</summary>
    public void FixedUpdatePlayer()
    {
        TBA_PLAYER?.UpdateAction();
        POBJECT?.ForceUpdate();
    }

    /// <summary>Matches the legs to the running speed, and hides details that are hardly visible. False without a body.</summary>
    public bool UpdateLOD()
    {
        POBJECT?.UpdateObject();
        return POBJECT is not null;
    }

    /// <summary>Releases the player's body and actions when his side leaves the field or he goes back to the pool.</summary>
    public void ClearData()
    {
        ReleaseBody();
        TBA_PLAYER = null;
        TBE_PLAYER = null;
        ClearPlayState();
        ClearMotionData();
        PLAYER_ROLE = SIPLAYER_ROLE.eSR_NONE;
        RUN_STATE = RUNNER_STATE.eRRE_NONE;
        RUNNER_LEAD_TYPE = RUNNER_LEAD_DIST.eRLD_NONE;
    }

    /// <summary>Takes a batter or runner off the field, for example after an out.</summary>
    public void ClearPrevData()
    {
        ReleaseBody();
        PLAYER_ROLE = SIPLAYER_ROLE.eSR_NONE;
        ClearPrevActionData();
    }

    /// <summary>Clears the player's state between two plays.</summary>
    public void ClearPrevActionData()
    {
        ClearPlayState();
        PR_ROLE = PROCESS_ROLE.ePR_NONE;
        PR_NEXT_ROLE = PROCESS_ROLE.ePR_NONE;
        B4SPLINE = null;
        LOCKSTATE = LOCK_SATTE.eLS_NONE;
        RUNNER_LEAD_TYPE = RUNNER_LEAD_DIST.eRLD_B_NONE;
        ClearAllStatus();
        TBE_PLAYER?.ClearPrevData();
    }

    public void SetAction(PROCESS_ROLE role, PLAYER_STATUS status, NOTIFY_COMMAND command = NOTIFY_COMMAND.eNC_NONE)
    {
        PR_ROLE = role;
        PSTATUS = status;
        NCommand = command;
    }

    public void SetNextProcessRole()
    {
        PR_ROLE = PR_NEXT_ROLE;
        PR_NEXT_ROLE = PROCESS_ROLE.ePR_NONE;
    }

    public void ForceClearStatus() => TBA_PLAYER?.ForceClearStatus();

    public void ClearAllStatus() => TBA_PLAYER?.ClearAllStatus();

    public float GetAIStat(SI_PLAYER_AI_STAT type) => TBD_PLAYER.AI_STAT.GetAIStat(type);

    public override SceneObject? GetBaseObject() => POBJECT?.OBJECT;

    public override Vector3 GetPosition() => POBJECT?.GetPosition() ?? Vector3.Zero;

    public void SetPosition(Vector3 v3Pos) => POBJECT?.SetPosition(v3Pos);

    public Vector3 GetForward() => POBJECT?.GetForward() ?? Vector3.UnitZ;

    public Vector3 GetThrowHandPosition() =>
        POBJECT?.GetDummyPosition(DUMMY_TYPE.eDT_THROW, PLAYER_CARD.IS_LEFT_DEFENDER) ?? default;

    public Vector3 GetFootStepPosition() =>
        POBJECT?.GetDummyPosition(DUMMY_TYPE.eDT_FOOTSTEP, PLAYER_CARD.IS_LEFT_DEFENDER) ?? default;

    public void LookAt(Vector3 v3Pos, bool bSmooth = false) => POBJECT?.LookAt(v3Pos, bSmooth);

    public void LookAtBack(Vector3 v3Pos, bool bSmooth = false) => POBJECT?.LookAtBack(v3Pos, bSmooth);

    public void LookAtTurn(Vector3 v3Pos, float fDur, bool bLeft) => POBJECT?.LookAt(v3Pos, fDur, bLeft);

    public void SetPlayerLookIK(Transform? target, bool bHead) => POBJECT?.SetPlayerLookIK(target, bHead);

    public void SetPlayerLookIK(Vector3 v3Pos, bool bHead, float fTime)
    {
        POBJECT?.SetPlayerLookIK(v3Pos, bHead);
        POBJECT?.ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_KEEP, fTime);
    }

    public void StopIK() => POBJECT?.StopIK();

    public void Rejoice() => POBJECT?.Rejoice();

    public void ExecuteOBJCommand(E_OBJ_COMMAND eCommand, object? obj) => POBJECT?.ExecuteOBJCommand(eCommand, obj);

    private static void Bind<T>(ref T? bound, T? next) where T : TBAECacheObject
    {
        if (bound is not null && bound != next)
        {
            bound.Destroy();
            KOV.TBAE_CACHE.PushTBAECache(bound);
        }

        bound = next;
    }

    private void ClearPlayState()
    {
        PSTATUS = PLAYER_STATUS.ePS_NONE;
        NCommand = NOTIFY_COMMAND.eNC_NONE;
        BaseRole = BASE_ROLE.eBR_NONE;
        IsBallAttached = false;
        R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_NONE;
        RRCASE = RUNNER_RETURN_CASE.eRRC_NORMAL;
        IS_RETURNED_PLAYER = false;
        MoveRemain = 0;
    }

    private void ReleaseBody()
    {
        POBJECT?.Destroy();
        KOV.TBAE_CACHE.PushTBAECache(POBJECT as TBAECacheObject);
        POBJECT = null;
    }
}
