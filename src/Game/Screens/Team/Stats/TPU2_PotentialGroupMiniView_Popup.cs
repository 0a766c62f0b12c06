namespace Longball.Game.Screens.Team;

/// <summary>A small note that names and explains a card's talents.</summary>
public sealed class TPU2_PotentialGroupMiniView_Popup() : Popup(BTC_TYPE2.eBTC_POTENTIAL_MINI_CLOSE)
{
    private readonly PotentialMiniViewSlot[] m_SlotList = [new(), new(), new()];
    private SceneObject m_None = null!;

    public void FillData(PlayerCard card)
    {
        foreach ((int slot, PotentialMiniViewSlot view) in m_SlotList.Index())
        {
            view.FillData(Talent.Of(card, slot));
        }

        m_None.SetActive(!m_SlotList.Any(view => view.GetActive()));
    }

    protected override void OnBind()
    {
        Bind(out m_None, "InBox/None");
        foreach ((int slot, PotentialMiniViewSlot view) in m_SlotList.Index())
        {
            Attach(view, $"InBox/PotentialSlot{slot}");
        }
    }
}

/// <summary>One talent of the note. An empty or locked place takes no room.</summary>
public sealed class PotentialMiniViewSlot : TPUIObject
{
    private Text m_Name = null!;
    private Text m_Description = null!;

    public void FillData(Talent? talent)
    {
        SetActive(talent is not null);
        m_Name.Value = talent?.Name ?? "";
        m_Description.Value = talent?.Description ?? "";
    }

    protected override void OnBind()
    {
        Bind(out m_Name, "TextName");
        Bind(out m_Description, "Description");
    }
}
