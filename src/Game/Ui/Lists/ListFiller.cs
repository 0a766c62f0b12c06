namespace Longball.Game.Ui;

/// <summary>
/// Shows records in the <see cref="RecyclingList"/> of its object. Rows are reused while the list is scrolled, so selections must
/// be stored in the record or in the filler, never in a row.
/// </summary>
/// <typeparam name="TRecord">The data of a row.</typeparam>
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

    /// <summary>Replaces the records, and scrolls to the top.</summary>
    public void SetDataList(IEnumerable<TRecord> records)
    {
        Clear();
        m_Records.AddRange(records);
        RefreshItems();
        GoToListItem(0);
    }

    public void AddData(TRecord record) => m_Records.Add(record);

    public virtual void Clear() => m_Records.Clear();

    /// <summary>Refills the visible rows.</summary>
    public void RefreshItems() => List.Refresh();

    public void GoToListItem(int index) => List.JumpTo(index);

    /// <summary>Scrolls a record's row fully into view. Call it after a tap, so that the menu of the row is visible.</summary>
    public void Reveal(Predicate<TRecord> record) => List.Reveal(m_Records.FindIndex(record));

    public int GetItemCount() => m_Records.Count;

    /// <summary>The kind of a row. Rows with different layouts need different kinds.</summary>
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
