namespace Longball.Game.Screens.Shop;

/// <summary>The cut scene that presents a player from a pack.</summary>
public sealed class TPU2_OpenPackResult3D
{
    private const int LongestPlay = 5000;

    private SceneObject? m_Root;

    /// <summary>Builds the scene's park while the pack is still sealed, so that the scene starts without a delay.</summary>
    public static void Prepare() => KOV.TPLAY_MANAGER.StartRoutine(Park.Prepare(ParkSheet.Load("Signing")));

    /// <summary>Starts the scene, if there is one. Sends <c>eBTC_OPEN_PACK_3D_ANIMATION_PLAY_END</c> when it ends.</summary>
    public bool Initialize(PlayerCard card)
    {
        KOV.TL_DIRECTOR.AddPlayerCard(card);
        m_Root = KOV.TL_DIRECTOR.LoadDirector(E_TLDIRECTOR_TYPE.eTT_TRADE_RESULT, "Timeline_TradePlayer1");
        if (m_Root is null)
        {
            KOV.TL_DIRECTOR.ClearPlayerCard3D();
            return false;
        }

        SoundManager.Instance.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.bgm_director_intro);
        SceneObject actors = m_Root.Require<SceneObject>("ActorGroup");
        actors.SetActive(false);
        m_Root.GetOrAdd<UITimelineAniCheck>().Set(LongestPlay, nameof(BTC_TYPE2.eBTC_OPEN_PACK_3D_ANIMATION_PLAY_END), actors);
        return true;
    }

    /// <summary>Ends the scene, and returns to the music of the menus.</summary>
    public void Destroy()
    {
        if (m_Root is not null)
        {
            KOV.TL_DIRECTOR.PlayComplete();
            KOV.TL_DIRECTOR.CheckDirector();
            KOV.TL_DIRECTOR.ClearPlayerCard3D();
            SoundManager.Instance.PlayBGM_Lobby();
            m_Root = null;
        }
    }
}
