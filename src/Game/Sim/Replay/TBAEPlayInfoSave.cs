using static Longball.Game.MatchState.RUNNER_TYPE;
using static Longball.Game.Sim.SD_BASE_INFO_TYPE;

namespace Longball.Game.Sim;

/// <summary>The values that <see cref="TBAEPlayInfoSave"/> stores about the match itself.</summary>
public enum SD_BASE_INFO_TYPE
{
    /// <summary>Half innings played.</summary>
    E_CUR_INNING,
    E_STRIKE_COUNT,
    E_BALL_COUNT,
    E_OUT_COUNT,
    E_ATTACK_TEAM,

    /// <summary>The table id of the batter's card, then those of the runners; 0 if there is none.</summary>
    E_RUNNER0,
    E_RUNNER1,
    E_RUNNER2,
    E_RUNNER3,
    E_AT_SCORE,
    E_HT_SCORE,
    E_AT_PITCHING_COUNT,
    E_HT_PITCHING_COUNT,
    E_AT_BATTING_ORDER,
    E_HT_BATTING_ORDER,
    E_MAX,
}

/// <summary>The state of the match at the beginning of a recorded play, from which the play can be shown again.</summary>
public sealed class TBAEPlayInfoSave
{
    private const int PitchKinds = 8;
    private const int MostHalfInnings = 2 * TBAETeamSave.MostInnings;

    private readonly int[] m_BaseInfo = new int[(int)E_MAX];

    // The pitcher's stamina, and his pitch count for each kind of pitch.
    private readonly int[] m_PitcherInfo = new int[1 + PitchKinds];

    // The batter's card, and how often he has seen each kind of pitch from this pitcher.
    private readonly int[] m_BatterInfo = new int[1 + PitchKinds];

    /// <summary>Player keys by role: the nine fielders, the batter and the runners. 0 if there is none.</summary>
    public ulong[] m_AllPlayerKey { get; } = new ulong[(int)SIPLAYER_ROLE.eSR_3ST_RUNNER + 1];

    /// <summary>Away, then home.</summary>
    public TBAETeamSave[] m_TeamInfo { get; } = [new(), new()];

    public int GetBaseInfoData(SD_BASE_INFO_TYPE eType) => m_BaseInfo[(int)eType];

    public void BuildSaveData(TBAEPlayInfo play)
    {
        Note(E_CUR_INNING, play.CURR_INNING);
        Note(E_STRIKE_COUNT, play.STRIKE_COUNT);
        Note(E_BALL_COUNT, play.BALL_COUNT);
        Note(E_OUT_COUNT, play.OUT_COUNT);
        Note(E_ATTACK_TEAM, (int)play.ATTACK_TEAM.TEAM_TYPE);
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_3ST_RUNNER; role++)
        {
            m_AllPlayerKey[(int)role] = play.GetPlayer(role)?.PLAYER_KEY ?? 0;
        }

        for (RUNNER_TYPE type = eRT_BATTER; type < eRT_MAX; type++)
        {
            Note(E_RUNNER0 + (int)type, (int)(play.ATTACK_TEAM.ATTACK_RUNNER.GetRunner(type)?.PLAYER_CARD.TBL_CARD_ID ?? 0));
        }

        foreach (TBAETeam team in (TBAETeam[])[play.AWAY_TEAM, play.HOME_TEAM])
        {
            int side = (int)team.TEAM_TYPE;
            Note(E_AT_SCORE + side, team.TOTAL_SCORE);
            Note(E_AT_PITCHING_COUNT + side, team.CURR_PITCHER_PLAYER_CARD.m_PitchingCount);
            Note(E_AT_BATTING_ORDER + side, team.BATTING_ORDER);
            m_TeamInfo[side].BuildInfo(play, team);
        }

        PlayerCard pitcher = play.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        m_PitcherInfo[0] = pitcher.GetSaveStrength();
        PlayerCard? batter = play.ATTACK_TEAM.CURR_BATTER?.PLAYER_CARD;
        m_BatterInfo[0] = (int)(batter?.TBL_CARD_ID ?? 0);
        for (int pitch = 0; pitch < PitchKinds; pitch++)
        {
            m_PitcherInfo[1 + pitch] = pitcher.GetPitchFrequencyCount((PLAYER_PITCH)pitch);
            m_BatterInfo[1 + pitch] = batter?.GetPitchAdaptationCount((PLAYER_PITCH)pitch) ?? 0;
        }
    }

    public byte[] BuildBinary()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(BinaryColumnWriter.Header);
        Pass(new RecordWriter(writer));
        return stream.ToArray();
    }

    public void SaveDataBinary(string fileName) => File.WriteAllBytes(fileName, BuildBinary());

    /// <summary>Writes readable text.</summary>
    public void SaveDataTxt(string fileName)
    {
        var text = new RecordText();
        Pass(text);
        File.WriteAllText(fileName, $"{text}");
    }

    /// <summary>Returns null, and logs why, if the data is cut off or its inning, count or score is impossible.</summary>
    public static TBAEPlayInfoSave? LoadBinary(Stream stream)
    {
        var save = new TBAEPlayInfoSave();
        return RecordFile.TryRead(stream, Read, BinaryColumnWriter.Header.Length) ? save : null;

        void Read(RecordFields fields)
        {
            save.Pass(fields);
            save.Check();
        }
    }

    private void Note(SD_BASE_INFO_TYPE type, int value) => m_BaseInfo[(int)type] = value;

    private void Pass(RecordFields fields)
    {
        fields.List(m_BaseInfo);
        fields.List(m_PitcherInfo);
        fields.List(m_BatterInfo);
        for (int i = 0; i < m_AllPlayerKey.Length; i++)
        {
            m_AllPlayerKey[i] = fields.Key(m_AllPlayerKey[i]);
        }

        fields.EndLine();
        m_TeamInfo[(int)TEAM_TYPE.eTM_HOME].Pass(fields);
        m_TeamInfo[(int)TEAM_TYPE.eTM_AWAY].Pass(fields);
    }

    private void Check()
    {
        CheckRange(E_CUR_INNING, 0, MostHalfInnings - 1);
        CheckRange(E_STRIKE_COUNT, 0, 3);
        CheckRange(E_BALL_COUNT, 0, 4);
        CheckRange(E_OUT_COUNT, 0, 3);
        CheckRange(E_AT_SCORE, 0, int.MaxValue);
        CheckRange(E_HT_SCORE, 0, int.MaxValue);
        CheckRange(E_AT_BATTING_ORDER, -1, TBDTeam.LineupSize - 1);
        CheckRange(E_HT_BATTING_ORDER, -1, TBDTeam.LineupSize - 1);
    }

    private void CheckRange(SD_BASE_INFO_TYPE type, int least, int most)
    {
        if (GetBaseInfoData(type) is var value && (value < least || value > most))
        {
            throw new InvalidDataException($"{type} is {value}");
        }
    }
}
