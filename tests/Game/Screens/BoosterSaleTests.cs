/*
 * Tests buying a booster in the stage popup by sending the same clicks as the buttons and
 * recording the requests that go out. A purchase is sent only some time after the click, so the
 * tests step time before they look at the list. The network hook is static and must be removed in
 * Dispose, or it would reach into later tests.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The sale of boosters before a game.</summary>
public sealed class BoosterSaleTests : GameTest
{
    private const TPUI2_GROUP StagePopup = TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP;

    private readonly List<object> _sent = [];

    public BoosterSaleTests()
    {
        HPlayManager.Boot();
        NetworkClient.Intercept = _sent.Add;
        KOV.ACCOUNT.m_AccountInfo.CASH = 1000;
        (KOV.SINGLE.m_SelectLevel, KOV.SINGLE.m_iSelectStage) = (1, 1);
        KOV.SINGLE.FindStageData();
    }

    public override void Dispose()
    {
        NetworkClient.Intercept = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void ClosingThePopupCancelsABoosterPurchase()
    {
        OpenSale();
        KOV.UI_MANAGER.OnClick(Control.eBTC_BOOSTER_ITEM_BUY);
        // One second is too short for the request to go out, so the purchase is still pending when
        // the popup is destroyed.
        Step(1);
        KOV.UI_MANAGER.DestroyUIGroup(StagePopup);

        OpenSale();
        Step(3);
        // The wait after reopening would let a surviving purchase through. The second purchase
        // then shows that the sale still works.
        Assert.Empty(_sent.OfType<R_BOOSTER_ITEM_BUY>());
        KOV.UI_MANAGER.OnClick(Control.eBTC_BOOSTER_ITEM_BUY);
        Step(3);
        Assert.Single(_sent.OfType<R_BOOSTER_ITEM_BUY>());
    }

    /// <summary>Without full focus, the batter tires and his stats fall. A booster then helps even a full stat.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABoosterForAFullStatIsSoldOnlyIfTheBatterCanTire(bool tires)
    {
        PlayerCard ace = KOV.PLAYERCARD_MANAGER.AddPlayerCard(new MAKE_PLAYERCARD_INFO
        {
            m_CardUID = 1, m_TblCardID = NM_PLAYER_CARD_BASE.AceId, m_CardType = PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER,
        })!;
        ace.SetLevelStat(NMPLAYER_STAT.E_POWER, ace.m_BaseInfo.PointsToFull(NMPLAYER_STAT.E_POWER));
        // One point below full focus is enough to let the batter tire.
        ace.SetLevelStat(NMPLAYER_STAT.E_MENTAL, ace.m_BaseInfo.PointsToFull(NMPLAYER_STAT.E_MENTAL) - (tires ? 1 : 0));
        OpenSale();
        // The refusal comes when the booster is selected in OpenSale, before any attempt to buy.
        Assert.Equal(!tires, KOV.UI_GLOBAL.POPUP.GetActive() && KOV.UI_GLOBAL.POPUP.Message == Texts.StatIsFull);
        KOV.UI_MANAGER.OnClick(Control.eBTC_BOOSTER_ITEM_BUY);
        Step(3);
        Assert.Equal(tires, _sent.OfType<R_BOOSTER_ITEM_BUY>().Any());
    }

    private static void OpenSale()
    {
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(StagePopup);
        Step(0.5f);
        // Selects the booster that the tests then buy.
        KOV.UI_MANAGER.OnClick(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Step(0.1f);
    }
}
