namespace Longball.Game.Screens.Team;

/// <summary>One of the three small talent slots on a card's popup.</summary>
public sealed class TalentSlot : TPUIObject
{
    [At("Active")] private readonly SceneObject m_Active = null!;
    [At("Disable")] private readonly SceneObject m_Disable = null!;
    [At("Active/IcoPotential")] private readonly Image m_IcoPotential = null!;
    [At("Active/Grade")] private readonly Image m_Grade = null!;

    // The slots in a pitcher's scouting report have no name and no animation.
    [At("Name", Optional = true)] private readonly Text? m_Name = null;
    [At("FX_UI_Card_Potential", Optional = true)] private readonly ClipPlayer? m_Effect = null;

    /// <param name="card">The card that has the talent.</param>
    /// <param name="slot">Index of the slot, from 0.</param>
    /// <param name="invites">Whether an open but empty slot looks different from a locked one.</param>
    public void FillData(PlayerCard card, int slot, bool invites = true)
    {
        Talent? talent = Talent.Of(card, slot);
        bool active = talent is not null || (invites && Talent.IsOpen(card, slot));
        m_Active.SetActive(active);
        m_Disable.SetActive(!active);
        m_IcoPotential.Sprite = talent?.Icon;
        m_Grade.Sprite = talent?.GradeMark;
        m_Name?.Value = talent?.Name ?? (active ? Texts.OpenSlot : "");
        m_Effect?.Play(talent is not null ? "FX_UI_Card_Potential_Active" : active ? "FX_UI_Card_Potential_Put" : "Off");
    }
}
