namespace Longball.Play;

/// <summary>The cut scenes. <c>./scene CutScenes 5</c> keeps ten pictures a second of a new Legend, the player of grade 5.</summary>
internal sealed class CutScenesScene : PlayScene
{
    private const string NewPlayer = "Timeline_TradePlayer1";
    private const float Length = 5;

    private static TPTimelineDirector Director => KOV.TL_DIRECTOR;

    protected override void Run()
    {
        StartInLobby();
        Seconds(1);
        KOV.TPLAY_MANAGER.Owner.Find("Canvas")!.SetActive(false);
        if (Arguments is [var grade])
        {
            Present(Pitcher(byte.Parse(grade)));
            Film(0.1f);
            return;
        }

        int objects = World.Roots.Count;
        foreach (byte each in (byte[])[4, 5, 6])
        {
            PlayerCard card = Pitcher(each);
            Present(card);
            Seconds(0.7f);
            Shot($"new-player-{each}-back");
            Seconds(0.7f);
            Shot($"new-player-{each}-face");
            Seconds(2.8f);
            Shot($"new-player-{each}-triumph");
            Check("it still plays", Director.IsPlaying());
        }

        Director.PlayComplete();
        Frames();
        Check("nothing is left", World.Roots.Count == objects && Camera.Main == KOV.GAME_CAMERA.MAIN_CAMERA);
        Seconds(0.2f);
        Check("not even a sound", !Enum.GetValues<SOUND_TYPE>().Any(SoundManager.Instance.IsPlay));
    }

    /// <summary>As the pack screen does.</summary>
    private static void Present(PlayerCard card)
    {
        Director.ClearPlayerCard3D();
        Director.AddPlayerCard(card);
        Director.LoadDirector(E_TLDIRECTOR_TYPE.eTT_TRADE_RESULT, NewPlayer);
        Director.RePlay();
    }

    private static PlayerCard Pitcher(byte grade)
    {
        PlayerCard card = Card(KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .Last(row => row.m_Grade == grade && row.m_MainPosition == DEF_POSITION.ePDP_PITCHER).m_UID);
        card.m_UniqueID = 1;
        return card;
    }

    private void Film(float step)
    {
        for (int i = 0; i * step < Length; i++)
        {
            Shot($"film-{i:D2}");
            Seconds(step);
        }
    }
}
