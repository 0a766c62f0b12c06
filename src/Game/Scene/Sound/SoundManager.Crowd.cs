namespace Longball.Game.Scene;

// The murmur and shouts of the crowd.
public sealed partial class SoundManager
{
    private const float CrowdFade = 1;

    private static readonly AUDIO_CLIP[] s_cheerSongs =
        [AUDIO_CLIP.cheer_People1, AUDIO_CLIP.cheer_People2, AUDIO_CLIP.cheer_People3, AUDIO_CLIP.cheer_People4];

    private static bool HasCrowd => GAME_OPTION_MANAGER.AMBIENT_SOUND_ON && GAME_OPTION_MANAGER.CROWD_AMOUNT > 0;

    public void PlayCheerSong()
    {
        Stop(SOUND_TYPE.eST_AMBIENT_SOUND2, CrowdFade);
        PlayCheerSongPeople(isLoop: true);
    }

    /// <summary>Plays a random sound of the crowd. The last in the list is a single cheer, and is never looped.</summary>
    public void PlayCheerSongPeople(bool isLoop) => PlayCrowd(
        SOUND_TYPE.eST_AMBIENT_SOUND1, s_cheerSongs[Rng.Range(0, s_cheerSongs.Length - (isLoop ? 1 : 0))], CrowdFade, isLoop);

    /// <summary>Plays a cheer, a gasp or applause over the crowd's murmur, without fading in.</summary>
    public void PlayCrowdReaction(AUDIO_CLIP clip) => PlayCrowd(SOUND_TYPE.eST_AMBIENT_SOUND2, clip, fade: 0, loop: false);

    /// <summary>Plays a single cheer in place of the murmur.</summary>
    public void PlayShortCheerSongPeople(AUDIO_CLIP audioClip) =>
        PlayCrowd(SOUND_TYPE.eST_AMBIENT_SOUND1, audioClip, CrowdFade, loop: false);

    private void PlayCrowd(SOUND_TYPE type, AUDIO_CLIP clip, float fade, bool loop)
    {
        if (HasCrowd)
        {
            Play(type, clip, fade, loop);
        }
    }
}
