namespace Longball.Server;

/// <summary>Battles for stages, which a pitcher can then hold.</summary>
internal static class Occupations
{
    private const E_GAME_MODE Mode = E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE;
    private const int RivalsPerStage = 5;
    private const int ListLength = 100;

    public static A_VEXIL_OCCUPY_INFO Holders(Call call, R_VEXIL_OCCUPY_INFO request) => new(0, request.Level,
    [
        .. call.Tables.Get<SI2SingleStageTBL>().StagesOf(request.Level)
            .Select(stage => HolderOf(call, stage)).OfType<OccupationBlock>(),
    ]);

    public static A_VEXIL_STAGE_OCCUPY_INFO CanBeHeld(Call call, R_VEXIL_STAGE_OCCUPY_INFO request)
    {
        Refusal.Unless(call.Tables.Stage(request.StageUid).m_btPossibleOccupy == 1);
        return new(0);
    }

    public static A_VEXIL_STAGE_RANKING Ranking(Call call, R_VEXIL_STAGE_RANKING request) =>
        new(0, request.StageUid, RankingOf(call, call.Tables.Stage(request.StageUid)).Top(ListLength));

    public static A_VEXIL_GAME_START Start(Call call, R_VEXIL_GAME_START request)
    {
        SI_SINGLE_STAGE stage = call.Tables.Stage(request.StageUid);
        Refusal.Unless(stage.m_btPossibleOccupy == 1
            && call.Player.Stages.GetValueOrDefault(request.StageUid)?.HasAllStars == true);
        TicketBlock tickets = Games.Begin(call, Mode, stage.m_usTeamID, stage.m_btOccupyStaminaCost, stage.m_NeedGold);
        return new(0, tickets, call.Player.Wallet.Gold);
    }

    [GameReport]
    public static A_VEXIL_GAME_END End(Call call, R_VEXIL_GAME_END report)
    {
        Account player = call.Player;
        Refusal.Unless(Games.End(call, Mode, report.TotalScore, report.Hits) == report.StageUid);
        bool hasPitcher = report.PitcherSlot != SharedRules.NoPitcherSlot;
        Refusal.Unless(!hasPitcher || report.PitcherSlot <= ExtraPitcherSlots(player));
        Games.Tally(call, report.Hits, report.Achievements);
        SI_SINGLE_STAGE stage = call.Tables.Stage(report.StageUid);
        player.BattleBests[report.StageUid] = Math.Max(player.BattleBests.GetValueOrDefault(report.StageUid), report.TotalScore);

        bool taken = hasPitcher && (HolderOf(call, stage) is { } holder
            ? report.TotalScore > holder.Points
            : report.TotalScore >= stage.m_OccupyPoint);
        if (taken)
        {
            Take(call, report);
        }
        else if (HeldBy(call, report.StageUid) is (_, { } holding))
        {
            holding.Attacks++;
        }

        int baseGold = taken ? stage.GoldForTaking : 0;
        int awardGold = stage.GoldForTrying;
        player.Wallet.Add(baseGold + awardGold);
        int rank = RankingOf(call, stage).RowOf(player, player.BattleBests[report.StageUid]).Rank;
        return new(0, new(
            report.StageUid, report.TotalScore, 0, baseGold, awardGold, player.Wallet.Gold, (byte)Math.Min(rank, byte.MaxValue),
            report.PitcherSlot, Convert.ToByte(taken)));
    }

    public static byte ExtraPitcherSlots(Account player) => SharedRules.ExtraPitcherSlots(player.Stars);

    public static ushort[] HeldBySlot(Call call) =>
    [
        .. Enumerable.Range(0, (int)PLAYERCARD_COUNT.E_START_PITCHER).Select(slot =>
            (ushort)(call.Player.Holdings.Find(held => held.PitcherSlot == slot && held.LastsAt(call.Now))?.StageUid ?? 0)),
    ];

    /// <summary>
    /// Adjusts when a rival club will take a stage back, after a change of the stage's pitcher. The time stays at least 24 hours
    /// after the player took the stage.
    /// </summary>
    public static void HandOver(Call call, byte place, Card leaving, Card coming)
    {
        List<Holding> holdings = call.Player.Holdings;
        int index = holdings.FindIndex(held => held.PitcherSlot == place && held.LastsAt(call.Now));
        if (index >= 0)
        {
            DateTimeOffset dayAfter = holdings[index].TakenAt.AddDays(1);
            DateTimeOffset from = dayAfter > call.Now ? dayAfter : call.Now;
            TimeSpan left = (holdings[index].Until - from) * (UsualDays(coming) / UsualDays(leaving));
            holdings[index] = holdings[index] with { Until = from + left };
        }
    }

    /// <summary>Gives the stage to the player, and draws when a rival club will take it back: at least 24 hours later.</summary>
    private static void Take(Call call, R_VEXIL_GAME_END report)
    {
        Account player = call.Player;
        GoldBox.Fill(call, player);
        player.Holdings.RemoveAll(held => held.StageUid == report.StageUid);
        if (call.Accounts.Find(ListId.Holder(report.StageUid)) is { } owner)
        {
            GoldBox.Lose(call, owner, report.StageUid);
        }

        Card pitcher = player.Cards.Where(card => card.Place == PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER)
            .ElementAt(report.PitcherSlot);
        double days = 1 - (UsualDays(pitcher) * Math.Log(1 - call.Random.NextDouble()));
        int givenUp = player.Holdings.Find(held => held.PitcherSlot == report.PitcherSlot && !held.IsLost)?.StageUid ?? 0;
        player.Holdings.RemoveAll(held => held.PitcherSlot == report.PitcherSlot);
        call.Announce(E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_OCCUPY_UPDATE, report.StageUid, givenUp, player.Ace.Grade);
        player.Holdings.Add(new(report.StageUid, report.TotalScore, report.PitcherSlot, call.Now.AddDays(days))
        {
            TakenAt = call.Now,
            PaidUpTo = call.Now,
        });
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_OCCUPY_SUCCESS);
    }

    /// <summary>Average days until a rival club takes a pitcher's stage back: about 4 to 12, plus the first day.</summary>
    private static double UsualDays(Card pitcher) => 3 + pitcher.Grade + (0.2 * (pitcher.Level - 1));

    private static (Account? Owner, Holding? Holding) HeldBy(Call call, int stageUid)
    {
        Account? owner = call.Accounts.Find(ListId.Holder(stageUid));
        return (owner, owner?.Holdings.Find(held => held.StageUid == stageUid && held.LastsAt(call.Now)));
    }

    /// <summary>
    /// Returns the holder of a stage, a person or a rival club; null if there is none. Half of the stages that can be held have
    /// no holder until a person scores enough points to take them.
    /// </summary>
    private static OccupationBlock? HolderOf(Call call, SI_SINGLE_STAGE stage)
    {
        if (HeldBy(call, stage.m_usTeamID) is ({ } owner, { } held))
        {
            return new(
                held.StageUid, held.Points, owner.UserIndex, owner.UserIndex, stage.m_btLevel, held.PitcherSlot, held.Attacks,
                (int)held.Earned);
        }

        if (!IsRivalGround(call, stage))
        {
            return null;
        }

        RankRow rival = Rivals.Row(call.Tables, RivalAt(stage, 0));
        return new(stage.m_usTeamID, rival.BestScore, rival.UserIndex, rival.TeamIndex, stage.m_btLevel, 0, 0, 0);
    }

    private static bool IsRivalGround(Call call, SI_SINGLE_STAGE stage) =>
        stage.m_btPossibleOccupy == 1 && (StartsWithRival(stage) || HasBeenLost(call, stage));

    private static bool StartsWithRival(SI_SINGLE_STAGE stage) => (stage.m_btLevel + (stage.m_btStage / 3)) % 2 == 0;

    private static bool HasBeenLost(Call call, SI_SINGLE_STAGE stage) =>
        call.Accounts.Lists.From(ListId.Battle(stage.m_usTeamID)).FirstOrDefault().Score >= stage.m_OccupyPoint
            && HeldBy(call, stage.m_usTeamID).Holding is null;

    /// <summary>
    /// Returns one of the stage's rivals, with a score that never changes. The best rival has 80 to 120 % of the points needed to
    /// take a free stage. On stages that are free at first, the best rival has less than 100 %.
    /// </summary>
    private static RivalScore RivalAt(SI_SINGLE_STAGE stage, int place)
    {
        int percent = 80 + (stage.m_usTeamID * 7 % (StartsWithRival(stage) ? 41 : 20)) - (place * 11);
        return new(Rivals.NumberNear(stage, place), stage.m_OccupyPoint / 100 * percent);
    }

    private static RankList RankingOf(Call call, SI_SINGLE_STAGE stage) => new(
        call, ListId.Battle(stage.m_usTeamID), Enumerable.Range(0, RivalsPerStage).Select(place => RivalAt(stage, place)));
}
