namespace Longball.Server;

/// <summary>
/// What all derby games share. A start is paid for and kept with the account, so it outlasts the connection and the server;
/// the report of the end uses it up, so nothing is paid twice.
/// </summary>
internal static class Games
{
    private const int MostBalls = 500;

    // A 250 m home run on the best target with every talent.
    private const long BestBall = 200_000;

    // Balls still in the air while a fever begins are counted as neither kind of hit.
    private const int UncountedPerFever = 3;

    public static TicketBlock Begin(Call call, E_GAME_MODE mode, int stageUid, int tickets)
    {
        Account player = call.Player;

        // A game left open by an earlier connection may have been cut short by a crash or a lost line: its ticket is still good.
        bool paid = player.Game is { } open && open.Connection != call.Connection
            && (open.Mode, open.StageUid) == (mode, stageUid);
        int price = paid ? 0 : tickets;
        Refusal.Unless(player.Wallet.TicketsAt(call.Now).Count >= price, GameResult.NoTickets);
        player.Game = new OpenGame(mode, stageUid, call.Connection);
        return player.Wallet.AddTickets(-price, call.Now);
    }

    /// <summary>Answers the stage on which the game was started.</summary>
    public static int End(Call call, E_GAME_MODE mode, int score, HitCounts counts)
    {
        OpenGame game = Refusal.UnlessFound(call.Player.Game);
        long balls = BallsHit(counts);
        Refusal.Unless(game.Mode == mode);
        Refusal.Unless(counts is { HomeRuns: >= 0, Hits: >= 0, MaxCombo: >= 0, FeverHits: >= 0, Fevers: >= 0 });
        Refusal.Unless(balls <= MostBalls && counts.HomeRuns <= balls && counts.MaxCombo <= balls);
        Refusal.Unless(score >= 0 && score <= balls * BestBall * (10 + counts.MaxCombo) / 10);
        call.Player.Game = null;
        return game.StageUid;
    }

    public static int End(Call call, E_GAME_MODE mode, ScoreBlock score)
    {
        Refusal.Unless(score.IsIntact);
        return End(call, mode, score.TotalScore, score.Counts);
    }

    /// <summary>Of what a game claims for achievements only the targets are believed: the rest is in its counters.</summary>
    public static void Tally(Call call, HitCounts counts, AchievementCount[] claims)
    {
        const E_ACHIEVEMENT_CONDITION_TYPE Targets = E_ACHIEVEMENT_CONDITION_TYPE.E_A_VXOBJECT_DESTORY;
        var rows = call.Tables.Get<SI2AchievementTBL>();
        long targets = claims.Where(claim => rows.GetAchievementData((uint)claim.Uid)?.m_Condition == Targets)
            .Sum(claim => (long)claim.Added);
        call.Player.Tally(Targets, (int)Math.Clamp(targets, 0, BallsHit(counts)));
        call.Player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_HOMERUN, counts.HomeRuns);
        call.Player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_FEVER_HIT, counts.FeverHits);
    }

    /// <summary>Whether the counters of a game leave room for having met this goal.</summary>
    public static bool Allows(ScoreBlock score, E_SINGLE_GOAL_TYPE goal, int value) => goal switch
    {
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_SCORE => score.TotalScore >= value,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_COMBO => score.Counts.MaxCombo >= value,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HOMERUN => score.Counts.HomeRuns >= value,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER => score.Counts.Fevers >= value,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER_HIT => score.Counts.FeverHits >= value,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_DIST => score.TotalScore > 0,
        _ => BallsHit(score.Counts) >= value,
    };

    private static long BallsHit(HitCounts counts) =>
        (long)counts.Hits + counts.FeverHits + ((long)UncountedPerFever * counts.Fevers);
}
