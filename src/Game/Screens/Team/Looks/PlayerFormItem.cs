namespace Longball.Game.Screens.Team;

/// <summary>A batting form with its price. When selected, it can be bought, unless the user's player already uses it.</summary>
public sealed class PlayerFormItem : Component
{
    public SceneObject m_CurrentMark = null!;
    public SceneObject m_SelectMark = null!;
    public SceneObject m_CostGroup = null!;
    public RawImage m_FormTexture = null!;
    public ButtonMoneyData m_MenuButton = null!;
    public Image m_MoneyType = null!;
    public Text m_MoneyText = null!;

    private bool m_IsCurrent;

    public byte m_btFormType { get; private set; }

    public static Texture? PictureOf(PlayerCard card, byte form) =>
        HDATA.IF.LoadTexture($"UIPrefabs/Texture/Form/Form_{(card.IS_LEFTHITTER ? 'L' : 'R')}_{form}");

    /// <param name="pCard">The user's own player, with the batting hand that is being tried.</param>
    /// <param name="form">The id of the batting form.</param>
    public void Initialize(PlayerCard pCard, byte form)
    {
        m_btFormType = form;
        Owner.GetAllInChildren<BTClickEvent2>().ForEach(control => control.SetValue(form));
        m_FormTexture.Texture = PictureOf(pCard, form);
        m_IsCurrent = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()?.m_CostumeInfo is { } owned
            && owned.m_FormType == form && owned.m_HandType == pCard.m_CostumeInfo.m_HandType;
        m_CurrentMark.SetActive(m_IsCurrent);
        bool hasPrice = KOV.TBL.Get<SI2MotionPriceTBL>().FindData(form, out MOTION_PRICE price);
        m_MenuButton.SetStyle(price.btSellType, price.nPrice);
        m_MoneyType.Sprite = GameUtil.GetMoneySprite(price.btSellType, price.nPrice);
        m_MoneyText.Value = price.nPrice.Grouped();
        m_CostGroup.SetActive(hasPrice && !m_IsCurrent);
    }

    public void SetSelect(bool bSelect)
    {
        m_SelectMark.SetActive(bSelect);
        m_MenuButton.SetActive(bSelect && !m_IsCurrent);
    }
}
