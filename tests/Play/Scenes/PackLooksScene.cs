using Longball.Game.Screens.Shop;

namespace Longball.Play;

/// <summary>
/// Packs without a server: on offer, waiting in the lobby, and opened. <c>./scene PackLooks PACK GRADE</c> draws a strip of one
/// opening: 7104 5 is a Star Pack whose best card is a Legend.
/// </summary>
internal sealed class PackLooksScene : GameScene
{
    private int _cards = 100;

    protected override void Run()
    {
        HPlayManager.Boot();
        if (Arguments is [var pack, var best])
        {
            DrawStrip(uint.Parse(pack), byte.Parse(best));
            return;
        }

        OpenScreen(7104, 5);
        Until("the tap", () => !UI.IsLocked);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Until("the list", () => UI.BackButton == BTC_TYPE2.eBTC_OPEN_PACK_CLOSE);
        Seconds(2);
        Shot("pack-list");
        Tap("Item_Group/PackTile/Card/Face/Button");
        Seconds(0.7f);
        Shot("pack-player");
        Press(Keys.Escape);
        Offer();
        ShowOneByOne();
    }

    /// <summary>The other way to reveal a pack, which no screen asks for.</summary>
    private void ShowOneByOne()
    {
        UI.DestroyUIGroup(TPUI2_GROUP.eT2G_OPEN_PACK2);
        OpenScreen(7103, 5);
        Until("the pack", () => !UI.IsLocked);
        var screen = (TPUI2Group_OpenPack2)UI.CURR_UI!;
        for (int i = 0; i < KOV.ITEM_MANAGER.m_OpenedPackItemList.Count; i++)
        {
            screen.SetOpenDelay(i);
            Seconds(0.1f);
            Check("the next may follow", !UI.IsLocked);
        }
        Check("the last is the Legend", TextAt("TextInfo/Name") == GameUtil.GetGradeName(5));
        Shot("pack-one-by-one");
    }

    private void Offer()
    {
        Account.CASH = 480;
        TPU2_RewardPackagePopup popup = UI.CURR_UI!.Open(new TPU2_RewardPackagePopup());
        popup.FillData(KOV.TBL.Get<SI2ShopTBL>().GetItem(41003)!);
        Seconds(0.4f);
        Shot("pack-offer");
        Check("480 gems are enough", popup.ENABLE_BUY);
        popup.FillData(KOV.TBL.Get<SI2ShopTBL>().GetItem(41004)!);
        Check("not for the dearer one", !popup.ENABLE_BUY);
        popup.Close();
    }

    private void DrawStrip(uint pack, byte best)
    {
        OpenScreen(pack, best);
        Strip("in", 10);
        Until("the tap", () => !UI.IsLocked);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Strip("open", 48);
    }

    private void OpenScreen(uint pack, byte best)
    {
        HItemManager items = KOV.ITEM_MANAGER;
        items.ClearPackItemList();
        items.InsertPackItem(ITEM_TYPE2.E_GOLD, 2, 4500, isNew: false);
        KOV.NET_CLIENT._ANS_PACKAGE_DATA(new([.. new byte[] { 1, 2, 1, 3, 2, best }.Select(Draw)], []));
        items.m_OpenedPackTBLID = pack;
        items.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_QUICK_MATCH_REWARD, 0, useGem: false, id: 0);
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2);
    }

    private PackageCard Draw(byte grade)
    {
        NM_PLAYER_CARD_BASE pitcher = KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .Where(row => row.m_Grade == grade && row.m_MainPosition == DEF_POSITION.ePDP_PITCHER).ElementAt(++_cards % 7);
        var head = new CardHead((byte)PLAYERCARD_SLOT_TYPE.ePCT_INVEN, _cards, (int)pitcher.m_UID, [0, 0, 0]);
        return new() { Head = head, SkillPoints = [], Grade = grade, Level = 1, Added = 1 };
    }

    private void Strip(string name, int count)
    {
        for (int i = 0; i < count; i++)
        {
            Seconds(0.1f);
            TestScene.Shot($"pack-{name}-{i:D2}");
        }
    }
}
