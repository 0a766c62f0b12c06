namespace Longball.Game.Inventory;

/// <summary>Boosters that last for one game. The three for beginners are never used up.</summary>
public enum enumBoosterItemID
{
    power_up = 1000,
    contact_up,
    focus_up,
    power_up_beginer,
    contact_up_beginer,
    focus_up_beginer,
}

/// <summary>The stock of one booster.</summary>
public sealed class BUSTER_ITEM_DATA
{
    public int nItemID;
    public int nItemCnt;

    /// <summary>The booster's position in the display of chosen boosters, which shows positions 0 to 2.</summary>
    public int nDPIndex;
}

/// <summary>
/// The user's boosters: the stock, those chosen for the next game, and those the server confirmed for this one.
/// </summary>
public sealed class BoosterManager
{
    private const int None = -1;

    /// <summary>The boosters of the game in progress; -1 is none.</summary>
    public readonly int[] m_UseItemList_For_Play = [None, None, None];

    private readonly Dictionary<int, BUSTER_ITEM_DATA> m_ItemList = [];
    private readonly int[] m_ReserveUseItemList = [None, None, None];
    private readonly int[] m_DPUserItemList = [None, None, None];

    public BUSTER_ITEM_DATA? FindUseItem(int itemID) => m_ItemList.GetValueOrDefault(itemID);

    public int GetReservedBoosterItem(int slot) => m_ReserveUseItemList[slot];

    public int GetDPItemID(int position) => m_DPUserItemList[position];

    public void READ_BOOSTER_DATA(BoosterStock[] stocks)
    {
        ClearBoosterItemList();
        foreach (var (slot, stock) in stocks.Index())
        {
            Store(stock.ItemId, stock.Count, slot);
        }

        AddBeginerBoosterItemData();
    }

    /// <summary>Adds the three boosters for beginners, one of each.</summary>
    public void AddBeginerBoosterItemData()
    {
        for (int slot = 0; slot < m_DPUserItemList.Length; slot++)
        {
            Store((int)enumBoosterItemID.power_up_beginer + slot, 1, slot);
        }
    }

    public void UpdateUseItemData(int itemID, int stock) => Store(itemID, stock, (enumBoosterItemID)itemID switch
    {
        enumBoosterItemID.power_up or enumBoosterItemID.power_up_beginer => 0,
        enumBoosterItemID.contact_up or enumBoosterItemID.contact_up_beginer => 1,
        _ => 2,
    });

    /// <summary>Sets the stock that the server reports when a booster is used.</summary>
    public void ReSetUseItemData(int itemID, int stock) => Store(itemID, stock, displayPosition: 0);

    public void ClearBoosterItemList() => m_ItemList.Clear();

    /// <summary>Chooses a booster for the next game, and adds it to the display of chosen boosters.</summary>
    public void SetUseBoosterItem(int itemID)
    {
        if (FindUseItem(itemID) is not { } booster)
        {
            return;
        }

        int free = Array.FindIndex(m_ReserveUseItemList, id => id < 1);
        if (free >= 0)
        {
            m_ReserveUseItemList[free] = itemID;
        }

        if (booster.nDPIndex < m_DPUserItemList.Length)
        {
            m_DPUserItemList[booster.nDPIndex] = itemID;
        }
    }

    /// <summary>Drops the choice of boosters for the next game.</summary>
    public void ClearData() => Array.Fill(m_ReserveUseItemList, None);

    public void ClearBoosterItemDataList()
    {
        ClearData();
        Array.Fill(m_UseItemList_For_Play, None);
        ClearMatch();
    }

    /// <summary>Returns the used boosters to the stock, as the game did not take place.</summary>
    public void ReturnToStock()
    {
        foreach (int id in m_UseItemList_For_Play.Where(id => id is > 0 and < (int)enumBoosterItemID.power_up_beginer))
        {
            m_ItemList[id].nItemCnt++;
        }

        ClearBoosterItemDataList();
    }

    /// <summary>Clears the display of chosen boosters.</summary>
    public void ClearMatch() => Array.Fill(m_DPUserItemList, None);

    /// <summary>Sends the chosen boosters to the server as a game begins.</summary>
    public void CheckUseBoosterItem(byte gameMode, byte level, byte stage)
    {
        if (TakeChoice(gameMode, level, stage) is { } choice)
        {
            NetworkClient.SendForGame(new R_BOOSTER_ITEM_USE(choice));
        }
    }

    public void CheckUseBoosterItemRTPlay(byte gameMode, byte level, byte stage)
    {
        if (TakeChoice(gameMode, level, stage) is { } choice)
        {
            NetworkClient.SendForGame(new R_BSERVER_RTPLAY_BOOSTER_ITEM_USE(choice));
        }
    }

    public void REQ_BOOSTER_ITEM_BUY(
        LayoutOwner? asker, int shopID, Action<BoosterPurchase> onBought, Action<byte>? onRefused = null) =>
        NetworkClient.Ask<A_BOOSTER_ITEM_BUY>(
            asker, new R_BOOSTER_ITEM_BUY(shopID), answer => onBought(answer.Purchase), onRefused,
            (Result.AnyOther, Texts.BoosterNotBought));

    public void REQ_BSERVER_BOOSTER_ITEM_BUY(
        LayoutOwner? asker, int shopID, Action<BoosterPurchase> onBought, Action<byte>? onRefused = null) =>
        NetworkClient.Ask<A_BSERVER_BOOSTER_ITEM_BUY>(
            asker, new R_BSERVER_BOOSTER_ITEM_BUY(shopID), answer => onBought(answer.Purchase), onRefused,
            (Result.AnyOther, Texts.BoosterNotBought));

    public void ANS_BOOSTER_ITEM_BUY()
    {
        var (result, purchase) = NetworkClient.Read<A_BOOSTER_ITEM_BUY>();
        Bought(result, purchase);
    }

    public void ANS_BSERVER_BOOSTER_ITEM_BUY()
    {
        var (result, purchase) = NetworkClient.Read<A_BSERVER_BOOSTER_ITEM_BUY>();
        Bought(result, purchase);
    }

    public void ANS_BOOSTER_ITEM_USE()
    {
        var answer = NetworkClient.Read<A_BOOSTER_ITEM_USE>();
        Array.Fill(m_UseItemList_For_Play, None);
        if (answer.Result != 0)
        {
            Log.Error(Texts.BoostersNotUsed.Format(answer.Result));
            return;
        }

        Confirm(answer.Choice.ItemIds, answer.Stocks);
        KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()?.ApplyBooster();
    }

    public void ANS_BSERVER_RTPLAY_BOOSTER_ITEM_USE()
    {
        var answer = NetworkClient.Read<A_BSERVER_RTPLAY_BOOSTER_ITEM_USE>();
        Array.Fill(m_UseItemList_For_Play, None);
        if (answer.Result == 0)
        {
            Confirm(answer.Choice.ItemIds, answer.Choice.Level > 1 ? answer.Stocks : null);
            if (KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo() is
                { MY_TEAM: { IS_ATTACK_TEAM: true, CURR_DERBY_BATTER: not null } } match)
            {
                // The answer came late, perhaps after a lost connection: the user already bats, and gets the boosters only now.
                match.ApplyBooster();
            }
        }
    }

    /// <summary>Sets a booster's stock. A known booster keeps its display position.</summary>
    private void Store(int itemID, int stock, int displayPosition)
    {
        m_ItemList.TryAdd(itemID, new BUSTER_ITEM_DATA { nItemID = itemID, nDPIndex = displayPosition });
        m_ItemList[itemID].nItemCnt = stock;
    }

    private BoosterChoice? TakeChoice(byte gameMode, byte level, byte stage)
    {
        int[] chosen = [.. m_ReserveUseItemList];
        ClearData();
        return chosen.Any(id => id > 0) ? new BoosterChoice(gameMode, level, stage, chosen) : null;
    }

    private void Confirm(int[] itemIDs, int[]? stocks)
    {
        foreach (var (slot, itemID) in itemIDs.Index().Where(entry => entry.Item > 0))
        {
            m_UseItemList_For_Play[slot] = itemID;
            if (stocks is not null)
            {
                ReSetUseItemData(itemID, stocks[slot]);
            }
        }
    }

    private void Bought(byte result, BoosterPurchase purchase)
    {
        if (result != 0)
        {
            return;
        }

        var account = KOV.ACCOUNT.m_AccountInfo;
        account.SetBalances(
            gems: purchase.GemsSpent > 0 ? purchase.Gems : null,
            rubies: purchase.RubiesSpent > 0 ? purchase.Rubies : null);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, purchase.GemsSpent);
        UpdateUseItemData(purchase.ItemId, purchase.Stock);
    }
}
