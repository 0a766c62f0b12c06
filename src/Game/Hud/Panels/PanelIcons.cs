namespace Longball.Game.Hud;

/// <summary>Sets the icons and numbers in the panels of a match, the versus lobby and an opened pack.</summary>
public static class PanelIcons
{
    /// <summary>Boosts of this grade have no grade icon.</summary>
    private const byte PlainBuffGrade = 5;

    public static Sprite? Fixed(string? name) =>
        name is null ? null : KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, name);

    public static void ShowStat(this Text label, int value)
    {
        label.Value = value.Text();
        label.Color = GameUtil.GetStatColor(value);
    }

    /// <summary>Shows how each of the eight pitches breaks. A left-hander's break the other way.</summary>
    public static void FillPitches(Image[] icons, PlayerCard pitcher)
    {
        foreach ((int pitch, Image icon) in icons.Index())
        {
            icon.Sprite = Fixed(GameUtil.GetPitchSprName((PLAYER_PITCH)pitch, pitcher.IS_LEFT_PITCHER));
        }
    }

    /// <returns>False for an empty slot or an unknown talent.</returns>
    public static bool FillTalent(uint skillID, Image icon, Image grade)
    {
        if (KOV.TBL.Get<SI2LatentDPTBL>()[skillID] is not { } look || KOV.TBL.Get<SI2LatentTBL>()[skillID] is not { } skill)
        {
            return false;
        }

        icon.Sprite = Fixed(look.m_Icon_imgID);
        grade.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, $"Skill_Lv{skill.m_SkillGrade}");
        return true;
    }

    /// <returns>False if the team has no nation boost.</returns>
    public static bool FillNationBuff(TBAETeam team, Image icon, Image grade) =>
        FillNationBuff(KOV.TBL.Get<SI2BuffTBL>().GetData(team.TEAM_DATA.Nation_Buff_ID), icon, grade);

    public static bool FillNationBuff(NMBuffData? buff, Image icon, Image grade)
    {
        icon.Sprite = Fixed(buff?.m_strIcon);
        grade.Sprite = buff is { m_btGrade: not PlainBuffGrade } ? GameUtil.GetBuffLevelSprite(buff.m_btGrade) : null;
        return buff is not null;
    }

    /// <returns>False for an empty slot.</returns>
    public static bool FillBooster(int itemID, Image icon)
    {
        icon.Sprite = Fixed(GameUtil.GetBoosterItemIcon((enumBoosterItemID)itemID));
        return itemID > 0;
    }
}
