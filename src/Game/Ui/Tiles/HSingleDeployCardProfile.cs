namespace Longball.Game.Ui;

/// <summary>A slot for a pitcher: a card, an empty frame or a lock.</summary>
public sealed class HSingleDeployCardProfile : Component
{
    public HSingleCardProfile m_PlayerCardProfile = null!;
    public SceneObject? m_EmptyCardGroup;
    public SceneObject? m_Lock;
    public Text m_StarsNeeded = null!;
    public BTClickEvent2? m_ClickEvent;

    public void Initialize(uint uiTeamID, PlayerCard? pCard, bool bHaveEvent, bool ActiveSlot, bool bLockSlot)
    {
        if (pCard is not null)
        {
            SetSinglePitcherInfo(uiTeamID, pCard);
        }

        m_ClickEvent?.Owner.Get<Button>()?.Enabled = bHaveEvent;
        m_PlayerCardProfile.SetActive(ActiveSlot);
        m_EmptyCardGroup?.SetActive(!ActiveSlot);
        m_Lock?.SetActive(bLockSlot);
    }

    /// <summary>Shows a slot of the user's rotation. A lock shows the number of stars that opens it.</summary>
    public void ShowRotation(int slot, bool bHaveEvent)
    {
        bool locked = slot > KOV.ACCOUNT.m_AccountInfo.m_btPitcherSlotOpen;
        PlayerCard? pitcher = locked ? null : KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(slot);
        Initialize(0, null, bHaveEvent && pitcher is not null, pitcher is not null, locked);
        if (pitcher is not null)
        {
            SetMyPitcherInfo(pitcher);
        }
        else if (locked)
        {
            m_StarsNeeded.Value = $"{SharedRules.StarsForPitcherSlot(slot)}";
        }
    }

    public void SetSinglePitcherInfo(uint uiTeamID, PlayerCard pCard) =>
        m_PlayerCardProfile.SetSinglePitcherInfo(uiTeamID, pCard);

    public void SetMyPitcherInfo(PlayerCard pCard) => m_PlayerCardProfile.SetMyPitcherInfo(pCard);

    public PlayerCard? SetBattleTeamPitcherInfo(VEXIL_TEAM_INFO info, byte btSLot) =>
        m_PlayerCardProfile.SetBattleTeamPitcherInfo(info, btSLot);
}
