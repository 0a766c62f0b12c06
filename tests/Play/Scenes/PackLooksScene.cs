using Longball.Game.Screens.Shop;

namespace Longball.Play;

/// <summary>
/// The opening without a server. <c>./scene PackLooks PACK GRADE</c> draws a strip of one: pack 7104 with a card of grade 5.
/// </summary>
internal sealed class PackLooksScene : GameScene
{
    protected override void Run()
    {
        HPlayManager.Boot();
        uint pack = Arguments is [var id, ..] ? uint.Parse(id) : 7104;
        byte grade = Arguments is [_, var best, ..] ? byte.Parse(best) : (byte)5;
        OpenScreen(pack, grade);
        Strip("in", 10, 0.12f);
        Until("the tap", () => !UI.IsLocked);
        Seconds(0.6f);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Strip("open", 36, 0.1f);
    }

    private static void OpenScreen(uint pack, byte best)
    {
        KOV.ITEM_MANAGER.ClearPackItemList();
        KOV.ITEM_MANAGER.InsertPackItem(ITEM_TYPE2.E_GOLD, 2, 4500, isNew: false);
        int uid = 100;
        foreach (byte grade in (byte[])[1, 2, 1, 3, 2, best])
        {
            NM_PLAYER_CARD_BASE row = KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
                .Where(row => row.m_Grade == grade && row.m_MainPosition == DEF_POSITION.ePDP_PITCHER).ElementAt(uid % 7);
            KOV.NET_CLIENT._ANS_PACKAGE_DATA(new([new() { Head = new((byte)PLAYERCARD_SLOT_TYPE.ePCT_INVEN, uid++, (int)row.m_UID, [0, 0, 0]), SkillPoints = [], Grade = grade, Level = 1, Added = 1 }], []));
        }
        KOV.ITEM_MANAGER.m_OpenedPackTBLID = pack;
        KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_QUICK_MATCH_REWARD, 0, useGem: false, id: 0);
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2);
    }

    private void Strip(string name, int count, float interval)
    {
        for (int i = 0; i < count; i++)
        {
            Seconds(interval);
            TestScene.Shot($"pack-{name}-{i:D2}");
        }
    }
}
