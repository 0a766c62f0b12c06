using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>What the popups about a card have in common: his numbers, and his talents with the list of all there are.</summary>
/// <param name="statInfo">The bars, which the layout has at "StatGroup".</param>
/// <param name="layout">A layout of its own.</param>
public abstract class CardPopup(TPU2_DetailViewPopupStat statInfo, string layout) : Popup(Control.eBTC_DETAIL_POPUP_CLOSE, layout)
{
    private readonly TalentPlace[] m_Places = [new(), new(), new()];
    private readonly TPU2_Potential_List_Popup m_PotentialList = new();

    /// <summary>The card that shows.</summary>
    public PlayerCard m_CurPlayerCard { get; private set; } = new();

    /// <summary>Whether an empty place looks open, since the user could fill it.</summary>
    protected virtual bool InvitesToLearn => false;

    public virtual void FillData(PlayerCard card)
    {
        m_CurPlayerCard = card;
        FillData_Skill();
        statInfo.FillDataStat(card);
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

        statInfo.SHOW_MAX = bOn;
        statInfo.FillDataStat(m_CurPlayerCard);
        return true;
    }

    protected void FillData_Skill()
    {
        foreach ((int slot, TalentPlace place) in m_Places.Index())
        {
            place.FillData(m_CurPlayerCard, slot, InvitesToLearn);
        }
    }

    /// <summary>Opens the talents with their descriptions.</summary>
    protected abstract void OpenTalents();

    protected override void OnBind()
    {
        statInfo.SHOW_MAX = false;
        Attach(statInfo, "Panel/StatGroup");
        foreach ((int slot, TalentPlace place) in m_Places.Index())
        {
            Attach(place, $"Panel/PotentialGroup/PotentialSlot{slot}");
        }
    }
}
