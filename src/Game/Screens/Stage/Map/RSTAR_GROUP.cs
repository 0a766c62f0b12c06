namespace Longball.Game.Screens.Stage;

/// <summary>
/// The user's own player beside the list of areas, and the sign that he can level up, which leads to the team. Over a map only
/// the sign shows, since the card would hide stages.
/// </summary>
public sealed class RSTAR_GROUP : TPUIObject
{
    private const float OverBar = 148;
    private const float OverNextStar = 244;

    private PlayerCardItem m_AcePlayerCardItem = null!;
    private SceneObject m_LevelUPGroup = null!;

    public void FillData(PlayerCard acePlayerCard, bool onMap)
    {
        m_AcePlayerCardItem.Initialize(acePlayerCard);
        m_AcePlayerCardItem.SetActive(!onMap);
        m_LevelUPGroup.SetActive(Tour.CanLevelUp);
        ((RectTransform)Root.Transform).MarginBottom = onMap ? OverNextStar : OverBar;
    }

    protected override void OnBind()
    {
        Bind(out m_AcePlayerCardItem, "Strip/Card");
        Bind(out m_LevelUPGroup, "Strip/MenuGroup");
    }
}
