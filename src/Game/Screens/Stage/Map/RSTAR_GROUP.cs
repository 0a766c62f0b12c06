namespace Longball.Game.Screens.Stage;

/// <summary>
/// The user's own player beside the list of areas, and the sign that he can level up, which leads to the team. Over a map only
/// the sign's arrow shows, beside the title, since more would hide stages.
/// </summary>
public sealed class RSTAR_GROUP : TPUIObject
{
    private SceneObject m_Strip = null!, m_LevelUPGroup = null!, m_OverMap = null!;
    private PlayerCardItem m_AcePlayerCardItem = null!;

    public void FillData(PlayerCard acePlayerCard, bool onMap)
    {
        m_AcePlayerCardItem.Initialize(acePlayerCard);
        m_Strip.SetActive(!onMap);
        m_LevelUPGroup.SetActive(Tour.CanLevelUp);
        m_OverMap.SetActive(onMap && Tour.CanLevelUp);
    }

    protected override void OnBind()
    {
        Bind(out m_Strip, "Strip");
        Bind(out m_AcePlayerCardItem, "Strip/Card");
        Bind(out m_LevelUPGroup, "Strip/MenuGroup");
        Bind(out m_OverMap, "OverMap");
    }
}
