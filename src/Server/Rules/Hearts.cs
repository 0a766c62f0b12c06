namespace Longball.Server;

/// <summary>How many hearts everybody has been given for his boosts, rival clubs too. The rankings show them.</summary>
internal static class Hearts
{
    private const string Note = "hearts";

    /// <summary>By the user index.</summary>
    public static Dictionary<int, int> Count(Call call) => call.Accounts.Note<Dictionary<int, int>>(Note) ?? [];

    public static void Add(Call call, int userIndex, int change)
    {
        Dictionary<int, int> hearts = Count(call);
        hearts[userIndex] = Math.Max(0, hearts.GetValueOrDefault(userIndex) + change);
        call.Accounts.SetNote(Note, hearts);
    }
}
