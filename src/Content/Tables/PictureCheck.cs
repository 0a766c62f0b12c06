namespace Longball.Content;

/// <summary>Checks that all pictures of items and shop offers exist.</summary>
public sealed class PictureCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        IEnumerable<(string Owner, uint Picture)> named = tables.Get<SI2ItemTBL>().Rows
            .Select(item => ($"item {item.m_UID}", item.m_IconFileName))
            .Concat(tables.Get<SI2ShopTBL>().Rows.Select(offer => ($"shop offer {offer.m_UID}", offer.m_IconID)));
        return named
            .Where(row => row.Picture != 0 && Assets.Locate($"{PictureStep.ItemFolder}/{row.Picture}", ".png") is null)
            .Select(row => $"{row.Owner}: there is no picture {row.Picture}; list it in assets/Design/ItemPictures.csv");
    }
}
