namespace Longball.Game.Screens.Stage;

/// <summary>Whether a battle or a ranked game can be started.</summary>
public enum eGameTryState
{
    DISABLE,
    FAILED_TO_TRY,
    TRY,
}

/// <summary>The start button of a battle or of Derby Night, with the price. What the player cannot pay is red.</summary>
public sealed class POPUP_RESOURCE_ITEM : TPUIObject
{
    [At(".")] private readonly Button m_BtnStart = null!;
    [At(".")] private readonly Image m_ImgButtonMain = null!;
    [At("Text")] private readonly Text m_TextStartButton = null!;
    [At("TicketGroup/Text")] private readonly Text m_PlayTicket = null!;
    [At("GoldGroup/Text", Optional = true)] private readonly Text? m_Gold = null;
    private bool m_HasGold;

    /// <param name="open">False while this game mode is closed to all players.</param>
    public void FillData(int tickets, int gold = 0, bool open = true)
    {
        m_HasGold = ShowCost(m_Gold, gold, GameUtil.CheckMoney(SHOP_SELL_TYPE.E_GOLD, gold));
        bool payable = ShowCost(m_PlayTicket, tickets, GameUtil.CheckTicket(tickets)) && m_HasGold;
        SetGameTry(!open ? eGameTryState.DISABLE : payable ? eGameTryState.TRY : eGameTryState.FAILED_TO_TRY);
    }

    /// <summary>Explains missing gold when the disabled button is clicked. For missing tickets, the popup shows a hint.</summary>
    protected override void OnBind() => m_BtnStart.Declined += () =>
    {
        if (!m_HasGold)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.NeedGold);
        }
    };

    private static bool ShowCost(Text? label, int cost, bool enough)
    {
        label?.Value = cost.Grouped();
        label?.Color = GameUtil.GetCostFontColor(enough);
        return enough;
    }

    private void SetGameTry(eGameTryState state)
    {
        bool possible = state == eGameTryState.TRY;
        m_BtnStart.Interactable = possible;
        m_ImgButtonMain.Color = GameUtil.HexToColor(possible ? "FF5E31" : "6C6C6C");
        m_TextStartButton.Color = GameUtil.HexToColor(possible ? "FFFFFF" : "AEAEAE");
        m_TextStartButton.Value = state == eGameTryState.DISABLE ? Texts.StageNotOpen : Texts.Challenge;
    }
}
