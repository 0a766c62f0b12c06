namespace Longball.Desktop;

/// <summary>Shows why the game cannot start or go on. It uses no layout file, as that file may be damaged.</summary>
public static class FailureScreen
{
    public static void Show(string reason)
    {
        World.Clear();
        SceneObject page = Canvas.Create("Failure").Owner;
        page.Add<Image>().Color = Color.Parse("0B1430");
        AddText(page, StartUpException.Title, Face.Display, size: 48, y: 260, height: 80).Color = Color.Parse("FF5E31");
        AddText(page, reason, Face.Body, size: 28, y: -60, height: 520).Color = Color.Parse("FFF3DA");
        page.Add<QuitOnEscape>();
    }

    private static Text AddText(SceneObject page, string words, Face face, float size, float y, float height)
    {
        var rect = new RectTransform { Size = new(620, height), Y = y };
        var text = new SceneObject("Text", page, rect).Add<Text>();
        text.Value = words;
        text.Face = face;
        text.FontSize = size;
        text.Wrap = true;
        text.RichText = false;
        text.Align = Align.Top;
        return text;
    }

    private sealed class QuitOnEscape : Component
    {
        protected override void Update()
        {
            if (Input.WasReleased(Keys.Escape))
            {
                App.Quit();
            }
        }
    }
}
