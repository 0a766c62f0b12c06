namespace Longball.Game.Screens.Team;

// Buys talents. The server picks them at random; the request only names the card and the slot.
public sealed partial class TPU2_PlayerDetailPopup
{
    private readonly TPU2_PotentialGroup_Popup m_Potential = new();
    private readonly TPU2_Potential_Active_Popup m_PotentialActive = new();

    protected override void OpenTalents() => Open(m_Potential).FillData(m_CurPlayerCard);

    private void OpenOffer(int slot)
    {
        Open(m_PotentialActive);
        if (Talent.Of(m_CurPlayerCard, slot) is { } held)
        {
            m_PotentialActive.Show_FillData_SlotChange(slot, held);
        }
        else
        {
            m_PotentialActive.Show_FillData_SlotOpen(slot);
        }
    }

    private void OnClick_Skill_Slot_Buy(int slot)
    {
        bool isChange = m_CurPlayerCard.GetSkillID(true, slot) != 0;
        if (TalentPrice.Of(slot, isChange) is not { } price)
        {
            return;
        }

        if (!price.IsAffordable)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(price.Refusal);
            return;
        }

        m_PotentialActive.HideCloseButton();
        if (isChange)
        {
            REQ_TEAMCARD_SKILL_CHANGE(slot);
        }
        else
        {
            REQ_TEAMCARD_SKILL_LEARN(slot);
        }
    }

    private void REQ_TEAMCARD_SKILL_LEARN(int slot) => Ask<A_TEAMCARD_SKILL_LEARN>(
        new R_TEAMCARD_SKILL_LEARN((int)m_CurPlayerCard.m_UniqueID, (byte)slot),
        answer => m_PotentialActive.Buy_Succ(Take(answer.Talent), slot), OnRefused);

    private void REQ_TEAMCARD_SKILL_CHANGE(int slot) => Ask<A_TEAMCARD_SKILL_CHANGE>(
        new R_TEAMCARD_SKILL_CHANGE((int)m_CurPlayerCard.m_UniqueID, (byte)slot),
        answer => m_PotentialActive.Change_Succ(Take(answer.Talent), slot), OnRefused);

    private void OnRefused(byte result) => m_PotentialActive.Close();

    private Talent Take(TalentBlock drawn)
    {
        KOV.ACCOUNT.m_AccountInfo.SetBalances(drawn);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_SKILL_CHANGE, 1);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, drawn.Spent.Gems);
        m_CurPlayerCard.SetSkill_ID(drawn.Slot, (uint)drawn.SkillId);
        Talent talent = Talent.Of((uint)drawn.SkillId)!;
        m_Potential.UpdateSlot(drawn.Slot, talent);
        FillData_Skill();
        FillPrices();
        return talent;
    }
}
