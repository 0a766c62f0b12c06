using System.Collections;

namespace Longball.Game.Tests;

public sealed class CoreTests : GameTest
{
    [Fact]
    public void AJobWaitsOnlyWhereItYieldsAfterItsFirstStepAndAReplacedJobEndsUnfinished()
    {
        List<string> steps = [];
        IEnumerator first = Start("a");
        first.MoveNext();
        Assert.Equal(["a0", "a1"], steps);

        IEnumerator second = Start("b");
        Assert.False(first.MoveNext());
        second.MoveNext();
        Assert.False(second.MoveNext());
        Assert.Equal(["a0", "a1", "b0", "b1", "b2", "b done"], steps);

        IEnumerator Start(string name) => CoRutineManager2.RegistWorker(new(CORUTINE_VALUE_TYPE2.eCVT_NONE, step =>
        {
            steps.Add($"{name}{step}");
            return step < 2 ? CORUTINE_RESULT2.eCR_CONTINUE_YIELD : CORUTINE_RESULT2.eCR_COMPLETE;
        }, () => steps.Add($"{name} done")));
    }

    [Fact]
    public void APoolHandsOutInTurnAndNeverTheSameObjectTwice()
    {
        var pool = new PlayCacheManager();
        (Pooled first, Pooled second) = (new(), new());
        Array.ForEach([first, second, first], pool.Push);
        Assert.Same(first, pool.Pop<Pooled>());
        Assert.Same(second, pool.Pop<Pooled>());
        Assert.NotSame(first, pool.Pop<Pooled>());
    }

    [Fact]
    public void TheCameraBlendsTheShortWayAndADelayedSwitchFiresOnce()
    {
        HPlayManager.Boot();
        HGameCameraManager camera = KOV.GAME_CAMERA;
        camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R_HIT_L);
        camera.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R, CAMERA_ACTION.eCA_LERP, 1);
        Step(0.5f);
        Assert.True(camera.MAIN_TRANSFORM.Forward.Z > 0.95f, "the camera must not tumble through the long way round");

        camera.ActiveCamera(E_CAMERA_TYPE2.eCT_PAPP, CAMERA_ACTION.eCA_DELAY, 0.5f);
        Step(0.4f);
        Assert.Equal(E_CAMERA_TYPE2.eCT_BATTER_R, camera.CAMERA_TYPE);
        Step(0.2f);
        Assert.Equal(E_CAMERA_TYPE2.eCT_PAPP, camera.CAMERA_TYPE);
    }

    [Fact]
    public void EffectsShareSixChannelsAndMusicChangesByFading()
    {
        HPlayManager.Boot();
        var sound = SoundManager.Instance = new();
        List<AUDIO_CLIP> heard = [];
        sound.Played += heard.Add;
        for (int i = 0; i < 7; i++)
        {
            sound.PlayEffect(AUDIO_CLIP.eff_game_hit1);
            sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.Perfect_Game, bLoop: true);
        }
        Assert.Equal((6, 1), (heard.Count(clip => clip == AUDIO_CLIP.eff_game_hit1), heard.Count(clip => clip == AUDIO_CLIP.Perfect_Game)));

        Clock.TimeScale = 0;
        sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.eff_btn_ok, fFade: 1);
        Step(0.9f);
        Assert.True(sound.IsPlay(SOUND_TYPE.eST_BGM));
        Step(0.6f);
        Assert.False(sound.IsPlay(SOUND_TYPE.eST_BGM) || sound.IsPlay(SOUND_TYPE.eST_EFX));
    }

    private sealed class Pooled : TPCacheObject;
}
