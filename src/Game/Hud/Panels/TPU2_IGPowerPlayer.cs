namespace Longball.Game.Hud;

/// <summary>The batter's panel, with his stats and his power gauge.</summary>
public sealed class TPU2_IGPowerPlayer : PowerPanel
{
    private static readonly Color s_powerModeColor = Color.Hex(0xFF5A4A);

    [At("BoosterGroup", Optional = true)] private readonly UICIGTopbarBuffBoosterGroup m_Booster = new();
    [At("BatterGroup")] private readonly SceneObject m_Stats = null!;
    [At("BatterGroup/Power/Text")] private readonly Text m_BatterPowerStat = null!;
    [At("BatterGroup/Contact/Text")] private readonly Text m_BatterContactStat = null!;
    [At("BatterGroup/Strength/Text")] private readonly Text m_BatterFocusStat = null!;
    [At("PowerGuage")] private readonly SliderAnim1 m_PlayerPowerSlider = null!;
    [At("PowerGuage/MaxGroup")] private readonly SceneObject m_PowerMaxObject = null!;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    private static float Power => Derby.PLAYER_POWER / 100f;

    /// <summary>Shows the team's boosters, except in a versus match, where the top bar has them.</summary>
    public void FillBooster(TBAETeam team)
    {
        if (m_Booster.IsLoaded)
        {
            m_Booster.FillData(team, [team.GetBoosterItemID(0), team.GetBoosterItemID(1), team.GetBoosterItemID(2)]);
        }
    }

    public void FillStat(PlayerCard card, bool bUseStrengthApply)
    {
        m_Stats.SetActive(GAME_OPTION_MANAGER.USE_PLAYER_SHOW_STAT);
        Show(m_BatterPowerStat, card.GetStat(NMPLAYER_STAT.E_POWER, bUseStrengthApply));
        Show(m_BatterContactStat, card.GetStat(NMPLAYER_STAT.E_CONTACT, bUseStrengthApply));
        Show(m_BatterFocusStat, card.GetStat(NMPLAYER_STAT.E_MENTAL));
    }

    public void FillBatterReduce(PlayerCard card, bool bForce, bool bUseStrengthApply)
    {
        SetStrength(Derby.CalcBatterStrengthRate(), bForce);
        FillStat(card, bUseStrengthApply);
    }

    public void FillFocusPower()
    {
        SetFocusPower(Power);
        SetPowerMode(Derby.IS_POWER_MODE);
    }

    /// <summary>Moves the power gauge smoothly to a value from 0 to 1.</summary>
    public void SetFocusPower(float power) => m_PlayerPowerSlider.VALUE = power;

    /// <summary>Shows or hides the sign of a full power gauge.</summary>
    public void SetPowerMode(bool bOn) => m_PowerMaxObject.SetActive(bOn);

    /// <summary>Sets the power gauge without animation, for another batter.</summary>
    public void SetForceFocusPower()
    {
        FillFocusPower();
        m_PlayerPowerSlider.SetValueForce(Power);
    }

    protected override bool IsWorking(PlayerCard card, NMLatentData talent) =>
        KOV.BUFF_SKILL.GetBatterSkill(card, null).Contains(talent);

    private static void Show(Text label, int value)
    {
        label.ShowStat(value);
        if (Derby.IS_POWER_MODE)
        {
            label.Color = s_powerModeColor;
        }
    }
}
