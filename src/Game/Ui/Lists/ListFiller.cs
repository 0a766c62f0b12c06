namespace Longball.Game.Ui;

/// <summary>
/// Shows records in the <see cref="RecyclingList"/> of its node. Rows come and go while the list is scrolled, so what is
/// marked or chosen belongs to the record or to the filler, never to a row.
/// </summary>
/// <typeparam name="TRecord">What a row is about.</typeparam>
/// <typeparam name="TRow">The component at the root of a row's layout.</typeparam>
public abstract class ListFiller<TRecord, TRow> : Component, IListFiller where TRow : Component
{
    private readonly List<TRecord> m_Records = [];

    /// <summary>The layout of a row.</summary>
    [TemplateName("row")]
    public string m_Row = "";

    public IReadOnlyList<TRecord> ITEM_LIST => m_Records;

    public IEnumerable<TRow> RowsInSight => Owner.GetAllInChildren<TRow>().Where(row => row.Owner.ActiveSelf);

    private RecyclingList List => field ??= Owner.Get<RecyclingList>()!;

    /// <summary>Shows other records, from the top.</summary>
    public void SetDataList(IEnumerable<TRecord> records)
    {
        Clear();
        m_Records.AddRange(records);
        RefreshItems();
        GoToListItem(0);
    }

    public void AddData(TRecord record) => m_Records.Add(record);

    public virtual void Clear() => m_Records.Clear();

    /// <summary>Fills the rows in sight anew.</summary>
    public void RefreshItems() => List.Refresh();

    public void GoToListItem(int index) => List.JumpTo(index);

    /// <summary>Call it when a row is tapped: what it then offers may be out of sight.</summary>
    public void Reveal(Predicate<TRecord> record) => List.Reveal(m_Records.FindIndex(record));

    public int GetItemCount() => m_Records.Count;

    /// <summary>Rows with layouts of their own are of another type.</summary>
    public virtual int GetItemType(int index) => 0;

    public SceneObject? GetListItem(int index, int itemType, SceneObject? row)
    {
        row ??= HDATA.IF.LoadObject(LayoutOf(m_Records[index]));
        if (row?.Get<TRow>() is { } shown)
        {
            Fill(shown, index, m_Records[index]);
        }

        return row;
    }

    protected virtual string LayoutOf(TRecord record) => m_Row;

    protected abstract void Fill(TRow row, int index, TRecord record);
}
