namespace Longball.Game.Tables;

/// <summary>A way for the computer to pitch and bat, for teams in one group of overall ratings.</summary>
public struct AI_SETTING_DATA : ITableRow
{
    public byte btID;
    public ushort usBallMixID;
    public ushort usBallCourseID;
    public byte btPitchingAI_ID;
    public byte btBatterAI_ID;

    public void Define(Columns c)
    {
        c.Add("group", ref btID);
        c.Add("ball_mix", ref usBallMixID);
        c.Link("course_group", ref usBallCourseID, TBL2.eTBL_SIBALL_COURSE_GROUP_TBL);
        c.Add("pitching_ai", ref btPitchingAI_ID);
        c.Add("batting_ai", ref btBatterAI_ID);
    }
}

/// <summary>The AI settings of each group of overall ratings. A team gets one of its group's settings at random.</summary>
public sealed class SI2AISettingTBL : RowTable<AI_SETTING_DATA>
{
    public const int ciMaxLevel = 11;

    public AI_SETTING_DATA GetSettingData(int btGroupIndex)
    {
        if (btGroupIndex is < 0 or >= ciMaxLevel)
        {
            Log.Error($"오버럴 그룹인덱스 오류입니다. 초기값으로 설정합니다!! btGroupIndex = {btGroupIndex}");
            btGroupIndex = 0;
        }

        var settings = Rows.Where(row => row.btID == btGroupIndex).ToList();
        return settings.Count > 0 ? settings[Rng.Range(0, settings.Count)] : default;
    }

    protected override void Add(AI_SETTING_DATA row) => base.Add(row.btID < ciMaxLevel
        ? row
        : throw new InvalidDataException($"column 0 group: {row.btID} is outside 0..{ciMaxLevel - 1}"));
}
