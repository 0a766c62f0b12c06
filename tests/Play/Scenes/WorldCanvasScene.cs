namespace Longball.Play;

/// <summary>A canvas placed in the 3D world, and also drawn into a texture that the screen shows with round corners.</summary>
internal sealed class WorldCanvasScene : TestScene
{
    protected override void Run()
    {
        new SceneObject("Camera").Add<Camera>().Transform.Position = new Vector3(0, -1, -8);
        var board = new SceneObject("Board", null,
            new RectTransform { Size = new Vector2(400, 200), LocalScale = new Vector3(0.01f) });
        board.Transform.LocalEulerAngles = new Vector3(0, 30, 0);
        Canvas canvas = board.Add(new Canvas { OffScreen = true });
        board.Add(new Image { Color = Color.Red, BottomColor = Color.Blue });
        board.Add(new Text { Value = "HOME 3", Face = Face.Display, FontSize = 80, OutlineColor = Color.Black });
        board.Add<CanvasRenderer>();

        var texture = new RenderTexture(400, 200);
        canvas.DrawInto(texture);
        Color32[] pixels = texture.ReadPixels();
        Check("the texture is upright", pixels[0].R > 240 && pixels[^1].B > 240);
        new SceneObject("Copy", Canvas.Create("Canvas").Owner, new RectTransform { Box = new Vector4(160, 900, 400, 200) })
            .Add(new RawImage { Texture = texture, Radius = 40 });
        Frames();
        Shot("world-canvas");
    }
}
