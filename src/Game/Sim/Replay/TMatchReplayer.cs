using System.Buffers.Binary;

namespace Longball.Game.Sim;

/// <summary>A recorded play as it is stored: the state of the match, and the actions of all players.</summary>
public sealed record RecordedPlay(byte[] PlayInfo, byte[] TBAM);

/// <summary>
/// Records one play of a full match, and shows it again on figures of its own, with slow motion around the swing. During a
/// replay, <see cref="UpdateReplayEngine"/> must be called in every frame.
/// </summary>
public sealed class TMatchReplayer
{
    /// <summary>
    /// A recorded play, copied to this file by hand. When it is loaded, its actions are written to ListFile as text.
    /// </summary>
    public const string LoadFile = "ReplayData_load.bin";
    public const string ListFile = "ReplayData.txt";

    private const float AroundHit = 0.5f;
    private const int MostFound = 10;

    private IReadOnlyList<REPLAY_FIND_DATA> m_ReplayFindData = [];

    public TBARecoder RECORDER { get; } = new();

    public TBAPlayer PLAYER { get; } = new();

    public TBAEReplayControl REPLAY_CONTROL { get; } = new();

    /// <summary>A copy of the match from the start of the recorded or shown play.</summary>
    public TBAEPlayInfo? TPLAY_INFO { get; private set; }

    /// <summary>Copies the match at the beginning of the play to be recorded.</summary>
    public void CopyPlayInfo(TBAEPlayInfo play)
    {
        Clear();
        TPLAY_INFO = play.Copy(UseTBE: false);
    }

    /// <summary>Begins a recording with the players' positions.</summary>
    public void ReplaySetting(TBAEPlayInfo play)
    {
        P12_GLOBAL.FIXED_TIME = 0;
        RECORDER.ClearData();
        play.DEFENSE_TEAM.DefensePrepare4Replay();
        play.ATTACK_TEAM.ATTACK_RUNNER.RunnerPrepare4Replay();
        P12_GLOBAL.FixedTimeAdjustUpdate();
    }

    /// <summary>Returns the recorded play, to be stored.</summary>
    public RecordedPlay SaveReplayData()
    {
        var start = new TBAEPlayInfoSave();
        start.BuildSaveData(TPLAY_INFO!);
        RECORDER.PrepareRecorder();
        using var actions = new MemoryStream();
        RECORDER.SaveMsg(actions);
        return new(start.BuildBinary(), actions.ToArray());
    }

    /// <summary>
    /// Prepares a stored play to be shown with the teams of <paramref name="match"/>. Returns false, and changes nothing, if the
    /// play is damaged or does not fit these teams.
    /// </summary>
    public bool PrepareReplayFromResources(RecordedPlay play, TBAEPlayInfo match)
    {
        if (TBAEPlayInfoSave.LoadBinary(new MemoryStream(play.PlayInfo)) is not { } start)
        {
            return false;
        }

        TBAEPlayInfo shown = match.Copy(UseTBE: false);
        if (!shown.LoadFromBinary(start) || !RECORDER.LoadMsg(new MemoryStream(play.TBAM)))
        {
            shown.Release();
            return false;
        }

        PLAYER.ClearPlayer();
        REPLAY_CONTROL.Clear();
        TPLAY_INFO?.Release();
        TPLAY_INFO = shown;
        PLAYER.RegistPlayers(shown, start.m_AllPlayerKey);
        PLAYER.ActionTime = RECORDER.FinalMessages.First().m_fStartTime;
        PLAYER.IsActive = true;
        return true;
    }

    /// <summary>Looks up a team's oldest stored plays, at most <see cref="MostFound"/>.</summary>
    public void BuildReplayFromDB(uint iTeamDBKey) => m_ReplayFindData = KOV.DB_MANAGER.QueryAllReplayData(iTeamDBKey, MostFound);

    /// <summary>The id of the first looked-up play with this result; −1 if there is none.</summary>
    public int FindReplayDataWithTurnResult(TURN_RESULT iTurnResult) =>
        m_ReplayFindData.FirstOrDefault(replay => replay.TurnResult == (int)iTurnResult)?.ID ?? -1;

    /// <summary>
    /// Reads the play in <see cref="LoadFile"/>, in which each part is preceded by its length. Null if a part is incomplete.
    /// </summary>
    public static RecordedPlay? LoadReplayFromBin()
    {
        ReadOnlySpan<byte> rest = DataFiles.Read(LoadFile);
        rest = rest[Math.Min(BinaryColumnWriter.Header.Length, rest.Length)..];
        if (TakePart(ref rest) is { } start && TakePart(ref rest) is { } actions)
        {
            return new(start, actions);
        }

        Log.Warning($"{LoadFile} holds no whole play");
        return null;
    }

    /// <summary>Loads the play from <see cref="LoadFile"/>, lists its actions as text, and prepares it to be shown.</summary>
    public bool LoadReplayFromFile(TBAEPlayInfo match) => LoadReplayFromBin() is { } play
        && TBARecoder.SaveConvertStream2Txt(new MemoryStream(play.TBAM), DataFiles.PathOf(ListFile))
        && PrepareReplayFromResources(play, match);

    /// <summary>Adds slow motion around the swing, if the play has one.</summary>
    public void CalcReplayControl()
    {
        if (RECORDER.FindStatus(TBA_STATUS.eTBA_HIT_START) is { } hit)
        {
            REPLAY_CONTROL.PushStatus(new(hit.m_fStartTime - AroundHit, E_TIME_SCALE.eTS_SLOW));
            REPLAY_CONTROL.PushStatus(new(hit.m_fStartTime + AroundHit, E_TIME_SCALE.eTS_NORMAL));
        }
    }

    public void UpdateReplayEngine()
    {
        if (!PLAYER.IsActive)
        {
            return;
        }

        PLAYER.ActionTime += KOV.UPDATE_TIME;
        while (RECORDER.PopStatusFromList(PLAYER.ActionTime) is { } status)
        {
            PLAYER.ShowMessage(status);
            KOV.TBAE_CACHE.PushTBAECache(status);
            RECORDER.PLAYED = RECORDER.FinalMessages.Count == 0;
        }

        if (REPLAY_CONTROL.ACTIVE)
        {
            REPLAY_CONTROL.UpdateControl(PLAYER.ActionTime);
        }

        if (KOV.BALL_MANAGER.PTHROW_BALL is { UPDATE_TYPE: BALL_UPDATE_TYPE.e_BUT_TBAPLAYER } pitch)
        {
            pitch.ForceUpdate(KOV.UPDATE_TIME);
        }

        PLAYER.UpdatePlayer();
    }

    private static byte[]? TakePart(ref ReadOnlySpan<byte> rest)
    {
        const int prefix = sizeof(int);
        if (!BinaryPrimitives.TryReadInt32LittleEndian(rest, out int length) || length < 0 || length > rest.Length - prefix)
        {
            return null;
        }

        byte[] part = [.. rest.Slice(prefix, length)];
        rest = rest[(prefix + length)..];
        return part;
    }

    /// <summary>Ends a recording or a replay.</summary>
    public void Clear()
    {
        PLAYER.ClearPlayer();
        PLAYER.IsActive = false;
        REPLAY_CONTROL.Clear();
        RECORDER.ClearData();
        TPLAY_INFO?.Release();
        TPLAY_INFO = null;
    }
}
