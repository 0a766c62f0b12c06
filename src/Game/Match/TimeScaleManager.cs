namespace Longball.Game.Match;

/// <summary>Sets the speed of the game clock from a few presets.</summary>
public sealed class TimeScaleManager
{
    private const float SlowMotion = 0.2f;
    private const float FixedFrameSeconds = 0.1f;

    private bool m_bStepping;
    private E_TIME_SCALE m_eBeforeStop = E_TIME_SCALE.eTS_NORMAL;
    private E_TIME_SCALE m_ePushedTimeScale = E_TIME_SCALE.eTS_NORMAL;

    public E_TIME_SCALE LAST_TIME_SCALE { get; private set; } = E_TIME_SCALE.eTS_MAIN_UI;

    public bool IsStopped => LAST_TIME_SCALE == E_TIME_SCALE.eTS_STOP && !IsStepping;

    private bool IsStepping => m_bStepping && Clock.Delta > 0;

    public void Initialize() => ApplyTimeScale(E_TIME_SCALE.eTS_MAIN_UI);

    /// <summary>The unscaled length of a step in seconds, while the game uses fixed steps.</summary>
    public float GetCurrentFixedFrameTime() => FixedFrameSeconds;

    public void PushCurrTimeScale() => m_ePushedTimeScale = LAST_TIME_SCALE;

    /// <summary>Restores the preset that was pushed last.</summary>
    public void PopAndApplyTimeScale() => ApplyTimeScale(m_ePushedTimeScale);

    /// <summary>Runs a stopped game for one frame. The ball tool uses this to play a pitch frame by frame.</summary>
    public void Step()
    {
        if (IsStopped)
        {
            m_bStepping = true;
            Clock.TimeScale = 1;
        }
    }

    /// <summary>Call it at the end of each frame.</summary>
    public void EndStep()
    {
        if (IsStepping)
        {
            m_bStepping = false;
            ApplyTimeScale(LAST_TIME_SCALE);
        }
    }

    /// <summary>Applies a preset. After a stop, eTS_NORMAL restores an interrupted eTS_SLOW or eTS_DERBY_VIEW.</summary>
    public void ApplyTimeScale(E_TIME_SCALE eScale)
    {
        if (KOV.TBL?.Get<SI2AdjustRuleTBL>() is not { } rules)
        {
            return;
        }

        if (!IsStopped)
        {
            m_eBeforeStop = LAST_TIME_SCALE;
        }
        else if (eScale == E_TIME_SCALE.eTS_NORMAL && m_eBeforeStop is E_TIME_SCALE.eTS_SLOW or E_TIME_SCALE.eTS_DERBY_VIEW)
        {
            eScale = m_eBeforeStop;
        }

        LAST_TIME_SCALE = eScale;
        Clock.TimeScale = eScale switch
        {
            E_TIME_SCALE.eTS_NORMAL => rules.GetData(ADJUST_RULE.eAR_TIMESCALE_NORMAL),
            E_TIME_SCALE.eTS_STOP => rules.GetData(ADJUST_RULE.eAR_TIMESCALE_STOP),
            E_TIME_SCALE.eTS_SLOW => SlowMotion,
            E_TIME_SCALE.eTS_FAST => rules.GetData(ADJUST_RULE.eAR_TIMESCALE_FAST),
            E_TIME_SCALE.eTS_SYNC => rules.GetData(ADJUST_RULE.eAR_TIMESCALE_SLOW),
            E_TIME_SCALE.eTS_DERBY_VIEW => rules.GetData(ADJUST_RULE.eAR_TIMESCALE_DERBY_VIEW),
            E_TIME_SCALE.eTS_MAIN_UI => 1,
            _ => Clock.TimeScale,
        };
    }
}
