namespace Longball.Engine;

/// <summary>Lookups that add missing entries to a dictionary.</summary>
public static class Dictionaries
{
    public static TValue GetOrAdd<TKey, TValue>(this Dictionary<TKey, TValue> entries, TKey key)
        where TKey : notnull
        where TValue : new()
    {
        if (!entries.TryGetValue(key, out TValue? value))
        {
            value = new();
            entries.Add(key, value);
        }

        return value;
    }
}
