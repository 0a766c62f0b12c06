namespace Longball.Game.Ui;

/// <summary>
/// Scales the canvas by the window's width, its height or a blend of both, and sets the resolution of the 3D picture. The window
/// itself is never resized, and the interface always has the full resolution.
/// </summary>
public sealed class ResolutionManager : Component
{
    /// <summary>If height / width - 1 is at least this value, the canvas is scaled by the width only.</summary>
    private const float TallestShape = 1.54f;

    /// <summary>The main canvas; if null, the one on this object or below it.</summary>
    public Canvas? m_CanvasScaler;

    private Vector2 m_Window;
    private float m_Scale = 1;

    /// <summary>The full-quality width of the 3D picture, in pixels.</summary>
    public int m_OriginWidth { get; private set; } = Window.ReferenceWidth;

    public int m_OriginHeight { get; private set; } = Window.ReferenceHeight;

    public float m_fScale { get; private set; } = 1;

    /// <summary>
    /// Returns the full-quality size of the 3D picture: that of the window or, if the window is higher than 1280 pixels, one
    /// of the same shape that is 1280 pixels high or a little more.
    /// </summary>
    public static (int Width, int Height) BaseSize(int width, int height)
    {
        if (height <= Window.ReferenceHeight)
        {
            return (width, height);
        }

        float factor = (int)((float)height / Window.ReferenceHeight * 10) * 0.1f;
        return (Even((int)(width / factor)), Even((int)(height / factor)));

        static int Even(int size) => size + size % 2;
    }

    public static float MatchFor(int width, int height)
        => 1 - Math.Clamp((float)height / width - 1, 0, TallestShape) / TallestShape;

    public void AdjustScreenResolution()
    {
        m_Window = Window.Size;
        (m_OriginWidth, m_OriginHeight) = BaseSize(Math.Max(1, Window.Width), Math.Max(1, Window.Height));
        Render(m_Scale);
    }

    public void AdjustCanvasScale()
    {
        AdjustScreenResolution();
        m_CanvasScaler ??= Owner.GetInChildren<Canvas>();
        m_CanvasScaler?.Match = MatchFor(m_OriginWidth, m_OriginHeight);
        m_CanvasScaler?.FitWindow();
    }

    /// <summary>Applies a quality setting: 0 low, 1 medium, 2 high.</summary>
    public void ApplyResolutionScale(int eQuality)
    {
        (m_fScale, Quality.Level) = eQuality switch
        {
            1 => (0.9f, QualityLevel.Medium),
            2 => (1f, QualityLevel.High),
            _ => (0.7f, QualityLevel.Low),
        };
        ApplyResolutionScale();
    }

    public void ApplyResolutionScale()
    {
        Render(m_fScale);
        KOV.GAME_CAMERA.ActivePostProcessVolume();
    }

    public void ApplyOriginalScale()
    {
        Render(1);
        KOV.GAME_CAMERA.DeActivePostProcessVolume();
    }

    public void SetOriginResolution(int width, int height)
    {
        m_OriginWidth = width;
        m_OriginHeight = height;
    }

    public void SetResolutionScale(float fScale) => m_fScale = fScale;

    protected override void Update()
    {
        if (m_Window != Window.Size)
        {
            AdjustCanvasScale();
        }
    }

    private void Render(float scale)
    {
        m_Scale = scale;
        Quality.RenderScale = scale * m_OriginHeight / Math.Max(1, Window.Height);
    }
}
