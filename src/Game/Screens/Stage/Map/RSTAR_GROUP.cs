namespace Longball.Game.Screens.Stage;

/// <summary>
/// The user's own player beside the list of areas, and a button to the team screen while he can level up. On a map only the
/// button's arrow is shown, as more would hide stages.
/// </summary>
public sealed class RSTAR_GROUP : TPUIObject
{
    [At("Strip")] private readonly SceneObject m_Strip = null!;
    [At("Strip/MenuGroup")] private readonly SceneObject m_LevelUPGroup = null!;
    [At("OverMap")] private readonly SceneObject m_OverMap = null!;
    [At("Strip/Card")] private readonly PlayerCardItem m_AcePlayerCardItem = null!;

    public void FillData(PlayerCard acePlayerCard, bool onMap)
    {
        m_AcePlayerCardItem.Initialize(acePlayerCard);
        m_Strip.SetActive(!onMap);
        m_LevelUPGroup.SetActive(Tour.CanLevelUp);
        m_OverMap.SetActive(onMap && Tour.CanLevelUp);
    }
}
