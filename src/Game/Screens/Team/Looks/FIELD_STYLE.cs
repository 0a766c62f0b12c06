using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>How the uniform is worn. The toggles are in <see cref="LookEditor"/>.</summary>
public sealed class FIELD_STYLE(TeamModel model, LookEditor editor)
    : PricedLookPanel(model, E_CUSTOMIZE_PRICE_ITEM.eCPI_STYLE)
{
    private StyleBlock Wanted => StyleOf(Tried);

    public override void FillData()
    {
        editor.ShowPage(LookPage.Style);
        base.FillData();
    }

    /// <summary>Discards all changes that were not bought, including those from other panels.</summary>
    public override void Leave() => Model.ResetAcePlayerCard();

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_STYLE:
                AskFirst(Wanted != StyleOf(Owned), popup => popup.FillStyleChange());
                return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_STYLE_CONFIRM:
                Ask<A_TEAMCARD_CUSTOMIZE_STYLE>(
                    new R_TEAMCARD_CUSTOMIZE_STYLE(CardUID, Wanted), ANS_TEAMCARD_CUSTOMIZE_STYLE, LookRefusals);
                return true;
            default: return false;
        }
    }

    /// <summary>Counts missing headgear as a cap, since the figure then wears one.</summary>
    private static StyleBlock StyleOf(PlayerCostumeData look) => new(
        (byte)look.m_UnderShirts, (byte)look.m_PantsType, (byte)Math.Max((int)look.m_HelmetType, (int)CS_HELMET.E_CAP));

    private void ANS_TEAMCARD_CUSTOMIZE_STYLE(A_TEAMCARD_CUSTOMIZE_STYLE answer)
    {
        Pay(answer.Receipt).Read(answer.Style);
        BuyPopup.FillStyleChange_OK();
        ShowStored();
    }
}
