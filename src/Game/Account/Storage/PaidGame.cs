using System.Buffers.Binary;

namespace Longball.Game.Account;

/// <summary>
/// Notes the stage whose ticket has been paid until its game is over. If the program ends in mid-game, the server lets that
/// stage start once more without a ticket, and so the next run can offer it.
/// </summary>
public static class PaidGame
{
    public const string FileName = "paid-game";

    /// <summary>Whether this user's game on the stage was cut short and may start again.</summary>
    public static bool IsOwed(uint userIndex, uint stageUid) =>
        DataFiles.Read(FileName) is { } note && note.AsSpan().SequenceEqual(Note(userIndex, stageUid));

    /// <summary>The stage starts. What was owed is used up by that.</summary>
    public static void Begin(uint userIndex, uint stageUid)
    {
        if (IsOwed(userIndex, stageUid))
        {
            Forget();
        }
        else
        {
            DataFiles.Write(FileName, Note(userIndex, stageUid));
        }
    }

    public static void Forget()
    {
        if (File.Exists(DataFiles.PathOf(FileName)))
        {
            DataFiles.Delete(FileName);
        }
    }

    private static byte[] Note(uint userIndex, uint stageUid)
    {
        byte[] note = new byte[8];
        BinaryPrimitives.WriteUInt32LittleEndian(note, userIndex);
        BinaryPrimitives.WriteUInt32LittleEndian(note.AsSpan(4), stageUid);
        return note;
    }
}
