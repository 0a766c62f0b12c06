using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>The side that the player bats from, and his batting stance.</summary>
public sealed class FIELD_MOTION(TeamModel model, LookEditor editor) : LookPanel(model)
{
    private static readonly byte[] s_left = [0, 1, 2, 11, 12, 13, 14, 15, 16, 17, 18, 19];
    private static readonly byte[] s_right = [0, 1, 2, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31];

    private readonly UICCustomize_Form_Buy_Popup m_FormBuyPopup = new();
    [At("Filler")] private readonly PlayerFormContentFiller m_Filler = null!;
    [At("Hand/Left")] private readonly Toggle m_LType = null!;
    [At("Hand/Right")] private readonly Toggle m_RType = null!;

    public override void FillData()
    {
        bool left = Tried.IS_LEFTHITTER;
        (left ? m_LType : m_RType).SetSilently(true);
        m_Filler.m_PlayerCard = Model.m_AcePlayerCardCopy;
        byte[] forms = left ? s_left : s_right;
        if (m_Filler.ITEM_LIST.SequenceEqual(forms))
        {
            m_Filler.RefreshItems();
        }
        else
        {
            m_Filler.SetDataList(forms);
        }
    }

    /// <summary>Shows the stance that is being tried, at first the player's own.</summary>
    public override void Pose() => Model.Execute(TPUI2_COMMAND.eTU2C_CUSTOMIZE_PLAYER_VIEW_MOTION);

    public override void Leave()
    {
        m_Filler.Clear();
        Model.Execute(TPUI2_COMMAND.eTU2C_CUSTOMIZE_PLAYER_REFRESH);
    }

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        if (iControl is not (Control.eBTC_CREATETEAM_LEFT_BATTER or Control.eBTC_CREATETEAM_RIGHT_BATTER))
        {
            return false;
        }

        if (bOn)
        {
            Leave();
            editor.OnValueChange(iControl, bOn);
            FillData();
            Pose();
        }

        return true;
    }

    public override bool OnClick(Control iButton, int iValue)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_CUSTOMIZE_VIEW_MOTION:
                Tried.m_FormType = (byte)iValue;
                m_Filler.SetSelectFormType((byte)iValue);
                Pose();
                return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION:
                Open(m_FormBuyPopup).FillData_Form(Model.m_AcePlayerCardCopy, (byte)iValue);
                return true;
            default: return false;
        }
    }

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION_CONFIRM)
        {
            return false;
        }

        Ask<A_TEAMCARD_FORMTYPE_CHANGE>(
            new R_TEAMCARD_FORMTYPE_CHANGE(CardUID, (byte)Tried.m_HandType, Tried.m_FormType), ANS_TEAMCARD_FORMTYPE_CHANGE,
            (WardrobeResult.NotEnoughMoney, Texts.CannotPay), (Result.AnyOther, Texts.LookFailed));
        return true;
    }

    private void ANS_TEAMCARD_FORMTYPE_CHANGE(A_TEAMCARD_FORMTYPE_CHANGE answer)
    {
        Pay(answer.Paid);
        Owned.m_HandType = (PLAYER_HAND)answer.Hand;
        Owned.m_FormType = answer.Form;
        m_FormBuyPopup.FillMotionChange_OK();
        ShowStored();
        FillData();
        OnClick(Control.eBTC_PLAYER_CUSTOMIZE_VIEW_MOTION, answer.Form);
    }
}
