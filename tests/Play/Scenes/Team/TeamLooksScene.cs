using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Dresses the player by taps against the server: every panel of the look page, then gear.</summary>
internal sealed class TeamLooksScene : PlayScene
{
    private static PlayerCostumeData Look => KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_CostumeInfo;

    protected override void Run()
    {
        StartInLobby();
        Seconds(0.5f);
        MakeRich();
        Tap(Control.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_PAGE);
        Seconds(0.6f);
        Shot("looks-start");
        foreach ((string name, Control tab) in ((string, Control)[])
            [
                ("name", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_NAME), ("face", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE),
                ("body", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY), ("style", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE),
                ("photo", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_PHOTO), ("form", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_MOTION),
                ("backname", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BACK_NAME),
                ("backnumber", Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BACK_NUMBER), ("emblem", Control.eBTC_PLAYER_CUSTOMIZE_SELECT_EMBLEM),
            ])
        {
            Tap(tab);
            Seconds(1);
            Shot($"looks-{name}");
        }

        Tap(Control.eBTC_EQUIP_ITEM_PAGE);
        Seconds(0.6f);
        Shot("gear");
        Tap(Control.eBTC_INVEN_EQUIP_SHOP_CLICK);
        Seconds(0.3f);
        Shot("gear-shop");
    }

    private static void MakeRich()
    {
        Grant("Wallet.Gold", "20000");
        Grant("Wallet.Gems", "1000");
        Account.SetBalances(gold: 20000, gems: 1000);
    }
}
