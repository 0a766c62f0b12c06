using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Lists the talents that are of use to a card.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_Potential_List_Popup")]
public sealed class TPU2_Potential_List_Popup() : Popup(Control.eBTC_POTENTIAL_LIST_POPUP_CLOSE)
{
    [At("Panel/List")] private readonly PotentialItemContentFiller m_Filler = null!;

    public void FillData(PlayerCard card) => m_Filler.SetDataList(Talent.Candidates(card));
}

/// <summary>The rows of the list of talents.</summary>
public sealed class PotentialItemContentFiller : ListFiller<Talent, PotentialDataItem>
{
    protected override void Fill(PotentialDataItem row, int index, Talent record) => row.Initialize(record);
}

/// <summary>A row that explains a talent.</summary>
public sealed class PotentialDataItem : Component
{
    public Text m_SkillName = null!;
    public Text m_Desc = null!;
    public Image m_Icon = null!;
    public Image m_Level = null!;

    public void Initialize(Talent talent)
    {
        m_SkillName.Value = talent.Name;
        m_Desc.Value = talent.Description;
        m_Icon.Sprite = talent.Icon;
        m_Level.Sprite = talent.GradeMark;
    }
}
