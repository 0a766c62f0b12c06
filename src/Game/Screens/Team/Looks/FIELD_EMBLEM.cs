namespace Longball.Game.Screens.Team;

/// <summary>The team's emblem, on jersey and cap.</summary>
public sealed class FIELD_EMBLEM : LookPanel
{
    [At(".")] private readonly ShopShelf m_Shelf;

    /// <summary>Creates the panel, which puts on a new emblem right after its purchase.</summary>
    public FIELD_EMBLEM(TeamModel model) : base(model) =>
        m_Shelf = new ShopShelf(model, new TPU_ShopBuyPopup(ProcessEmblemItemEquip), ProcessEmblemItemEquip);

    /// <summary>Lists the emblems for sale, and those that are not for sale but owned.</summary>
    public override void FillData() => m_Shelf.FillData(KOV.TBL.Get<SI2ShopTBL>().Rows.Where(product =>
        product.m_Type == SHOP_PRODUCT_TYPE2.E_EMBLEM
        && (product.m_Visible != 0 || KOV.ITEM_MANAGER.GetItemByTblID(product.m_ItemUID) is not null)));

    /// <summary>Takes off an emblem that was only tried on.</summary>
    public override void Leave() => Model.Redress(keepMotion: true);

    private void ProcessEmblemItemEquip(SISHOP_ITEM product)
    {
        if (KOV.ITEM_MANAGER.GetItemByTblID(product.m_ItemUID) is { } emblem && !KOV.ITEM_MANAGER.IsWorn(product.m_ItemUID))
        {
            Ask<A_EMBLEM_ITEM_EQUIP>(
                new R_EMBLEM_ITEM_EQUIP((int)emblem.m_BaseInfo.m_UID), ANS_EMBLEM_ITEM_EQUIP,
                (Result.AnyOther, Texts.CannotWear));
        }
    }

    private void ANS_EMBLEM_ITEM_EQUIP(A_EMBLEM_ITEM_EQUIP answer)
    {
        Account.EMBLEM_ITEM_ID = (uint)answer.EmblemItemId;
        KOV.ITEM_MANAGER.SwapEmblemEquip((uint)answer.ItemUid);
        KOV.CUST_SYSTEM.DeletePlayerPhotos();
        m_Shelf.RefreshItems();
        Model.Redress(keepMotion: true);
        TeamPage.RetakePhotos();
    }
}
