namespace Longball.Play;

/// <summary>
/// Half an inning that is computed pitch by pitch and shown on the figures. <c>./scene Simulation -10 -12 260 eSR_SSMAN</c> shows one
/// ball, with its elevation, direction and force, and follows the shortstop; without a role one sees the whole infield.
/// </summary>
internal sealed class SimulationScene : TestScene
{
    private SimulatedMatch _match = null!;
    private SIPLAYER_ROLE? _followed;

    private static Camera Camera => KOV.GAME_CAMERA.MAIN_CAMERA;

    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        DressTeam();
        float[] ball = [.. Arguments.Take(3).Select(float.Parse)];
        _followed = Arguments.Length > 3 ? Enum.Parse<SIPLAYER_ROLE>(Arguments[3]) : null;
        _match = SimulatedMatch.Start(
            ball is [var elevation, var direction, var force] ? new ScriptedHit(elevation, direction, force) : new ModelPitches());
        TURN_RESULT result;
        int balls = 0;
        do
        {
            result = _match.Engine.PlayTurn();
            if (IsWatched || _match.Engine.MD_RESULT == SI_RESULT.eSI_HIT)
            {
                Show($"simulation-{++balls}");
            }
        }
        while (result != TURN_RESULT.eTR_CHANGE_INNING && ball.Length == 0);
    }

    private void Show(string name)
    {
        int pace = Arguments.Length > 0 ? 15 : 60;
        var start = new TBAEPlayInfoSave();
        start.BuildSaveData(_match.Engine.CAPTURE_PLAY_INFO!);
        Check("the turn can be shown", _match.Play(start));
        for (int frame = 0; KOV.TBE_RECORDER.RECORDER.PlayMessages.Count > 0; frame++)
        {
            KOV.TBE_RECORDER.Update(FrameLength);
            Frames();
            Aim();
            if (!IsWatched && frame % pace == 0)
            {
                Shot($"{name}-{frame / pace:D2}");
            }
        }

        _match.EndShow();
    }

    private void Aim()
    {
        KOV.GAME_CAMERA.ClearCameraType();
        KOV.GAME_CAMERA.LOOK_AT.Enabled = false;
        bool near = _followed is not null;
        Vector3 place = near ? _match.Shown!.GetPlayer(_followed!.Value)?.GetPosition() ?? default : new(0, 0, 22);
        Camera.Transform.Position = near ? place + new Vector3(3, 2, -5) : new(0, 26, -24);
        Camera.Transform.LookAt(place with { Y = 1 });
        Camera.FieldOfView = near ? 45 : 55;
    }
}
