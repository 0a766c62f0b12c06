namespace Longball.Game.Ui;

/// <summary>A digit counter whose sprite names follow a pattern, such as "num_{0}".</summary>
public sealed class CountFontImg2 : CountFontImg
{
    protected override string SpriteOf(int digit) => Fmt.Format(m_strName, digit);
}

/// <summary>A digit counter that counts up to its target. Its sprite names follow a pattern, such as "num_{0}".</summary>
public sealed class CountFontImgRoling2 : CountFontImgRoling
{
    protected override float Slowness => 1;

    protected override string SpriteOf(int digit) => Fmt.Format(m_ImageName, digit);
}

/// <summary>A digit counter without separators. It stores a target, but does not count to it.</summary>
public sealed class CountFontImgBasic : CountFontImgRoling
{
    protected override bool HasSeparators => false;

    protected override void Update() { }
}

/// <summary>A label that counts up to a target and then clears an animation flag. The target can be raised meanwhile.</summary>
public sealed class CountAnimation : CountRollingText
{
    private float m_fDuringTime = 3000;
    private ClipPlayer? m_Animator;
    private string m_strAni = "";

    public int MAX { get; private set; }

    public void SetAni(ClipPlayer? animator, string flag) => (m_Animator, m_strAni) = (animator, flag);

    public void Set(int cur, int max, float duration)
    {
        MAX = max;
        m_fDuringTime = duration;
        Roll(cur, max, duration / 30 / 1.5f / 60, E_DIRECTION.eD_UP);
    }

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

    protected override void OnArrived() => m_Animator?.SetBool(m_strAni, false);
}
