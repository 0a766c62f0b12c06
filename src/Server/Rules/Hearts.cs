namespace Longball.Server;

/// <summary>The number of hearts that each player and rival club has been given for boosts. The rankings show them.</summary>
internal static class Hearts
{
    private const string Note = "hearts";

    /// <summary>Returns the numbers of hearts by user index.</summary>
    public static Dictionary<int, int> Count(Call call) => call.Accounts.Note<Dictionary<int, int>>(Note) ?? [];

    public static void Add(Call call, int userIndex, int change)
    {
        Dictionary<int, int> hearts = Count(call);
        hearts[userIndex] = Math.Max(0, hearts.GetValueOrDefault(userIndex) + change);
        call.Accounts.SetNote(Note, hearts);
    }
}
