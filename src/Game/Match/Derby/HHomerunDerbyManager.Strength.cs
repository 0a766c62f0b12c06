namespace Longball.Game.Match;

// Batter and pitcher tire as the game goes on; the mental stat decides how fast.
public sealed partial class HHomerunDerbyManager
{
    private const int LowestStat = 40;

    private D_STRENGTH m_BatterStrength = D_STRENGTH.Fresh(1);
    private D_STRENGTH m_PitcherStrength = D_STRENGTH.Fresh(1);

    private static SI2StrengthReduceTBL StrengthTable => KOV.TBL.Get<SI2StrengthReduceTBL>();

    /// <summary>Whether the batter's tiredness counts: not in fever and not in power mode.</summary>
    public bool CheckApplyStrength() => !IS_FEVER_MODE && !IS_POWER_MODE;

    public void InitStrength(PlayerCard batter, PlayerCard pitcher)
    {
        m_BatterStrength = FreshStrength(batter);
        m_PitcherStrength = FreshStrength(pitcher);
    }

    public void UpdateBatterReduce(PlayerCard batter)
    {
        m_BatterStrength = m_BatterStrength.Drained();
        batter.UpdateReduce(CalcBatterReduceRate());
    }

    public void UpdatePitcherReduce(PlayerCard pitcher)
    {
        m_PitcherStrength = m_PitcherStrength.Drained();
        pitcher.UpdateReduce(CalcPitcherReduceRate());
    }

    /// <summary>The share of his ability that the batter has left.</summary>
    public float CalcBatterReduceRate() => AbilityRate(m_BatterStrength);

    public float CalcPitcherReduceRate() => AbilityRate(m_PitcherStrength);

    /// <summary>The batter's strength from 0 to 1, for the gauge.</summary>
    public float CalcBatterStrengthRate() => m_BatterStrength.Rate;

    public float CalcPitcherStrengthRate() => m_PitcherStrength.Rate;

    private static D_STRENGTH FreshStrength(PlayerCard card) =>
        D_STRENGTH.Fresh((int)StrengthTable.GetStrengthReduce(card.GetStat(NMPLAYER_STAT.E_MENTAL) - LowestStat));

    private static float AbilityRate(D_STRENGTH strength) => StrengthTable.GetApplyAbilityRate(strength.Points / 10) * 0.01f;

    private readonly record struct D_STRENGTH(int Points, int Reduce)
    {
        private const int Full = 1000;

        public float Rate => (float)Points / Full;

        public static D_STRENGTH Fresh(int reduce) => new(Full, reduce);

        public D_STRENGTH Drained() => this with { Points = Math.Max(0, Points - Reduce) };
    }
}
