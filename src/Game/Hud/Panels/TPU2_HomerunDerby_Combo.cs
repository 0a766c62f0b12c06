namespace Longball.Game.Hud;

/// <summary>
/// Shows the points of a hit for home run, distance and combo, one after another in the centre and then in a list at the side.
/// During fever they go straight to the side, since the centre is needed for the next pitch and for the sign at the fever's end.
/// </summary>
public sealed class TPU2_HomerunDerby_Combo : TPUIObject
{
    /// <summary>Seconds for which each part of the score is shown in the centre.</summary>
    private const float CentreSeconds = 0.65f;
    private const float FoulSeconds = 1.5f;
    private const float FanfareDelay = 0.15f;

    /// <summary>Seconds between two lines of the list at the side.</summary>
    private const float SideGap = 0.35f;

    /// <summary>Scale of the side list in fever, where it must not cover the ring of the next ball.</summary>
    private const float FeverScale = 0.78f;

    /// <summary>Seconds needed to read a line of the list at the side.</summary>
    private const float ReadingSeconds = 1;

    [At(".")] private readonly HitCallGroup m_Centre = new();
    [At("DisplayL")] private readonly HitCallGroup m_Left = new();
    [At("DisplayR")] private readonly HitCallGroup m_Right = new();
    private readonly Queue<HitCall> m_CentreQueue = [];
    private readonly Queue<HitCall> m_SideQueue = [];
    private readonly List<(double At, HitCall Call, bool Shows)> m_LowTimeList = [];
    [At("FoulGroup")] private readonly DelayDeActive m_FoulHide = null!;
    private HitCall? m_InCentre;
    private double m_fShowEndTime;
    private float m_fSideWait;
    private double m_fListedAt;
    private int m_iCombo;
    private bool m_bLeftSide;
    private bool m_IsPlayHitInfoSound;

    private HitCallGroup Side => m_bLeftSide ? m_Left : m_Right;

    /// <summary>Puts the side list on the side away from the batter.</summary>
    public void SetSDPGroupActive(PlayerCard batter) => m_bLeftSide = batter.IS_LEFTHITTER;

    /// <summary>Clears the side list for a new hit.</summary>
    public void AllComboUIDisable()
    {
        m_SideQueue.Clear();
        m_fSideWait = 0;
        m_IsPlayHitInfoSound = false;
        Side.HideAll();
    }

    /// <summary>Clears the side list for the new pitch; during fever only if there was time to read it.</summary>
    public void OnPitch()
    {
        bool isRead = m_SideQueue.Count == 0 && Clock.ClipTime > m_fListedAt + ReadingSeconds;
        if (isRead || !KOV.DERBY_MANAGER.IS_FEVER_MODE)
        {
            AllComboUIDisable();
        }
    }

    /// <summary>Hides all parts of the score, and drops those that are still to be shown.</summary>
    public void AllComboUIDeActive()
    {
        m_CentreQueue.Clear();
        m_LowTimeList.Clear();
        m_InCentre = null;
        m_Centre.HideAll();
        AllComboUIDisable();
        m_Left.HideAll();
        m_Right.HideAll();
    }

    public void SetCenterHomerun(int bonus) => Add(new HitCall(HitCallKind.Homerun, 0, bonus));

    public void SetCenterDistance(int distance, int score)
    {
        if (distance > 0)
        {
            Add(new HitCall(HitCallKind.Distance, distance, score));
        }
    }

    public void SetCenterCombo(int count, int score)
    {
        m_iCombo = count;
        if (count > 0 || score > 0)
        {
            Add(new HitCall(HitCallKind.Combo, count, score));
        }
    }

    /// <summary>Shows or hides a line of the list at the side after a delay in seconds.</summary>
    public void AddLowCheckTime(HitCall call, bool bShow, float fRemainTime) =>
        m_LowTimeList.Add((Clock.ClipTime + fRemainTime, call, bShow));

    /// <summary>Carries out the first change from <see cref="AddLowCheckTime"/> whose delay is over.</summary>
    public void OnUpdateLower()
    {
        int due = m_LowTimeList.FindIndex(entry => entry.At <= Clock.ClipTime);
        if (due >= 0)
        {
            (_, HitCall call, bool shows) = m_LowTimeList[due];
            m_LowTimeList.RemoveAt(due);
            if (shows)
            {
                Side.Show(call);
            }
            else
            {
                Side.Hide(call.Kind);
            }
        }
    }

    public void ShowFoulSign()
    {
        m_FoulHide.SetActive(true);
        m_FoulHide.Set(FoulSeconds);
    }

    protected override void OnUpdate()
    {
        OnUpdateLower();
        if (m_InCentre is { } shown && Clock.ClipTime >= m_fShowEndTime)
        {
            m_InCentre = null;
            m_Centre.HideAll();
            m_SideQueue.Enqueue(shown);
        }

        if (m_InCentre is not null)
        {
            return;
        }

        if (m_CentreQueue.TryDequeue(out HitCall next))
        {
            CallOut(next);
        }
        else if (m_SideQueue.Count > 0)
        {
            m_fSideWait -= Clock.ClipDelta;
            if (m_fSideWait <= 0)
            {
                m_fSideWait = SideGap;
                m_fListedAt = Clock.ClipTime;
                Side.Root.Transform.LocalScale = new Vector3(KOV.DERBY_MANAGER.IS_FEVER_MODE ? FeverScale : 1);
                Side.Show(m_SideQueue.Dequeue());
            }
        }
    }

    protected override void OnBind() => AllComboUIDeActive();

    private void Add(HitCall call) => (KOV.DERBY_MANAGER.IS_FEVER_MODE ? m_SideQueue : m_CentreQueue).Enqueue(call);

    private void CallOut(HitCall call)
    {
        m_InCentre = call;
        m_fShowEndTime = Clock.ClipTime + CentreSeconds;
        m_Centre.Show(call);
        if (!m_IsPlayHitInfoSound)
        {
            m_IsPlayHitInfoSound = true;
            PlayFanfare(call.Kind == HitCallKind.Homerun);
        }
    }

    private void PlayFanfare(bool bHomerun)
    {
        if (bHomerun && m_iCombo > 0)
        {
            // The longer the combo, the fuller the version of this sound.
            SoundManager.Instance.PlayDelayed(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_hr_combo3, FanfareDelay, take: m_iCombo - 1);
        }
        else
        {
            SoundManager.Instance.PlayEffect(bHomerun || m_iCombo > 0 ? AUDIO_CLIP.eff_hr_combo2 : AUDIO_CLIP.eff_hr_combo1);
        }
    }
}
