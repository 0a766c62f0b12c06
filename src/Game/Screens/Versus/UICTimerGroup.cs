namespace Longball.Game.Screens.Versus;

/// <summary>The countdown to a versus game: a digit in a ring that empties.</summary>
public sealed class UICTimerGroup : Component
{
    public Image m_Gauge = null!;
    public Image m_Counter = null!;

    private int? m_Count;

    public void FillCounter(float max, float current, int count)
    {
        if (m_Count != count)
        {
            m_Count = count;
            m_Counter.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, $"count_{count % 10}");
        }

        m_Gauge.FillAmount = 1 - current / max;
    }
}
