namespace Longball.Game.Scene;

// What the stands sing and shout. The two crowd channels cross over into each other.
public sealed partial class SoundManager
{
    private const float CrowdFade = 1;

    private static readonly AUDIO_CLIP[] s_cheerSongs =
        [AUDIO_CLIP.cheer_People1, AUDIO_CLIP.cheer_People2, AUDIO_CLIP.cheer_People3, AUDIO_CLIP.cheer_People4];

    private static readonly AUDIO_CLIP[] s_runnerClaps =
        [AUDIO_CLIP.cheer_People_clap1, AUDIO_CLIP.cheer_People_clap2, AUDIO_CLIP.cheer_People_clap3];

    private readonly int[] m_CheerSongCount = [-1, -1];

    private static bool HasCrowd => GAME_OPTION_MANAGER.AMBIENT_SOUND_ON && GAME_OPTION_MANAGER.CROWD_AMOUNT > 0;

    public void PlayCheerSong()
    {
        Stop(SOUND_TYPE.eST_AMBIENT_SOUND2, CrowdFade);
        PlayCheerSongPeople(isLoop: true);
    }

    /// <summary>The last of the songs is a single swell; as a loop it would leave the stands silent in between.</summary>
    public void PlayCheerSongPeople(bool isLoop) =>
        PlayCrowd(SOUND_TYPE.eST_AMBIENT_SOUND1, s_cheerSongs[Rng.Range(0, s_cheerSongs.Length - (isLoop ? 1 : 0))], isLoop);

    /// <summary>A cheer, a gasp or applause over the crowd's murmur.</summary>
    public void PlayCrowdReaction(AUDIO_CLIP clip) => PlayCrowd(SOUND_TYPE.eST_AMBIENT_SOUND2, clip, loop: false);

    /// <summary>The same in place of the murmur.</summary>
    public void PlayShortCheerSongPeople(AUDIO_CLIP audioClip) => PlayCrowd(SOUND_TYPE.eST_AMBIENT_SOUND1, audioClip, loop: false);

    /// <summary>Goes over to another song on whichever crowd channel is free.</summary>
    public void PlayCheer(AUDIO_CLIP eClip)
    {
        (SOUND_TYPE from, SOUND_TYPE to) = IsPlay(SOUND_TYPE.eST_AMBIENT_SOUND1)
            ? (SOUND_TYPE.eST_AMBIENT_SOUND1, SOUND_TYPE.eST_AMBIENT_SOUND2)
            : (SOUND_TYPE.eST_AMBIENT_SOUND2, SOUND_TYPE.eST_AMBIENT_SOUND1);
        if (HasCrowd)
        {
            Stop(from, CrowdFade);
            PlayCrowd(to, eClip, loop: true);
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
                SOUND_TYPE.eST_AMBIENT_SOUND2, bAttack ? AUDIO_CLIP.cheer_game_drun1 : AUDIO_CLIP.cheer_game_drun2, loop: true);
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

    private void PlayCrowd(SOUND_TYPE type, AUDIO_CLIP clip, bool loop)
    {
        if (HasCrowd)
        {
            Play(type, clip, loop ? CrowdFade : 0, loop);
        }
    }
}
