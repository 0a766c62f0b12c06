namespace Longball.Server;

/// <summary>Marks a handler of game reports. <see cref="Receipts"/> stores the answers of these handlers.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class GameReportAttribute : Attribute;

/// <summary>
/// Answers to game reports. A client that lost the answer repeats its report, and gets the stored answer without being paid
/// twice.
/// </summary>
internal static class Receipts
{
    public static object Settle(Account player, object report, Func<object> handle)
    {
        byte[] sent = PacketWriter.Encode(report);
        if (player is { Game: null, Receipt: { } last } && last.Report.SequenceEqual(sent))
        {
            return PacketReader.Decode(PacketInfo.Find(last.AnswerType)!.Record, last.Answer);
        }

        object answer = handle();
        player.Receipt = new(sent, PacketInfo.Of(answer.GetType()).Type, PacketWriter.Encode(answer));
        return answer;
    }
}
