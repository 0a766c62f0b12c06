namespace Longball.Game.Screens.Team;

/// <summary>A talent as the screens show it.</summary>
public sealed record Talent(NMLatentData Skill, NMLatentDPData Display)
{
    public string Name => SI2StringTBL.GetString(Display.m_TitleStringID);

    public string Description => SI2StringTBL.GetString(Display.m_Subtitle_StringID);

    public Sprite? Icon => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, Display.m_Icon_imgID);

    public Sprite? GradeMark => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, $"Skill_Lv{Skill.m_SkillGrade}");

    /// <summary>Whether the card's grade is high enough for this slot.</summary>
    public static bool IsOpen(PlayerCard card, int slot) => slot < KOV.TBL.Get<SI2LatentSlotTBL>().GetData(card.CUR_GRADE);

    /// <summary>Returns the talent in a slot; null if there is none, the slot is locked, or the tables lack the talent.</summary>
    public static Talent? Of(PlayerCard card, int slot) => IsOpen(card, slot) ? Of(card.GetSkillID(true, slot)) : null;

    public static Talent? Of(uint id) =>
        id != 0 && KOV.TBL.Get<SI2LatentTBL>()[id] is { } skill && KOV.TBL.Get<SI2LatentDPTBL>()[id] is { } display
            ? new Talent(skill, display)
            : null;

    /// <summary>Returns the talents that are of use to the card.</summary>
    public static IEnumerable<Talent> Candidates(PlayerCard card) =>
        KOV.TBL.Get<SI2LatentTBL>()
            .GetSkillList(card.IS_ACE_PLAYER ? SKILL_INVOCATION_TYPE.E_BATTER : SKILL_INVOCATION_TYPE.E_PITCHER)
            .Where(row => card.IS_ACE_PLAYER ? row.Helps(stat => card.IsFull(stat)) : row.Suits(card.PITCHING_STYLE))
            .Select(row => Of(row.m_Index)).OfType<Talent>();
}
