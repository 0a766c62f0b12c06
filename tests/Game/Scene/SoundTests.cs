/*
 * Drives the SoundManager through its public calls and observes it in two ways: the Played event,
 * which lists the clips that were really started, and queries such as IsPlay and GetVolume, which
 * tell the state of a channel. Time moves only through Step or UpdateSound, so several calls in a
 * row happen at the same instant and compete for channels. Many tests switch GAME_OPTION_MANAGER
 * options, which the manager or a SoundUnit reads, so the order of switching, playing and stepping
 * matters.
 */
namespace Longball.Game.Tests;

/// <summary>Sound channels, fades and switches.</summary>
public sealed class SoundTests : GameTest
{
    /// <summary>
    /// Runs before each test, as xUnit makes a new instance every time. The new manager starts with
    /// no playing channels and no Played handlers from an earlier test.
    /// </summary>
    public SoundTests()
    {
        HPlayManager.Boot();
        SoundManager.Instance = new();
    }

    private static SoundManager Sound => SoundManager.Instance;

    [Fact]
    public void EffectsShareSixChannels()
    {
        List<AUDIO_CLIP> heard = [];
        Sound.Played += heard.Add;
        // No time passes in the loop, so no effect can end and free its channel; the seventh
        // request is dropped without raising Played.
        for (int i = 0; i < 7; i++)
        {
            Sound.PlayEffect(AUDIO_CLIP.eff_game_hit1);
        }

        Assert.Equal(6, heard.Count);
    }

    [Fact]
    public void MusicPlaysOnUntilOtherMusicFadesItOut()
    {
        List<AUDIO_CLIP> heard = [];
        Sound.Played += heard.Add;
        Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.Perfect_Game, bLoop: true);
        Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.Perfect_Game, bLoop: true);
        // The second request for the music that is already running was ignored and did not start
        // it again.
        Assert.Equal([AUDIO_CLIP.Perfect_Game], heard);

        // Stopping the game clock shows that the fade runs on real time. At 0.9 s the fade of 1 s
        // isn't over; by 1.5 s neither the old music nor the new clip, which doesn't loop, is
        // playing.
        Clock.TimeScale = 0;
        Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.eff_btn_ok, fFade: 1);
        Step(0.9f);
        Assert.True(Sound.IsPlay(SOUND_TYPE.eST_BGM));
        Step(0.6f);
        Assert.False(Sound.IsPlay(SOUND_TYPE.eST_BGM));
    }

    [Fact]
    public void AFadingSoundIsCutOffOnlyWhenAllEffectChannelsAreTaken()
    {
        Sound.PlayEffect(AUDIO_CLIP.eff_crowd_shout);
        // Starts a fade of 1 s that makes no progress here, because the test never steps, so the
        // shout keeps its channel.
        Sound.StopAll(1);
        // The shout and five hits fill the six channels, so it is still heard at the sixth check.
        // The sixth hit then finds none free and takes the shout's.
        for (int i = 1; i <= 6; i++)
        {
            Assert.True(IsHeard(AUDIO_CLIP.eff_crowd_shout));
            Sound.PlayEffect(AUDIO_CLIP.eff_game_hit1);
        }

        Assert.False(IsHeard(AUDIO_CLIP.eff_crowd_shout), "the fading sound still has a channel");
    }

    [Fact]
    public void TheVolumeOfNewMusicAppliesOnlyAfterTheOldHasFadedOut()
    {
        Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.bgm_highlight, bLoop: true, volume: 0.3f);
        Sound.PlayBGM_Lobby();
        Step(0.2f);
        // The old music is still fading, yet GetVolume reports the volume it was given and not the
        // faded level.
        Assert.Equal(0.3f, Sound.GetVolume(SOUND_TYPE.eST_BGM));

        Step(0.2f);
        Assert.Equal(1, Sound.GetVolume(SOUND_TYPE.eST_BGM));
        Sound.SetVolume(SOUND_TYPE.eST_BGM, 0.4f);
        Assert.Equal(0.4f, Sound.GetVolume(SOUND_TYPE.eST_BGM));
        // Volumes above 1 are cut down to 1.
        Sound.SetVolume(SOUND_TYPE.eST_BGM, 1.5f);
        Assert.Equal(1, Sound.GetVolume(SOUND_TYPE.eST_BGM));
    }

    [Fact]
    public void ACommentWaitsForTheCurrentOneUnlessToldToInterruptIt()
    {
        var said = new List<AUDIO_CLIP>();
        Sound.Played += said.Add;
        Sound.PlayCommentary(AUDIO_CLIP.eff_btn_ok);
        Sound.PlayCommentary(AUDIO_CLIP.eff_hr_playball);
        // An update of zero seconds gives the queue a chance to move on while the first comment
        // can't have ended.
        Sound.UpdateSound(0);
        Assert.Equal([AUDIO_CLIP.eff_btn_ok], said);

        Sound.PlayCommentary(AUDIO_CLIP.eff_hr_sign, bStop: true);
        // The interrupting comment starts within the call, ahead of the one that was waiting,
        // which has not been heard.
        Assert.Equal([AUDIO_CLIP.eff_btn_ok, AUDIO_CLIP.eff_hr_sign], said);
    }

    [Fact]
    public void QueuedCommentsArePlayedOneAfterAnother()
    {
        var said = new List<AUDIO_CLIP>();
        Sound.Played += said.Add;
        Sound.PlayCommentary(AUDIO_CLIP.eff_call_playball3);
        Sound.PlayCommentary(AUDIO_CLIP.eff_call_out2);
        Assert.Equal(1, Sound.GetVolume(SOUND_TYPE.eST_COMMENTARY));
        // Three seconds outlast the first comment, so the second starts from the queue without
        // another call.
        Step(3);
        Assert.Equal([AUDIO_CLIP.eff_call_playball3, AUDIO_CLIP.eff_call_out2], said);
    }

    /// <summary>Compares the loudest 50 ms of each clip.</summary>
    [Fact]
    public void TheBatIsTheLoudestSoundOfAHit()
    {
        AUDIO_CLIP[] cracks =
        [
            AUDIO_CLIP.eff_game_hit1, AUDIO_CLIP.eff_game_hit2, AUDIO_CLIP.eff_game_hit3, AUDIO_CLIP.eff_game_hit_hr,
            AUDIO_CLIP.eff_hr_game_hit_mega2, AUDIO_CLIP.eff_hr_game_hit_overdrive,
        ];
        AUDIO_CLIP[] others =
        [
            AUDIO_CLIP.eff_tornado, AUDIO_CLIP.eff_hr_target, AUDIO_CLIP.eff_hr_combo1, AUDIO_CLIP.eff_hr_combo2,
            AUDIO_CLIP.eff_hr_combo3, AUDIO_CLIP.eff_crowd_clap, AUDIO_CLIP.eff_crowd_shout, AUDIO_CLIP.cheer_People4,
            AUDIO_CLIP.eff_call_foul_2, AUDIO_CLIP.eff_call_playball3,
        ];
        float Loudest(AUDIO_CLIP clip) => Sound.m_AudioCache.GetAudioClip(clip)!.Loudest;
        // The loudest of the others is held against the quietest crack: if that one is at -10, the
        // others may reach -14. The lower bound keeps them from all being too faint, and means the
        // quietest crack must be at -14 or above.
        Assert.InRange(others.Max(Loudest), -18, cracks.Min(Loudest) - 4);
        // The tornado has to stay further below the bat than the rest, by 8 instead of 4.
        Assert.InRange(Loudest(AUDIO_CLIP.eff_tornado), -40, cracks.Min(Loudest) - 8);
    }

    [Fact]
    public void ACrowdThatIsSwitchedOffIsSilentFromItsFirstFrame()
    {
        GAME_OPTION_MANAGER.AMBIENT_SOUND_ON = false;
        // Lets the manager run an update with the crowd switched off before the sound starts.
        Step(0.1f);
        Sound.Play(SOUND_TYPE.eST_AMBIENT_SOUND2, AUDIO_CLIP.eff_crowd_shout);
        // No update follows the switch back on, so the volume of 0 must have been set by Play
        // itself.
        GAME_OPTION_MANAGER.AMBIENT_SOUND_ON = true;

        Assert.Equal(0, Sound.GetVolume(SOUND_TYPE.eST_AMBIENT_SOUND2));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void TheEffectAndCrowdSwitchesMuteOnlyTheirOwnSounds(bool effects, bool crowd)
    {
        (GAME_OPTION_MANAGER.EFFECT_SOUND_ON, GAME_OPTION_MANAGER.AMBIENT_SOUND_ON) = (effects, crowd);
        List<AUDIO_CLIP> heard = [];
        Sound.Played += heard.Add;
        Sound.PlayCrowdReaction(AUDIO_CLIP.eff_crowd_clap);
        // Though played on an effect channel, this shout follows the crowd switch, as the expected
        // lists show.
        Sound.Play(SOUND_TYPE.eST_EFX_SPECIAL, AUDIO_CLIP.eff_crowd_shout);
        Sound.PlayBat(400);
        (GAME_OPTION_MANAGER.EFFECT_SOUND_ON, GAME_OPTION_MANAGER.AMBIENT_SOUND_ON) = (true, true);
        // Muted sounds don't raise Played, so the list holds the two crowd clips or the bat alone.
        // PlayBat picks eff_game_hit_hr for 400.
        Assert.Equal(crowd ? [AUDIO_CLIP.eff_crowd_clap, AUDIO_CLIP.eff_crowd_shout] : [AUDIO_CLIP.eff_game_hit_hr], heard);
    }

    [Theory]
    [InlineData(true, 1, AUDIO_CLIP.cheer_People_clap2)]
    [InlineData(true, 2, AUDIO_CLIP.cheer_People_clap3)]
    [InlineData(true, 3, null)]
    [InlineData(null, 2, AUDIO_CLIP.cheer_People_clap2)]
    [InlineData(null, 3, AUDIO_CLIP.cheer_People_clap3)]
    public void TheCrowdsClappingDependsOnTheNumberOfRunners(bool? atBat, int runners, AUDIO_CLIP? expected)
    {
        List<AUDIO_CLIP> heard = [];
        Sound.Played += heard.Add;
        // A null side selects the overload without a side, where it takes one more runner to get
        // the same clip: clap2 comes at 2 instead of 1.
        if (atBat is { } side)
        {
            Sound.PlayCheerSong(side, runners);
        }
        else
        {
            Sound.PlayCheerSong(runners);
        }

        // Single also fails the test if more than one clip was started; silence counts as null.
        Assert.Equal(expected, heard.Count > 0 ? heard.Single() : null);
    }

    [Fact]
    public void CrowdSongsAlternateBetweenTwoChannelsAndStopTogether()
    {
        Sound.PlayCheer(AUDIO_CLIP.cheer_People1);
        Sound.PlayCheer(AUDIO_CLIP.cheer_People2);
        // The second song went to the other channel and ended the first, so the two are not heard
        // together.
        Assert.Equal((false, true), (Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND1), Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND2)));
        Sound.PlayCheerSongDrun(bAttack: true);
        Sound.PlayCheer(AUDIO_CLIP.cheer_People3);
        Assert.True(Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND1));

        Sound.StopCheerSong();
        Assert.False(Sound.IsPlaying(SOUND_TYPE.eST_AMBIENT_SOUND1) || Sound.IsPlaying(SOUND_TYPE.eST_AMBIENT_SOUND2));

        Sound.PlayShortCheerSongPeople(AUDIO_CLIP.cheer_People_clap1);
        Sound.PlayCrowdReaction(AUDIO_CLIP.cheer_People_clap2);
        Sound.PlayCheerSongHR();
        Assert.Equal((true, false), (Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND1), Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND2)));
        // Every call moves a counter on, so the fifth call comes round to song 0 again.
        Assert.Equal([0, 1, 2, 3, 0], Enumerable.Range(0, 5).Select(_ => Sound.GetCheerSong(TEAM_TYPE.eTM_HOME)));
    }

    [Theory]
    [InlineData(SOUND_TYPE.eST_EFX, false, true)]
    [InlineData(SOUND_TYPE.eST_EFX, true, false)]
    [InlineData(SOUND_TYPE.eST_EFX_2, false, false)]
    [InlineData(SOUND_TYPE.eST_AMBIENT_SOUND1, false, false)]
    public void HidingAnObjectStopsItsSoundsExceptOneShotEffectsOfCertainTypes(SOUND_TYPE type, bool loop, bool ringsOut)
    {
        SceneObject speaker = new("Speaker");
        // Adding the unit to an active object starts its sound at once, so its volume can be read
        // from the channel without a step.
        speaker.Add(new SoundUnit { m_SoundType = type, m_clipName = "eff_hr_fever_bgm", m_Loop = loop, m_fVolume = 0.4f });
        Assert.Equal(0.4f, Sound.GetVolume(type));

        speaker.SetActive(false);
        // Of the cases listed, just the eST_EFX sound without a loop rings out; a loop would go on
        // with nobody to stop it, and the other two types stop even without one.
        Assert.Equal(ringsOut, Sound.IsPlay(type));
        Assert.Equal(ringsOut, Sound.IsPlayEFX("eff_hr_fever_bgm"));
    }

    [Fact]
    public void ASoundUnitPlaysCommentaryOnlyIfTheOptionIsOn()
    {
        GAME_OPTION_MANAGER.COMMENTARY_SOUND_ON = false;
        SceneObject speaker = new("Speaker");
        speaker.Add(new SoundUnit { m_SoundType = SOUND_TYPE.eST_COMMENTARY, m_Clip = AUDIO_CLIP.eff_call_out2, m_Loop = true });
        Assert.False(Sound.IsPlay(SOUND_TYPE.eST_COMMENTARY));

        // Hiding and showing the object makes the unit start again. The option is read at that
        // moment, so it has to be switched on before the object is shown.
        speaker.SetActive(false);
        GAME_OPTION_MANAGER.COMMENTARY_SOUND_ON = true;
        speaker.SetActive(true);
        Assert.True(Sound.IsPlay(SOUND_TYPE.eST_COMMENTARY));
    }

    [Fact]
    public void MusicCanBeStartedByNameOnlyWhileNoneIsPlaying()
    {
        Sound.Play(SOUND_TYPE.eST_BGM, "bgm_highlight");
        // Started by name, music does not replace what is playing, unlike the call with an
        // AUDIO_CLIP, which fades the old music out.
        Sound.Play(SOUND_TYPE.eST_BGM, "Perfect_Game");
        Assert.Equal(AUDIO_CLIP.bgm_highlight, Sound.CURRENT_BGM);
    }

    [Fact]
    public void FreeingAFolderStopsItsSounds()
    {
        // Puts eff_btn_ok in the lobby folder and all other sounds in the game folder, so that
        // each of the two clear calls below stops exactly one of the two playing sounds. Rows are
        // matched by the number of their AUDIO_CLIP.
        foreach (NMSoundTBL_INFO row in KOV.TBL.Get<SI2SoundTBL>().m_List)
        {
            row.m_eFolder = row.m_id == (int)AUDIO_CLIP.eff_btn_ok ? enumAudioFolder.LOBBY : enumAudioFolder.INGAME;
        }

        Sound.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.bgm_highlight);
        Sound.PlayEffect(AUDIO_CLIP.eff_btn_ok);
        Sound.Clear_InGameSound();
        Assert.Equal((false, true), (Sound.IsPlay(SOUND_TYPE.eST_BGM), Sound.IsPlay(SOUND_TYPE.eST_EFX)));
        Sound.Clear_LobbyList();
        Assert.False(Sound.IsPlay(SOUND_TYPE.eST_EFX));
    }

    [Fact]
    public void ButtonEventsFromACutSceneMakeNoClickSound()
    {
        List<AUDIO_CLIP> heard = [];
        Sound.Played += heard.Add;
        Sound.OnClickSoundForIngame(BTC_TYPE2.eBTC_TIMELINE_3DPLAYER_ANIMATION_END);
        Sound.OnClickSoundForIngame(BTC_TYPE2.eBTC_HDERBY_PLAYBALL_ANIMATION_COMPLETE);
        // Two events go in and one click comes out, so one of them is silent; comparing the whole
        // list makes a second click fail.
        Assert.Equal([AUDIO_CLIP.eff_btn_ok2], heard);
    }

    [Fact]
    public void ASingleChannelCanBePaused()
    {
        Sound.PlayEffect(AUDIO_CLIP.eff_btn_ok2);
        Sound.OnPause(SOUND_TYPE.eST_EFX);
        // A minute is far longer than the clip, so it can still be playing only because its
        // channel's time stands still.
        Sound.UpdateSound(60);
        Assert.True(Sound.IsPlay(SOUND_TYPE.eST_EFX));
        Sound.OnResume(SOUND_TYPE.eST_EFX);
        Sound.UpdateSound(60);
        Assert.False(Sound.IsPlay(SOUND_TYPE.eST_EFX));
    }

    [Fact]
    public void AfterAPauseSoundsRestartUnlessTheyWereFadingOutOrDelayed()
    {
        // At 0.8 of the clip's length, one such step leaves a sound playing and two steps, 1.6
        // lengths, end it. The checks below depend on this.
        float most = 0.8f * Sound.m_AudioCache.GetAudioClip(AUDIO_CLIP.eff_hr_playball)!.Seconds;
        Sound.Play(SOUND_TYPE.eST_AMBIENT_SOUND1, AUDIO_CLIP.eff_hr_playball, take: 0);
        Sound.Play(SOUND_TYPE.eST_AMBIENT_SOUND2, AUDIO_CLIP.eff_hr_playball, take: 0);
        Sound.UpdateSound(most);
        Sound.Stop(SOUND_TYPE.eST_AMBIENT_SOUND2, fFade: most);
        Sound.PlayDelayed(SOUND_TYPE.eST_EFX_2, AUDIO_CLIP.eff_hr_playball, most, take: 0);
        Sound.OnPause();
        // This minute must count for nothing: not for the playing sounds, nor for the fade, nor
        // for the delay.
        Sound.UpdateSound(60);
        Sound.OnResume();
        Sound.UpdateSound(most);
        // The first sound had played 0.8 before the pause and would have ended had it gone on from
        // there; still playing after another 0.8, it must have begun anew. The fading one did not
        // come back.
        Assert.Equal((true, false), (Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND1), Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND2)));

        Sound.UpdateSound(most);
        // The restarted sound has now run 1.6 lengths and is over. The delayed one waited its 0.8
        // after the pause and is 0.8 into its clip; had it started at once on resuming, it would
        // have ended too.
        Assert.Equal((false, true), (Sound.IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND1), Sound.IsPlay(SOUND_TYPE.eST_EFX_2)));
    }

    [Fact]
    public void AMatchCanReplaceCommentaryClipsUntilItEnds()
    {
        AudioCache cache = Sound.m_AudioCache;
        AudioClip common = cache.GetAudioClip(AUDIO_CLIP.eff_call_playball3)!;
        // Any other clip will do as the replacement, since the test compares object identity and
        // not content.
        AudioClip own = cache.GetAudioClip(AUDIO_CLIP.eff_btn_ok)!;
        Assert.True(cache.AddCommentaryAudioClip(AUDIO_CLIP.eff_call_playball3, own, bRemove: false));
        // A clip that has been replaced once refuses a second replacement, and the first one stays
        // in force.
        Assert.False(cache.AddCommentaryAudioClip(AUDIO_CLIP.eff_call_playball3, common, bRemove: false));
        Assert.Same(own, cache.GetCommentaryClip(AUDIO_CLIP.eff_call_playball3));
        // Clearing the game's sounds also drops the replacement, so the common clip is found
        // again.
        Sound.Clear_InGameSound();
        Assert.Same(common, cache.GetCommentaryClip(AUDIO_CLIP.eff_call_playball3));
    }
}
