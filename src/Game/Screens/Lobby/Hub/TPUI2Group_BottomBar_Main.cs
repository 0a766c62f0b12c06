namespace Longball.Game.Screens.Lobby;

/// <summary>
/// The lobby's bar. Its badges count the rewards to claim and the sponsors ready to pay, and show that the user's own player can
/// level up or has points to spend.
/// </summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_MAIN, "Jq_Sample/New/UIGroup_BottomBar_Main4", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Main : TPUI2Group_BottomBar
{
    [At("BottomMenu/BG/MenuGroup/Menu3/Img_Notice")] private readonly CountBadge m_ImgNotice = null!;
    [At("BottomMenu/BG/MenuGroup/Menu1/Sponsors")] private readonly CountBadge m_Sponsors = null!;
    [At("BottomMenu/BG/MenuGroup/Menu0/LevelUp")] private readonly SceneObject m_LevelUp = null!;

    public override void SetActive(bool bActive)
    {
        base.SetActive(bActive);
        UpdateBadges();
    }

    public void CheckAchievement() => m_ImgNotice.Show(KOV.ACHIEVE.GetAchievementRewardCountAll());

    protected override void OnOpen() => UpdateBadges();

    public void UpdateBadges()
    {
        CheckAchievement();
        m_Sponsors.Show(PaidSponsors.CountOpen());
        m_LevelUp.SetActive(Tour.CanLevelUp || KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()?.GetPointsLeft() > 0);
    }
}
