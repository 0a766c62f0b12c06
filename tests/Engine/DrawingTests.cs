/*
 * Checks textures, meshes, cameras, skinning, materials and particles by their numbers, without
 * opening a window. Cameras draw to render textures of a chosen size, so screen positions can be
 * worked out by hand. Particles move only when a test simulates some seconds.
 */
using SkiaSharp;

namespace Longball.Engine.Tests;

/// <summary>Textures, meshes, cameras, skinning and particles, where they need no window.</summary>
public sealed class DrawingTests : WorldTest
{
    [Fact]
    public void APngKeepsSizeRowOrderAndAlpha()
    {
        // Two different rows reveal a flipped picture. The alpha of 3 reveals premultiplied
        // storage, which would round the red of 200 to 2 and bring it back as 170.
        var texture = new Texture(1, 2, [new(200, 10, 20, 3), new(1, 2, 3)]);
        var other = new Texture(4, 4);

        Assert.True(other.LoadPng(texture.EncodePng()));
        Assert.Equal((1, 2), (other.Width, other.Height));
        Assert.Equal(texture.Pixels, other.Pixels);
    }

    [Fact]
    public void LoadingAnInvalidPngChangesNothing()
    {
        Color32 pixel = new(200, 10, 20);
        var texture = new Texture(1, 1, [pixel]);

        Assert.False(texture.LoadPng([1, 2, 3]));
        Assert.Equal([pixel], texture.Pixels);
    }

    [Fact]
    public void ARenderTextureHasAtLeastOnePixel()
    {
        var texture = new RenderTexture(0, -3);
        Assert.Equal((1, 1, 1), (texture.Width, texture.Height, texture.Pixels.Length));
    }

    [Fact]
    public void TransparentPixelsOfAPaintedTextureTakeTheirNeighboursColour()
    {
        var texture = new Texture(2, 1, [new(9, 9, 9), new(9, 9, 9)]);
        // Paints only the left pixel. The right one ends with an alpha of 0 but the same magenta,
        // so that smoothing between the two mixes in no foreign colour. The old grey is gone from
        // both.
        texture.Repaint(canvas => canvas.DrawRect(0, 0, 1, 1, new SKPaint { Color = new SKColor(255, 0, 255, 128) }));
        Assert.Equal([new Color32(255, 0, 255, 128), new Color32(255, 0, 255, 0)], texture.Pixels);
    }

    [Theory]
    [InlineData("Cube")]
    [InlineData("Sphere")]
    [InlineData("Cylinder")]
    public void SolidMeshesFaceOutwards(string name)
    {
        Mesh mesh = Mesh.Parse(name);
        Assert.All(mesh.Indices.Chunk(3), triangle =>
        {
            Vertex[] corners = [.. triangle.Select(index => mesh.Vertices[index])];
            // The solids surround the origin, so a corner's position serves as the outward
            // direction. The small tolerance lets triangles without area pass, whose cross product
            // is zero.
            Vector3 front = Vector3.Cross(corners[1].Position - corners[0].Position, corners[2].Position - corners[0].Position);
            Assert.True(Vector3.Dot(front, corners[0].Position) >= -1e-6f);
            Assert.True(Vector3.Dot(corners[0].Normal, corners[0].Position) > 0);
        });
    }

    [Fact]
    public void ACameraConvertsPointsBetweenTheWorldAndItsPicture()
    {
        Camera camera = new SceneObject("Camera").Add(new Camera { FieldOfView = 90, Target = new RenderTexture(200, 100) });
        Vector3 point = new(10, 5, 10);

        // With a 90 degree view, the picture at depth 10 reaches 10 up and 20 sideways. So x is
        // 100 + 100 * 10 / 20 = 150, and y, counted upwards, is 50 + 50 * 5 / 10 = 75.
        Assert.True(Vector3.Distance(new Vector3(150, 75, 10), camera.WorldToScreen(point)) < 0.01f);
        Assert.True(Vector3.Distance(point, camera.ViewportToWorld(camera.WorldToViewport(point))) < 0.01f);
    }

    [Fact]
    public void AFrustumLeavesOutWhatIsTooNearOrOutsideTheView()
    {
        Camera camera =
            new SceneObject("Camera").Add(new Camera { FieldOfView = 90, Near = 2, Target = new RenderTexture(200, 100) });

        // The small box at 2.2 lies wholly behind the near plane at 2, and the one at 1.8 wholly
        // before it. At depth 10 the view reaches only 10 up, so a box at height 11 is outside.
        Assert.True(Sees(new(0, 0, 2.2f)));
        Assert.False(Sees(new(0, 0, 1.8f)));
        Assert.False(Sees(new(0, 11, 10)));

        bool Sees(Vector3 place) => camera.Frustum.Meets(new Bounds(place, place).Grown(0.1f));
    }

    [Theory]
    [InlineData(90, 1, 1)]
    [InlineData(45, 1, 0.75f)]
    [InlineData(180, 0.75f, 1)]
    public void NarrowPicturesShowTheWholeWidthOfTheViewAndWideOnesItsWholeHeight(int width, float x, float y)
    {
        Camera camera = new SceneObject("Camera").Add(new Camera { FieldOfView = 90, Target = new RenderTexture(width, 160) });
        // At depth 16 this is the top right corner of a 90 by 160 picture. At width 45 the same 9
        // to the side still fit, so the half height doubles to 32 and y falls to 0.5 + 16 / 64 =
        // 0.75. At width 180 the half width doubles to 18, and x becomes 0.75 in the same way.
        Vector3 point = new(9, 16, 16);
        Assert.True(Vector3.Distance(new Vector3(x, y, 16), camera.WorldToViewport(point)) < 0.001f);

        // The extra height of a narrow picture now goes below the view, so the top edge stays at
        // 1.
        camera.GrowsDown = true;
        Assert.True(Vector3.Distance(new Vector3(x, 1, 16), camera.WorldToViewport(point)) < 0.001f);
        Assert.True(Vector3.Distance(point, camera.ViewportToWorld(new Vector3(x, 1, 16))) < 0.001f);
    }

    [Fact]
    public void AMeshFollowsItsBonesAndBlendShapes()
    {
        Vertex vertex = new(Vector3.UnitX, Vector3.UnitX, default, Color.White);
        var mesh = new Mesh([vertex, vertex, vertex], [0, 1, 2])
        {
            Weights =
            [
                new(1, 0, 0, 0, Vector4.UnitX),
                new(0, 1, 0, 0, new Vector4(0.5f, 0.5f, 0, 0)),
                new(0, 0, 0, 0, Vector4.UnitX),
            ],
            BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity],
            BlendShapes = { new BlendShape("out", [2], [Vector3.UnitX]) },
        };
        var figure = new SceneObject("Figure");
        figure.Transform.Position = new Vector3(5, 0, 0);
        figure.Transform.LocalScale = new Vector3(2);
        Transform bone = new SceneObject("Bone", figure).Transform;
        bone.LocalEulerAngles = new Vector3(0, 0, 90);
        SkinnedMeshRenderer renderer = figure.Add(new SkinnedMeshRenderer { Mesh = mesh, Bones = [null, bone] });
        renderer.SetBlendShapeWeight(0, 50);

        // The result is in the figure's own space, untouched by its position and scale. The bone
        // turns X to Y. The second vertex, shared half and half, keeps its distance of 1, where
        // averaging the positions would give (0.5, 0.5, 0). The third hangs on the null bone,
        // which leaves it in place, and half of the blend shape moves it by 0.5.
        Vector3[] expected = [Vector3.UnitY, new Vector3(1, 1, 0).Normalized(), new(1.5f, 0, 0)];
        Assert.All(renderer.Pose()!.Vertices, (posed, i) => Assert.True(Vector3.Distance(expected[i], posed.Position) < 1e-4f));
        // Posing must not write to the mesh, since other renderers may use it.
        Assert.Equal(Vector3.UnitX, mesh.Vertices[2].Position);
    }

    [Fact]
    public void ChangingARenderersMaterialDoesNotChangeTheSharedOne()
    {
        Material shared = new Material().Set("uNumber", 1);
        var renderer = new MeshRenderer { SharedMaterial = shared };

        // Reading Material gives the renderer a copy of its own. Later reads return the same copy,
        // or the 27 would be lost below.
        renderer.Material.Set("uNumber", 27).Color = Color.Red;

        Assert.Equal((1, Color.White), (shared.GetNumber("uNumber"), shared.Color));
        Assert.Equal(27, renderer.Material.GetNumber("uNumber"));
    }

    [Fact]
    public void ABurstOfParticlesPlaysAfterItsDelayEachTimeItIsShown()
    {
        ParticleSystem sparks = new SceneObject("Sparks").Add(new ParticleSystem { Burst = 5, Delay = 0.2f, Life = new(0.5f) });
        int After(float seconds)
        {
            sparks.Simulate(seconds);
            return sparks.Count;
        }

        // The calls add up to 0.1, 0.25, 0.65 and 0.85 seconds. The burst comes at 0.2 and lives
        // until 0.7, so only the middle two see it.
        Assert.Equal([0, 5, 5, 0], new[] { After(0.1f), After(0.15f), After(0.4f), After(0.2f) });
        sparks.Owner.SetActive(false);
        sparks.Owner.SetActive(true);
        Assert.Equal(5, After(0.3f));
    }
}
