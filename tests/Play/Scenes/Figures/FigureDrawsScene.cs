namespace Longball.Play;

/// <summary>A fully dressed figure takes only a few draw calls, which always show its current clothes.</summary>
internal sealed class FigureDrawsScene : FigureStudio
{
    private const int FloorDraws = 1;

    protected override void Photograph()
    {
        TBAEUIPlayer figure = Stand(Card(Ace), 12, E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT, "B_Gesture_Normal");
        figure.Outfit.Attach(HItemManager.GogglesParts + 2, ATTACH_EQUIP.eAE_GOGGLE);
        figure.OBJECT!.Get<Animator>()!.Enabled = false;

        Quality.SplitsVariants = true;
        Texture split = Look();
        Check(
            "a software renderer takes ten draws for a figure: eight paints, outline, pictures",
            Rendering.Count.Draws - FloorDraws == 10);

        Quality.SplitsVariants = false;
        Texture whole = Look();
        Check(
            "a graphics card takes three draws for a figure: paint, outline, pictures", Rendering.Count.Draws - FloorDraws == 3);
        Check("the shadow takes one draw", Rendering.ShadowCount.Draws == 1);
        Check("the figure looks the same with ten draws and with three", Difference(split, whole) < 20);

        figure.SetActiveBat(false);
        Check("a hidden part is not drawn", Difference(whole, Look()) > 500);
        figure.SetActiveBat(true);
        figure.Outfit.Attach(HItemManager.GogglesParts + 1, ATTACH_EQUIP.eAE_GOGGLE);
        Check("a new part is drawn", Difference(whole, Look()) > 100);
        figure.Outfit.Attach(HItemManager.GogglesParts + 2, ATTACH_EQUIP.eAE_GOGGLE);
        Check("with his first goggles the figure looks as before", Difference(whole, Look()) < 20);
        Pose("B_R_wait", 0);
        Check("a new pose is drawn", Difference(whole, Look()) > 5000);

        int near = Rendering.Count.Triangles;
        Check("the shadow has far fewer triangles than the figure", Rendering.ShadowCount.Triangles < near / 3);
        Snap(240, 400, new Vector3(0, 1.1f, 0), 9, -20);
        Check("a figure far away has far fewer triangles", Rendering.Count.Triangles < near / 2);
        Sheet("figure-draws", 6);
    }

    private static int Difference(Texture a, Texture b) => a.Pixels.Zip(b.Pixels).Count(pair =>
        Math.Abs(pair.First.R - pair.Second.R)
        + Math.Abs(pair.First.G - pair.Second.G)
        + Math.Abs(pair.First.B - pair.Second.B) > 8);

    private Texture Look()
    {
        Snap(240, 400, new Vector3(0, 1.1f, 0), 2.4f, -20);
        return Pictures[^1];
    }
}
