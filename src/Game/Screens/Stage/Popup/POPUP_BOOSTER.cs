namespace Longball.Game.Screens.Stage;

/// <summary>
/// The row of three boosters that can be switched on for the next game. One that has run out is offered for sale.
/// </summary>
public sealed class POPUP_BOOSTER : TPUIObject
{
    [At("Booster{1..3}")]
    private readonly POPUP_BOOST_ITEM[] m_BoosterList =
    [
        new(enumBoosterItemID.power_up, NMPLAYER_STAT.E_POWER), new(enumBoosterItemID.contact_up, NMPLAYER_STAT.E_CONTACT),
        new(enumBoosterItemID.focus_up, NMPLAYER_STAT.E_MENTAL),
    ];

    private readonly TPU2_PopupBoosterItemBuy m_BuyPopup;

    /// <param name="onBattleServer">Whether to buy from the battle server, which runs the versus leagues.</param>
    public POPUP_BOOSTER(bool onBattleServer = false) => m_BuyPopup = new(RecvBoosterItemBuy, onBattleServer);

    public void FillData() => Array.ForEach(m_BoosterList, booster => booster.Setting());

    /// <summary>Records which boosters are switched on. They are used up when the game begins.</summary>
    public void CheckUseBoosterItem()
    {
        foreach (POPUP_BOOST_ITEM booster in m_BoosterList.Where(booster => booster.IsOn))
        {
            KOV.BOOSTER.SetUseBoosterItem(booster.ItemID);
        }
    }

    public override bool OnClick(BTC_TYPE2 iButton, int iValue)
    {
        if (iButton != BTC_TYPE2.eBTC_BOOSTER_ITEM_CLICK)
        {
            return false;
        }

        SetToogleBoosterItem(iValue - 1);
        return true;
    }

    private void SetToogleBoosterItem(int index)
    {
        if (m_BoosterList[index].HasNoEffect)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.StatIsFull);
        }
        else if (!m_BoosterList[index].Toggle())
        {
            Open(m_BuyPopup).FillData(index);
        }
    }

    private void RecvBoosterItemBuy(int itemID) => Array.Find(m_BoosterList, booster => booster.ItemID == itemID)?.ShowPurchase();
}

/// <summary>The switch of one booster. Shows the stock or, when on, the stock that is left after the game.</summary>
public sealed class POPUP_BOOST_ITEM(enumBoosterItemID kind, NMPLAYER_STAT stat) : TPUIObject
{
    [At("0")] private readonly SceneObject m_DisableRoot = null!;
    [At("0/add")] private readonly SceneObject m_Disable_Add = null!;
    [At("0/Booster/Text")] private readonly Text m_Disable_BoostCount = null!;
    [At("1")] private readonly SceneObject m_EnableRoot = null!;
    [At("1/Booster/Text")] private readonly Text m_Enable_BoostCount = null!;
    [At(".")] private readonly ClipPlayer m_Clips = null!;
    [At("{0,1}/Booster/Ico")] private readonly Image[] m_Icons = [];

    public int ItemID => (int)kind;

    public bool IsOn => m_EnableRoot.ActiveSelf;

    /// <summary>Whether the booster would have no effect, as the player's focus and the stat that it raises are full.</summary>
    public bool HasNoEffect =>
        KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace && ace.IsFull(stat) && ace.IsFull(NMPLAYER_STAT.E_MENTAL);

    /// <summary>The number of boosters left; null until the server has sent it.</summary>
    private int? Stock => KOV.BOOSTER.FindUseItem(ItemID)?.nItemCnt;

    private bool IsInStock => Stock > 0;

    public static Sprite? IconOf(enumBoosterItemID booster) =>
        KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, GameUtil.GetBoosterItemIcon(booster) ?? "ico_booster_empty");

    /// <summary>Switches the booster off, and shows the stock.</summary>
    public void Setting()
    {
        Switch(false);
        m_Disable_BoostCount.Value = $"{Stock}";
        m_Enable_BoostCount.Value = $"{Stock - 1}";
        m_Disable_Add.SetActive(!IsInStock);
    }

    public void ShowPurchase()
    {
        Setting();
        m_Clips.Play("Bought");
    }

    /// <summary>Switches the booster on or off. Returns false if the user has none.</summary>
    public bool Toggle()
    {
        Switch(!IsOn && IsInStock);
        return IsInStock;
    }

    protected override void OnBind() => Array.ForEach(m_Icons, icon => icon.Sprite = IconOf(kind));

    private void Switch(bool on)
    {
        m_DisableRoot.SetActive(!on);
        m_EnableRoot.SetActive(on);
    }
}
