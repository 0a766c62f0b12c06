/*
 * Edits and sells the number on the player's back. Digits change m_EditBackNo and, through
 * ShowNumber, the panel and the figure, while the stored number stays as it is. The change button
 * asks first, the confirm button sends the number, and the answer is paid for and stored.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>The number on the player's back, typed digit by digit.</summary>
public sealed class FIELD_BACK_NUBMER(TeamModel model) : PricedLookPanel(model, E_CUSTOMIZE_PRICE_ITEM.eCPI_BACK_NUMBER)
{
    [At("Number/Text")] private readonly Text m_Number = null!;
    /// <summary>
    /// False means that the next digit replaces the number. Only the clear button sets it back to
    /// false.
    /// </summary>
    private bool m_StartBackNo;
    /// <summary>
    /// Typing digits from 0 to 9 keeps this between 0 and 99, since only the last digit is carried
    /// over; the cast to byte then loses nothing.
    /// </summary>
    private int m_EditBackNo;

    public override void FillData()
    {
        base.FillData();
        m_EditBackNo = Owned.m_BackNo;
        ShowNumber();
    }

    public override void Pose() => Pose(TPUI2_COMMAND.eTU2C_CUSTOMIZE_PLAYER_ROTATE_BACK);

    public override void Leave() => Model.Redress(keepMotion: true);

    public override bool OnClick(Control iButton, int iValue)
    {
        if (iButton != Control.eBTC_PLAYER_CUSTOMIZE_SELECT_BACKNO)
        {
            return false;
        }

        // The first digit ever typed, and the first after a clear, replaces the number. Others shift it: 3 turns 12 into 23.
        m_EditBackNo = m_StartBackNo ? (m_EditBackNo % 10 * 10) + iValue : iValue;
        m_StartBackNo = true;
        ShowNumber();
        return true;
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_CUSTOMIZE_SELECT_BACKNO_CLEAR:
                // Clearing shows 0, and the next digit replaces it: a 7 gives 7, and a 4 after it
                // gives 74.
                m_EditBackNo = 0;
                m_StartBackNo = false;
                ShowNumber();
                return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNO:
                // Tells AskFirst whether the number differs from the stored one.
                AskFirst(m_EditBackNo != Owned.m_BackNo, popup => popup.FillBackNumberChange());
                return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNO_CONFIRM:
                Ask<A_TEAMCARD_CUSTOMIZE_BACK_NUMBER>(
                    new R_TEAMCARD_CUSTOMIZE_BACK_NUMBER(CardUID, (byte)m_EditBackNo), ANS_TEAMCARD_CUSTOMIZE_BACK_NUMBER,
                    LetteringRefusals);
                return true;
            default: return false;
        }
    }

    /// <summary>
    /// Every change of the number ends here, so that the text and the figure show the same value.
    /// </summary>
    private void ShowNumber()
    {
        m_Number.Value = $"{m_EditBackNo}";
        Model.Execute(TPUI2_COMMAND.eTU2C_CUSTOMIZE_PLAYER_REFRESH_BACK_NUMBER, m_EditBackNo);
    }

    private void ANS_TEAMCARD_CUSTOMIZE_BACK_NUMBER(A_TEAMCARD_CUSTOMIZE_BACK_NUMBER answer)
    {
        // Takes the number from the answer, so the stored value is the one the server accepted.
        Pay(answer.Receipt).m_BackNo = answer.BackNo;
        BuyPopup.FillBackNumberChange_OK();
        ShowStored();
    }
}
