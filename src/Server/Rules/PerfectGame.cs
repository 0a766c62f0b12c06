namespace Longball.Server;

/// <summary>The best results that the derby's rules allow. Better ones do not count.</summary>
internal static class PerfectGame
{
    private const int Balls = SharedRules.DerbyPitches;
    private const int Targets = 6;

    // A little above what was measured in play: a fever has six or seven pitches, and no ball flies 190 m.
    private const int PitchesPerFever = 8;
    private const int FarthestMetres = 200;

    public static bool Allows(HitCounts counts)
    {
        int fair = counts.Hits + counts.FeverHits;
        return counts is { HomeRuns: >= 0, Hits: >= 0 and <= Balls, MaxCombo: >= 0, FeverHits: >= 0, Fevers: >= 0 }
            && counts.Fevers <= FeversAfter(Math.Min(counts.Hits, counts.HomeRuns))
            && counts.FeverHits <= counts.Fevers * PitchesPerFever && counts.HomeRuns <= fair && counts.MaxCombo <= fair;
    }

    /// <summary>
    /// An upper limit: every hit counts as the longest home run, and up to six count once more, as hits on the best target.
    /// </summary>
    public static long Score(TBLManager2 tables, HitCounts counts)
    {
        var skills = new DerbyScoreSkills(
            BestTalent(tables, NMPLAYER_SKILL_STAT.E_IMPACT_JUMSU_2),
            BestTalent(tables, NMPLAYER_SKILL_STAT.E_HOMERUN_JUMSU_2),
            BestTalent(tables, NMPLAYER_SKILL_STAT.E_FOCUS_HIT_JUMSU_2));
        DerbyTarget[] targets =
            [.. tables.Get<SI2SingleStageObjectDefineTBL>().Rows.Select(row => new DerbyTarget(row.m_btType, row.m_usValue))];
        int fair = counts.Hits + counts.FeverHits;
        long Best(int combo, DerbyTarget target) =>
            DerbyScore.ForHomerun(FarthestMetres, target, combo, powerHit: true, skills).Total;
        return Enumerable.Range(0, fair).Sum(ball => Best(Math.Min(ball, counts.MaxCombo), default))
            + (Math.Min(fair, Targets) * targets.Max(target => Best(counts.MaxCombo, target)));
    }

    /// <summary>Returns how many fevers these home runs allow: one for every two of the first eight, then one for each.</summary>
    public static int FeversAfter(int homeRuns) => Math.Max(homeRuns / 2, homeRuns - 4);

    private static float BestTalent(TBLManager2 tables, NMPLAYER_SKILL_STAT stat) => tables.Get<SI2LatentTBL>().Rows
        .SelectMany(talent => talent.m_LatentList.Take(talent.m_ParamCount))
        .Where(effect => effect.LatentType.StatOf() == stat).Max(effect => effect.Value);
}
