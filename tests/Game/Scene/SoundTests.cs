namespace Longball.Game.Tests;

/// <summary>Sound channels, fades and switches.</summary>
public sealed class SoundTests : GameTest
{
    public SoundTests()
    {
        HPlayManager.Boot();
        SoundManager.Instance = new();
    }

    private static SoundManager Sound => SoundManager.Instance;

    [Fact]
    public void EffectsShareSixChannelsAndMusicChangesByFading()
    {
        List<AUDIO_CLIP> heard = [];
        Sound.Played += heard.Add;
        for (int i = 0; i < 7; i++)
        {
            Sound.PlayEffect(AUDIO_CLIP.eff_game_hit1);
            Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.Perfect_Game, bLoop: true);
        }
        Assert.Equal(6, heard.Count(clip => clip == AUDIO_CLIP.eff_game_hit1));
        Assert.Single(heard, AUDIO_CLIP.Perfect_Game);

        Clock.TimeScale = 0;
        Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.eff_btn_ok, fFade: 1);
        Step(0.9f);
        Assert.True(Sound.IsPlay(SOUND_TYPE.eST_BGM));
        Step(0.6f);
        Assert.False(Sound.IsPlay(SOUND_TYPE.eST_BGM) || Sound.IsPlay(SOUND_TYPE.eST_EFX));
    }

    [Fact]
    public void QuietMusicFadesAtItsOwnVolumeAndDoesNotPassItOn()
    {
        Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.bgm_highlight, bLoop: true, volume: 0.3f);
        Sound.PlayBGM_Lobby();
        Step(0.2f);
        Assert.Equal(0.3f, Sound.GetVolume(SOUND_TYPE.eST_BGM));

        Step(0.2f);
        Assert.Equal(1, Sound.GetVolume(SOUND_TYPE.eST_BGM));
    }

    [Fact]
    public void TheCommentatorFinishesHisSentenceUnlessHeIsCutShort()
    {
        var said = new List<AUDIO_CLIP>();
        Sound.Played += said.Add;
        Sound.PlayCommentary(AUDIO_CLIP.eff_btn_ok);
        Sound.PlayCommentary(AUDIO_CLIP.eff_hr_playball);
        Sound.UpdateSound(0);
        Assert.Equal([AUDIO_CLIP.eff_btn_ok], said);

        Sound.PlayCommentary(AUDIO_CLIP.eff_hr_sign, bStop: true);
        Assert.Equal([AUDIO_CLIP.eff_btn_ok, AUDIO_CLIP.eff_hr_sign], said);
    }

    [Fact]
    public void ACrowdThatIsSwitchedOffIsSilentFromItsFirstFrame()
    {
        GAME_OPTION_MANAGER.AMBIENT_SOUND_ON = false;
        Step(0.1f);
        Sound.Play(SOUND_TYPE.eST_AMBIENT_SOUND2, AUDIO_CLIP.eff_crowd_shout);
        GAME_OPTION_MANAGER.AMBIENT_SOUND_ON = true;

        Assert.Equal(0, Sound.GetVolume(SOUND_TYPE.eST_AMBIENT_SOUND2));
    }
}
