namespace Longball.Game.Ui;

/// <summary>A place of the rotation: a pitcher, an empty frame or a lock.</summary>
public sealed class HSingleDeployCardProfile : Component
{
    public HSingleCardProfile m_PlayerCardProfile = null!;
    public SceneObject? m_EmptyCardGroup;
    public SceneObject? m_Lock;
    public BTClickEvent2? m_ClickEvent;

    public void Initialize(uint uiTeamID, PlayerCard? pCard, bool bHaveEvent, bool ActiveSlot, bool bLockSlot)
    {
        if (pCard is not null)
        {
            m_PlayerCardProfile.SetSinglePitcherInfo(uiTeamID, pCard);
        }

        m_ClickEvent?.Owner.Get<Button>()?.Enabled = bHaveEvent;
        m_PlayerCardProfile.SetActive(ActiveSlot);
        m_EmptyCardGroup?.SetActive(!ActiveSlot);
        m_Lock?.SetActive(bLockSlot);
    }
}
