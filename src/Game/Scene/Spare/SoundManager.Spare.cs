namespace Longball.Game.Scene;

// For whoever knows a sound by its name, wants a certain channel, or leads the crowd's songs.
public sealed partial class SoundManager
{
    private static readonly AUDIO_CLIP[] s_runnerClaps =
        [AUDIO_CLIP.cheer_People_clap1, AUDIO_CLIP.cheer_People_clap2, AUDIO_CLIP.cheer_People_clap3];

    private readonly int[] m_CheerSongCount = [-1, -1];

    /// <summary>Music asked for by name waits until the present music has ended.</summary>
    public void Play(SOUND_TYPE type, string clipName, float fFade = 0, bool bLoop = false, float volume = 1)
    {
        if (type != SOUND_TYPE.eST_BGM || !IsPlay(type))
        {
            Play(type, AudioCache.IdOf(clipName), fFade, bLoop, volume: volume);
        }
    }

    /// <summary>Whether an effect of that name is sounding.</summary>
    public bool IsPlayEFX(string name) =>
        m_SoundList.Take(EffectChannels).Any(channel => channel.IsPlaying && $"{channel.Clip}" == name);

    /// <summary>Whether the whole pool of effects, or a channel outside it, is busy.</summary>
    public bool IsPlaying(SOUND_TYPE type) => IsEffect(type) ? IdleEffectChannel() is null : this[type].IsPlaying;

    /// <summary>Until the channel's next clip.</summary>
    public void SetVolume(SOUND_TYPE type, float fVolume) => ChannelOf(type)?.SetVolume(fVolume);

    public void OnPause(SOUND_TYPE type) => ChannelOf(type)?.SetPaused(true);

    public void OnResume(SOUND_TYPE type) => ChannelOf(type)?.SetPaused(false);

    /// <summary>Frees the recordings of the menus.</summary>
    public void Clear_LobbyList() => Clear(enumAudioFolder.LOBBY);

    /// <summary>A click for what the player has pressed, but not for what a clip reports.</summary>
    public void OnClickSoundForIngame(BTC_TYPE2 eType)
    {
        if (!$"{eType}".StartsWith("eBTC_TIMELINE", StringComparison.Ordinal))
        {
            PlayEffect(AUDIO_CLIP.eff_btn_ok2);
        }
    }

    /// <summary>Goes over to another song on whichever crowd channel is free.</summary>
    public void PlayCheer(AUDIO_CLIP eClip)
    {
        (SOUND_TYPE from, SOUND_TYPE to) = IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND1)
            ? (SOUND_TYPE.eST_AMBIENT_SOUND1, SOUND_TYPE.eST_AMBIENT_SOUND2)
            : (SOUND_TYPE.eST_AMBIENT_SOUND2, SOUND_TYPE.eST_AMBIENT_SOUND1);
        if (HasCrowd)
        {
            Stop(from, CrowdFade);
            PlayCrowd(to, eClip, CrowdFade, loop: true);
        }
    }

    /// <summary>Claps for the men on base, the more the louder; without any, a song.</summary>
    public void PlayCheerSong(int runnerCount) =>
        PlayCheer(runnerCount is >= 1 and <= 3 ? s_runnerClaps[runnerCount - 1] : s_cheerSongs[Rng.Range(0, 3)]);

    /// <summary>Only the side at bat is clapped on, and with the bases full the stands hold their breath.</summary>
    public void PlayCheerSong(bool bAtkTeam, int runnerCount)
    {
        if (!bAtkTeam || runnerCount < 3)
        {
            PlayCheerSong(!bAtkTeam ? 0 : runnerCount > 0 ? runnerCount + 1 : 0);
        }
    }

    /// <summary>Clears the air for the roar after a home run.</summary>
    public void PlayCheerSongHR() => Stop(SOUND_TYPE.eST_AMBIENT_SOUND2, CrowdFade);

    public void PlayCheerSongDrun(bool bAttack)
    {
        if (!IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND2))
        {
            PlayCrowd(
                SOUND_TYPE.eST_AMBIENT_SOUND2, bAttack ? AUDIO_CLIP.cheer_game_drun1 : AUDIO_CLIP.cheer_game_drun2, CrowdFade,
                loop: true);
        }
    }

    public void StopCheerSong()
    {
        Stop(SOUND_TYPE.eST_AMBIENT_SOUND1, CrowdFade);
        Stop(SOUND_TYPE.eST_AMBIENT_SOUND2, CrowdFade);
    }

    /// <summary>Leads a side's supporters through their four songs.</summary>
    public int GetCheerSong(TEAM_TYPE eTType) =>
        m_CheerSongCount[(int)eTType] = (m_CheerSongCount[(int)eTType] + 1) % s_cheerSongs.Length;
}
