namespace Longball.Game.Screens.Team;

/// <summary>Compares two pitchers. Each column has nine labels: one for the focus stat, eight for the pitches.</summary>
public sealed class PitcherStatCompare : Component
{
    public Text[] m_Equip = [];
    public Text[] m_Inven = [];
    public Text[] m_Mark = [];

    /// <param name="equipCard">The pitcher in the line-up.</param>
    /// <param name="invenCard">His possible replacement. Marks and colours show which of his stats are higher or lower.</param>
    public void FillData(PlayerCard equipCard, PlayerCard invenCard)
    {
        CompareStat(0, NMPLAYER_STAT.E_MENTAL, equipCard, invenCard);
        for (int row = 1; row < m_Mark.Length; row++)
        {
            CompareStatPitching(row, (PLAYER_PITCH)(row - 1), equipCard, invenCard);
        }
    }

    public void CompareStat(int row, NMPLAYER_STAT stat, PlayerCard equipCard, PlayerCard invenCard) =>
        Compare(row, equipCard.GetStat(stat), invenCard.GetStat(stat));

    public void CompareStatPitching(int row, PLAYER_PITCH pitch, PlayerCard equipCard, PlayerCard invenCard) =>
        Compare(row, equipCard.GetPitchingBasicStat(pitch), invenCard.GetPitchingBasicStat(pitch));

    /// <summary>Marks the second value as higher, equal or lower. A pitch gets a mark only if both pitchers throw it.</summary>
    private void Compare(int row, int first, int second)
    {
        bool comparable = first > 0 && second > 0;
        (string color, string mark) = comparable ? Math.Sign(second - first) switch
        {
            < 0 => ("e33535ff", "▼"),
            > 0 => ("0089d7ff", "▲"),
            _ => ("545454", "."),
        } : ("545454", "");
        m_Equip[row].Value = PitcherStatGroup.Written(first);
        m_Inven[row].Value = PitcherStatGroup.Written(second);
        m_Mark[row].Value = mark;
        m_Inven[row].Color = m_Mark[row].Color = SI2HexToColorTBL.GetColor(color);
    }
}
