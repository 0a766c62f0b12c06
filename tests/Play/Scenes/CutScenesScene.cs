namespace Longball.Play;

/// <summary>
/// The cut scenes that present players from packs, and those of a match. <c>./scene CutScenes 5</c> shows only the scene for a
/// player of grade 5, <c>./scene CutScenes INTRO</c> only the match scene of that name. Both save ten pictures a second.
/// </summary>
internal sealed class CutScenesScene : PlateScene
{
    private static TPTimelineDirector Director => KOV.TL_DIRECTOR;

    private static TBAEPlayInfo Players => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    protected override void Run()
    {
        StartInLobby();
        Seconds(1);
        ShowScreens(false);
        if (Arguments is not [var wanted])
        {
            PresentNewPlayers();
            PlayMatchScenes();
        }
        else if (byte.TryParse(wanted, out byte grade))
        {
            Present(Pitcher(grade));
            Film();
        }
        else
        {
            EnterPark();
            Play(Enum.Parse<E_TLDIRECTOR_TYPE>($"eTT_{wanted}"));
            Film();
        }
    }

    private void PresentNewPlayers()
    {
        int objects = World.Roots.Count;
        foreach (byte grade in (byte[])[4, 5, 6])
        {
            Present(Pitcher(grade));
            Seconds(0.3f);
            Shot($"new-player-{grade}-back");
            Seconds(1.1f);
            Shot($"new-player-{grade}-face");
            Seconds(2.8f);
            Shot($"new-player-{grade}-triumph");
            Check("the scene of a new player is still playing after four seconds", Director.IsPlaying());
        }

        Director.PlayComplete();
        Frames();
        Check(
            "nothing is left of the new player's scene",
            World.Roots.Count == objects && Camera.Main == KOV.GAME_CAMERA.MAIN_CAMERA);
        CheckSilence();
    }

    private void PlayMatchScenes()
    {
        EnterPark();
        SceneObject pitcher = Players.DEFENSE_TEAM.CURR_PITCHER.GetBaseObject()!;
        for (E_TLDIRECTOR_TYPE type = E_TLDIRECTOR_TYPE.eTT_INTRO; type < E_TLDIRECTOR_TYPE.eTT_TRADE_RESULT; type++)
        {
            SceneObject scene = Play(type);
            List<TPTimeLineRole> places = scene.Get<TPTimeLineObject>()!.m_ActorRoleList;
            Check(
                $"{type} has its whole cast",
                places.TrueForAll(place => place.Owner.GetInChildren<SkinnedMeshRenderer>() is not null));
            Check("the match's pitcher is hidden during the scene", !pitcher.ActiveSelf);
            for (int i = 1; Director.IsPlaying(); i++)
            {
                Seconds(1.2f);
                Shot($"match-{type.ToString()[4..].ToLowerInvariant()}-{i}");
            }

            Director.PlayComplete();
            Frames();
            Check(
                "the scene is gone and the match's pitcher is back",
                scene.IsDestroyed && pitcher.ActiveSelf && Camera.Main == KOV.GAME_CAMERA.MAIN_CAMERA);
        }
    }

    private void EnterPark()
    {
        ShowScreens(true);
        EnterStage(1, 1);
        BatUntil("the pitcher winds up", () => Now == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_THROW_START);
        ShowScreens(false);

        // Pauses the match. Cut scenes run on clip time, which goes on.
        Clock.TimeScale = 0;
        KOV.PITCH_TRACK?.Root.SetActive(false);
    }

    private void CheckSilence()
    {
        Seconds(0.2f);
        Check("no sound is left of the scene", !Enum.GetValues<SOUND_TYPE>().Any(SoundManager.Instance.IsPlay));
    }

    private static void ShowScreens(bool shown) => KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(shown);

    /// <summary>Plays the cut scene that presents a player from a pack.</summary>
    private static void Present(PlayerCard card)
    {
        Director.ClearPlayerCard3D();
        Director.AddPlayerCard(card);
        Director.LoadDirector(E_TLDIRECTOR_TYPE.eTT_TRADE_RESULT, "Timeline_TradePlayer1");
        Director.RePlay();
    }

    private static SceneObject Play(E_TLDIRECTOR_TYPE type)
    {
        SceneObject scene = Director.LoadDirector(type, Players, bBuildPlayer: true)!;
        Director.Play();
        return scene;
    }

    private static PlayerCard Pitcher(byte grade)
    {
        PlayerCard card = Card(KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .Last(row => row.m_Grade == grade && row.m_MainPosition == DEF_POSITION.ePDP_PITCHER).m_UID);
        card.m_UniqueID = 1;
        return card;
    }

    private void Film()
    {
        for (int i = 0; i < 50 && Director.IsPlaying(); i++)
        {
            Shot($"film-{i:D2}");
            Seconds(0.1f);
        }
    }
}
