namespace Longball.Play;

/// <summary>Shared parts of the screens: at rest, in use, in Asian scripts and in a wide window.</summary>
internal sealed class KitScene : TestScene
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
        Check("typed text is shown without reading its tags", kit.Require<Text>("Field/Text").Value == "<b>Moonshots");
        Drag(new Vector2(500, 780), new Vector2(500, 680));
        Tap(Canvas.PixelOf(kit.Find("Bar/Shop")!));
        Check("only one tab is chosen", !kit.Require<Toggle>("Bar/Ranking").IsOn);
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

        TryPickers(kit.Parent!);

        Window.Resize(1100, 800);
        App.Draw();
        Template.Load("Pieces/Popup", kit);
        Seconds(0.5f);
        Shot("kit-wide");
    }

    private void TryPickers(SceneObject canvas)
    {
        Fonts.Language = "en";
        SceneObject page = Template.Load("Pieces/KitPickers", canvas)!;
        DropDown sort = page.Require<DropDown>("Sort");
        DropDown city = page.Require<DropDown>("City");
        Listener listener = page.Add<Listener>();
        foreach (string control in (string[])["Sort", "City", "Parks", "Scrollbar"])
        {
            BTClickEvent2 binding = page.Find(control)!.GetOrAdd<BTClickEvent2>();
            binding.eBType = BTC_TYPE2.eBTC_POPUP_OK;
            binding.Handler = listener;
        }

        Tap(new Vector2(698, 985));
        Drag(new Vector2(500, 780), new Vector2(200, 780), frames: 40);
        Seconds(0.4f);
        Shot("kit-pickers");

        Choose(sort, 1);
        Choose(sort, 2);
        Choose(city, 0);
        Tap(Canvas.PixelOf(city.Field!.Owner));
        Seconds(0.6f);
        Tap(Canvas.PixelOf(city.Field!.Owner));
        Press(Keys.End);
        Type(" Bay");
        Check("text can be typed into a combo box", city.Value == "Harbour Bay");
        Choose(city, 0);
        string heard = string.Join(", ", listener.Heard);
        Check($"each change raises one event, not: {heard}", heard == "100 %, cell 1, Contact, Harbour, Harbour");

        Tap(Canvas.PixelOf(sort.Owner));
        Shot("kit-menu");
        Tap(new Vector2(600, 1200));
        Check("a tap beside the list closes the list", !sort.IsOpen && World.Find("DropDownMenu") is null);
        page.DestroyNow();
    }

    private void Choose(DropDown list, int option)
    {
        Tap(Canvas.PixelOf(list.Owner.Find("Arrow")!));
        Tap(Canvas.PixelOf(World.Find("DropDownMenu")!.Get<DropDownMenu>()!.Rows.Owner.GetChild(option)));
    }

    private sealed class Listener : VornBehaviourExt
    {
        public List<string> Heard { get; } = [];

        public override void OnValueChange(BTC_TYPE2 iControl, int iValue) => Heard.Add($"cell {iValue}");

        public override void OnValueChange(BTC_TYPE2 iControl, float fValue) => Heard.Add($"{fValue * 100:0} %");

        public override void OnValueChange(BTC_TYPE2 iControl, string text) => Heard.Add(text);
    }
}
