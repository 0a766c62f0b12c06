namespace Longball.Server;

/// <summary>A client that has lost the answer to its report sends it again. It gets that answer, and nothing twice.</summary>
internal static class Receipts
{
    public static bool AreGivenFor(object request) => request is R_VXROAD_GAME_END or R_HDERBY_GAME_END or R_VEXIL_GAME_END;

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
