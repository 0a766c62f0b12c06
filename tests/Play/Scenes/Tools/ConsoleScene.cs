using Longball.Game.Tools;

namespace Longball.Play;

/// <summary>
/// The developers' console over the lobby: opens it by a key and by drawing a circle, and filters, groups and exports its lines.
/// Also tries the developers' overlays, and their panels in the derby and the shop.
/// </summary>
internal sealed class ConsoleScene : PlayScene
{
    private static InGameConsole Console => KOV.TPLAY_MANAGER.Owner.GetInChildren<InGameConsole>()!;

    protected override bool IsTranslated => false;

    protected override void Run()
    {
        Game.HasDeveloperTools = true;
        StartInLobby();
        Press(Keys.F12);
        Check("F12 opens the console", Console.IsShow);
        for (int i = 0; i < 40; i++)
        {
            Log.Info(i % 4 == 0 ? $"The crowd has {i * 100} seats" : "A ball was thrown");
        }

        new SceneObject("Numbers").Add<BitNumer>();
        BitNumer.printbyte("1010");
        Frames(2);
        Check(
            "the console shows the number in binary",
            Console.Book.All.Any(line => line.Entry.Message == $"num=10, bit={10:B32}"));
        Log.Warning("A warning, with a \"quotation\"\nand a second line");
        Frames(2);
        Check("the newest message is visible", Shows("Message") && LastRow.StartsWith("A warning", StringComparison.Ordinal));
        Tap("Viewport/Content/ConsoleRow");
        Check("a tapped message is shown in full", TextAt("Stack/Viewport/Content/Text") != "");
        Shot("console");

        Tap("Window/Tools/Coll");
        Check(
            "equal messages are shown as one",
            Console.Book.Current.Count(line => line.Entry.Message == "A ball was thrown") == 1);
        Shot("console-collapsed");
        Tap("Window/Filters/Log");
        Check("the filter leaves only warnings and errors", Console.Book.Current.All(line => line.Entry.Level != LogLevel.Info));
        Tap("Window/Filters/Log");
        Tap("Window/Tools/Coll");
        Tap("Window/Tools/ZoomIn");
        Shot("console-large");
        Tap("Window/Tools/ZoomOut");
        Tap("Window/Tools/CSV");
        Check(
            "the CSV file has a line for each message",
            File.ReadAllLines(Directory.GetFiles(App.DataFolder, "2*.csv").Single()).Length > 40);

        Tap("Window/Tools/PE");
        Tap("Window/Tools/Anew");
        Tap("Window/Tools/Close");
        Check("the console closes", !Console.IsShow);
        DrawCircle();
        Check("a drawn circle opens the console", Console.IsShow);
        Press(Keys.F12);
        ShowBuild();
        OpenByNumber();
        TakePhotos();
        LookAtDerby();
    }

    /// <summary>Shows the label with the version, as in a build that is newer than the released one.</summary>
    private void ShowBuild()
    {
        KOV.NET_CLIENT.m_eConnectServerType = enumConnectServerType.branch;
        var label = Template.Load("Pieces/Label", UI.CURR_UI!.Root)!;
        label.Add<BuildStatus>();
        Frames(2);
        Check("the label shows the version", label.Get<Text>()!.Value.StartsWith($"[{App.Version}]", StringComparison.Ordinal));
        Shot("console-build");
        Seconds(15);
        Check("the label with the version disappears", label.IsDestroyed);
        KOV.NET_CLIENT.m_eConnectServerType = enumConnectServerType.Service;
    }

    private void OpenByNumber()
    {
        Tap(BTC_TYPE2.eBTC_MAINS_SHOP);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        Tap(BTC_TYPE2.eBTC_DEV_SHOP_ACTIVE);
        Ask("Panel/EquipInputField", "24000001", BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_ITEM_CODE, "console-item");
        Tap(BTC_TYPE2.eBTC_ITEM_INFO_POPUP_CANCEL);
        Ask("BuyPlayer/BuyPlayerInputField", "11101", BTC_TYPE2.eBTC_SHOP_BUY_PLAYERCARD_CODE, "console-player");
        Press(Keys.Escape);
        Ask("Panel/InputField", "41001", BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_CODE, "console-product");
        Check("a package's number is refused as a shirt", MessageBox.GetActive());
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        DropDown kind = World.Find("Panel/Kind")!.Get<DropDown>()!;
        kind.Selected = kind.Options.IndexOf("E_PACKAGE");
        Tap(BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_CODE);
        Seconds(0.5f);
        Check("a package's number is accepted as a package", !MessageBox.GetActive());
        Shot("console-offer");
        Press(Keys.Escape);
        Shot("console-shop");
        Ask("Panel/PackageInputField", "1", BTC_TYPE2.eBTC_DEV_SHOP_PACKAGE_OPEN, "console-opening");
        Until("the server answers", () => MessageBox.GetActive(), ServerPatience);
        Shot("console-package");
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        Press(Keys.Escape); // ends typing
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    /// <summary>Photographs the user's player with the developer buttons. Each photo must replace the previous one.</summary>
    private void TakePhotos()
    {
        Seconds(0.5f);
        Tap(BTC_TYPE2.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_PAGE);
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_PHOTO);
        Seconds(0.5f);
        RawImage photo = World.FindAll("Photo/Profile").Single().Require<RawImage>("Frame/Photo");
        Texture? profile = photo.Texture;
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_TAKE_TEMP_PHOTO);
        Check("a new photo of the user's player shows", photo.Texture is { } taken && taken != profile);
        Shot("console-photo");
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_TAKE_PHOTO);
        Until("the photos of the team are taken", () => !UI.IsLocked);
        Texture? before = photo.Texture;
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_TAKE_PHOTO_REFRESH);
        Check("the latest photo of the user's player shows", photo.Texture is { } newest && newest != before);
        Press(Keys.Escape); // the panel of photos
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void Ask(string field, string number, BTC_TYPE2 open, string picture)
    {
        Tap(field);
        Type(number);
        Tap(open);
        Seconds(0.5f);
        Shot(picture);
    }

    /// <summary>Checks that the performance figures change, and that the panel shows the batter's contact value.</summary>
    private void LookAtDerby()
    {
        Seconds(1);
        Tap(BTC_TYPE2.eBTC_GAME_START1);
        Until("the first pitch is thrown", () => KOV.BALL_MANAGER.PTHROW_BALL is { BACTIVE: true }, ServerPatience);
        Tap(BTC_TYPE2.eBTC_DEV_TOOL);
        Frames(2);
        string cost = TextAt("Figures/Cost");
        Shot("console-derby");
        Frames(2);
        Check("the performance figures change", TextAt("Figures/Cost") != cost);
        Check(
            "the console is cleared as the match begins",
            Console.Book.All.All(line => line.Entry.Message != "A ball was thrown"));
        Check(
            "the panel shows the batter's contact",
            TextAt("HomerunDlg/Panel/Contact").StartsWith("컨택:", StringComparison.Ordinal));
    }

    private static string LastRow => Console.m_List.Owner.GetAllInChildren<ConsoleRow>()
        .Where(row => row.Owner.ActiveInHierarchy).MinBy(row => row.Transform.Position.Y)!.m_Message.Value;

    private void DrawCircle()
    {
        for (int i = 0; i <= 60; i++)
        {
            (float y, float x) = MathF.SinCos(i / 60f * MathF.Tau);
            Point(Window.Size / 2 + new Vector2(x, y) * 345, held: true);
        }

        Point(Vector2.Zero, held: false);
    }
}
