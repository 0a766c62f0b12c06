namespace Longball.Game.Net;

// Purchases, play tickets and the contents of packages.
public sealed partial class NetworkClient
{
    /// <summary>The messages for refused purchases, by result.</summary>
    public static readonly (byte Result, TextId? Text)[] ShopRefusals =
    [
        (ShopResult.NotEnoughMoney, Texts.CannotPay),
        (ShopResult.NoSuchProduct, Texts.ProductGone),
        (Result.AnyOther, Texts.PurchaseFailed),
    ];

    /// <summary>Asks a sponsor for a product that costs nothing. It arrives by mail if his conditions are met.</summary>
    /// <param name="shut">Called when the sponsor has sent the product, or if his conditions are not met.</param>
    public void REQ_SHOP_PRODUCT_BUY(LayoutOwner? asker, SISHOP_ITEM product, Action shut) => Ask<A_SHOP_PRODUCT_BUY>(
        asker, new R_SHOP_PRODUCT_BUY((int)product.m_UID),
        _ =>
        {
            PaidSponsors.Remember(product);
            shut();
            Popup.ShowPopup(Texts.SponsorPaid.Format(product.m_ItemCount.Grouped()));
        },
        onRefused: result =>
        {
            if (result == ShopResult.SponsorWaits)
            {
                PaidSponsors.Remember(product);
                shut();
                Popup.ShowPopup(PaidSponsors.Excuse(product).Format(SI2StringTBL.GetString(product.m_DescStringID)));
            }
        },
        [(ShopResult.SponsorWaits, null), .. ShopRefusals]);

    /// <summary>Converts a look for a shop purchase. The handedness is 0, as a purchase does not change it.</summary>
    public static LookBlock ShopBuyWriteCostumeData(PlayerCostumeData look) => look.ToBlock() with { Hand = 0 };

    /// <summary>Adds to the achievement with this condition and reports it. The server ignores the report.</summary>
    public void CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE condition, int amount)
    {
        if (amount > 0)
        {
            NOTIFY_ACHIEVEMENT_ADDCOUNT(KOV.ACHIEVE.AddAchievementCount(condition, amount), amount);
        }
    }

    /// <summary>
    /// Stores a package's cards and items, lists them for the pack screen, and returns whether any card is new. Skips unknown
    /// and duplicate items.
    /// </summary>
    public bool _ANS_PACKAGE_DATA(PackageContents contents)
    {
        const byte Legend = 5;
        CountAchievement(
            E_ACHIEVEMENT_CONDITION_TYPE.E_P_GOT_LEGEND,
            contents.Cards.Count(card => card.Grade == Legend && card.Head.TableId != (int)PlayerCard.AceCardID));

        bool newCard = false;
        foreach (PackageCard card in contents.Cards)
        {
            newCard |= TakeCard(card);
        }

        Array.ForEach(contents.Items, TakeItem);
        return newCard;
    }

    /// <summary>Adds a card. Returns true if the user had no copy of it.</summary>
    private static bool TakeCard(PackageCard card)
    {
        HPlayerCardManager roster = KOV.PLAYERCARD_MANAGER;
        bool isNew = roster.GetPlayerCardByUID((uint)card.Head.Uid) is null;
        KOV.ITEM_MANAGER.InsertPackItem(new PACK_ITEM_DATA
        {
            m_Type = ITEM_TYPE2.E_PLAYERCARD_PACK,
            m_ItemID = (uint)card.Head.TableId,
            m_AddCount = (uint)card.Added,
            m_totalCount = (uint)card.Count,
            m_OverCount = isNew ? 0 : (uint)card.OverCount,
            m_NewItem = isNew,
        });
        return roster.AddPlayerCard(card.ToCardBlock().ToInfo(Info.m_TeamDBKey, Info.m_TeamTableUID)) is not null && isNew;
    }

    private static void TakeItem(PackageItem item)
    {
        uint tableId = (uint)item.TableId;
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(tableId) is not { } row)
        {
            KOV.EXCEPTION.SendClientLogError($"_ANS_PACKAGE_DATA,  null == ItemInfo  : {tableId}");
            return;
        }

        if (KOV.ITEM_MANAGER.GetItem((uint)item.Uid) is not null)
        {
            KOV.EXCEPTION.SendClientLogError($"_ANS_PACKAGE_DATA, item {item.Uid} ({tableId}) is held already");
            return;
        }

        KOV.ITEM_MANAGER.InsertPackItem(row.m_Type, tableId, addCount: 1, isNew: true);
        KOV.ITEM_MANAGER.InsertItem(item.ToItemBlock().ToItem());
    }

    private void ANS_SHOP_BUY()
    {
        var answer = Read<A_SHOP_BUY>();
        if (answer.Result == 0)
        {
            Info.SetBalances(answer.Totals);
            KOV.ITEM_MANAGER.ClearPackItemList();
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
    }

    private void ANS_STAMINA_ADS_REWARD_OPEN()
    {
        var answer = Read<A_STAMINA_ADS_OPEN>();
        if (answer.Result is 0 or PackageResult.TooEarly)
        {
            KOV.ITEM_MANAGER.SetRewardPackageSlotOpen(answer.Slot, (PACKAGE_SLOT_STATE)answer.State, answer.RemainSeconds);
        }

        if (answer.Result == 0)
        {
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
