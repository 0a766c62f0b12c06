namespace Longball.Game.Hud;

/// <summary>
/// Shows a distance on the digit counter of its node, in the unit of the settings. The image "0" is the sign for feet and "1"
/// the one for metres.
/// </summary>
public sealed class DistanceText : Component
{
    private CountFontImgRoling m_Digits = null!;

    public void Show(float metres) => m_Digits.SetText((int)GameUtil.InUnit(metres));

    protected override void Created()
    {
        Owner.Require<SceneObject>("0").SetActive(GAME_OPTION_MANAGER.UsesFeet);
        Owner.Require<SceneObject>("1").SetActive(!GAME_OPTION_MANAGER.UsesFeet);
        m_Digits = Owner.Get<CountFontImgRoling>()!;
        m_Digits.Setup();
    }
}
