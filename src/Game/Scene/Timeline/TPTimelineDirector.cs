namespace Longball.Game.Scene;

/// <summary>
/// Plays cut scenes. A scene is a template whose clip player moves cameras, figures and effects; the director gives its places
/// to players and takes all of it away again when the scene ends.
/// </summary>
public sealed class TPTimelineDirector
{
    private const float SoundFade = 0.1f;

    private readonly List<PlayerCard> m_PlayerCardList = [];
    private readonly List<TPTimelineActor> m_ActorList = [];
    private ClipPlayer? m_PlayableDirector;
    private bool m_bFinish;

    /// <summary>Asks a player into the next scene that is loaded by name.</summary>
    public void AddPlayerCard(PlayerCard card) => m_PlayerCardList.Add(card);

    public void ClearPlayerCard3D() => m_PlayerCardList.Clear();

    /// <summary>Loads a scene in place of the one before, with the players that were asked in, and holds its first frame.</summary>
    public SceneObject? LoadDirector(E_TLDIRECTOR_TYPE eDirectorType, string objName)
    {
        if (Load(eDirectorType, $"PreFabs/{objName}") is not { } scene)
        {
            return null;
        }

        foreach ((TPTimeLineRole place, PlayerCard card) in scene.m_ActorRoleList.Zip(m_PlayerCardList))
        {
            bool pitches = card.m_BaseInfo.m_MainPosition == DEF_POSITION.ePDP_PITCHER;
            TakeActor().BuildActor(
                place, pitches ? SIPLAYER_ROLE.eSR_PITCHER : SIPLAYER_ROLE.eSR_TRADE_BATTER, card);
        }

        int grade = m_PlayerCardList.Select(card => (int)card.CUR_GRADE).DefaultIfEmpty().Max();
        scene.Owner.GetAllInChildren<TimelineForGrades>().ForEach(part => part.Suit(grade));
        return scene.Owner;
    }

    /// <summary>Plays the loaded scene from its start.</summary>
    public void RePlay()
    {
        m_PlayableDirector?.Speed = 1;
        m_PlayableDirector?.Play(m_PlayableDirector.StartClip ?? "");
    }

    public bool IsPlaying() => m_PlayableDirector is { IsPlaying: true, Speed: > 0 };

    /// <summary>The scene goes after this frame, so that one of its own events may end it.</summary>
    public void PlayComplete() => m_bFinish = true;

    public void CheckDirector()
    {
        if (m_bFinish)
        {
            Unload();
        }
    }

    public void PlaySound(BTC_TYPE eSoundEvent)
    {
        switch (eSoundEvent)
        {
            case BTC_TYPE.eBTC_PLAY_TIMELINE_BGM_1:
                SoundManager.Instance.Play(SOUND_TYPE.eST_AMBIENT_SOUND2, AUDIO_CLIP.bgm_director_intro, SoundFade);
                break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_SOUND_1: Play(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_game_hit3);             break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_SOUND_2: Play(SOUND_TYPE.eST_EFX_SPECIAL, AUDIO_CLIP.eff_crowd_shout);   break;
            case BTC_TYPE.eBTC_PLAY_TIMELINE_SOUND_3: Play(SOUND_TYPE.eST_EFX_LAST, AUDIO_CLIP.eff_game_hit1);        break;
        }

        static void Play(SOUND_TYPE type, AUDIO_CLIP clip) => SoundManager.Instance.Play(type, clip);
    }

    private TPTimeLineObject? Load(E_TLDIRECTOR_TYPE type, string path)
    {
        Unload();
        if (!Template.Exists(path) || HDATA.IF.LoadObject(path) is not { } root)
        {
            Log.Error($"Timeline_Intro LoadedObject == nul, Type = {type}, name = {path}");
            return null;
        }

        m_PlayableDirector = root.GetOrAdd<ClipPlayer>();
        m_PlayableDirector.Speed = 0;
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
