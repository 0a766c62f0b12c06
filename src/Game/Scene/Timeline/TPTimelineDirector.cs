namespace Longball.Game.Scene;

/// <summary>
/// Plays cut scenes. A scene is a template whose clip player moves cameras, figures and effects. The director dresses its figures
/// as players, and removes everything when the scene ends.
/// </summary>
public sealed partial class TPTimelineDirector
{
    private const float SoundFade = 0.1f;

    private readonly List<PlayerCard> m_PlayerCardList = [];
    private readonly List<TPTimelineActor> m_ActorList = [];
    private ClipPlayer? m_PlayableDirector;
    private byte m_btCameraIndex;
    private bool m_bFinish;

    /// <summary>Adds a player to the cast. Scenes that are loaded by name use it until it is cleared.</summary>
    public void AddPlayerCard(PlayerCard card) => m_PlayerCardList.Add(card);

    public void ClearPlayerCard3D() => m_PlayerCardList.Clear();

    /// <summary>
    /// Replaces the current scene by another, with the players that were added for it, and holds its first frame.
    /// </summary>
    public SceneObject? LoadDirector(E_TLDIRECTOR_TYPE eDirectorType, string objName)
    {
        if (Load(eDirectorType, $"PreFabs/{objName}") is not { } scene)
        {
            return null;
        }

        foreach ((TPTimeLineRole place, PlayerCard card) in scene.m_ActorRoleList.Zip(m_PlayerCardList))
        {
            TakeActor().BuildActor(place, card.IsPitcher ? SIPLAYER_ROLE.eSR_PITCHER : SIPLAYER_ROLE.eSR_TRADE_BATTER, card);
        }

        int grade = m_PlayerCardList.Select(card => (int)card.CUR_GRADE).DefaultIfEmpty().Max();
        scene.Owner.GetAllInChildren<TimelineForGrades>().ForEach(part => part.Suit(grade));
        return scene.Owner;
    }

    /// <summary>Plays the loaded scene, with its first camera as the current one.</summary>
    public void Play()
    {
        PlayDirector();
        ApplyCullCamera(0);
    }

    public void PlayDirector()
    {
        m_bFinish = false;
        RePlay();
    }

    /// <summary>Replaces the current scene by one that is already loaded, and holds its first frame.</summary>
    public void SetPlayableDirector(ClipPlayer director)
    {
        Unload();
        m_PlayableDirector = director;
        m_PlayableDirector.Speed = 0;
    }

    public void StopDirector() => m_PlayableDirector?.Stop();

    /// <summary>Plays the loaded scene from its start.</summary>
    public void RePlay()
    {
        m_PlayableDirector?.Speed = 1;
        m_PlayableDirector?.Play(m_PlayableDirector.StartClip ?? "");
    }

    /// <summary>Continues at the given second of the scene.</summary>
    public void Skip(float seconds)
    {
        if (m_PlayableDirector?.Find(m_PlayableDirector.StartClip ?? "") is { } clip)
        {
            m_PlayableDirector.Play(clip.Name, seconds / clip.Length);
        }
    }

    public bool IsPlaying() => m_PlayableDirector is { IsPlaying: true, Speed: > 0 };

    /// <summary>Removes the scene at the end of this frame, so that one of its own events may end it.</summary>
    public void PlayComplete() => m_bFinish = true;

    public void CheckDirector()
    {
        if (m_bFinish)
        {
            Unload();
        }
    }

    /// <summary>The scene's current camera; null if it has none.</summary>
    public Camera? GetCullTargetCamera() =>
        m_PlayableDirector?.Owner.Get<TPTimeLineObject>()?.CULL_TARGET_CAMERA_LIST.ElementAtOrDefault(m_btCameraIndex);

    public void ApplyCullCamera(byte btIndex) => m_btCameraIndex = btIndex;

    /// <summary>Plays a sound, or notes which camera the scene's clip has switched to.</summary>
    public void PlaySound(BTC_TYPE eSoundEvent)
    {
        SoundManager sounds = SoundManager.Instance;
        switch (eSoundEvent)
        {
            case BTC_TYPE.eBTC_PLAY_TIMELINE_BGM_1:
                sounds.Play(SOUND_TYPE.eST_AMBIENT_SOUND2, AUDIO_CLIP.bgm_director_intro, SoundFade);
                break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_SOUND_1: sounds.Play(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_game_hit3); break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_SOUND_2: sounds.Play(SOUND_TYPE.eST_EFX_SPECIAL, AUDIO_CLIP.eff_crowd_shout); break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_SOUND_3: sounds.Play(SOUND_TYPE.eST_EFX_LAST, AUDIO_CLIP.eff_game_hit1); break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_BGM_DRAW: Conclude(AUDIO_CLIP.eff_match_draw2, AUDIO_CLIP.eff_result_draw); break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_BGM_WIN: Conclude(AUDIO_CLIP.eff_match_win3, AUDIO_CLIP.eff_result_win); break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_BGM_LOSE: Conclude(AUDIO_CLIP.eff_match_lose3, AUDIO_CLIP.eff_result_lose); break;
            case >= BTC_TYPE.eBTC_PLAY_TIMELINE_CAMERA_CHANGE_1 and <= BTC_TYPE.eBTC_PLAY_TIMELINE_CAMERA_CHANGE_4:
                ApplyCullCamera((byte)(eSoundEvent - BTC_TYPE.eBTC_PLAY_TIMELINE_CAMERA_CHANGE_1));
                break;
        }

        void Conclude(AUDIO_CLIP crowd, AUDIO_CLIP fanfare)
        {
            sounds.Play(SOUND_TYPE.eST_EFX, crowd);
            sounds.Play(SOUND_TYPE.eST_EFX_SPECIAL, fanfare);
        }
    }

    private TPTimeLineObject? Load(E_TLDIRECTOR_TYPE type, string path)
    {
        if (!Template.Exists(path) || HDATA.IF.LoadObject(path) is not { } root)
        {
            Log.Error($"Timeline_Intro LoadedObject == nul, Type = {type}, name = {path}");
            return null;
        }

        SetPlayableDirector(root.GetOrAdd<ClipPlayer>());
        return root.GetOrAdd<TPTimeLineObject>();
    }

    private TPTimelineActor TakeActor()
    {
        TPTimelineActor actor = KOV.TBAE_CACHE.PopTBAECache<TPTimelineActor>();
        m_ActorList.Add(actor);
        return actor;
    }

    private void Unload()
    {
        m_bFinish = false;
        if (m_PlayableDirector is null)
        {
            return;
        }

        SoundManager.Instance.Stop(SOUND_TYPE.eST_AMBIENT_SOUND2, SoundFade);
        SoundManager.Instance.Stop(SOUND_TYPE.eST_BGM, SoundFade);
        SoundManager.Instance.Stop(SOUND_TYPE.eST_EFX_CALL, SoundFade);
        SoundManager.Instance.Stop(SOUND_TYPE.eST_EFX_SPECIAL, SoundFade);
        DestoryActorRole();
        m_HiddenFigures.ForEach(static body => body.Alive()?.SetActive(true));
        m_HiddenFigures.Clear();
        m_PlayableDirector.Owner.DestroyNow();
        m_PlayableDirector = null;
    }

    private void DestoryActorRole()
    {
        foreach (TPTimelineActor actor in m_ActorList)
        {
            actor.Destroy();
            KOV.TBAE_CACHE.PushTBAECache(actor);
        }

        m_ActorList.Clear();
    }
}
