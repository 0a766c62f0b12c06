namespace Longball.Play;

/// <summary>All shared pieces: at rest, in use, in the Asian scripts and in a wide window.</summary>
public sealed class KitScene : TestScene
{
    private static readonly (string Language, string Button, string Title, string Words)[] s_scripts =
    [
        ("kr", "플레이 볼", "우편함", "공을 <color=yellow>135m</color> 날리면 공이 떨어지기도 전에 관중이 모두 일어섭니다."),
        ("jp", "プレイボール", "メールボックス", "ボールを<color=yellow>135m</color>飛ばせば、落ちる前に観客は総立ちになります。"),
        ("cn1", "开始比赛", "邮箱", "把球打出<color=yellow>135米</color>，球还没落地，全场观众就会起立欢呼。"),
    ];

    protected override void Run()
    {
        KOV.SPR_MANAGER = SpriteManager.LoadAll();
        SceneObject kit = Template.Load("Pieces/Kit", Canvas.Create("Canvas").Owner)!;
        kit.Require<CountFontImg>("Score").Setup(48260);
        Seconds(0.5f);
        Shot("kit");

        Tap(Canvas.PixelOf(kit.Find("Field")!));
        Type("<b>Moonshots");
        Check("typed text is shown as it is", kit.Require<Text>("Field/Text").Value == "<b>Moonshots");
        Drag(new Vector2(500, 780), new Vector2(500, 680));
        Tap(Canvas.PixelOf(kit.Find("Bar/Shop")!));
        Check("one tab is chosen", !kit.Require<Toggle>("Bar/Ranking").IsOn);
        Point(Canvas.PixelOf(kit.Find("Primary")!), held: true);
        Seconds(0.1f);
        foreach ((string language, string button, string title, string words) in s_scripts)
        {
            Fonts.Language = language;
            kit.Require<Text>("Primary/Text").Value = button;
            kit.Require<Text>("Title/Text").Value = title;
            kit.Require<Text>("Words").Value = words;
            Shot($"kit-{language}");
        }

        Point(Vector2.Zero, held: false);
        Seconds(0.2f);
        App.Draw();
        long before = GC.GetAllocatedBytesForCurrentThread();
        App.Step(FrameLength, default);
        App.Draw();
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Check($"an idle frame allocates nothing, not {allocated} bytes", allocated == 0);

        Window.Resize(1100, 800);
        App.Draw();
        Template.Load("Pieces/Popup", kit);
        Seconds(0.5f);
        Shot("kit-wide");
    }
}
