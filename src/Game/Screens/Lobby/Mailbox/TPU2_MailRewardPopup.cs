namespace Longball.Game.Screens.Lobby;

/// <summary>Shows the gifts from letters. It stays empty for a single item that this version does not know.</summary>
public sealed class TPU2_MailRewardPopup() : PrizePopup(BTC_TYPE2.eBTC_MAILBOX_REWARD_POPUP_CLOSE)
{
    /// <summary>Shows money from a letter. Reports an error to the server if the item table lacks this kind of money.</summary>
    public void FillData_Money(uint itemUID, uint count)
    {
        if (!FillData_Item(itemUID, count))
        {
            KOV.EXCEPTION.SendClientLogError($"FillData_Money item  == null !!, itemUID = {itemUID}");
        }
    }

    public bool FillData_Item(uint itemUID, uint count)
    {
        bool known = KOV.TBL.Get<SI2ItemTBL>().GetItem(itemUID) is not null;
        FillData(known ? [(itemUID, count)] : []);
        return known;
    }
}
