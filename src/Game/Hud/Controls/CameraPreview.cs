namespace Longball.Game.Hud;

/// <summary>Fills the raw image of its node with a still picture of the park from one of the game camera's views.</summary>
public sealed class CameraPreview : UiComponent
{
    // The game's picture is tall and the preview wide, so the preview shows only the middle of the view's height.
    private const float Zoom = 0.62f;

    private RenderTexture? m_Picture;

    /// <summary>The view for a left-handed batter.</summary>
    public E_CAMERA_TYPE2 Left { get; set; }

    public E_CAMERA_TYPE2 Right { get; set; }

    public void Take(bool bLeftHitter)
    {
        if (m_Picture is not null || !KOV.TBL.Get<SI2CameraDataTBL>().FindFromTBL(bLeftHitter ? Left : Right, out var view))
        {
            return;
        }

        var stand = new SceneObject(nameof(CameraPreview));
        stand.SetActive(false);
        Camera camera = stand.Add<Camera>();
        HGameCameraManager.UpdateCameraData(camera, view.CURR_DATA);
        camera.FieldOfView *= Zoom;
        m_Picture = new RenderTexture((int)Rect.Width, (int)Rect.Height);
        camera.Render(m_Picture);
        stand.DestroyNow();
        Owner.Get<RawImage>()!.Texture = m_Picture;
    }

    protected override void Destroyed() => m_Picture?.Release();
}
