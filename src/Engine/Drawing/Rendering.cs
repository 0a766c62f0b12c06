namespace Longball.Engine;

/// <summary>Draws the 3D world: shadow map, solid things, sky, see-through things, post-process.</summary>
public static class Rendering
{
    private static readonly View s_sceneView = new();
    private static readonly View s_screenView = new();
    private static readonly List<Renderer> s_candidates = [];
    private static readonly List<Renderer> s_visible = [];
    private static readonly Material s_present = new("Shaders/Present") { TwoSided = true, DepthTest = false };
    private static RenderTexture? s_picture;

    /// <summary>Draw calls and triangles in the colour pass of the last picture.</summary>
    public static (int Draws, int Triangles) Count => s_sceneView.Count;

    /// <summary>The same for its shadow pass.</summary>
    public static (int Draws, int Triangles) ShadowCount => s_sceneView.HasShadows ? s_sceneView.ShadowMap!.Count : default;

    /// <summary>What lies on the graphics card.</summary>
    public static (int Textures, int Meshes, int Targets) Alive => (
        GpuHandle.Alive(GpuKind.Texture) + Atlas.PageCount,
        GpuHandle.Alive(GpuKind.VertexArray),
        GpuHandle.Alive(GpuKind.Framebuffer));

    /// <summary>Draws every shown camera: those with a target into it, the main one over the present render target.</summary>
    public static void DrawScene()
    {
        GpuHandle.DeleteAbandoned();
        foreach (Camera camera in Camera.All)
        {
            if (camera.Target != null)
            {
                camera.Render();
            }
        }

        if (Camera.Main is not { } main)
        {
            return;
        }

        if (SeesNothing(main))
        {
            RenderTarget.Clear(main.ClearColor);
            return;
        }

        s_present.MainTexture = FitPicture();
        s_present.Defines = main.PostProcess && Quality.PostProcessing ? "POST" : "";
        DrawInto(s_picture!, main);
        s_screenView.Begin(Matrix4x4.Identity, Matrix4x4.Identity);
        s_screenView.Draw(Shapes.Quad, s_present, Matrix4x4.Identity);
        s_screenView.End();
    }

    /// <summary>
    /// For loading screens: has the driver compile the shaders and take the textures of everything in the world, hidden and
    /// pooled things too, which would otherwise stall the frame that first shows them.
    /// </summary>
    public static void WarmUp()
    {
        if (!Window.IsOpen)
        {
            return;
        }

        using RenderTarget.Scope scope = FitPicture().Begin();
        s_sceneView.Begin(Matrix4x4.Identity, Matrix4x4.Identity);
        foreach (Renderer renderer in World.Roots.SelectMany(root => root.GetAllInChildren<Renderer>()))
        {
            renderer.WarmUp(s_sceneView);
        }

        s_sceneView.End();
    }

    /// <summary>Waits until everything is really drawn; for measuring.</summary>
    public static unsafe void Finish() => Gl.Finish();

    internal static void DrawInto(RenderTexture target, Camera camera)
    {
        if (Window.IsOpen)
        {
            using RenderTarget.Scope scope = target.Begin();
            Draw(camera);
        }
    }

    private static bool SeesNothing(Camera camera)
    {
        foreach (Renderer renderer in Renderer.All)
        {
            if (renderer.IsOn(camera.LayerMask))
            {
                return false;
            }
        }

        return !camera.DrawsSky || (camera.Lighting ?? Lighting.Current).Sky is null;
    }

    private static RenderTexture FitPicture()
    {
        int width = Math.Max(1, (int)(RenderTarget.Width * Quality.RenderScale));
        int height = Math.Max(1, (int)(RenderTarget.Height * Quality.RenderScale));
        if (s_picture?.Width != width || s_picture.Height != height || s_picture.Antialiased != Quality.Multisampling)
        {
            s_picture?.Release();
            s_picture = new RenderTexture(width, height) { Antialiased = Quality.Multisampling };
        }

        return s_picture;
    }

    private static void Draw(Camera camera)
    {
        View view = s_sceneView;
        Matrix4x4 worldToView = camera.WorldToView;
        Matrix4x4 projection = camera.ProjectionFor((float)RenderTarget.Width / RenderTarget.Height);
        view.Lighting = camera.Lighting ?? Lighting.Current;
        view.Aim(worldToView, projection);
        Gather(view, camera.LayerMask);
        if (view.ShadowMap?.Size != Quality.ShadowMapSize)
        {
            view.ShadowMap = new ShadowMap(Quality.ShadowMapSize);
        }

        view.HasShadows = false;
        view.ShadowMap.Draw(s_candidates, view, camera.ShadowDistance);
        RenderTarget.Clear(camera.ClearColor);
        view.Begin(worldToView, projection);
        s_visible.ForEach(static renderer => renderer.Enlist());
        int next = 0;
        for (; next < s_visible.Count && s_visible[next].SortKey.Order < DrawOrder.Sky; next++)
        {
            s_visible[next].Draw(view);
        }

        if (camera.DrawsSky && view.Lighting.Sky is { } sky)
        {
            view.Draw(Shapes.Quad, sky, Matrix4x4.Identity);
        }

        for (; next < s_visible.Count; next++)
        {
            s_visible[next].Draw(view);
        }

        view.End();
    }

    private static void Gather(View view, int layerMask)
    {
        s_candidates.Clear();
        s_visible.Clear();
        foreach (Renderer renderer in Renderer.All)
        {
            if (!renderer.IsOn(layerMask))
            {
                continue;
            }

            renderer.Prepare(view);
            s_candidates.Add(renderer);
            Bounds bounds = renderer.Bounds;
            if (view.Frustum.Meets(bounds))
            {
                float depth = Vector3.Dot(bounds.Center - view.Position, view.Forward);
                renderer.SortKey = (renderer.Order, renderer.Order < DrawOrder.Sky ? depth : -depth);
                s_visible.Add(renderer);
            }
        }

        s_visible.Sort(static (a, b) => a.SortKey.CompareTo(b.SortKey));
    }
}
