namespace Longball.Game.Ui;

/// <summary>A digit counter that counts up to its target whenever the target is raised.</summary>
public class CountFontImgRoling : DigitCounter
{
    [TemplateName("stem")]
    public string m_ImageName = "num";

    /// <summary>Longest duration of a count in 1/1800 seconds, before it is multiplied by <see cref="Slowness"/>.</summary>
    public float m_fDuringTime = 3000;

    private ClipPlayer? m_Animator;
    private string m_RollingFlag = "";
    private RollPace m_Pace;

    /// <summary>Raised with each number that is shown.</summary>
    public event Action<int>? Changed;

    public int CUR { get; set; }

    public int MAX { get; set; }

    /// <summary>Factor on the duration of a count.</summary>
    protected virtual float Slowness => 1.5f;

    public void Setup()
    {
        Collect();
        SetText(0);
    }

    public void SetText(int num)
    {
        CUR = Math.Max(0, num);
        Draw(CUR);
        Changed?.Invoke(CUR);
    }

    /// <summary>Chooses the animation flag that is set while the counter is counting.</summary>
    public void SetAni(ClipPlayer? animator, string flag)
    {
        m_Animator = animator;
        m_RollingFlag = flag;
    }

    public void Set(int cur, int max, float duration)
    {
        CUR = cur;
        MAX = max;
        m_fDuringTime = duration;
        if (cur < max)
        {
            m_Animator?.SetBool(m_RollingFlag, true);
        }

        SetGapValue();
    }

    public void ReSet(int cur, int max, float duration) => Set(cur, max, duration);

    public void CheckSetMax(int max) => UpdateMax(max);

    /// <summary>Raises the target. Returns false and changes nothing if the new target is lower.</summary>
    public bool UpdateMax(int max)
    {
        if (max < MAX)
        {
            return false;
        }

        Set(CUR, max, m_fDuringTime);
        return true;
    }

    public void SetGapValue() => m_Pace = new(MAX - CUR, m_fDuringTime / 30 * Slowness / 60);

    protected override string SpriteOf(int digit) => $"{m_ImageName}_{digit}";

    protected override void Update()
    {
        if (CUR >= MAX)
        {
            return;
        }

        SetText(CUR + Math.Min(m_Pace.Next(), MAX - CUR));
        if (CUR == MAX)
        {
            m_Animator?.SetBool(m_RollingFlag, false);
        }
    }
}
