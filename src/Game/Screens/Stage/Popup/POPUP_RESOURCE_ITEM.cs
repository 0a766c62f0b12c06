namespace Longball.Game.Screens.Stage;

/// <summary>Whether a battle or a ranked game can be tried.</summary>
public enum eGameTryState
{
    DISABLE,
    FAILED_TO_TRY,
    TRY,
}

/// <summary>The start button of a battle or of Derby Night, and what a try costs. What the player lacks is red.</summary>
public sealed class POPUP_RESOURCE_ITEM : TPUIObject
{
    [At(".")] private readonly Button m_BtnStart = null!;
    [At(".")] private readonly Image m_ImgButtonMain = null!;
    [At("Text")] private readonly Text m_TextStartButton = null!;
    [At("TicketGroup/Text")] private readonly Text m_PlayTicket = null!;
    [At("GoldGroup/Text", Optional = true)] private readonly Text? m_Gold = null;

    /// <summary>What the player is told who cannot pay.</summary>
    private TextId? m_Missing;

    /// <param name="open">False while nobody may try.</param>
    public void FillData(int tickets, int gold = 0, bool open = true)
    {
        bool hasTickets = ShowCost(m_PlayTicket, tickets, GameUtil.CheckTicket(tickets));
        bool hasGold = ShowCost(m_Gold, gold, GameUtil.CheckMoney(SHOP_SELL_TYPE.E_GOLD, gold));
        m_Missing = !open ? null : !hasTickets ? Texts.NoTickets : Texts.NeedGold;
        SetGameTry(
            !open ? eGameTryState.DISABLE : hasTickets && hasGold ? eGameTryState.TRY : eGameTryState.FAILED_TO_TRY);
    }

    protected override void OnBind() => m_BtnStart.Declined += () =>
    {
        if (m_Missing is { } text)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(text);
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
