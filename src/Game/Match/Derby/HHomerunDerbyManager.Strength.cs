namespace Longball.Game.Match;

// Batter and pitcher tire as the game goes on. How fast depends on each player's current focus stat.
public sealed partial class HHomerunDerbyManager
{
    private const int FullStrength = 1000;

    private int m_BatterStrength = FullStrength;
    private int m_PitcherStrength = FullStrength;

    private static SI2StrengthReduceTBL StrengthTable => KOV.TBL.Get<SI2StrengthReduceTBL>();

    /// <summary>Whether the batter's tiredness counts: not in fever and not in power mode.</summary>
    public bool CheckApplyStrength() => !IS_FEVER_MODE && !IS_POWER_MODE;

    public void InitStrength() => m_BatterStrength = m_PitcherStrength = FullStrength;

    public void UpdateBatterReduce(PlayerCard batter)
    {
        m_BatterStrength = Drain(m_BatterStrength, batter);
        batter.UpdateReduce(CalcBatterReduceRate());
    }

    public void UpdatePitcherReduce(PlayerCard pitcher)
    {
        m_PitcherStrength = Drain(m_PitcherStrength, pitcher);
        pitcher.UpdateReduce(CalcPitcherReduceRate());
    }

    /// <summary>The factor for the batter's abilities. It falls as he tires.</summary>
    public float CalcBatterReduceRate() => AbilityRate(m_BatterStrength);

    public float CalcPitcherReduceRate() => AbilityRate(m_PitcherStrength);

    /// <summary>The batter's strength from 0 to 1, for the gauge.</summary>
    public float CalcBatterStrengthRate() => (float)m_BatterStrength / FullStrength;

    public float CalcPitcherStrengthRate() => (float)m_PitcherStrength / FullStrength;

    private static int Drain(int strength, PlayerCard card)
    {
        int focus = card.GetStat(NMPLAYER_STAT.E_MENTAL);
        return Math.Max(0, strength - (int)StrengthTable.GetStrengthReduce(focus - PlayerCard.MinStat));
    }

    private static float AbilityRate(int strength) => StrengthTable.GetApplyAbilityRate(strength / 10) * 0.01f;
}
