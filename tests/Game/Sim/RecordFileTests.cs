/*
 * Checks that timed records, match states and match descriptions survive being written and read,
 * and that damaged descriptions are refused. Most tests write to a memory stream or temporary
 * file, read the data back and compare bytes or fields. Write and Sample supply the bytes and the
 * records for the format tests. Two further tests cover the order in which a recorder hands out
 * its actions and the simulated ping of a computer opponent.
 */
namespace Longball.Game.Tests;

/// <summary>Timed records and match descriptions, and how they are stored.</summary>
public sealed class RecordFileTests : SimulationTest
{
    [Fact]
    public void RecordsReadFromAFileAreWrittenBackUnchanged()
    {
        // Payload size in bytes, indexed by the numeric value of TBE_DATA_TYPE. A record takes 20
        // bytes more, and 11 further bytes of each written file are left out of the count: size 25
        // gives 45, from a file of 56.
        int[] sizes = [0, 0, 25, 40, 52, 9, 29, 16, 12, 13, 14, 29, 49, 33, 25, 26];
        TBAStatus[] records = [.. sizes.Select((_, type) => Sample((TBE_DATA_TYPE)type))];
        Assert.Equal(sizes.Select(size => 20 + size), records.Select(record => Write(record).Length - 11));

        byte[] bytes = Write(records);
        List<TBAStatus> read = RecordFile.Read<TBAStatus>(new MemoryStream(bytes))!;

        Assert.Equal(bytes, Write([.. read]));
        // The sample's last vector was (4, 8, 9) but comes back as (4, 0, 0), so only its first
        // component is stored. Indexing by type works because the records were made in enum order.
        Assert.Equal(new TBE_BALL(0, 2, 1, 3, new(5, 6, 7), new(4, 0, 0)), read[(int)TBE_DATA_TYPE.eTDT_BALL].D.ballData);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_NONE, read[(int)TBE_DATA_TYPE.eTDT_THROW].MOTION);
        // The role was written as -1 and is read as 255, because it is kept in a single unsigned
        // byte.
        Assert.Equal(255, read[(int)TBE_DATA_TYPE.eTDT_THROW].D.throwData.RoleIndex);
    }

    [Fact]
    public void TheTextFormOfARecordNamesItsEnumValues()
    {
        string file = Path.GetTempFileName();
        // The text lists the ball's values in another order than its constructor takes them, and
        // the sample's numbers are chosen to come out as 0 to 7. A record without data ends after
        // its type name.
        RecordFile.WriteText(file, [Sample(TBE_DATA_TYPE.eTDT_BALL), Sample(TBE_DATA_TYPE.eTDT_NONE)]);

        Assert.Equal(
            ["eTBA_HIT_STARTㆍ1.5ㆍ2ㆍ7ㆍeTSAT_REPLACEㆍeTDT_BALLㆍ0ㆍ1ㆍ2ㆍ3ㆍ4ㆍ5ㆍ6ㆍ7", "eTBA_HIT_STARTㆍ1.5ㆍ2ㆍ7ㆍeTSAT_REPLACEㆍeTDT_NONE"],
            File.ReadAllLines(file));
        File.Delete(file);
    }

    [Fact]
    public void ARecorderSortsActionsByTheirStartTime()
    {
        var recorder = new TBARecoder();
        // The times are pushed out of order. 1.5 and 1.5004 differ by less than a millisecond, and
        // 40000000 seconds is too large for a 32-bit count of milliseconds, so sorting on such a
        // count would fail.
        foreach (float start in (float[])[2.0005f, 1.5f, 1.5004f, 40000000])
        {
            recorder.PushStatus(new TBAStatus { m_fStartTime = start });
            recorder.PushStatus(new TBAStatus { m_fStartTime = start, m_PlayerKey = 7 });
        }

        // Each time was pushed twice, once for player 7. Removing his actions before the recorder
        // is prepared leaves four of the eight.
        recorder.RemoveAllMessage(7);
        recorder.PrepareRecorder();

        Assert.Equal([1.5f, 1.5004f, 2.0005f, 40000000], recorder.FinalMessages.Select(status => status.m_fStartTime));
        string file = Path.GetTempFileName();
        recorder.SaveMsg(file);
        Assert.Equal(4, File.ReadAllLines(file).Length);
        File.Delete(file);
        // An action is handed out only once its start time is reached: nothing at 1.4999, the
        // first one at exactly 1.5.
        Assert.Null(recorder.PopStatusFromList(1.4999f));
        Assert.Equal(1.5f, recorder.PopStatusFromList(1.5f)?.m_fStartTime);
    }

    [Fact]
    public void TheStateOfAMatchIsReadBackFromItsFile()
    {
        var save = new TBAEPlayInfoSave();
        save.BuildSaveData(Start(new ModelPitches(), "13"));
        string file = Path.GetTempFileName();

        save.SaveDataBinary(file);
        // The block closes the file before it is deleted, which Windows would refuse for an open
        // file.
        using (FileStream stored = File.OpenRead(file))
        {
            Assert.Equal(save.BuildBinary(), TBAEPlayInfoSave.LoadBinary(stored)!.BuildBinary());
        }

        File.Delete(file);
    }

    [Fact]
    public void AMatchDescriptionIsReadBackUnlessItsFileIsDamaged()
    {
        var match =
            new MATCH_INFO { GAME_MODE = E_GAME_MODE.eGM_QRZ7_SINGLE, m_MatchUID = uint.MaxValue, m_IsGameEnd = true, m_ID = 9 };
        match.AWAY_TEAM.TEAM_NAME = "Gäste";
        match.HOME_TEAM.m_GameIndex = 5;
        match.HOME_TEAM.m_PartsGroupID = 8;
        // Both runs count in the total, but only one of them falls into m_InningScore[11], as
        // checked below.
        match.HOME_TEAM.AddScore(23);
        match.HOME_TEAM.AddScore(24);
        var stream = new MemoryStream();
        match.SaveBinary(stream);
        byte[] bytes = stream.ToArray();

        // The stadium number is set on the reading side only. It is still 7 after the load, so
        // reading leaves it alone.
        var read = new MATCH_INFO { m_Stadium_No = 7 };
        Assert.False(read.LoadBinary(new MemoryStream(bytes[..^1])));
        // After the refused read the fields have their empty values, so nothing from the cut file
        // was left behind.
        Assert.Equal((E_GAME_MODE.eGM_NONE, 0u, ""), (read.GAME_MODE, read.UID, read.AWAY_TEAM.TEAM_NAME));

        Assert.True(read.LoadBinary(new MemoryStream(bytes)));
        Assert.Equal(
            (match.GAME_MODE, match.UID, "Gäste", 7), (read.GAME_MODE, read.UID, read.AWAY_TEAM.TEAM_NAME, read.m_Stadium_No));
        Assert.Equal((0u, 8u), (read.GetPartsGroupID(TEAM_TYPE.eTM_AWAY), read.GetPartsGroupID(TEAM_TYPE.eTM_HOME)));
        Assert.Equal((2, 1), (read.HOME_TEAM.m_Score, read.HOME_TEAM.m_InningScore[11]));
        Assert.Equal(
            (E_MATCH_RESULT_TYPE.eMRT_HOME_WIN, 1, 0), (read.GetMatchResult(), read.CalcTeamWin(5), read.CalcTeamWin(0)));
        // The away team kept index 0 and the home team has 5, so the pair 0 and 5 matches while 5
        // and 6 does not.
        Assert.True(read.CheckMatchTeam(0, 5) && !read.CheckMatchTeam(5, 6));

        read.ReMatch();
        Assert.Equal((1, 1), (read.AWAY_TEAM.m_PitcherRot, read.HOME_TEAM.m_PitcherRot));
        read.Clear();
        Assert.Equal(
            (E_GAME_MODE.eGM_NONE, false, 0u, 0),
            (read.GAME_MODE, read.m_IsGameEnd, read.HOME_TEAM.m_GameIndex, read.HOME_TEAM.m_Score));
    }

    [Fact]
    public void TheComputerOpponentsPingChangesAtMostOnceASecond()
    {
        var match = new MATCH_INFO { m_eMatchPlayerType = TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY_AI };
        // Two seconds must pass first, so that the first call may choose a new ping.
        World.Step(2);
        // Against a computer the given 9 is not used: the result lies between 0.03 and 1. The
        // second call comes without time passing and must keep that value.
        match.SetOtherUserPingTime(9);
        float delay = match.GetOtherUserPingTime();
        Assert.InRange(delay, 0.03f, 1);
        match.SetOtherUserPingTime(9);
        Assert.Equal(delay, match.GetOtherUserPingTime());

        // Against a person the given value is taken as it is and at once.
        match.m_eMatchPlayerType = TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY;
        match.SetOtherUserPingTime(9);
        match.SetMyPingTime(2);
        Assert.Equal((9, 2), (match.GetOtherUserPingTime(), match.GetMyPingTime()));
    }

    private static byte[] Write(params TBAStatus[] records)
    {
        using var stream = new MemoryStream();
        RecordFile.Write(stream, records);
        return stream.ToArray();
    }

    /// <summary>
    /// Only the ball and throw types get a payload here. The rest keep an unset one, which still
    /// takes its full size in the file.
    /// </summary>
    private static TBAStatus Sample(TBE_DATA_TYPE type)
    {
        var record = new TBAStatus
        {
            m_eStatus = TBA_STATUS.eTBA_HIT_START,
            m_fStartTime = 1.5f,
            m_fTargetTime = 2,
            m_PlayerKey = 7,
            m_ApplyType = TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE,
            eDType = type,
        };
        if (type == TBE_DATA_TYPE.eTDT_BALL)
        {
            record.Carry(new TBE_BALL(0, 2, 1, 3, new(5, 6, 7), new(4, 8, 9)));
        }
        else if (type == TBE_DATA_TYPE.eTDT_THROW)
        {
            record.Carry(new TBE_THROW { RoleIndex = -1, ePMotion = PLAYER_MOTION_TYPE.ePMT_NONE, fDistance = 3 });
        }

        return record;
    }
}
