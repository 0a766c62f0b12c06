namespace Longball.Play;

/// <summary>The small pictures of the runners on base: two side by side, then a single one.</summary>
internal sealed class RunnersScene : TestScene
{
    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        var match = NinePlayerMatch.Start(10000101, 10000102, 10101);
        var director = new TPRunnerDirector();
        foreach (RUNNER_TYPE[] taken in (RUNNER_TYPE[][])
            [[RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_3ST_BASE], [RUNNER_TYPE.eRT_2ST_BASE]])
        {
            match.SetSituation(outs: 0, taken);
            director.LoadRunnerDirector(match.TPLAY_INFO);
            Seconds(0.5f);
            Check("there are as many pictures as runners", Canvases().Count(canvas => canvas.ActiveSelf) == taken.Length);
            Shot($"runners-{taken.Length}");
        }

        director.Clear();
        Frames();
        Check("the runners' pictures are gone", !Canvases().Any());
    }

    private static IEnumerable<SceneObject> Canvases() =>
        new[] { "1", "2_1", "2_2" }.SelectMany(view => World.FindAll($"RunnerCam_Group/Canvas_{view}"));
}
