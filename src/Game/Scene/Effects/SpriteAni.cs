namespace Longball.Game.Scene;

/// <summary>Cycles an image through its sprites, even during a pause.</summary>
public sealed class SpriteAni : Component
{
    [TemplateName("sprites")]
    public Sprite?[] m_SprList = new Sprite?[3];

    /// <summary>Defaults to the image on the same object.</summary>
    public Image? m_Image;

    public float m_fFrameGapTime = 0.1f;
    public int m_nMaxCount = 2;

    private double m_NextFrameTime;
    private int m_nCurIdx;

    /// <summary>Restarts with two sprites, given by their names in the emoticon atlas.</summary>
    public void ReSet(string first, string second) => Start(Emoticon(first), Emoticon(second));

    /// <summary>Restarts with another animation's sprites. Where a new sprite is missing, keeps the present one.</summary>
    public void CopyEmoticon(SpriteAni other) =>
        Start([.. other.m_SprList.Select((sprite, i) => sprite ?? m_SprList.ElementAtOrDefault(i))]);

    protected override void Created() => m_Image ??= Owner.Get<Image>();

    protected override void Update()
    {
        if (m_nMaxCount < 1 || Clock.ClipTime < m_NextFrameTime)
        {
            return;
        }

        m_NextFrameTime = Clock.ClipTime + m_fFrameGapTime;
        m_nCurIdx = m_nCurIdx + 1 < m_nMaxCount ? m_nCurIdx + 1 : 0;
        if (m_nCurIdx < m_SprList.Length && m_SprList[m_nCurIdx] is { } sprite)
        {
            m_Image?.Sprite = sprite;
        }
        else
        {
            m_nCurIdx++;
        }
    }

    private static Sprite? Emoticon(string name) => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_EMOTICON, name);

    private void Start(params ReadOnlySpan<Sprite?> sprites)
    {
        Enabled = true;
        m_SprList = sprites.ToArray();
        m_nCurIdx = 0;
        m_NextFrameTime = Clock.ClipTime + m_fFrameGapTime;
        m_Image?.Sprite = m_SprList[0] ?? m_Image.Sprite;
    }
}
