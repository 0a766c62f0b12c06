namespace Longball.Game.Hud;

/// <summary>Shows the picture of another camera in the raw image of its node.</summary>
public sealed class CameraInset : UiComponent
{
    private RenderTexture? m_Picture;

    public Camera Camera { get; set; } = null!;

    protected override void Shown()
    {
        m_Picture ??= new RenderTexture((int)Rect.Width, (int)Rect.Height);
        Camera.Target = m_Picture;
        Owner.Get<RawImage>()!.Texture = m_Picture;
    }

    protected override void Destroyed() => m_Picture?.Release();
}
