namespace Longball.Game.Screens.Team;

/// <summary>A pitcher's plain numbers. The layout sets nine labels: the focus that he began with, then the pitches.</summary>
public sealed class PitcherStatInfo : Component
{
    public Text[] m_StatValue = [];

    public void FillData(PlayerCard pCard)
    {
        foreach ((int row, Text label) in m_StatValue.Index())
        {
            int value = row == 0
                ? pCard.GetBaseStat(NMPLAYER_STAT.E_MENTAL)
                : pCard.GetPitchingBasicStat((PLAYER_PITCH)(row - 1));
            label.Value = $"{value}";
        }
    }
}
