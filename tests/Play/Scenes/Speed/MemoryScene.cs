namespace Longball.Play;

/// <summary>What the game holds on to, back on the map after each of ten stages in a row.</summary>
[ByHand]
internal sealed class MemoryScene : MeasuredScene
{
    private const int Stages = 10;
    private const double Megabyte = 1 << 20;

    protected override void Run()
    {
        var table = new MarkdownTable(
            "After stage", "Managed, MB", "Process, MB", "Objects", "Textures", "Meshes", "Render targets");
        StartTour();
        for (int played = 1, stage = 1; played <= Stages; played++)
        {
            EnterStage(1, stage);
            BatUntil("the result", () => Now == TMATCHPLAYER_STATE.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, limit: 600);
            bool cleared = KOV.SINGLE.m_SResult.btRecvReward1 > 0;
            ReturnToMap();
            table.Add([$"{played}: 1-{stage}", .. Weigh()]);
            stage += cleared ? 1 : 0;
        }
        table.Print();
    }

    private static string[] Weigh()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        App.Draw();
        (int textures, int meshes, int targets) = Rendering.Alive;
        return
        [
            $"{GC.GetTotalMemory(forceFullCollection: true) / Megabyte:0.0}", $"{Environment.WorkingSet / Megabyte:0}",
            $"{World.Roots.Sum(CountBranch)}", $"{textures}", $"{meshes}", $"{targets}",
        ];
    }

    private static int CountBranch(SceneObject node) => 1 + node.Children.ToArray().Sum(CountBranch);

    private void ReturnToMap()
    {
        Seconds(5);
        Tap(BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Seconds(5);
        while (ControlFor(BTC_TYPE2.eBTC_SINGLE_LEVEL_MENU_OPEN) is not null)
        {
            Tap(BTC_TYPE2.eBTC_SINGLE_LEVEL_MENU_OPEN);
            Seconds(5);
        }
    }
}
