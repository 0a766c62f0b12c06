namespace Longball.Play;

/// <summary>The team screen, entered from the lobby.</summary>
internal sealed class TeamScene : PlayScene
{
    protected override void Run()
    {
        StartInLobby();
        Seconds(0.5f);
        Tap(BTC_TYPE2.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Seconds(0.5f);
        Shot("team-lineup");
        foreach (BTC_TYPE2 page in (BTC_TYPE2[])
            [BTC_TYPE2.eBTC_EQUIP_ITEM_PAGE, BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_PAGE, BTC_TYPE2.eBTC_PLAYER_BOOK_PAGE])
        {
            Tap(page);
            Seconds(0.5f);
            Shot($"{page}");
        }

        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(0.5f);
        Shot("team-left");
    }
}
