namespace Longball.Game.MatchState;

// For debugging: saves and restores the runners of a play, and lists them in the log.
public sealed partial class TBAERunnerManager
{
    /// <summary>Saves the runners' positions and actions; for a runner without an action, only that he has none.</summary>
    public void DumpRunner(BinaryWriter writer)
    {
        foreach (TBAEPlayer runner in BaseRunners())
        {
            TBA_STATUS status = runner.TBA_PLAYER?.CURR_STATUS ?? TBA_STATUS.eTBA_NONE;
            writer.Write((byte)status);
            if (status != TBA_STATUS.eTBA_NONE)
            {
                writer.Write((byte)runner.RUN_STATE);
                writer.Write((byte)runner.PSTATUS);
                writer.Write((ushort)runner.LAST_MOTION);
                TBAETeam.WriteBody(writer, runner);
                runner.TBA_PLAYER!.DumpStatus(writer);
            }
        }
    }

    /// <summary>Restores what <see cref="DumpRunner(BinaryWriter)"/> has written. The same bases must be occupied.</summary>
    public void DumpReadRunner(BinaryReader reader)
    {
        foreach (TBAEPlayer runner in BaseRunners())
        {
            if (reader.ReadByte() == (byte)TBA_STATUS.eTBA_NONE)
            {
                continue;
            }

            runner.RUN_STATE = (RUNNER_STATE)reader.ReadByte();
            runner.PSTATUS = (PLAYER_STATUS)reader.ReadByte();
            var motion = (PLAYER_MOTION_TYPE)reader.ReadInt16();
            if (runner.RUN_STATE.IsForward())
            {
                runner.ProcessAdvance();
            }

            TBAETeam.ReadBody(reader, runner);
            runner.PlayAnimationForce(motion);
            runner.TBA_PLAYER!.DumpReadStatus(reader);
        }
    }

    public void LogRunnerState()
    {
        Log.Warning("로그러너스테이트~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~");
        ForAll(runner => Log.Warning(Describe(runner)));
    }

    public void DumpRunner() => ForAll(runner => Log.Warning($"{Describe(runner)} TBAStatus = {runner.TBA_PLAYER?.CURR_STATUS}"));

    private string Describe(TBAEPlayer runner) => $"러너타입 {GetPlayerRunerType(runner)}, 러너상태 = {runner.RUN_STATE}";

    private IEnumerable<TBAEPlayer> BaseRunners() => RUNNER_LIST.Skip((int)RUNNER_TYPE.eRT_1ST_BASE).OfType<TBAEPlayer>();
}
