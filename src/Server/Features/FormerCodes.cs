namespace Longball.Server;

/// <summary>
/// Teams that still open with the code that their player had before. Once it went to every server that he played on, so it is
/// replaced when he next comes.
/// </summary>
internal static class FormerCodes
{
    /// <summary>
    /// Whoever is known by his present code needs no search. On a full server that takes a tenth of a second, in which nobody
    /// else has his turn.
    /// </summary>
    /// <param name="proof">Of the former code: see <see cref="PlayerCodes.ProveFormer"/>.</param>
    public static void Replace(Call call, byte[] proof, string playerCode)
    {
        string newHash = Credentials.Hash(playerCode);
        if (call.Accounts.Find(ListId.PlayerCode(newHash)) is not null || Members.ProvedByHash(call, newHash) is not null)
        {
            return;
        }

        string server = ServerKey.IdOf(call);
        bool IsFormer(string hash) => PlayerCodes.IsFormer(proof, Convert.FromHexString(hash), playerCode, server);
        if (call.Accounts.Lists.PlayerCodes.FirstOrDefault(IsFormer) is { } code)
        {
            call.Accounts.Find(ListId.PlayerCode(code))!.Credentials.OpenWithPlayerCode(playerCode);
        }

        Members.MoveProof(call, IsFormer, newHash);
    }
}
