namespace Longball.Game.Screens.Team;

/// <summary>One of the three places for talents, as small as it stands on a card's popup.</summary>
public sealed class TalentPlace : TPUIObject
{
    private SceneObject m_Active = null!;
    private SceneObject m_Disable = null!;
    private Image m_IcoPotential = null!;
    private Image m_Grade = null!;

    // Only the large popups name the talent and let the place gleam.
    private Text? m_Name;
    private ClipPlayer? m_Effect;

    /// <param name="card">The talent's owner.</param>
    /// <param name="slot">From 0.</param>
    /// <param name="invites">Tells an empty place, where the user could learn something, from a locked one.</param>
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

    protected override void OnBind()
    {
        Bind(out m_Active, "Active");
        Bind(out m_Disable, "Disable");
        Bind(out m_IcoPotential, "Active/IcoPotential");
        Bind(out m_Grade, "Active/Grade");
        m_Name = Root.Find("Name")?.Get<Text>();
        m_Effect = Root.Find("FX_UI_Card_Potential")?.Get<ClipPlayer>();
    }
}
