/*
 * Joins four groups of checks: star gates, repeated missions, missions that cannot be met, and
 * teams. The first two walk the stages in order and compare each with those before it, so they
 * depend on the sorting in Problems. The other two look at one stage at a time. Only the team
 * check covers stages of level 0 as well.
 */
namespace Longball.Content;

/// <summary>Stages open at a steady rate. Their missions vary and are possible in a derby. Their teams are complete.</summary>
public sealed class MapCheck : TableCheck
{
    private const float MostStarsPerStage = 2.4f;
    private const float MostStarsPerEarlyStage = 1.1f;
    private const int LastEarlyArea = 4;

    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var stages = tables.Get<SI2SingleStageTBL>().Rows;
        var road = stages.Where(stage => stage.m_btLevel > 0).OrderBy(stage => stage.m_usTeamID).ToList();
        return GateProblems(road)
            .Concat(RepetitionProblems(tables, road))
            .Concat(road.SelectMany(stage => MissionProblems(tables, stage)))
            .Concat(stages.SelectMany(stage => TeamProblems(tables, stage.m_usTeamID)));
    }

    private static IEnumerable<string> GateProblems(List<SI_SINGLE_STAGE> road)
    {
        // The index equals the number of stages before this one, so the first stage may not need
        // any stars.
        foreach (var (before, stage) in road.Index())
        {
            bool earlyGate = stage is { m_btStage: 1, m_btLevel: <= LastEarlyArea };
            // After 10 stages a gate may ask for 24 stars, but only for 11 at the first stage of
            // an early area.
            if (stage.m_usNeedGroupStar > before * (earlyGate ? MostStarsPerEarlyStage : MostStarsPerStage))
            {
                yield return $"stage {stage.m_usTeamID} needs {stage.m_usNeedGroupStar} stars after only {before} stages";
            }

            if (before > 0 && stage.m_usNeedGroupStar < road[before - 1].m_usNeedGroupStar)
            {
                yield return $"stage {stage.m_usTeamID} needs fewer stars than the one before it";
            }
        }
    }

    private static IEnumerable<string> RepetitionProblems(TBLManager2 tables, List<SI_SINGLE_STAGE> road)
    {
        Dictionary<string, ushort> known = [];
        string before = "";
        foreach (var stage in road)
        {
            var goals = GoalsOf(tables, stage);
            string[] missions =
            [
                .. Enumerable.Range(0, 3).Select(star => $"{(E_SINGLE_GOAL_TYPE)goals[star].Condition} {goals[star].Value}"),
            ];
            // Sorting makes the same three missions equal in whatever order the stars list them.
            // The unsorted array is still needed below, where the third mission matters.
            string all = string.Join(", ", missions.Order());
            if (!known.TryAdd(all, stage.m_usTeamID))
            {
                yield return $"stage {stage.m_usTeamID} has the same three missions as stage {known[all]}: {all}";
            }

            if (missions[2] == before)
            {
                yield return $"stage {stage.m_usTeamID} has the same third mission as the one before it";
            }

            before = missions[2];
        }
    }

    private static IEnumerable<string> MissionProblems(TBLManager2 tables, SI_SINGLE_STAGE stage)
    {
        var goals = GoalsOf(tables, stage);
        // Zeros are empty places in the layout. A stage without a layout has 0 targets, so no
        // mission to hit them can be met there.
        int targets = tables.Get<SI2SingleStageObjectTBL>().GetDerbyPoint(stage.m_usSingleObjectID)?.m_DerbyPointIDList
            .Count(target => target != 0) ?? 0;
        return from star in Enumerable.Range(0, 3)
               where goals[star].Value < 1 || !CanBeMet((E_SINGLE_GOAL_TYPE)goals[star].Condition, goals[star].Value, targets)
               select $"mission {star + 1} of stage {stage.m_usTeamID} cannot be met in its derby";
    }

    private static SINGLE_GOAL_CONDITION GoalsOf(TBLManager2 tables, SI_SINGLE_STAGE stage) =>
        tables.Get<SI2SingleTeamTBL>().GetTeam(stage.m_usTeamID)?.m_stCondition ?? default;

    /// <summary>
    /// Hitting objects is limited by the targets on the field: 5 wanted with 4 targets fails. For
    /// other goals only the kind is tested, not the amount.
    /// </summary>
    private static bool CanBeMet(E_SINGLE_GOAL_TYPE kind, int wanted, int targets) =>
        kind == E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HIT_OBJECT ? wanted <= targets : kind.IsCounted();

    private static IEnumerable<string> TeamProblems(TBLManager2 tables, uint key)
    {
        var lineup = tables.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(key);
        var team = tables.Get<SI2SinglePlayerTBL>().GetTeamPlayer(key);
        // Both sides are sorted, so the order of players is free, but a player listed twice in the
        // line-up is still noticed.
        if (lineup == null || team == null
            || !lineup.m_BatterList.Concat(lineup.m_PitcherList).Order().SequenceEqual(team.m_PlayerList.Keys.Order()))
        {
            return [$"stage {key} needs the same twelve players in its line-up and in its team"];
        }

        // Compares place by place whether a pitch is thrown with whether it is rated: pitches 1,
        // 0, 3 match ratings 70, 0, 65 but not 70, 65, 0. A pitcher without a style gets the same
        // message.
        return from id in lineup.m_PitcherList
               let rated = team.m_PlayerList[id].m_PlayerStat.Skip(SI_SINGLE_PLAYER.FirstPitchStat).Select(value => value > 0)
               where !tables.Get<SI2PitchingStyleTBL>().FindFromTBL(id, out var style)
                   || !style.m_Pitch.Select(ball => ball > 0).SequenceEqual(rated)
               select $"stage {key} rates other pitches than pitcher {id} throws";
    }
}
