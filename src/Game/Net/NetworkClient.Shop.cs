namespace Longball.Game.Net;

// Purchases, play tickets and the contents of packages.
public sealed partial class NetworkClient
{
    /// <summary>What the player is told when the shop does not sell.</summary>
    public static readonly (byte Result, TextId? Text)[] ShopRefusals =
    [
        (ShopResult.NotEnoughMoney, Texts.CannotPay),
        (ShopResult.NoSuchProduct, Texts.ProductGone),
        (Result.AnyOther, Texts.PurchaseFailed),
    ];

    /// <summary>Counts toward the achievement of this condition, here and on the server.</summary>
    public void CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE condition, int amount)
    {
        if (amount > 0)
        {
            NOTIFY_ACHIEVEMENT_ADDCOUNT(KOV.ACHIEVE.AddAchievementCount(condition, amount), amount);
        }
    }

    /// <summary>Files a package's cards and items, and answers whether a card is new. An unknown item alone is skipped.</summary>
    public bool _ANS_PACKAGE_DATA(PackageContents contents)
    {
        HPlayerCardManager roster = KOV.PLAYERCARD_MANAGER;
        bool newCard = false;
        foreach (PackageCard card in contents.Cards)
        {
            bool known = roster.GetPlayerCardByUID((uint)card.Head.Uid) is not null;
            newCard |= roster.AddPlayerCard(
                card.ToCardBlock().ToInfo(Info.m_TeamDBKey, Info.m_TeamTableUID)) is not null && !known;
        }

        foreach (PackageItem item in contents.Items)
        {
            if (KOV.TBL.Get<SI2ItemTBL>().GetItem((uint)item.TableId) is null
                || KOV.ITEM_MANAGER.GetItem((uint)item.Uid) is not null)
            {
                Log.Error($"Item {item.Uid} ({item.TableId}) of a package is unknown or held already.");
            }
            else
            {
                KOV.ITEM_MANAGER.InsertItem(item.ToItemBlock().ToItem());
            }
        }

        return newCard;
    }

    private void ANS_SHOP_BUY()
    {
        var answer = Read<A_SHOP_BUY>();
        if (answer.Result == 0)
        {
            Info.SetBalances(answer.Totals);
            _ANS_PACKAGE_DATA(answer.Contents);
        }
    }

    private void ANS_BUY_EQUIP_ITEM()
    {
        var answer = Read<A_BUY_EQUIP_ITEM>();
        if (answer.Result != 0)
        {
            return;
        }

        uint tableId = (uint)answer.ItemTableId;
        Info.SetBalances(answer.Totals);
        if (IsWornEmblem(answer.Container, answer.EquipSlot) && KOV.TBL.Get<SI2ItemTBL>().GetItem(tableId) is { } emblem)
        {
            Info.EMBLEM_ITEM_ID = tableId;
            Info.m_EmblemNo = (byte)(emblem.m_EffectCondition - 1);
        }

        var item = new ItemBlock
        {
            Uid = answer.ItemUid,
            TableId = answer.ItemTableId,
            Container = answer.Container,
            EquipSlot = answer.EquipSlot,
            Training = [],
            Count = 1,
            Duration = answer.Duration,
        };
        KOV.ITEM_MANAGER.InsertItem(item.ToItem());
        CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, answer.GemsSpent);
        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_REFRESH_EQUIP_INVEN_DATA);
        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BUY_EQUIP_ITEM);
    }

    private void ANS_STAMINA_ADS_REWARD_OPEN()
    {
        var answer = Read<A_STAMINA_ADS_OPEN>();
        if (answer.Result == 0)
        {
            KOV.ITEM_MANAGER.SetRewardPackageSlotOpen(answer.Slot, (PACKAGE_SLOT_STATE)answer.State, answer.RemainSeconds);
            Info.SetTickets(answer.Tickets);
            CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_VIEW_ADS, 1);
        }
    }

    private void ANS_STAMINA_BUY()
    {
        var answer = Read<A_STAMINA_BUY>();
        if (answer.Result == 0)
        {
            Info.SetBalances(answer.Gold, answer.Gems);
            Info.SetTickets(answer.Tickets);
            CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_BUY_STAMINA, 1);
            CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, answer.GemsSpent);
        }
    }
}
