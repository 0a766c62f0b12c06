namespace Longball.Game.Scene;

/// <summary>Returns a pooled effect to its pool when its time is up. Slow motion does not lengthen that time.</summary>
public sealed class EffectData : Component
{
    /// <summary>Seconds that the effect lasts.</summary>
    public int m_nLifeTime = 2;

    /// <summary>Path of the template; the pool finds effects by it.</summary>
    public string m_strName = "";

    private double m_fEndTime;
    private bool m_bNotOff;

    public void StartLife()
    {
        Owner.SetActive(true);
        m_fEndTime = Clock.ClipTime + m_nLifeTime;
    }

    public void EffectBackup() => KOV.EFFECT.AddBack(this);

    /// <summary>Keeps the effect from expiring. The caller has to return it with <see cref="EffectBackup"/>.</summary>
    public void OnNotControlEff()
    {
        m_bNotOff = true;
        Owner.SetActive(true);
        Transform.ResetLocal();
    }

    protected override void Shown() => m_fEndTime = Clock.ClipTime + m_nLifeTime;

    protected override void Update()
    {
        if (!m_bNotOff && Clock.ClipTime >= m_fEndTime)
        {
            EffectBackup();
        }
    }
}
