namespace Longball.Game.Ui;

/// <summary>A digit counter that counts up to a raised target, a step each frame.</summary>
public sealed class CountFontImgRoling : DigitCounter
{
    [TemplateName("stem")]
    public string m_ImageName = "num";

    /// <summary>A roll takes a twentieth of this in frames.</summary>
    public float m_fDuringTime = 3000;

    private ClipPlayer? _animator;
    private string _rollingFlag = "";
    private int _step = 1;

    public int CUR { get; set; }

    public int MAX { get; set; }

    protected override string Stem => m_ImageName;

    public void Setup()
    {
        Collect();
        SetText(0);
    }

    public void SetText(int num)
    {
        CUR = Math.Max(0, num);
        Draw(CUR);
    }

    /// <summary>The flag is true while the counter rolls.</summary>
    public void SetAni(ClipPlayer? animator, string flag) => (_animator, _rollingFlag) = (animator, flag);

    public void Set(int cur, int max, float duration)
    {
        (CUR, MAX, m_fDuringTime) = (cur, max, duration);
        if (cur < max)
        {
            _animator?.SetBool(_rollingFlag, true);
        }

        SetGapValue();
    }

    public void ReSet(int cur, int max, float duration) => Set(cur, max, duration);

    public void CheckSetMax(int max) => UpdateMax(max);

    /// <summary>False, and nothing changes, when the target would sink.</summary>
    public bool UpdateMax(int max)
    {
        if (max < MAX)
        {
            return false;
        }

        Set(CUR, max, m_fDuringTime);
        return true;
    }

    public void SetGapValue() => _step = Math.Max(1, (int)((MAX - CUR) / (m_fDuringTime / 30 * 1.5f)));

    protected override void Update()
    {
        if (CUR >= MAX)
        {
            return;
        }

        SetText(CUR + Math.Min(_step, MAX - CUR));
        if (CUR == MAX)
        {
            _animator?.SetBool(_rollingFlag, false);
        }
    }
}
