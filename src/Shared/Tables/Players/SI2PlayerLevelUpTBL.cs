/*
 * Gives the experience for a card level by using the level itself as the row index, which works
 * only while the rows run from level 0 without gaps. Level 5 reads the sixth row. A level without
 * a row gives 0, which callers can't tell from a stored 0.
 */
namespace Longball.Game.Tables;

/// <summary>The experience that completes one card level.</summary>
public sealed class SI_PLAYER_LEVELUP_INFO : ITableRow
{
    public int m_LevelExp;
    public int m_BatterMinExp;
    public int m_BatterMaxExp;
    public int m_BatterMaxPoint;
    public int m_PitcherMinExp;
    public int m_PitcherMaxExp;
    public int m_PitcherMaxPoint;

    public void Define(Columns c)
    {
        c.Ordinal("level", first: 0);
        c.Add("exp", ref m_LevelExp);
        c.Add("batter_min_exp", ref m_BatterMinExp);
        c.Add("batter_max_exp", ref m_BatterMaxExp);
        c.Add("batter_max_points", ref m_BatterMaxPoint);
        c.Add("pitcher_min_exp", ref m_PitcherMinExp);
        c.Add("pitcher_max_exp", ref m_PitcherMaxExp);
        c.Add("pitcher_max_points", ref m_PitcherMaxPoint);
    }
}

/// <summary>Card levels; the first line is level 0.</summary>
public sealed class SI2PlayerLevelUpTBL : RowTable<SI_PLAYER_LEVELUP_INFO>
{
    public int GetLevelMaxExp(int level) => At(level)?.m_LevelExp ?? 0;
}
