namespace Longball.Game.Screens.Team;

/// <summary>Gear or an emblem for sale. When selected, it has a button to buy it or, if owned but not worn, put it on.</summary>
public sealed class ShopRankItem : Component
{
    public SceneObject m_ObjEquipSelect = null!;
    public SceneObject m_ObjEquiped = null!;
    public SceneObject m_ObjCostGroup = null!;
    public BTClickEvent2 m_EquipButton = null!;
    public ButtonMoneyData m_BuyButton = null!;
    public RawImage m_RImgEquipItem = null!;
    public Image m_MoneyType = null!;
    public Text m_TextPrice = null!;
    public Text m_TextName = null!;

    public SISHOP_ITEM m_ShopItemData { get; private set; } = null!;

    private bool IsOwned => KOV.ITEM_MANAGER.GetItemByTblID(m_ShopItemData.m_ItemUID) is not null;

    private bool IsWorn => KOV.ITEM_MANAGER.IsWorn(m_ShopItemData.m_ItemUID);

    public void Initialize(SISHOP_ITEM product)
    {
        m_ShopItemData = product;
        Owner.GetAllInChildren<BTClickEvent2>().ForEach(control => control.SetValue((int)product.m_UID));
        m_RImgEquipItem.Texture = GameUtil.GetItemPicture(product.m_IconID);
        m_TextName.Value = SI2StringTBL.GetString(product.m_NameStringID);
        m_BuyButton.SetLevelUpStyle(product.m_MoneyType, product.m_Price);
        m_MoneyType.Sprite = GameUtil.GetMoneySprite(product.m_MoneyType, product.m_Price);
        m_TextPrice.Value = product.m_Price.Grouped();
        m_ObjEquiped.SetActive(IsWorn);
        m_ObjCostGroup.SetActive(!IsOwned);
    }

    public void SetSelect(bool bSelect)
    {
        m_ObjEquipSelect.SetActive(bSelect);
        m_EquipButton.Owner.SetActive(bSelect && IsOwned && !IsWorn);
        m_BuyButton.SetActive(bSelect && !IsOwned);
    }
}
