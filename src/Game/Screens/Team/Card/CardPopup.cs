using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Base of the popups that show a card's stats and talents, and open a list of all talents that suit the card.</summary>
public abstract class CardPopup() : Popup(Control.eBTC_DETAIL_POPUP_CLOSE)
{
    [At("Panel/PotentialGroup/PotentialSlot{0..2}")] private readonly TalentSlot[] m_TalentSlots = [];
    private readonly TPU2_Potential_List_Popup m_PotentialList = new();

    /// <summary>The card that is shown.</summary>
    public PlayerCard m_CurPlayerCard { get; private set; } = new();

    /// <summary>The stat bars.</summary>
    protected abstract TPU2_DetailViewPopupStat StatInfo { get; }

    /// <summary>Whether an open but empty talent slot looks different from a locked one.</summary>
    protected virtual bool ShowsOpenSlots => false;

    public virtual void FillData(PlayerCard card)
    {
        m_CurPlayerCard = card;
        FillData_Skill();
        StatInfo.FillDataStat(card);
    }

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_POTENTIAL_LIST_POPUP_OPEN)
        {
            return false;
        }

        Open(m_PotentialList).FillData(m_CurPlayerCard);
        return true;
    }

    public override bool OnClick(Control iButton, int iValue)
    {
        if (iButton != Control.eBTC_DETAIL_BUY_POPUP_SKILL_DLG_OPEN)
        {
            return false;
        }

        OpenTalents();
        return true;
    }

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        if (iControl != Control.eBTC_DETAIL_POPUP_SHOW_MAX_LEVEL)
        {
            return false;
        }

        StatInfo.SHOW_MAX = bOn;
        StatInfo.FillDataStat(m_CurPlayerCard);
        return true;
    }

    protected void FillData_Skill()
    {
        foreach ((int slot, TalentSlot view) in m_TalentSlots.Index())
        {
            view.FillData(m_CurPlayerCard, slot, ShowsOpenSlots);
        }
    }

    /// <summary>Opens the talents with their descriptions.</summary>
    protected abstract void OpenTalents();

    protected override void OnBind() => StatInfo.SHOW_MAX = false;
}
