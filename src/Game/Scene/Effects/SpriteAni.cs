namespace Longball.Game.Scene;

/// <summary>Cycles the sprite of an image, on real time.</summary>
public class SpriteAnimation : Component
{
    [TemplateName("sprites")]
    public Sprite?[] m_SprList = new Sprite?[3];

    /// <summary>Unless set, the image of its own node.</summary>
    public Image? m_Image;

    public float m_fFrameGapTime = 0.1f;
    public int m_nMaxCount = 2;

    private float m_NextFrameTime;
    private int m_nCurIdx;

    protected void Restart()
    {
        Enabled = true;
        m_nCurIdx = 0;
        m_NextFrameTime = Clock.RealTime + m_fFrameGapTime;
    }

    protected override void Created() => m_Image ??= Owner.Get<Image>();

    protected override void Update()
    {
        if (m_nMaxCount < 1 || Clock.RealTime < m_NextFrameTime)
        {
            return;
        }

        m_NextFrameTime = Clock.RealTime + m_fFrameGapTime;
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
}

/// <summary>A flip-book whose pictures code can change: an emoticon of two frames.</summary>
public sealed class SpriteAni : SpriteAnimation
{
    public void ReSet(string firstName, string secondName) => Show([Emoticon(firstName), Emoticon(secondName)]);

    public void CopyEmoticon(SpriteAni other) => Show([.. other.m_SprList]);

    private static Sprite? Emoticon(string name) => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_EMOTICON, name);

    private void Show(Sprite?[] sprites)
    {
        m_SprList = sprites;
        m_Image?.Sprite = sprites.FirstOrDefault() ?? m_Image.Sprite;
        Restart();
    }
}
