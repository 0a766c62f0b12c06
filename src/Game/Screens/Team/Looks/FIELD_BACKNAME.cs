/*
 * Edits and sells the name on the player's back. Typing changes only the preview on the figure;
 * the change button tidies and checks the name and then asks, and the confirm button sends it. The
 * stored name changes when the answer arrives, so the input field carries the text between these
 * steps.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>The name on the player's back. It appears there while it is being typed.</summary>
public sealed class FIELD_BACKNAME(TeamModel model) : PricedLookPanel(model, E_CUSTOMIZE_PRICE_ITEM.eCPI_BACK_NAME)
{
    private const int Shortest = 2;

    [At("InputField")] private readonly InputField m_BackNameField = null!;

    public override void FillData()
    {
        base.FillData();
        // Set silently so that filling the panel doesn't count as typing; Pose puts the name on
        // the figure.
        m_BackNameField.SetSilently(Owned.m_BackName);
    }

    public override void Pose()
    {
        Pose(TPUI2_COMMAND.eTU2C_CUSTOMIZE_PLAYER_ROTATE_BACK);
        // The text is set before the command that attaches it, so that the name in the field is
        // the one attached.
        KOV.CUST_SYSTEM.SetBacknameText(m_BackNameField.Value);
        Model.Execute(TPUI2_COMMAND.eTU2C_CUSTOMIZE_PLAYER_ATTACH_BACK_NAME);
    }

    public override void Leave() => Model.Redress(keepMotion: true);

    public override bool OnValueChange(Control iControl, string text)
    {
        if (iControl != Control.eBTC_PLAYER_CUSTOMIZE_EDIT_BACKNAME)
        {
            return false;
        }

        KOV.CUST_SYSTEM.SetBacknameText(text);
        return true;
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNAME: CheckBackName(); return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNAME_CONFIRM:
                Ask<A_TEAMCARD_CUSTOMIZE_BACK_NAME>(
                    new R_TEAMCARD_CUSTOMIZE_BACK_NAME(CardUID, m_BackNameField.Value), ANS_TEAMCARD_CUSTOMIZE_BACK_NAME,
                    LetteringRefusals);
                return true;
            default: return false;
        }
    }

    private void CheckBackName()
    {
        // Written back to the field because the confirm button sends the field's value. The length
        // is then measured on the tidied text, so a name of 1 character is refused and one of 2
        // goes on to the next check.
        m_BackNameField.Value = TypedName.Tidy(m_BackNameField.Value);
        string name = m_BackNameField.Value;
        if (name.Length < Shortest)
        {
            MessageBox.ShowPopup(Texts.BackNameTooShort);
        }
        else if (TeamNames.Objection(name, KOV.TBL.Get<SI2StringChatModTBL>()) is { } objection)
        {
            MessageBox.ShowPopup(objection);
        }
        else
        {
            AskFirst(name != Owned.m_BackName, popup => popup.FillBackNameChange());
        }
    }

    private void ANS_TEAMCARD_CUSTOMIZE_BACK_NAME(A_TEAMCARD_CUSTOMIZE_BACK_NAME answer)
    {
        // Stores the name from the server's answer, not the text in the field.
        Pay(answer.Receipt).m_BackName = answer.BackName;
        BuyPopup.FillBackNameChange_OK();
        ShowStored();
    }
}
