/*
 * Gathers the overall of each grade and the first pitcher of each stage's line-up, then compares
 * every pitcher with them in one pass. A pitcher without pitches or growth is skipped after the
 * first message, since the later tests need both.
 */
namespace Longball.Content;

/// <summary>
/// Pitchers have the overall rating of their grade, improve in no pitch that they lack, and never exceed the highest stat.
/// Each pitcher of a club is the opponent on a stage.
/// </summary>
public sealed class CardCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var overalls = Sheet.Load("Design/Grades")
            .ToDictionary(line => line.Number<byte>("grade"), line => line.Number<int>("overall"));
        // A stage without a line-up adds a null here, which matches no pitcher.
        var opponents = tables.Get<SI2SingleStageTBL>().Rows
            .Select(stage => tables.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(stage.m_usTeamID)?.m_PitcherList[0])
            .ToHashSet();
        if (tables.Get<SI2PlayerBaseTBL>().Rows.Any(player => player.m_BaseStatOrigin[(int)NMPLAYER_STAT.E_RESERVE] != 0))
        {
            yield return "a player begins with points to share out";
        }

        int levelUps = tables.Get<SI2UpGradePitcherTBL>().GetMaxLevel() - 1;
        foreach (var player in tables.Get<SI2PlayerBaseTBL>().Rows.Where(row => row.m_MainPosition == DEF_POSITION.ePDP_PITCHER))
        {
            if (!tables.Get<SI2PitchingStyleTBL>().FindFromTBL(player.m_UID, out var style)
                || !tables.Get<SI2PlayerEnchantTBL>().FindFromTBL(player.m_EnchantType, out var growth))
            {
                yield return $"pitcher {player.m_UID} has no pitches or no growth";
                continue;
            }

            // Puts the mental stat before the pitches, so that each value lines up with its gain:
            // the gains are read from the mental stat onwards and must keep the same order.
            int[] values = [player.m_BaseStatOrigin[(int)NMPLAYER_STAT.E_MENTAL], .. style.m_Value.Select(value => (int)value)];
            var gains = growth.m_EnchantData.Skip((int)NMPLAYER_STAT.E_MENTAL);
            var stats = values.Zip(gains, (Value, Gain) => (Value, Gain)).ToList();
            // Pitches at 0 do not count and the fraction is cut off: 70, 75, 0 and 76 average
            // 73.67 and give 73. A grade that is not in the sheet expects 0 and so is reported.
            if ((int)values.Where(value => value > 0).Average() != overalls.GetValueOrDefault(player.m_Grade))
            {
                yield return $"pitcher {player.m_UID} does not have the overall of grade {player.m_Grade}";
            }

            // Tests the stat at the highest level: 60 with a gain of 2 reaches 78 after 9
            // level-ups.
            if (stats.Exists(stat => stat is { Value: 0, Gain: > 0 } || stat.Value + levelUps * stat.Gain > PlayerCard.MaxStat))
            {
                yield return $"pitcher {player.m_UID} grows beyond {PlayerCard.MaxStat}, or in a pitch that he lacks";
            }

            if (player.m_TeamNo <= SI2SingleStageTBL.LastLevel && !opponents.Contains(player.m_UID))
            {
                yield return $"pitcher {player.m_UID} plays for a club but starts on no stage";
            }
        }
    }
}
