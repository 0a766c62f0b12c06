/*
 * Checks the bookkeeping behind missions, map stages, achievements and the account, plus the
 * effect that reveals won stars. Mission tests feed counts into _missions and read the progress
 * back; xUnit builds a new instance for each test, so that field starts empty. Account and
 * achievement tests use objects they create themselves, while the login test works on KOV.SINGLE
 * and looks at the requests sent. Timed rules are checked shortly before and after their limit.
 */
namespace Longball.Game.Tests;

/// <summary>Missions, stages, achievements and tickets.</summary>
public sealed class ProgressTests : CardFixture
{
    private const E_SINGLE_GOAL_TYPE HomeRuns = E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HOMERUN;

    private readonly SingleMissionManager _missions = new();

    [Fact]
    public void EachMissionIsAnnouncedOnceWhenItIsFinished()
    {
        // Both missions hear the same 3 home runs, but a count stops at its goal, so mission 1
        // reads 2 of 2 and mission 2 reads 3 of 5.
        _missions.InsertMission(1, HomeRuns, 2);
        _missions.InsertMission(2, HomeRuns, 5);
        _missions.AddMissionCount(HomeRuns, 3);
        Assert.Equal((2, 3), (_missions.GetNowMissionCount(HomeRuns, 1), _missions.GetNowMissionCount(HomeRuns, 2)));
        Assert.Equal((true, false), (_missions.CheckAndUpdateAlarm(HomeRuns, 1), _missions.CheckAndUpdateAlarm(HomeRuns, 2)));

        // Mission 1 stays finished when the counts are reset, and its alarm, already taken above,
        // does not go off a second time.
        _missions.AddMissionCount(HomeRuns, 1);
        _missions.SetMissionCount(HomeRuns, 0);
        Assert.False(_missions.CheckAndUpdateAlarm(HomeRuns, 1));
        Assert.Equal((true, 0), (_missions.GetSingleMissionFinish(HomeRuns, 1), _missions.GetNowMissionCount(HomeRuns, 2)));
    }

    /// <summary>Stages may use only goals that a derby counts, or their stars could never be won.</summary>
    [Fact]
    public void ADerbyCountsEveryGoalThatAStageMayAskFor()
    {
        var goals = Enum.GetValues<E_SINGLE_GOAL_TYPE>();
        // The goal's value doubles as the mission's id, and the goal count is out of reach so that
        // no mission finishes early.
        Array.ForEach(goals, goal => _missions.InsertMission((uint)goal, goal, int.MaxValue));
        var derby = new StageMissions(_missions);
        foreach ((float side, float height) in new[] { (-30f, 60f), (0, 15), (30, -5) })
        {
            derby.UpdateHitMissionCount(new(100, IsHomerun: false, side, height, InFever: false, IsPowerHit: true), 1, 1);
            derby.UpdateHitMissionCount(new(100, IsHomerun: true, side, height, InFever: true, IsPowerHit: false), 1, 1);
        }

        Array.ForEach(Enum.GetValues<E_DERBY_POINT_TYPE>(), derby.UpdateMissionImpact);
        derby.AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER);
        derby.AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_POWER);
        // The lists must match in both directions: a goal marked as counted that nothing above
        // raises fails, and so does one that is raised without the mark.
        Assert.Equal(
            goals.Where(goal => goal.IsCounted()),
            goals.Where(goal => goal > 0 && _missions.GetNowMissionCount(goal, (uint)goal) is > 0 and < int.MaxValue));
    }

    [Fact]
    public void AMissionThatLimitsHitsIsMetUntilThereAreTooMany()
    {
        // The goal of 3 is a ceiling: 2 hits meet it, but the mission is not finished, since later
        // hits can still break it. With 4 hits it is no longer met.
        _missions.InsertMission(1, E_SINGLE_GOAL_TYPE.eCGT_P_HITS, 3);
        _missions.AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_P_HITS, 2);
        Assert.Equal(1, _missions.GetSingleMissionFinishCount());
        Assert.False(_missions.GetSingleMissionFinish(E_SINGLE_GOAL_TYPE.eCGT_P_HITS, 1));
        _missions.AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_P_HITS, 2);
        Assert.Equal(0, _missions.GetSingleMissionFinishCount());
    }

    [Theory]
    [InlineData(17, TEAM_TYPE.eTM_HOME, TURN_RESULT.eTR_GAME_END, true)]
    [InlineData(17, TEAM_TYPE.eTM_HOME, TURN_RESULT.eTR_NEXT_BATTER, false)]
    [InlineData(18, TEAM_TYPE.eTM_HOME, TURN_RESULT.eTR_CHANGE_INNING, true)]
    [InlineData(18, TEAM_TYPE.eTM_AWAY, TURN_RESULT.eTR_CHANGE_INNING, false)]
    [InlineData(19, TEAM_TYPE.eTM_HOME, TURN_RESULT.eTR_NEXT_BATTER, true)]
    public void FromTheNinthInningARunLimitIsMetOnlyOnceTheOpponentCannotBatAgain(
        int halfInning, TEAM_TYPE side, TURN_RESULT turn, bool complete)
    {
        // Both limits hold from the start, even the one of 0, as nothing has been counted yet. The
        // open home run mission alone keeps the first check false; once it is done, the limits
        // decide the result.
        _missions.InsertMission(1, E_SINGLE_GOAL_TYPE.eCGT_P_RUNS, 2);
        _missions.InsertMission(2, E_SINGLE_GOAL_TYPE.eCGT_P_HR, 0);
        _missions.InsertMission(3, HomeRuns, 1);
        Assert.False(_missions.CheckAllMissionComplete(halfInning, side, turn));

        _missions.AddMissionCount(HomeRuns, 1);

        Assert.Equal(complete, _missions.CheckAllMissionComplete(halfInning, side, turn));
        Assert.True(_missions.EndShowAlarm() && _missions.GetSingleMissionFinish_GameEnd(HomeRuns));
        _missions.DeleteMission(HomeRuns);
        Assert.Equal(
            (0, 2), (_missions.GetMissionCount(HomeRuns), _missions.GetMissionGoalCount(E_SINGLE_GOAL_TYPE.eCGT_P_RUNS)));
    }

    [Fact]
    public void TheLoginContinuesAfterTheStageListHasFilledTheMap()
    {
        var single = KOV.SINGLE;
        var answer = new A_VXROAD_SELECT_LIST(
            0, 1, 2, [0, 1010, 0], [new(1001, 900, [1, 1, 1]), new(1010, 50, [0, 1, 0]), new(905, 1, [1, 0, 0])],
            [new(1, [2, 1, 0])], [], default, []);
        // An answer with result 1 must not lead to the next request, so the single request found
        // below belongs to the good answer.
        NetworkClient.Deliver(answer with { Result = 1 }, single.ANS_VXROAD_SELECT_LIST);
        Assert.Empty(Sent);

        NetworkClient.Deliver(answer, single.ANS_VXROAD_SELECT_LIST);
        Assert.IsType<R_LOGIN_SELECT_LIST>(Assert.Single(Sent));
        Assert.Equal((1, 10), (single.GetLastLevel(), single.GetLastStage()));
        // The stages give 3 + 1 + 1 = 5 stars, of which 1001 and 1010 give level 1 its 4. Stage
        // 905 shows up as index 5 of group 0, and group 2 has no stage, hence its 0.
        Assert.Equal((5, 4), (single.m_nTotalStar, single.GetTotalLevelStar(1)));
        Assert.Equal([5, 10, 0], Enumerable.Range(0, 3).Select(single.GetLastGroupStageIdx));
        Assert.Equal((false, true), (single.FindMapUnitData(1001)!.bClear, single.FindMapUnitData(1010)!.bClear));
        Assert.Equal(SINGLE_LEVEL_REWARD.E_REWARD_TYPE.eRT_SUCCESS, single.FindLevelReward(1)!.eLevelReward2);
        Assert.Equal(1010, single.GetOccupyStageUID(1));
        Assert.Equal((4, 1), (single.FindMapUnitData(1001)!.CountStar(), single.FindMapUnitData(1010)!.CountStar()));
    }

    [Fact]
    public void AFollowUpAchievementReplacesTheOneBeforeIt()
    {
        const E_ACHIEVEMENT_CONDITION_TYPE condition = E_ACHIEVEMENT_CONDITION_TYPE.E_A_HOMERUN;
        var achievements = new HAchievementManager();
        achievements.InsertAchievement(new HAchievementData { m_UID = 1, m_Condition = condition, m_GoalCount = 10 });
        achievements.InsertAchievement(new HAchievementData { m_UID = 2, m_Condition = condition, m_GoalCount = 10 });
        Assert.Equal(1u, achievements.AddAchievementCount(condition, 12));
        Assert.Equal(1, achievements.GetAchievementRewardCountAll());

        // Achievement 2 does not step in when 1 is deleted; the count goes to 3. The returned id
        // names the achievement that took the count, complete or not, as a single home run more
        // does not fill a goal of 20.
        achievements.DeleteAchievement(1);
        achievements.InsertAchievement(new HAchievementData { m_UID = 3, m_Condition = condition, m_GoalCount = 20 });
        Assert.Equal(3u, achievements.AddAchievementCount(condition, 1));

        achievements.UpdateAchievement(3, nowCount: 20, bRecvReward: false);
        Assert.Equal(1, achievements.GetAchievementRewardCountAll());
        // Once its reward is received, an achievement stays complete even at 5 of 20, and nothing
        // is left to collect.
        achievements.UpdateAchievement(3, nowCount: 5, bRecvReward: true);
        Assert.Equal((true, 0), (achievements.FindAchievement(3)!.IsComplete, achievements.GetAchievementRewardCountAll()));
        achievements.InsertHonorRankData(new() { m_UserIndex = 7 });
        Assert.Equal(
            (true, false), (achievements.FindUser_UserIndex(7) is not null, achievements.FindUser_UserIndex(8) is not null));
    }

    [Fact]
    public void RemovingAnUnfinishedGameOfAModeRemovesTheOldest()
    {
        var account = new SD_GAME_ACCOUNT_INFO();
        // Both games use mode 3 and differ in their stage. Removing for mode 4, which has no game,
        // changes nothing.
        Array.ForEach([1u, 2u], stage => account.AddSaveData(new(3, 0, 9, 0, stage)));
        account.RemoveSaveData(3);
        account.RemoveSaveData(4);
        Assert.Equal((2u, null), (account.GetSaveData(3)?.m_ChallengeStageID, account.GetSaveData(4)));
        account.RemoveSaveDataAll();
        Assert.Null(account.GetSaveData(3));
    }

    [Fact]
    public void ABonusEventEndsWhenItsTimeIsUp()
    {
        var account = new SD_GAME_ACCOUNT_INFO();
        account.SetAddEventValue(10, 20, 30, nAddEventRemainSec: 60);
        // With 59 of 60 seconds gone the remaining time still reads 60, so it is no exact
        // countdown. After 61 seconds the time and the bonus are both 0.
        Step(59, frame: 1);
        Assert.Equal((60u, 20), (account.CheckAndGetRemainAddEventSec(), account.GetAddEventValue(E_ADD_EVENT_TYPE.eAET_POINT)));
        Step(2, frame: 1);
        Assert.Equal((0u, 0), (account.CheckAndGetRemainAddEventSec(), account.GetAddEventValue(E_ADD_EVENT_TYPE.eAET_POINT)));
    }

    /// <summary>
    /// A ticket takes 1200 seconds: 1500 give one, 1199 give none, and a full set of 10 does not
    /// grow.
    /// </summary>
    [Theory]
    [InlineData(0, 1500, 1)]
    [InlineData(0, 1199, 0)]
    [InlineData(10, 1200, 10)]
    public void TicketsRechargeUpToTen(uint tickets, float seconds, uint expected)
    {
        var account = new SD_GAME_ACCOUNT_INFO { PLAY_TICKET = tickets };
        account.DecreaseTicketSec(seconds);
        Assert.Equal(expected, account.PLAY_TICKET);
    }

    [Fact]
    public void TimeSpentInAGameCountsTowardsTheNextTicket()
    {
        var account = new SD_GAME_ACCOUNT_INFO { PLAY_TICKET = 3, PLAY_TICKET_RECHARGE_SEC = 1100 };
        // 1100 + 130 = 1230 seconds make one ticket with 30 seconds left over. The second call
        // must add nothing, or the same 130 seconds would count twice.
        Step(130);
        account.CountTicketTime();
        account.CountTicketTime();
        Assert.Equal((4u, 30f), (account.PLAY_TICKET, MathF.Round(account.PLAY_TICKET_RECHARGE_SEC)));
    }

    [Fact]
    public void WonStarsAppearOneByOneHalfASecondApart()
    {
        var stage = new SceneObject("Stage");
        var effect = stage.Add<SingleClearEff>();
        foreach (bool won in new[] { true, false, true, true })
        {
            var mark = new SceneObject("Mark");
            effect.m_AniList.Add(mark.Add<ClipPlayer>());
            // The active state is the input that tells the effect which stars were won, so it is
            // set before ClearStart.
            mark.SetActive(won);
        }

        effect.ClearStart();
        Step(0.4f);
        Assert.Equal([true, false, false, false], effect.m_AniList.Select(mark => mark.Owner.ActiveSelf));
        // The third mark is already on at 0.6 seconds, so the star that was not won takes no turn
        // of its own.
        Step(0.2f);
        Assert.Equal([true, false, true, false], effect.m_AniList.Select(mark => mark.Owner.ActiveSelf));
        Step(2.1f);
        Assert.True(effect.m_AniList[3] is { Owner.ActiveSelf: true, Enabled: false });
    }
}
