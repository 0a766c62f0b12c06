namespace Longball.Content;

/// <summary>Checks that a new version has a higher number and keeps every id that the last release's saved games use.</summary>
public sealed class SavedIdCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        (Version release, List<SavedId> released) = SavedId.LoadReleased();
        if (typeof(SavedIdCheck).Assembly.GetName().Version is { } own && new Version(own.ToString(3)) <= release)
        {
            yield return $"version {release} has been released: raise the one in Directory.Build.props";
        }

        HashSet<SavedId> old = [.. released];
        List<SavedId> now = [.. SavedId.All(tables)];
        ILookup<(string Kind, long Id), string> names = now.ToLookup(each => (each.Kind, each.Id), each => each.Name);
        foreach (var twins in names.Where(each => each.Count() > 1))
        {
            yield return $"{twins.Key.Kind} {twins.Key.Id} occurs twice: {string.Join(", ", twins)}";
        }

        ILookup<(string, string), SavedId> byName = now.ToLookup(each => (each.Kind, each.Name));
        foreach (SavedId was in released)
        {
            if (names[(was.Kind, was.Id)].FirstOrDefault() is not { } name)
            {
                yield return $"{was.Kind} {was.Id} ({was.Name}) is in saved games and must stay";
            }
            else if (name != was.Name && byName[(was.Kind, was.Name)].FirstOrDefault(other => !old.Contains(other)) is { } moved)
            {
                // A changed name is a fault only if the old name now has another id. A mere rename is allowed.
                yield return $"{was.Kind} {was.Id} is {was.Name} in saved games, which is {moved.Id} now: put what is new last";
            }
        }
    }
}
