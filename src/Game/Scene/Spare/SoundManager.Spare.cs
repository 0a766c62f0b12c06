namespace Longball.Game.Scene;

// Sounds by name, control over single channels, and the sounds of the crowd.
public sealed partial class SoundManager
{
    private static readonly AUDIO_CLIP[] s_runnerClaps =
        [AUDIO_CLIP.cheer_People_clap1, AUDIO_CLIP.cheer_People_clap2, AUDIO_CLIP.cheer_People_clap3];

    private readonly int[] m_CheerSongCount = [-1, -1];

    /// <summary>Plays a sound by its name. Does nothing for music while any music plays.</summary>
    public void Play(SOUND_TYPE type, string clipName, float fFade = 0, bool bLoop = false, float volume = 1)
    {
        if (type != SOUND_TYPE.eST_BGM || !IsPlay(type))
        {
            Play(type, AudioCache.IdOf(clipName), fFade, bLoop, volume: volume);
        }
    }

    /// <summary>Whether an effect of that name is playing.</summary>
    public bool IsPlayEFX(string name) =>
        m_SoundList.Take(EffectChannels).Any(channel => channel.IsPlaying && $"{channel.Clip}" == name);

    /// <summary>True if no channel is free for a sound of this type.</summary>
    public bool IsPlaying(SOUND_TYPE type) => IsEffect(type) ? IdleEffectChannel() is null : this[type].IsPlaying;

    /// <summary>Sets the volume until the channel plays its next clip.</summary>
    public void SetVolume(SOUND_TYPE type, float fVolume) => ChannelOf(type)?.SetVolume(fVolume);

    public void OnPause(SOUND_TYPE type) => ChannelOf(type)?.SetPaused(true);

    public void OnResume(SOUND_TYPE type) => ChannelOf(type)?.SetPaused(false);

    /// <summary>Frees the clips in the folder LOBBY.</summary>
    public void Clear_LobbyList() => Clear(enumAudioFolder.LOBBY);

    /// <summary>Plays a click for a control's event, but none for the <c>eBTC_TIMELINE</c> events.</summary>
    public void OnClickSoundForIngame(BTC_TYPE2 eType)
    {
        if (!$"{eType}".StartsWith("eBTC_TIMELINE", StringComparison.Ordinal))
        {
            PlayEffect(AUDIO_CLIP.eff_btn_ok2);
        }
    }

    /// <summary>Switches to another sound of the crowd, alternating between two channels so that they cross-fade.</summary>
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

    /// <summary>Plays clapping for one to three runners, louder for two or three; otherwise a murmur.</summary>
    public void PlayCheerSong(int runnerCount) =>
        PlayCheer(runnerCount is >= 1 and <= 3 ? s_runnerClaps[runnerCount - 1] : s_cheerSongs[Rng.Range(0, 3)]);

    /// <summary>
    /// For the side at bat, plays clapping if one or two runners are on base, and changes nothing if the bases are full.
    /// Otherwise plays a murmur.
    /// </summary>
    public void PlayCheerSong(bool bAtkTeam, int runnerCount)
    {
        if (!bAtkTeam || runnerCount < 3)
        {
            PlayCheerSong(!bAtkTeam ? 0 : runnerCount > 0 ? runnerCount + 1 : 0);
        }
    }

    /// <summary>Fades out the second crowd channel.</summary>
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

    /// <summary>Returns the index of the next song for a side's supporters, in a cycle of four.</summary>
    public int GetCheerSong(TEAM_TYPE eTType) =>
        m_CheerSongCount[(int)eTType] = (m_CheerSongCount[(int)eTType] + 1) % s_cheerSongs.Length;
}
