namespace Longball.Game.Screens.Shop;

/// <summary>A shelf of the shop. Hidden if it has no products.</summary>
public abstract class ShopPage : TPUIObject;

/// <summary>Shows no more products than its layout has slots.</summary>
public abstract class ShopPage<TSlot, TProduct> : ShopPage where TSlot : ShopSlot
{
    [field: At(".")] protected TSlot[] Slots { get; } = [];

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
}

/// <summary>A shelf that shows rows of the shop table.</summary>
public abstract class ShopTablePage : ShopPage<ShopItemSlot, SISHOP_ITEM>
{
    protected override void Fill(int index, SISHOP_ITEM product) => Slots[index].FillData_Shop(product);
}

/// <summary>A shelf of boosts. A running boost locks the whole shelf, as no other can be bought meanwhile.</summary>
public abstract class ShopBuffPage : ShopPage<UI_BUFF_ITEMSLOT, SISHOP_ITEM>
{
    private (BUFF_INFO? Running, BUFF_INFO? Last) m_Shown;

    protected abstract BUFF_INFO? Running { get; }

    /// <summary>The boost whose end unlocks the shelf.</summary>
    protected virtual BUFF_INFO? Last => Running;

    protected override void Fill(int index, SISHOP_ITEM product) => Slots[index].FillData(product);

    protected override void OnBind() => m_Shown = default;

    protected override void OnUpdate()
    {
        if (m_Shown != (Running, Last))
        {
            m_Shown = (Running, Last);
            Array.ForEach(Slots, slot => slot.OnLock(m_Shown.Running, m_Shown.Last));
        }
    }
}
