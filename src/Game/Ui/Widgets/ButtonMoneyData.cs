namespace Longball.Game.Ui;

/// <summary>A button with a price. Shows the currency, and whether the account can pay.</summary>
public sealed class ButtonMoneyData : Component
{
    private static readonly Color s_unpayableLabel = Color.Hex(0xAEAEAE);

    public Button m_Button = null!;
    public Image m_Button_Image = null!;
    public Color m_ImagePossibleColor = Color.Hex(0xFF5E31);
    public Color m_ImageDisableColor = Color.Hex(0x6C6C6C);
    public Text? m_Button_Text;
    public Image? m_Resource_Icon;
    public Text? m_Resource_Count;

    private SHOP_SELL_TYPE? m_Currency;

    /// <summary>The message for a tap on the disabled button. If null, only missing money is reported.</summary>
    public string? WhyNot { get; set; }

    /// <summary>Shows a price, and returns whether the account can pay it.</summary>
    public bool SetStyle(SHOP_SELL_TYPE eType, long count)
    {
        bool payable = GameUtil.CheckMoney(eType, count);
        Show(payable, count, Icon(eType, payable));
        (m_Currency, WhyNot) = (eType, null);
        return payable;
    }

    /// <summary>Shows the price of a product, in its currency.</summary>
    public void SetCostPrice(SISHOP_ITEM product)
    {
        Sprite? icon = Icon(product.m_MoneyType, lit: true);
        m_Resource_Icon?.SetActive(icon is not null);
        m_Resource_Icon?.Sprite = icon;
        m_Resource_Count?.Value = GameUtil.GetPriceText(product);
    }

    /// <summary>
    /// Shows a product's price, and returns whether the account can pay it. If not, the button is grey and the price red, but it
    /// can still be tapped, so that the screen can say what is missing.
    /// </summary>
    public bool SetOfferStyle(SISHOP_ITEM product)
    {
        bool payable = GameUtil.CanPay(product);
        SetCostPrice(product);
        m_Button_Image.Color = payable ? m_ImagePossibleColor : m_ImageDisableColor;
        m_Resource_Count?.Color = GameUtil.GetCostFontColor(payable);
        return payable;
    }

    /// <summary>Changes whether the button looks enabled, but not whether it can be tapped.</summary>
    public void LookOpen(bool open)
    {
        m_Button_Image.Color = open ? m_ImagePossibleColor : m_ImageDisableColor;
        m_Resource_Count?.Color = open ? Color.White : s_unpayableLabel;
    }

    public void SetAdsGemStyle(SHOP_SELL_TYPE eType, long count) => SetStyle(eType, count);

    public void SetTicketStyle(long count)
    {
        bool payable = GameUtil.CheckTicket(count);
        Show(payable, count, KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_CTRL_A, payable ? "ico_ticket" : "ico_ticket_dis"));
    }

    /// <summary>Shows a price on an enabled button. If the account cannot pay, only the icon is grey.</summary>
    public void SetLevelUpStyle(SHOP_SELL_TYPE eType, long count) => Show(true, count, GameUtil.GetMoneySprite(eType, count));

    public void SetGradeUpStyle(SHOP_SELL_TYPE eType, long count) => SetLevelUpStyle(eType, count);

    public void SetStatResetStyle(SHOP_SELL_TYPE eType, long count) => SetLevelUpStyle(eType, count);

    public void SetTrainingStyle(SHOP_SELL_TYPE eType, long count) => SetLevelUpStyle(eType, count);

    public void SetDisable(long count) => SetDisable(SHOP_SELL_TYPE.E_GOLD, count);

    public void SetDisable(SHOP_SELL_TYPE eType, long count) => Show(false, count, Icon(eType, lit: false));

    public void SetDisableStyle(long? count = null)
    {
        m_Button.Interactable = false;
        ShowGold(count, m_ImageDisableColor, lit: false);
    }

    public void SetEnableStyle() => SetUsable(true);

    /// <summary>Enables or disables a button without a price.</summary>
    public void SetUsable(bool usable)
    {
        m_Button.Interactable = usable;
        ShowGold(null, usable ? m_ImagePossibleColor : m_ImageDisableColor, lit: usable);
    }

    public void SetRemoveStyle(long? count = null) => ShowGold(count, m_ImagePossibleColor, lit: true);

    public void SetRemoveStyle(string strColor) => ShowGold(null, Color.Parse(strColor), lit: true);

    public void SetActive(bool bActive) => m_Button.SetActive(bActive);

    protected override void Created() => m_Button.Declined += () =>
    {
        if ((WhyNot ?? (m_Currency is { } money ? GameUtil.GetShortageText(money) : null)) is string reason)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(reason);
        }
    };

    // Any account can pay 0, so this price gives the coloured icon.
    private static Sprite? Icon(SHOP_SELL_TYPE type, bool lit)
        => lit ? GameUtil.GetMoneySprite(type, 0) : GameUtil.GetMoneySprite_Disable(type);

    private void Show(bool usable, long count, Sprite? icon)
    {
        m_Button.Interactable = usable;
        m_Button_Image.Color = usable ? m_ImagePossibleColor : m_ImageDisableColor;
        m_Button_Text?.Color = usable ? Color.White : s_unpayableLabel;
        ShowPrice(count, icon);
    }

    private void ShowGold(long? count, Color plate, bool lit)
    {
        m_Button_Image.Color = plate;
        ShowPrice(count, Icon(SHOP_SELL_TYPE.E_GOLD, lit));
    }

    private void ShowPrice(long? count, Sprite? icon)
    {
        if (count is long price)
        {
            m_Resource_Count?.Value = price.Grouped();
            m_Resource_Count?.Color = Color.White;
        }

        if (icon is not null)
        {
            m_Resource_Icon?.Sprite = icon;
        }
    }
}
