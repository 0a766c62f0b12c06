using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>A table that the columns of other tables can link to.</summary>
public interface IKeyedTable
{
    bool HasKey(long key);
}

/// <summary>A table whose rows are found by a unique number.</summary>
public abstract class KeyedTable<TRow>(Func<TRow, long> keyOf) : RowTable<TRow>, IKeyedTable
    where TRow : ITableRow, new()
{
    private readonly Dictionary<long, TRow> m_ByKey = [];

    public bool HasKey(long key) => m_ByKey.ContainsKey(key);

    protected TRow? Find(long key) => m_ByKey.GetValueOrDefault(key);

    protected bool Find(long key, [MaybeNullWhen(false)] out TRow row) => m_ByKey.TryGetValue(key, out row);

    protected override void Add(TRow row)
    {
        if (!m_ByKey.TryAdd(keyOf(row), row))
        {
            throw new InvalidDataException($"key {keyOf(row)} occurs twice");
        }

        base.Add(row);
    }
}
