namespace Longball.Server;

/// <summary>
/// Moves a player's team from his former player code to the current one. He has a former code if an older version of the game
/// used another one, or if he sometimes hosts this server and sometimes joins it by its address.
/// </summary>
internal static class FormerCodes
{
    /// <summary>
    /// Lets the new player code open the former code's team. Looks for the former code only if the new one is unknown: on a
    /// full server, the search blocks all other requests for a tenth of a second.
    /// </summary>
    /// <param name="proof">The proof of the former code, from <see cref="PlayerCodes.ProveFormer"/>.</param>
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
