namespace Longball.Game.Scene;

/// <summary>Scrolls a texture over its mesh.</summary>
public sealed class NxTextureUVScroll : Component
{
    /// <summary>Texture widths and heights per second.</summary>
    [TemplateName("speed")]
    public Vector2 UVaniRate = Vector2.One;

    [TemplateName("material")]
    public int materialIndex;

    private Vector2 texcoord;

    protected override void Started() => Owner.Get<MeshRenderer>()?.Materials[materialIndex].MainTexture?.Repeats = true;

    protected override void LateUpdate()
    {
        texcoord += UVaniRate * Clock.Delta;
        texcoord = new Vector2(texcoord.X % 1, texcoord.Y % 1);
        if (Owner.Get<MeshRenderer>() is { Enabled: true } renderer)
        {
            renderer.Materials[materialIndex].TextureOffset = texcoord;
        }
    }
}

/// <summary>A sign that shows one row of its texture for a while, then scrolls on to the next.</summary>
public sealed class ScrollUV : GameStepComponent
{
    /// <summary>Number of rows in the texture.</summary>
    [TemplateName("rows")]
    public int m_ItemCount = 8;

    /// <summary>Seconds for which a row is shown.</summary>
    [TemplateName("wait")]
    public float m_fScrollWait = 1;

    /// <summary>Seconds that scrolling to the next row takes.</summary>
    [TemplateName("roll")]
    public float m_fScrollSpeed = 3;

    private CustomTimer m_Timer;
    private SCROLL_UV_STATUS m_eStatus;

    /// <summary>Whether the sign rests on a row or scrolls to it.</summary>
    public enum SCROLL_UV_STATUS
    {
        eSCU_WAIT,
        eSCU_SCROLL,
    }

    /// <summary>The row that is shown or scrolled to.</summary>
    public int m_currItem { get; private set; }

    private Material Picture => Owner.Get<MeshRenderer>()!.Material;

    /// <summary>Starts a pause at the current row, or starts to scroll to that row.</summary>
    public void SetStatus(SCROLL_UV_STATUS status)
    {
        m_eStatus = status;
        m_Timer.ResetTimer();
    }

    protected override void Started()
    {
        Picture.MainTexture?.Repeats = true;
        Picture.TextureScale = new Vector2(1, 1f / m_ItemCount);
        m_currItem = Rng.Range(0, m_ItemCount);
        Show(m_currItem);
    }

    protected override void GameStep()
    {
        m_Timer.TIME += KOV.UPDATE_TIME;
        if (m_eStatus == SCROLL_UV_STATUS.eSCU_SCROLL)
        {
            Show(m_currItem - 1 + Math.Min(m_Timer.TIME / m_fScrollSpeed, 1));
            if (m_Timer.TIME > m_fScrollSpeed)
            {
                SetStatus(SCROLL_UV_STATUS.eSCU_WAIT);
            }
        }
        else if (m_Timer.TIME > m_fScrollWait)
        {
            m_currItem = (m_currItem + 1) % m_ItemCount;
            SetStatus(SCROLL_UV_STATUS.eSCU_SCROLL);
        }
    }

    private void Show(float row) => Picture.TextureOffset = new Vector2(0, row / m_ItemCount);
}
