namespace Longball.Game.Screens.Lobby;

/// <summary>A category's heading. It expands and collapses the category, and counts its claimed goals.</summary>
public sealed class AchievementMainItem : AchievementItem
{
    public Image m_Emblem = null!;
    public SceneObject m_Expend = null!;

    /// <summary>Shown while a reward of this category can be claimed.</summary>
    public SceneObject m_RewardMark = null!;

    protected override void Fill(HAchievementData achievement, SI_ACHIEVEMENT_INFO row)
    {
        m_Emblem.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, $"em_achievement{(int)row.m_Category}");
        m_Title.Value = SI2StringTBL.GetString(row.m_TitleStrID);
        ShowProgress(achievement.m_NowCount, achievement.m_GoalCount);
        m_Expend.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, achievement.IsExpend ? MathF.PI : 0);
        m_RewardMark.SetActive(KOV.ACHIEVE.GetAchievementRewardCount(row.m_Category) > 0);
    }
}
