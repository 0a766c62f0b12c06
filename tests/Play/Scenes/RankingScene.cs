using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>The rankings, with the user's own team among the top hundred and far below them.</summary>
internal sealed class RankingScene : PlayScene
{
    private static CommonRankItemContentFiller Rows =>
        KOV.TPLAY_MANAGER.Owner.GetAllInChildren<CommonRankItemContentFiller>()[0];

    protected override void Run()
    {
        StartInLobby();
        PlaySeason(bestScore: 61_300);
        UntilList(E_VX_RANK_TYPE.eHRT_VSPLAY);
        Shot("ranking-versus");
        Tap(Control.eBTC_RANKING_EQUIP_PLAYER_PAGE);
        Check("a grey tab tells that a team has to be chosen first", KOV.UI_GLOBAL.POPUP.Message == Texts.ChooseTeamFirst);
        Picture("tab-closed");
        Tap(Control.eBTC_POPUP_OK);
        Tap(Control.eBTC_RANKING_VXROAD);
        UntilList(E_VX_RANK_TYPE.eHRT_VXROAD);
        Shot("ranking-derby");
        int halfWay = Rows.ITEM_LIST[47].m_BestScore;
        Check(
            "the player's own row cannot be tapped far below the first hundred",
            !World.Find("Mine/Row")!.Get<Button>()!.Interactable);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);

        PlaySeason(halfWay); // the other teams' scores rise every day
        Tap(Control.eBTC_RANKING_VXROAD);
        UntilList(E_VX_RANK_TYPE.eHRT_VXROAD);
        Tap("Mine/Row");
        Seconds(0.2f);
        Check("the list shows the player's own team", Rows.RowsInSight.Any(row => row.m_MyRankGroup.ActiveSelf));
        Shot("ranking-own");
        UI.CURR_UI!.Open(new TPU_VXRewardGuidePopup());
        Picture("prizes");
        Press(Keys.Escape);
        LookAtTeam();
    }

    private void LookAtTeam()
    {
        Tap(Control.eBTC_RANKING_PROFILE_REQUEST_OPEN, (int)Rows.ITEM_LIST[47].m_TeamIndex);
        Until("the chosen team shows", () => Shows("PlayerGroup/PlayerSlotGroup"), ServerPatience);
        Picture("line-up");
        Tap("Slot_Pitcher1");
        Picture("pitcher");
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
        Picture("card");
        Press(Keys.Escape);
        Tap(Control.eBTC_RANKING_EQUIP_ITEM_PAGE);
        Picture("gear");
        Tap("Slot_3");
        Picture("bat");
        Tap(Control.eBTC_EQUIP_ITEM_INFO_CLICK);
        Picture("thing");
        Press(Keys.Escape);
        Tap(Control.eBTC_RANKING_CUSTOMIZE_PAGE);
        Picture("look");
        foreach (string page in (string[])["Face", "Body", "Style"])
        {
            Tap($"Menu/{page}");
            Picture($"look-{page}");
        }

        Press(Keys.Escape);
        Check(
            "Escape closes the panel first", ControlFor(Control.eBTC_CREATETEAM_TOP_STYLE_1) is null && Shows("CustomizeGroup"));
        Tap(Control.eBTC_BOTTOMBAR_BACK_SPACE);
        Picture("back");
        Check("the rank list shows again", Shows("RankListGroup/Mine/Row"));
        Tap(Control.eBTC_BOTTOMBAR_BACK_SPACE);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Picture("lobby");
    }

    private void Picture(string name)
    {
        Seconds(0.5f);
        Shot($"ranking-{name}");
    }

    /// <summary>
    /// Gives the user a best score in this week's season, restarts the server, which then lists it, and opens the ranking.
    /// </summary>
    private void PlaySeason(int bestScore)
    {
        int week = DateOnly.FromDateTime(Clock.UtcNow).DayNumber / 7;
        Grant("Seasons", $$"""{"{{week}}": {"BestScore": {{bestScore}}, "Games": 3} }""");
        RestartServer();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Tap(Control.eBTC_MAINS_RAKING);
        UntilScreen(TPUI2_GROUP.eT2G_RANKING);
    }

    private void UntilList(E_VX_RANK_TYPE type) => Until(
        $"the list of type {type} shows a hundred rows",
        () => Rows.GetItemCount() == 100 && Rows.ITEM_LIST[0].m_eRankType == type,
        ServerPatience);
}
