namespace Longball.Game.Scene;

/// <summary>Shows one or two runners on base, each in a live picture of his own over the game.</summary>
public sealed class TPRunnerDirector
{
    // The camera's distance from the runner, towards the mound, and its height above the ground, in metres.
    private const float CameraDistance = 5.5f;
    private const float CameraHeight = 1.7f;

    private static readonly RUNNER_TYPE[] s_bases =
        [RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_2ST_BASE, RUNNER_TYPE.eRT_3ST_BASE];
    private static readonly string[] s_cards = ["1Base", "2Base", "3Base"];

    private SceneObject? m_Root;

    public void LoadRunnerDirector(TBAEPlayInfo tplay_info)
    {
        Clear();
        m_Root = HDATA.IF.LoadObject("PreFabs/RunnerCam_Group");
        if (m_Root is null)
        {
            Log.Error(" LoadRunnerDirector, 데이터 로드 오류!!");
            return;
        }

        InitilaizeDirector(tplay_info);
    }

    /// <summary>
    /// Sets up the pictures for the occupied bases. Logs an error if there is no runner or if the bases are full.
    /// </summary>
    public void InitilaizeDirector(TBAEPlayInfo tplay_info)
    {
        TBAERunnerManager runners = tplay_info.ATTACK_TEAM.ATTACK_RUNNER;
        RUNNER_TYPE[] taken = Array.FindAll(s_bases, runners.IsExistRunner);
        if (taken.Length is not (1 or 2))
        {
            Log.Error($"여기로 들어오면 안됨!!!!!!! 러너카운트가 0이거나 3입니다. !!!! rCount = {taken.Length}");
            return;
        }

        bool single = taken.Length == 1;
        Show("1", single ? runners.GetRunner(taken[0]) : null, taken[0]);
        Show("2_1", single ? null : runners.GetRunner(taken[0]), taken[0]);
        Show("2_2", single ? null : runners.GetRunner(taken[^1]), taken[^1]);
    }

    public void Clear()
    {
        m_Root?.Destroy();
        m_Root = null;
    }

    private void Show(string view, TBAEPlayer? runner, RUNNER_TYPE taken)
    {
        SceneObject camera = m_Root!.Find($"RunnnerCam{view}")!;
        SceneObject canvas = m_Root.Find($"Canvas_{view}")!;
        camera.SetActive(runner is not null);
        canvas.SetActive(runner is not null);
        if (runner?.GetBaseObject()?.FindDeep("Bip001 Spine") is not { } trunk)
        {
            return;
        }

        foreach ((RUNNER_TYPE type, string name) in s_bases.Zip(s_cards))
        {
            SceneObject card = canvas.Find($"UIRunnerInfo/{name}")!;
            card.SetActive(type == taken);
            card.Find("Name")!.Get<Text>()!.Value = runner.PLAYER_CARD.GetPlayerNameLocalization();
        }

        Vector3 place = runner.GetPosition();
        Vector3 toMound = (BBMath.Mound - place).Normalized();
        camera.Transform.Position = place + (toMound * CameraDistance) + new Vector3(0, CameraHeight, 0);
        camera.Get<CameraLookAt>()!.Watch(trunk, holdHeight: true);
    }
}
