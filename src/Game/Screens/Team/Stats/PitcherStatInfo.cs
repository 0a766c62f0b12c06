namespace Longball.Game.Screens.Team;

/// <summary>A pitcher's basic stats in nine labels: one for the focus stat, eight for the pitches.</summary>
public sealed class PitcherStatInfo : Component
{
    public Text[] m_StatValue = [];

    public void FillData(PlayerCard pCard)
    {
        m_StatValue[0].Value = $"{pCard.GetBaseStat(NMPLAYER_STAT.E_MENTAL)}";
        for (int row = 1; row < m_StatValue.Length; row++)
        {
            CompareStatPitching(row, (PLAYER_PITCH)(row - 1), pCard);
        }
    }

    /// <summary>Shows the current value of a stat, with boosts and skills.</summary>
    public void CompareStat(int row, NMPLAYER_STAT stat, PlayerCard pCard) => m_StatValue[row].Value = $"{pCard.GetStat(stat)}";

    public void CompareStatPitching(int row, PLAYER_PITCH pitch, PlayerCard pCard) =>
        m_StatValue[row].Value = PitcherStatGroup.Written(pCard.GetPitchingBasicStat(pitch));
}
