namespace Longball.Content;

/// <summary>
/// Checks that banned words have no capital letters, as such words never match, and that the filter accepts the game's own
/// English names.
/// </summary>
public sealed class WordFilterCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var filter = tables.Get<SI2StringChatModTBL>();
        var names = tables.Get<SI2TeamNameTBL>().Rows.SelectMany(row => new[] { row.First, row.Second })
            .Concat(tables.Get<SI2TeamTBL>().Rows.Select(team => team.m_Name))
            .Concat(tables.Get<SI2PlayerBaseTBL>().Rows.Select(player => player.m_Name));
        return filter.Rows.Index()
            .Where(entry => entry.Item.Word.Any(char.IsUpper))
            .Select(entry => $"banned word number {entry.Index + 1} has capitals and would never match")
            .Concat(names.Where(name => filter.Remove(name).Length != name.Length).Select(name => $"the filter refuses {name}"));
    }
}
