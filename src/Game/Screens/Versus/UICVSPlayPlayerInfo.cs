namespace Longball.Game.Screens.Versus;

/// <summary>
/// The card and talents of one of a team's two players. Dimmed while the lobby shows the other player's figure.
/// </summary>
public sealed class UICVSPlayPlayerInfo : Component
{
    public PlayerCardItem m_Player = null!;
    public Image[] m_Skill = [], m_SkillGrade = [];
    public SceneObject m_DeSelected = null!;

    public void FillData(PlayerCard? card)
    {
        Owner.SetActive(card is not null);
        if (card is null)
        {
            return;
        }

        m_Player.Initialize(card);
        for (int slot = 0; slot < m_Skill.Length; slot++)
        {
            var talent = Talent.Of(card, slot);
            string place = Talent.IsOpen(card, slot) ? "potential_slot_empty" : "potential_slot_disable";
            m_Skill[slot].Sprite = talent?.Icon ?? PanelIcons.Fixed(place);
            m_SkillGrade[slot].Sprite = talent?.GradeMark;
        }
    }

    public void SetSelected(bool selected) => m_DeSelected.SetActive(!selected);
}
