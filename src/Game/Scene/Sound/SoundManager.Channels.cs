namespace Longball.Game.Scene;

// For whoever knows a sound by its name, or wants a certain channel.
public sealed partial class SoundManager
{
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

    /// <summary>Silences an effect at once, to make room for a fanfare.</summary>
    public void StopEFX(SOUND_TYPE type) => Stop(type);

    /// <summary>Until the channel's next clip.</summary>
    public void SetVolume(SOUND_TYPE type, float fVolume) => ChannelOf(type)?.SetVolume(fVolume);

    public void OnPause(SOUND_TYPE type) => ChannelOf(type)?.SetPaused(true);

    public void OnResume(SOUND_TYPE type) => ChannelOf(type)?.SetPaused(false);

    /// <summary>Frees the samples of the menus.</summary>
    public void Clear_LobbyList() => Clear(enumAudioFolder.LOBBY);

    /// <summary>Frees those of a match, and what its announcer has of his own.</summary>
    public void Clear_InGameSound()
    {
        Clear(enumAudioFolder.INGAME);
        Stop(SOUND_TYPE.eST_COMMENTARY);
        m_AudioCache.Clear_CommentaryAudioClip();
    }

    /// <summary>A click for what the player has pressed, but not for what a clip reports.</summary>
    public void OnClickSoundForIngame(BTC_TYPE2 eType)
    {
        if (!$"{eType}".StartsWith("eBTC_TIMELINE", StringComparison.Ordinal))
        {
            PlayEffect(AUDIO_CLIP.eff_btn_ok2);
        }
    }

    private void Clear(enumAudioFolder folder)
    {
        foreach (SoundClip channel in m_SoundList.Where(channel => AudioCache.IsIn(folder, channel.Clip)))
        {
            channel.Stop(0);
        }
        m_AudioCache.Clear(folder);
    }
}
