namespace Longball.Engine;

/// <summary>
/// Looks along its object's +z. While shown, it draws every frame into <see cref="Target"/> or, as the <see cref="Main"/> camera,
/// into the window. <see cref="Render"/> draws a picture at once, even if the camera is hidden.
/// </summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> All = [];

    /// <summary>The shown camera that draws into the window; of several, the one with the highest <see cref="Depth"/>.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (Camera camera in All)
            {
                if (camera.Target == null && (main == null || camera.Depth >= main.Depth))
                {
                    main = camera;
                }
            }

            return main;
        }
    }

    /// <summary>Vertical angle in degrees. Pictures narrower than the reference screen gain height and lose no width.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>In a narrow picture, adds all of the extra height at the bottom, where a panel may cover it.</summary>
    public bool GrowsDown { get; set; }

    public bool Orthographic { get; set; }

    /// <summary>
    /// Half an orthographic view's height in metres. A view narrower than the reference screen shows more height, not less width.
    /// </summary>
    public float OrthographicSize { get; set; } = 5;

    public float Near { get; set; } = 0.25f;

    public float Far { get; set; } = 1000;

    /// <summary>Bit n set: objects on layer n are drawn.</summary>
    public int LayerMask { get; set; } = -1;

    public int Depth { get; set; }

    public Color ClearColor { get; set; } = Color.Black;

    public bool DrawsSky { get; set; } = true;

    /// <summary>Metres within which things cast shadows.</summary>
    public float ShadowDistance { get; set; } = 40;

    /// <summary>
    /// Adds glow and darkens the corners. Works only for the <see cref="Main"/> camera, at the high quality level.
    /// </summary>
    public bool PostProcess { get; set; }

    /// <summary>Figures are drawn no finer than this, however near they are.</summary>
    public MeshDetail FinestDetail { get; set; }

    /// <summary>A light of its own instead of <see cref="Lighting.Current"/>.</summary>
    public Lighting? Lighting { get; set; }

    public RenderTexture? Target { get; set; }

    /// <summary>The part of the picture that the camera fills, as fractions of the picture's size from the lower left.</summary>
    public Area Viewport { get; set; } = Area.Whole;

    /// <summary>The view's width divided by its height. Unless set, that of <see cref="Viewport"/> in pixels.</summary>
    public float? Aspect { get; set; }

    /// <summary>In pixels.</summary>
    public Vector2 PictureSize => Target == null ? Window.Size : new Vector2(Target.Width, Target.Height);

    public Matrix4x4 WorldToView => Matrix4x4.CreateLookToLeftHanded(Transform.Position, Transform.Forward, Transform.Up);

    /// <summary>Clip depth runs from -w to w.</summary>
    public Matrix4x4 Projection => ProjectionFor(PictureSize.X / PictureSize.Y);

    public Frustum Frustum => Frustum.Of(WorldToView * Projection);

    /// <summary>x and y run from 0 at the bottom left to 1 at the top right; z is the distance in front of the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        Vector3 seen = Vector3.Transform(point, WorldToView);
        Vector4 clip = Vector4.Transform(seen, Projection);
        float w = clip.W == 0 ? 1e-6f : clip.W;
        return new Vector3((clip.X / w / 2) + 0.5f, (clip.Y / w / 2) + 0.5f, seen.Z);
    }

    /// <summary>As <see cref="WorldToViewport"/>, but x and y are pixels from the bottom left.</summary>
    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(PictureSize, 1);

    /// <summary>The reverse of <see cref="WorldToViewport"/>.</summary>
    public Vector3 ViewportToWorld(Vector3 point)
    {
        Matrix4x4 projection = Projection;
        float spread = Orthographic ? 1 : point.Z;
        return Transform.Position
            + (Transform.Right * ((point.X * 2) - 1) * spread / projection.M11)
            + (Transform.Up * (((point.Y * 2) - 1) * spread - projection.M32 * point.Z - projection.M42) / projection.M22)
            + (Transform.Forward * point.Z);
    }

    /// <summary>Returns the point at a depth in metres under a window pixel, which is counted from the top left.</summary>
    public Vector3 PixelToWorld(Vector2 pixel, float depth = 1) =>
        ViewportToWorld(new Vector3(pixel.X / PictureSize.X, 1 - (pixel.Y / PictureSize.Y), depth));

    /// <summary>
    /// Draws a picture into <paramref name="target"/> or, if that is null, <see cref="Target"/>. Draws nothing if there is no
    /// window.
    /// </summary>
    public void Render(RenderTexture? target = null) =>
        Rendering.DrawInto(target ?? Target ?? throw new InvalidOperationException("The camera has no target."), this);

    internal bool FillsPicture => Viewport == Area.Whole;

    internal Matrix4x4 ProjectionFor(float aspect)
    {
        aspect = Aspect ?? aspect * Viewport.Width / Viewport.Height;
        float far = Math.Max(Far, (Lighting ?? Lighting.Current).Horizon);
        float angle = float.DegreesToRadians(Math.Clamp(FieldOfView, 0.1f, 179));
        Matrix4x4 projection = Orthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(OrthographicSize * 2 * aspect, OrthographicSize * 2, Near, far)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(angle, aspect, Math.Max(Near, 0.01f), far);
        float zoom = MathF.Min(1, aspect * Window.ReferenceHeight / Window.ReferenceWidth);
        var shift = Matrix4x4.CreateTranslation(0, GrowsDown ? 1 - zoom : 0, 0);
        return projection * Matrix4x4.CreateScale(zoom, zoom, 1) * shift * View.DepthToOpenGl;
    }

    protected override void Shown() => All.Add(this);

    protected override void Hidden() => All.Remove(this);
}
