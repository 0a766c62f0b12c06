namespace Longball.Game.Screens.Stage;

/// <summary>Texts and icons for a stage, its goals and their rewards, before a game and after it.</summary>
public static class StageGoals
{
    /// <summary>The kinds of goals, in the order of <see cref="Texts.GoalAdvice"/>.</summary>
    private static readonly E_SINGLE_GOAL_TYPE[] s_kinds =
    [
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HIT, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HOMERUN, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_SCORE,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_COMBO, E_SINGLE_GOAL_TYPE.eCGT_LEFT_HIT, E_SINGLE_GOAL_TYPE.eCGT_RIGHT_HIT,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_DIST, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_POWER_HIT, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER_HIT,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER, E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HIT_OBJECT,
    ];

    public static string Title => $"{KOV.SINGLE.m_SelectLevel}-{KOV.SINGLE.m_iSelectStage}";

    /// <summary>The colour of a row's texts.</summary>
    public static Color Ink(bool lit) => SI2HexToColorTBL.GetColor(lit ? "ffffffff" : "aeaeaeff");

    public static string Describe(SI_SINGLE_TEAM team, int goal)
    {
        (byte condition, uint stringID, _, int value) = team.m_stCondition[goal];
        return GameUtil.GetSingleClearConditionStringID((E_SINGLE_GOAL_TYPE)condition, stringID, value);
    }

    /// <summary>Returns a line of advice on how to meet a goal; empty for a kind that no stage uses.</summary>
    public static string Advise(SI_SINGLE_TEAM team, int goal) =>
        Array.IndexOf(s_kinds, (E_SINGLE_GOAL_TYPE)team.m_stCondition[goal].Condition) switch
        {
            < 0 => "",
            0 when !Tour.HasBegun => Texts.FirstAdvice.Format(goal + 1),
            int kind => Texts.GoalAdvice[kind].Format(goal + 1),
        };

    /// <summary>Returns the first unmet goal of a kind never achieved, else the first unmet one; -1 if all are met.</summary>
    public static int ToLearn(SI_SINGLE_TEAM team)
    {
        HashSet<byte> known = [.. KOV.TBL.Get<SI2SingleTeamTBL>().Rows
            .SelectMany(other => Goals(other, met: 1).Select(goal => other.m_stCondition[goal].Condition))];
        int[] left = [.. Goals(team, met: 0)];
        return left.Where(goal => !known.Contains(team.m_stCondition[goal].Condition)).Concat(left).FirstOrDefault(-1);
    }

    /// <summary>Returns the last game's count for a goal, such as "9/10", taken from the end of the goal's text.</summary>
    public static string Reached(SI_SINGLE_TEAM team, int goal)
    {
        (byte condition, _, uint stringID, int value) = team.m_stCondition[goal];
        var type = (E_SINGLE_GOAL_TYPE)condition;
        int count = KOV.SINGLE.m_MissionManager.GetNowMissionCount(type, (uint)goal + 1);
        return GameUtil.GetSingleClearConditionShortStringID(type, stringID, count, value).Split(' ')[^1];
    }

    public static Sprite? RewardIcon(StarReward kind, bool lit)
    {
        string? name = kind switch
        {
            StarReward.Gold => "ico_gold",
            StarReward.Gems => "ico_gem",
            StarReward.Tickets => "ico_ticket",
            _ => null,
        };
        return name is null ? null : KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_CTRL_A, lit ? name : $"{name}_dis");
    }

    public static void PlayResultMusic(bool won)
    {
        SoundManager sound = SoundManager.Instance;
        sound.Play(SOUND_TYPE.eST_BGM, won ? AUDIO_CLIP.eff_result_win : AUDIO_CLIP.eff_result_lose, bLoop: true);
        sound.PlayEffect(won ? AUDIO_CLIP.eff_Single_success : AUDIO_CLIP.eff_Single_failed);
    }

    private static IEnumerable<int> Goals(SI_SINGLE_TEAM team, byte met) =>
        (KOV.SINGLE.FindMapUnitData(team.m_TeamID) ?? new()).Stars.Index()
            .Where(star => star.Item == met).Select(star => star.Index);
}
