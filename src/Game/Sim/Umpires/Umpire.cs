using static Longball.Game.Actions.TBA_STATUS;
using static Longball.Game.Players.PLAYER_MOTION;

namespace Longball.Game.Sim;

/// <summary>One of the four umpires of a full match. Pooled; <see cref="UmpireManager"/> owns him.</summary>
public sealed class Umpire : TBAECacheObject
{
    /// <summary>Seconds for 100 m.</summary>
    private const float Pace = 27;

    private readonly UmpireActions m_Actions = new();
    private readonly TBAE3DObject m_Body = new();

    // The recorded action that a replay is showing.
    private readonly TBAStatus m_TBOStatus = new();

    public UMPIRE_TYPE UMPIRE_TYPE { get; private set; } = UMPIRE_TYPE.eUPT_NONE;

    public PLAYER_MOTION LAST_MOTION { get; private set; }

    private Vector3 OwnBase => UMPIRE_TYPE switch
    {
        UMPIRE_TYPE.eUPT_1B => PlayRules.Of(OBJECT_POSITION.eOP_BASE_1B),
        UMPIRE_TYPE.eUPT_2B => PlayRules.Of(OBJECT_POSITION.eOP_BASE_2B),
        UMPIRE_TYPE.eUPT_3B => PlayRules.Of(OBJECT_POSITION.eOP_BASE_3B),
        _ => Vector3.Zero,
    };

    public override SceneObject? GetBaseObject() => m_Body.OBJECT;

    public void BuildPlayer(UMPIRE_TYPE eType)
    {
        UMPIRE_TYPE = eType;
        m_Body.BuildUmpire(eType);
    }

    public void Release()
    {
        ClearStatusList();
        m_Body.Destroy();
        m_TBOStatus.m_eStatus = eTBA_NONE;
        UMPIRE_TYPE = UMPIRE_TYPE.eUPT_NONE;
    }

    public void SetActive(bool bActive, float fDelay = 0) => m_Body.SetActive(bActive, fDelay);

    public void SetPosition(Vector3 v3Pos) => m_Body.SetPosition(v3Pos);

    public void LookAt(Vector3 v3Pos, bool bSmooth = false) => m_Body.LookAt(v3Pos, bSmooth);

    public void PlayAnimation(PLAYER_MOTION eMotion) => PlayAnimationAll(eMotion, bForce: false);

    public void PlayAnimationForce(PLAYER_MOTION eMotion) => PlayAnimationAll(eMotion, bForce: true);

    public void ForceAnimationUpdate(float fDelta) => m_Body.ForceAnimationUpdate(fDelta);

    public void LastSample(PLAYER_MOTION eMotion) => m_Body.LastSample(eMotion);

    /// <summary>Plays a motion at once, and records it for a replay.</summary>
    public void PlayerMotionStatus(PLAYER_MOTION eMotion, bool bUseForce)
    {
        Push(
            eTBA_UMPIRE_MOTION, bUseForce ? TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE : TBA_STATUS_APPLY_TYPE.eTSAT_IGNORE_TIME,
            eMotion, Vector3.Zero, Vector3.Zero);
        PlayAnimationAll(eMotion, bUseForce);
    }

    public void UmpireRun(UMPIRE_TARGET eTarget) =>
        UmpireRun(eTBA_UMPIRE_RUN, PlayRules.Of(OBJECT_POSITION.eOP_UMPIRE_1B_1 + (int)eTarget));

    public void UmpireRun(TBA_STATUS eStatus, Vector3 v3Target)
    {
        Vector3 from = GetPosition();
        float seconds = PLAYER_AI.CalcRunTime(from, v3Target, Pace);
        m_Actions.Push(eStatus, seconds, TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL, new(UMPIRE_TYPE, U_run, from, v3Target));
        LookAt(v3Target);
        PlayAnimation(U_run);
    }

    public void PushStatus(TBAStatus status) => m_Actions.Push(status);

    /// <summary>Records the umpire's position and motion, for the beginning of a recording.</summary>
    public void DefencePrepare4Replay(Vector3 v3Target) => NotePlace(v3Target);

    /// <summary>Passes all remaining actions to the recorder, for the end of a recording.</summary>
    public void UmpireClearReplay()
    {
        BeginNext();
        m_Actions.End();
    }

    public void ClearStatusList() => m_Actions.Clear();

    public void Update()
    {
        m_Body.ForceUpdate();
        BeginNext();
        if (m_Actions.Current is { } status)
        {
            Follow(status, KOV.FIXED_TIME);
            if (KOV.FIXED_TIME >= status.m_fTargetTime)
            {
                OnExitStatus(status);
                if (status.m_eStatus == eTBA_UMPIRE_RUN)
                {
                    NotePlace(OwnBase);
                }

                m_Actions.End();
            }
        }

        m_Body.UpdateObject();
    }

    /// <summary>Ends the previous recorded action, and shows the next.</summary>
    public void ShowMessage(TBAStatus status)
    {
        OnExitStatus(m_TBOStatus);
        m_TBOStatus.Copy(status);
        TBE_UMPIRE call = status.D.umpire;
        switch (status.m_eStatus)
        {
            case eTBA_UMPIRE_MOTION:
                PlayAnimation(call.ePMotion);
                break;
            case eTBA_UMPIRE_SET_POSITION:
                SetPosition(call.v3Start);
                PlayAnimation(call.ePMotion);
                LookAt(call.v3End);
                break;
            case eTBA_UMPIRE_RUN or eTBA_UMPIRE_RETURN_RUN:
                PlayAnimation(call.ePMotion);
                LookAt(call.v3End);
                break;
        }
    }

    /// <summary>Moves the umpire to where he was at this time of a recording.</summary>
    public void UpdatePlayer(float fActionTime) => Follow(m_TBOStatus, fActionTime);

    private static bool IsRun(TBAStatus status) => status.m_eStatus is eTBA_UMPIRE_RUN or eTBA_UMPIRE_RETURN_RUN;

    private void PlayAnimationAll(PLAYER_MOTION motion, bool bForce)
    {
        LAST_MOTION = motion;
        m_Body.PlayMotion(motion, bForce);
    }

    private void Push(TBA_STATUS action, TBA_STATUS_APPLY_TYPE applyType, PLAYER_MOTION motion, Vector3 start, Vector3 end) =>
        m_Actions.Push(action, 0, applyType, new(UMPIRE_TYPE, motion, start, end));

    private void NotePlace(Vector3 facing) =>
        Push(eTBA_UMPIRE_SET_POSITION, TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL, LAST_MOTION, GetPosition(), facing);

    /// <summary>Starts the waiting actions. A run in progress ends where the umpire is.</summary>
    private void BeginNext()
    {
        while (m_Actions.HasNext)
        {
            if (m_Actions.Current is { } run && IsRun(run))
            {
                run.m_fTargetTime = KOV.FIXED_TIME;
                run.D.umpire = run.D.umpire with { v3End = GetPosition() };
            }

            m_Actions.TakeNext();
        }
    }

    private void Follow(TBAStatus status, float time)
    {
        if (IsRun(status) && status.DURATION > 0)
        {
            float share = Maths.Clamp01((time - status.m_fStartTime) / status.DURATION);
            SetPosition(Vector3.Lerp(status.D.umpire.v3Start, status.D.umpire.v3End, share));
        }
    }

    private void OnExitStatus(TBAStatus status)
    {
        if (!IsRun(status))
        {
            return;
        }

        SetPosition(status.D.umpire.v3End);
        if (status.m_eStatus == eTBA_UMPIRE_RETURN_RUN)
        {
            LookAt(Vector3.Zero);
            PlayAnimation(U_wait);
            return;
        }

        PlayAnimation(U_ready);
        LookAt(OwnBase);
    }
}
