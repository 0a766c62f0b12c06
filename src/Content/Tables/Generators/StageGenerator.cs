/*
 * Builds the single-player map: for each stage a stage row, a mission row, a team, a line-up and
 * the stats of its players. Generate first indexes the pitchers by id, then adds Derby Night and
 * after it the stages of every other club. Stage computes the key of a stage, m_usTeamID, and the
 * other rows take it over from there, which is what ties them together. Both paths end in AddTeam,
 * which makes the opponents through Player.
 */
namespace Longball.Content;

/// <summary>Every stage of the map with its team, its twelve players and, except on Derby Night, its three missions.</summary>
public sealed class StageGenerator : TableGenerator
{
    private const int Stages = Pitcher.PerClub;
    private const uint FirstTeamId = 10000000;
    private const int StarsAfterLastArea = 150;
    private const byte GemReward = (byte)StarReward.Gems;

    /// <summary>
    /// Limits the score needed to take a stage that nobody holds, since each try costs gold and later pitchers make high scores
    /// harder.
    /// </summary>
    private const int HardestBattle = 110_000;

    /// <summary>
    /// Filled at the start of Generate, before the first AddTeam, because Player tells pitchers
    /// from batters by looking here.
    /// </summary>
    private Dictionary<uint, Pitcher> _pitchers = [];

    public override void Generate(TableSet tables)
    {
        _pitchers = Pitcher.LoadAll().ToDictionary(pitcher => pitcher.Id);
        var clubs = Club.LoadAll();
        var missions = new MissionPlan();
        AddDerbyNight(tables, clubs[0]);
        foreach (var club in clubs.Skip(1))
        {
            // Club.LoadAll makes sure that a club's index in the list is its area, so area + 1
            // finds the next club. The last area has none and takes the constant instead.
            int nextStars = clubs.ElementAtOrDefault(club.Area + 1)?.StarsToOpen ?? StarsAfterLastArea;
            for (int number = 1; number <= Stages; number++)
            {
                var stage = Stage(club, number);
                stage.m_OccupyPoint = Math.Min(missions.ScoreIn(club.Area), HardestBattle);
                // Spreads the stars between this area and the next over the stages, rounding down.
                // With ten stages, an area that opens at 30 and a next one at 50, stage 4 needs 30
                // + 20 * 3 / 10 = 36. Stage 1 adds nothing, so it opens with the area.
                stage.m_usNeedGroupStar += (ushort)((nextStars - club.StarsToOpen) * (number - 1) / Stages);
                tables.Add<SI2SingleStageTBL>(stage);
                tables.Add<SI2SingleTeamTBL>(Team(stage, missions.Of(club.Area, number)));
                AddTeam(tables, club, stage, Rotation(club.Area, number), Difficulty(club.Area, number));
            }
        }
    }

    /// <summary>The value around which the opponents' stats lie: 44 on the first stage, 126 on the last.</summary>
    private static int Difficulty(int area, int number) =>
        44 + 8 * (area - 1) + 8 * (number - 1) / 10 + (number == Stages ? 3 : 0);

    /// <summary>
    /// Gives the pitcher of the stage itself and the two after him, starting again at pitcher 1
    /// behind the last. On the last stage that is the last pitcher, then pitchers 1 and 2.
    /// </summary>
    private static IEnumerable<uint> Rotation(int area, int first) =>
        Enumerable.Range(first - 1, 3).Select(place => Pitcher.IdOf(area, place % Stages + 1));

    /// <summary>
    /// Gold and bonus grow with the area: area 3 costs 400 and pays 700. Area 0 gets values from
    /// the same formulas, which AddDerbyNight then replaces. LightOf and ThrowOf throw if their
    /// column does not have one value per stage.
    /// </summary>
    private static SI_SINGLE_STAGE Stage(Club club, int number) => new()
    {
        m_btLevel = (byte)club.Area,
        m_btStage = (byte)number,
        m_usTeamID = (ushort)SI2SingleStageTBL.KeyOf(club.Area, number),
        m_usNeedGroupStar = (ushort)club.StarsToOpen,
        m_btLevelBoss = (byte)(number == Stages ? 1 : 0),
        m_btPossibleOccupy = (byte)(number is 2 or 5 or 8 ? 1 : 0),
        m_NeedGold = 100 + 100 * club.Area,
        m_fNeedGoldRatio1 = 2,
        m_fNeedGoldRatio2 = 0.5f,
        m_StageBonus = 250 + 150 * club.Area,
        m_ScoreLevelRatio = (9 + club.Area) / 10f,
        m_StadiumID = club.Stadium,
        m_btStadiumLight = club.LightOf(number),
        m_btSingleStaminaCost = 1,
        m_usSingleObjectID = club.Targets,
        m_btSingleThrowID = club.ThrowOf(number),
        m_btOccupyStaminaCost = 1,
        m_usOccupyObjectID = club.Targets,
        m_btOccupyThrowID = club.ThrowOf(number),
    };

    /// <summary>
    /// Integer division raises the card counts in steps: a first clear gives 1 card in areas 1 and
    /// 2 and 2 cards in areas 3 to 5, while a super clear gives 2 cards in area 1 and 3 in areas 2
    /// and 3.
    /// </summary>
    private static SI_SINGLE_TEAM Team(SI_SINGLE_STAGE stage, SINGLE_GOAL_CONDITION goals)
    {
        int area = stage.m_btLevel;
        return new SI_SINGLE_TEAM
        {
            m_TeamID = stage.m_usTeamID,
            m_EmblemID = FirstTeamId + stage.m_usTeamID,
            m_stCondition = goals,
            m_btFirstClearGiveCardCount = (byte)(1 + area / 3),
            m_btSuperClearGiveCardCount = (byte)(2 + area / 2),
            m_btRewadType1 = GemReward,
            m_usRewardValue1 = 3,
            m_btRewadType2 = GemReward,
            m_usRewardValue2 = 4,
            m_btRewadType3 = GemReward,
            m_usRewardValue3 = 5,
            m_btRewadTypeS = GemReward,
            m_usSuperClearReward = 8,
        };
    }

    // The ranking derby has no missions, no gold fee and no bonus: only the score counts.
    private void AddDerbyNight(TableSet tables, Club night)
    {
        var stage = Stage(night, 1);
        stage.m_NeedGold = stage.m_StageBonus = 0;
        stage.m_btApplyRanking = 1;
        stage.m_ScoreLevelRatio = 1.5f;
        tables.Add<SI2SingleStageTBL>(stage);
        tables.Add<SI2SingleTeamTBL>(new SI_SINGLE_TEAM
        {
            m_TeamID = stage.m_usTeamID,
            m_EmblemID = FirstTeamId + stage.m_usTeamID,
            m_btMode = SI_SINGLE_TEAM.RankingMode,
        });
        // 86 is what Difficulty gives for stage 4 of area 6: 44 + 40 + 2.
        AddTeam(tables, night, stage, Rotation(area: 8, first: Stages), difficulty: 86);
    }

    private void AddTeam(TableSet tables, Club club, SI_SINGLE_STAGE stage, IEnumerable<uint> rotation, int difficulty)
    {
        uint key = stage.m_usTeamID;
        var lineup = Lineups.With(key, rotation);
        // This id has to equal the m_EmblemID of the stage's SI_SINGLE_TEAM row, which is computed
        // from the same key.
        tables.Add<SI2TeamTBL>(TeamGenerator.Team(FirstTeamId + key, club.TeamOf(stage.m_btStage), club, key));
        tables.Add<SI2CreateTeamTBL>(lineup);
        tables.Add<SI2SinglePlayerTBL>(
            lineup.m_BatterList.Concat(lineup.m_PitcherList).Select(id => Player(id, key, difficulty)));
    }

    private SI_SINGLE_PLAYER Player(uint id, uint key, int difficulty)
    {
        var player = new SI_SINGLE_PLAYER { m_PlayerID = id, m_TeamID = key };
        // Only the stats ahead of the pitches are filled. Pitches that a player does not throw
        // stay 0, and so do all pitches of a batter.
        Array.Fill(player.m_PlayerStat, (byte)difficulty, 0, SI_SINGLE_PLAYER.FirstPitchStat);
        if (_pitchers.TryGetValue(id, out var pitcher))
        {
            player.m_PlayerGrade = pitcher.Grade;
            player.m_PlayerStat[SI_SINGLE_PLAYER.StrengthStat] += 4;
            foreach (var (rank, pitch) in pitcher.Pitches.Index())
            {
                // Ranks count from 0, so the edges are 6, 2 and then -2 for every further pitch.
                // At difficulty 44 the best pitch has 50, the second 46 and the others 42.
                int edge = Math.Max(6 - 4 * rank, -2);
                player.m_PlayerStat[SI_SINGLE_PLAYER.FirstPitchStat + (int)pitch] = (byte)(difficulty + edge);
            }
        }

        return player;
    }
}
