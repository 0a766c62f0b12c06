/*
 * Adds times, bonuses and the thanks mark to the basic boost panel, and fits the card's height to
 * the bonuses.
 */
namespace Longball.Game.Screens.Lobby;

/// <summary>A boost in the detail popup, with its bonuses and times, and whether the user has thanked its buyer.</summary>
public sealed class UIBuffDetailGroup : UI_BuffData
{
    private const float HeadHeight = 198;
    private const float PairHeight = 48;

    [At("BuffDetailGroup")] private readonly BuffBonuses m_Bonuses = new();
    [At(".")] private readonly Image m_Card = null!;
    [At("BtnLike/IsOn")] private readonly SceneObject m_Liked = null!;
    [At("IcoBuff/TextTime")] private readonly Text m_Duration = null!;
    [At("TimerGroup/TextTime")] private readonly Text m_EndTime = null!;

    /// <summary>
    /// Also called by Fill. Only 1 shows the mark; any other value hides it.
    /// </summary>
    public void SetHart(byte btHart) => m_Liked.SetActive(btHart == 1);

    protected override void Fill(BUFF_INFO buff, NMBuffData row, float duration)
    {
        base.Fill(buff, row, duration);
        m_Duration.Value = GameUtil.GetRemainTimeStr((uint)duration);
        m_EndTime.Value = GameUtil.Get_Now_Add_ShortTimeString(buff.GetRemainSecond());
        SetHart(KOV.SOCIAL.FindHart(buff.nIndex));

        int given = m_Bonuses.FillData(row);
        // Bonuses stand in pairs, and adding 1 before the whole-number division gives an odd one
        // its own row: 3 bonuses make 2 rows and a height of 198 + 96 = 294, while none leaves
        // 198.
        m_Card.Rect.Height = HeadHeight + (PairHeight * ((given + 1) / 2));
    }
}
