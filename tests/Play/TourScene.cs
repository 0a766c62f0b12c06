namespace Longball.Play;

/// <summary>Base of scenes that use the list of areas and their maps.</summary>
internal abstract class TourScene : PlayScene
{
    protected static bool IsMapShowing => Shows("CurrStageListGroup");

    /// <summary>Goes from the start of the program to the list of areas, with a new team.</summary>
    protected void StartTour()
    {
        StartInLobby();
        OpenAreas();
    }

    /// <summary>Goes from the lobby to the list of areas.</summary>
    protected void OpenAreas()
    {
        // Gives the button time to slide in from behind the bar.
        Seconds(0.5f);
        Tap(BTC_TYPE2.eBTC_GAME_START_SINGLE);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
    }

    /// <summary>Opens an area's map from the lobby, the list of areas or any map.</summary>
    protected void OpenMap(int level)
    {
        if (IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK))
        {
            OpenAreas();
        }
        else if (IsMapShowing && KOV.SINGLE.m_SelectLevel != level)
        {
            Tap(BTC_TYPE2.eBTC_BOTTOMBAR_BACK_SPACE);
        }

        bool opens = !IsMapShowing;
        if (opens)
        {
            ScrollAndTap(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL, level);
        }

        Until($"the map of area {level} opens", () => IsMapShowing && !UI.IsLocked, ServerPatience);
        if (opens)
        {
            CheckTitle();
        }
    }

    /// <summary>Checks that the map's title covers no stage.</summary>
    private void CheckTitle()
    {
        const float Reach = 80;
        float title = Canvas.PixelOf(World.Find("CurrLevel/Scroll View/Header/Title")!).Y;
        foreach (SceneObject stage in World.Find("CurrStageListGroup/ListGroup")!.Children)
        {
            float gap = MathF.Abs(Canvas.PixelOf(stage).Y - title) * Window.ReferenceHeight / Window.Size.Y;
            Check($"the title does not cover {stage.Name}", gap > Reach);
        }
    }

    /// <summary>Goes from the lobby, the list of areas or any map to the stage's popup, or to a message in its place.</summary>
    protected void OpenStage(int level, int stage)
    {
        OpenMap(level);
        ScrollAndTap(BTC_TYPE2.eBTC_SINGLE_SELECT_CURR_STAGE, stage);
        Until(
            $"stage {level}-{stage} or a message opens",
            () => MessageBox.GetActive() || (!IsCurrent(TPUI2_GROUP.eT2G_LOBBY_SINGLE) && !UI.IsLocked),
            ServerPatience);
    }

    protected void ScrollAndTap(BTC_TYPE2 control, int value)
    {
        Until($"{control} {value} is in the list", () => ControlFor(control, value) is not null);
        World.Find("Scroll View")!.Get<ScrollRectEnsureVisible>()!.SetToPosition(ControlFor(control, value)!.Transform);
        Tap(control, value);
    }
}
