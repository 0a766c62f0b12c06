namespace Longball.Play;

/// <summary>The engine's plain shapes at every quality level, and a photo of them with a clear background.</summary>
internal sealed class ShapesScene : TestScene
{
    protected override void Run()
    {
        Lighting.Current.SunDirection = new Vector3(-0.6f, 1, -0.5f);
        Place(Shapes.Plane, Vector3.Zero, Color.Gray).Transform.LocalScale = new Vector3(5);
        Place(Shapes.Sphere, new Vector3(1, 0.5f, 0), Color.Red);
        Place(Shapes.Cube, new Vector3(-1, 0.5f, 0), Color.Green);
        Place(Shapes.Cylinder, new Vector3(0, 0.5f, 1.5f), Color.Yellow);
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 3.5f, -5);
        camera.Transform.LookAt(Vector3.Zero);
        camera.PostProcess = true;
        foreach (QualityLevel level in Enum.GetValues<QualityLevel>())
        {
            Quality.Level = level;
            Shot($"shapes-{level}");
        }

        var photo = new RenderTexture(180, 320);
        camera.ClearColor = Color.Clear;
        camera.Render(photo);
        Texture picture = photo.Copy();
        Vector3 ball = camera.WorldToViewport(new Vector3(1, 0.5f, 0));
        Color32 seen = picture[(int)(ball.X * picture.Width), (int)((1 - ball.Y) * picture.Height)];
        Check("+x is on the right", ball.X > 0.5f);
        Check("the red ball is where the camera says", seen is { R: > 150, G: < 80, A: 255 });
        Check("the background is transparent", picture[0, 0].A == 0);
        CompareFilters(camera, photo);
    }

    /// <summary>After a change of quality, a texture that was drawn before is filtered like a new one.</summary>
    private void CompareFilters(Camera camera, RenderTexture photo)
    {
        var white = new Color32(255, 255, 255);
        Color32[] stripes = [.. Enumerable.Range(0, 64).Select(i => i % 8 < 4 ? new Color32(0, 0, 0) : white)];
        MeshRenderer floor = Place(Shapes.Plane, new Vector3(0, 0.01f, 0), Color.White);
        floor.Transform.LocalScale = new Vector3(9);
        floor.Material!.TextureScale = new Vector2(30);
        Lay();
        Draw(QualityLevel.Low);
        Color32[] known = Draw(QualityLevel.High);
        Lay();
        Check("a change of quality reaches every texture", known.SequenceEqual(Draw(QualityLevel.High)));

        void Lay() => floor.Material.MainTexture =
            new Texture(64, 1, stripes) { Repeats = true, Mipmaps = true, Anisotropic = true };

        Color32[] Draw(QualityLevel level)
        {
            Quality.Level = level;
            camera.Render(photo);
            return photo.ReadPixels();
        }
    }

    private static MeshRenderer Place(Mesh mesh, Vector3 position, Color color)
    {
        MeshRenderer renderer = new SceneObject("Shape").Add<MeshRenderer>();
        renderer.Transform.Position = position;
        renderer.Mesh = mesh;
        renderer.Material = new Material { Color = color, Outline = 2 };
        renderer.CastsShadow = mesh != Shapes.Plane;
        return renderer;
    }
}
