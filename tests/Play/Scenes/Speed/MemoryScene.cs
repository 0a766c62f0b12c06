namespace Longball.Play;

/// <summary>Measures the memory in use on the map after three stages in each area, each given up at the first pitch.</summary>
[ByHand]
internal sealed class MemoryScene : MeasuredScene
{
    private const int StagesEach = 3;
    private const double Megabyte = 1 << 20;

    protected override void Run()
    {
        var table = new MarkdownTable(
            "After stage", "Managed, MB", "Process, MB", "Objects", "Textures", "Meshes", "Render targets");
        Audio.Open();
        StartTour();
        ClearEveryStage();
        UI.OnClick(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL_LIST);
        for (int level = 1; level <= Tour.LastLevel; level++)
        {
            for (int stage = 1; stage <= StagesEach; stage++)
            {
                EnterStage(level, stage);
                BatUntil("the first pitch is thrown", () => Now == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_THROW);
                GiveUp();
                UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
                Seconds(5);
            }

            table.Add([$"{level * StagesEach}: {level}-{StagesEach}", .. Weigh()]);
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
}
