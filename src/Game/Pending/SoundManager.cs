namespace Longball.Game.Scene;

public class SoundManager
{
    public static SoundManager Instance { get; } = new();
    public void StopAll(float fFade = 0) { }
    public void Stop(SOUND_TYPE type, float fFade = 0) { }
    public void Play(SOUND_TYPE type, AUDIO_CLIP clip, float fFade = 0, bool bLoop = false) { }
    public void PlayDelayed(SOUND_TYPE type, AUDIO_CLIP clip, float fDelay) { }
    public void SetVolume(SOUND_TYPE type, float fVolume) { }
    public void PlayCheerSong() { }
    public void PlayCheerSongPeople(bool isLoop) { }
}
