namespace Longball.Game.Screens.Shop;

/// <summary>A shelf of the shop. Without products it takes no room.</summary>
public abstract class ShopPage(string layout) : TPUIObject
{
    public string Layout => layout;
}

/// <summary>Shows as many products as its layout has slots.</summary>
public abstract class ShopPage<TSlot, TProduct>(string layout) : ShopPage(layout) where TSlot : ShopSlot
{
    protected TSlot[] Slots { get; private set; } = [];

    public void FillData(IReadOnlyList<TProduct> products)
    {
        SetActive(products.Count > 0);
        for (int i = 0; i < Slots.Length; i++)
        {
            Slots[i].SetActive(i < products.Count);
            if (i < products.Count)
            {
                Fill(i, products[i]);
            }
        }
    }

    protected abstract void Fill(int index, TProduct product);

    protected override void OnBind() => Slots = [.. Root.GetAllInChildren<TSlot>()];
}

/// <summary>A shelf of plain rows of the shop table.</summary>
public abstract class ShopTablePage(string layout) : ShopPage<ShopItemSlot, SISHOP_ITEM>(layout)
{
    protected override void Fill(int index, SISHOP_ITEM product) => Slots[index].FillData_Shop(product);
}

/// <summary>Boosts. Only one can run at a time, so all are locked meanwhile.</summary>
public abstract class ShopBuffPage(string layout) : ShopPage<UI_BUFF_ITEMSLOT, SISHOP_ITEM>(layout)
{
    private BUFF_INFO? m_Shown;

    protected abstract BUFF_INFO? Running { get; }

    protected override void Fill(int index, SISHOP_ITEM product) => Slots[index].FillData(product);

    protected override void OnBind()
    {
        base.OnBind();
        m_Shown = null;
    }

    protected override void OnUpdate()
    {
        if (m_Shown != Running)
        {
            m_Shown = Running;
            Array.ForEach(Slots, slot => slot.OnLock(m_Shown));
        }
    }
}
