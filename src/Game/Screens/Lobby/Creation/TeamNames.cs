namespace Longball.Game.Screens.Lobby;

/// <summary>Proposes a name for a new team, and checks a typed one.</summary>
public static class TeamNames
{
    private const int Shortest = 2;
    private const int Longest = 12;
    private const int LongestFirstWord = 10;
    private const string Fillers = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwsyz";

    /// <summary>Returns random words from the table, padded to the full length with random letters and digits.</summary>
    public static string Propose(SI2TeamNameTBL words)
    {
        string first = words.RandomString1(LongestFirstWord);
        string second = words.RandomString2(Longest - first.Length);
        string name = second == "" ? first : $"{first} {second}{words.GetRandomSep()}";
        while (name.Length < Longest)
        {
            name += Fillers[Rng.Range(0, Fillers.Length)];
        }

        return name;
    }

    /// <summary>Returns what is wrong with a name; null if it is fine.</summary>
    public static TextId? Objection(string name, SI2StringChatModTBL filter)
    {
        if (name.Length < Shortest)
        {
            return Texts.TeamNameTooShort;
        }

        return filter.Allows(name) ? null : Texts.NameRefused;
    }

    /// <summary>Returns the typed text, tidied and without banned words; may be empty.</summary>
    public static string GetInputString(string text, SI2StringChatModTBL filter)
    {
        string name = TypedName.Tidy(text);
        return filter.Allows(name) ? name : TypedName.Tidy(filter.Remove(name));
    }
}
