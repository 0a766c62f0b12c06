namespace Longball.Game.Screens.Team;

/// <summary>Lists a pitcher's stats: one row for each pitch. Some layouts have a first row for the focus stat.</summary>
public sealed class PitcherStatGroup : Component
{
    public Image[] m_StatIcon = [];
    public Text[] m_StatTitle = [];
    public Text[] m_StatValue = [];

    /// <summary>Returns the number as text; a dash for a pitch that the pitcher does not throw.</summary>
    public static string Written(int value) => value > 0 ? $"{value}" : "-";

    /// <summary>Fills nine rows: the focus, then the pitches. Does nothing for a card that is no pitcher.</summary>
    public void FillDataFullStat(PlayerCard pCard)
    {
        if (pCard.m_DefensePosition != DEF_POSITION.ePDP_PITCHER)
        {
            return;
        }

        foreach ((int row, Text label) in m_StatValue.Index())
        {
            int value = row == 0
                ? pCard.GetStat_PureDP(NMPLAYER_STAT.E_MENTAL)
                : pCard.GetPitchingBasicStat((PLAYER_PITCH)(row - 1));
            label.Value = Written(value);
            label.Color = GameUtil.GetStatColor(value);
        }
    }

    /// <summary>Fills eight rows with the pitches, and greys those that the pitcher does not throw.</summary>
    public void FillPitchingStat(PlayerCard pCard)
    {
        PanelIcons.FillPitches(m_StatIcon, pCard);
        foreach ((int row, Text label) in m_StatValue.Index())
        {
            int value = pCard.GetPitchingBasicStat((PLAYER_PITCH)row);
            label.Value = Written(value);
            label.Color = GameUtil.GetStatColor(value);
            m_StatIcon[row].Color = m_StatTitle[row].Color = value > 0 ? Color.White : label.Color;
        }
    }
}
