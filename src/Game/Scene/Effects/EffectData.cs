namespace Longball.Game.Scene;

/// <summary>
/// Marks a pooled effect and sends it back when its time is up. The time is real, so slow motion does not stretch it.
/// </summary>
public sealed class EffectData : Component
{
    /// <summary>Seconds.</summary>
    public int m_nLifeTime = 2;

    /// <summary>The template's path, by which the pool knows it.</summary>
    public string m_strName = "";

    private double m_fEndTime;
    private bool m_bNotOff;

    public void StartLife()
    {
        Owner.SetActive(true);
        m_fEndTime = Clock.ClipTime + m_nLifeTime;
    }

    public void EffectBackup() => KOV.EFFECT.AddBack(this);

    /// <summary>From now on it never expires; whoever holds it gives it back.</summary>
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
