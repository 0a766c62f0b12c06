namespace Longball.Engine;

/// <summary>Supplies the rows of a <see cref="RecyclingList"/>.</summary>
public interface IListFiller
{
    int GetItemCount();

    /// <summary>Rows of one type have the same height and can be reused for one another.</summary>
    int GetItemType(int index) => 0;

    /// <summary>Fills the offered row, or makes a new one. An offered row that is not returned is destroyed.</summary>
    SceneObject? GetListItem(int index, int itemType, SceneObject? row);
}

/// <summary>Fills the vertical scroll view of its node with the visible rows only, and reuses those that leave.</summary>
public sealed class RecyclingList : UiComponent
{
    private readonly List<Slot> _slots = [];
    private readonly List<Row> _shown = [];
    private readonly List<Row> _spare = [];
    private readonly Dictionary<int, float> _heights = [];

    /// <summary>Supplies the rows. Unless set, it is a component of the same node.</summary>
    public IListFiller? Filler
    {
        get => field ??= Owner.Get<IListFiller>();
        set;
    }

    public float Spacing { get; set; }

    public Edges Padding { get; set; }

    /// <summary>The number of items side by side. If there are several, all items should be of one type.</summary>
    public int Columns { get; set; } = 1;

    private ScrollView View => field ??= Owner.Get<ScrollView>()!;

    /// <summary>Asks the filler again for the count and for every visible row, and keeps the scroll position.</summary>
    public void Refresh()
    {
        while (_shown.Count > 0)
        {
            PutAway(_shown.Count - 1);
        }

        MeasureRows();
        View.Offset = View.Offset;
        ShowRowsInSight();
    }

    /// <summary>Destroys all rows and starts again from the top.</summary>
    public void Rebuild()
    {
        foreach (Row row in _shown.Concat(_spare))
        {
            row.Node?.DestroyNow();
        }

        _shown.Clear();
        _spare.Clear();
        _heights.Clear();
        View.Offset = Vector2.Zero;
        Refresh();
    }

    /// <summary>Scrolls a row to the top, as far as the list's end allows.</summary>
    public void JumpTo(int index)
    {
        if (_slots.Count > 0)
        {
            View.Offset = new Vector2(0, _slots[Math.Clamp(index, 0, _slots.Count - 1)].Top - Padding.Top);
            ShowRowsInSight();
        }
    }

    /// <summary>Scrolls the whole row into view.</summary>
    public void Reveal(int index)
    {
        if (index >= 0 && index < _slots.Count)
        {
            float least = _slots[index].Bottom + Padding.Bottom - View.Viewport.Height;
            float most = _slots[index].Top - Padding.Top;
            View.Offset = new Vector2(0, MathF.Min(MathF.Max(View.Offset.Y, least), most));
            ShowRowsInSight();
        }
    }

    protected override void LateUpdate()
    {
        if ((Filler?.GetItemCount() ?? 0) != _slots.Count)
        {
            Refresh();
        }

        ShowRowsInSight();
    }

    private void MeasureRows()
    {
        _slots.Clear();
        int count = Filler?.GetItemCount() ?? 0;
        float bottom = Padding.Top - Spacing;
        for (int index = 0; index < count; index++)
        {
            int type = Filler!.GetItemType(index);
            if (!_heights.TryGetValue(type, out float height) && Make(index, type) is { Node: { } sample } row)
            {
                LayoutGroup.Rebuild(sample);
                height = ((RectTransform)sample.Transform).Height;
                _heights[type] = height;
                _shown.Add(row);
                PutAway(_shown.Count - 1);
            }

            float top = index % Columns == 0 ? bottom + Spacing : _slots[^1].Top;
            bottom = top + height;
            _slots.Add(new Slot(type, top, bottom));
        }

        View.Content!.Height = MathF.Max(0, bottom + Padding.Bottom);
    }

    private void ShowRowsInSight()
    {
        float top = View.Offset.Y;
        float bottom = top + View.Viewport.Height;
        for (int i = _shown.Count - 1; i >= 0; i--)
        {
            if (!_slots[_shown[i].Index].Touches(top, bottom))
            {
                PutAway(i);
            }
        }

        for (int index = 0; index < _slots.Count && _slots[index].Top <= bottom; index++)
        {
            if (_slots[index].Touches(top, bottom) && !IsShown(index))
            {
                _shown.Add(Make(index, _slots[index].Type));
                Place(_shown[^1]);
            }
        }
    }

    private bool IsShown(int index)
    {
        foreach (Row row in _shown)
        {
            if (row.Index == index)
            {
                return true;
            }
        }

        return false;
    }

    private Row Make(int index, int type)
    {
        SceneObject? offered = null;
        if (_spare.FindLastIndex(row => row.Type == type) is >= 0 and int found)
        {
            offered = _spare[found].Node;
            _spare.RemoveAt(found);
            offered?.SetActive(true);
        }

        SceneObject? node = Filler!.GetListItem(index, type, offered);
        if (node != offered)
        {
            offered?.DestroyNow();
            node?.SetParent(View.Content!.Owner);
            node?.SetActive(true);
        }

        return new Row(index, type, node);
    }

    private void Place(Row row)
    {
        if (row.Node?.Transform is not RectTransform rect)
        {
            return;
        }

        Slot slot = _slots[row.Index];
        Area whole = View.Content!.Area;
        float column = (whole.Width - Padding.Horizontal) / Columns;
        float width = rect.Stretches(0) ? column : rect.Width;
        rect.AnchorMin = rect.AnchorMin with { Y = 1 };
        rect.AnchorMax = rect.AnchorMax with { Y = 1 };
        rect.Place(whole, 0, whole.Min.X + Padding.Left + column * (row.Index % Columns) + (column - width) / 2, width);
        rect.Place(whole, 1, whole.Max.Y - slot.Bottom, slot.Bottom - slot.Top);
    }

    private void PutAway(int shownIndex)
    {
        Row row = _shown[shownIndex];
        _shown.RemoveAt(shownIndex);
        if (row.Node is { IsDestroyed: false })
        {
            row.Node.SetActive(false);
            _spare.Add(row);
        }
    }

    /// <summary>Where a row goes, measured downwards from the top of the content.</summary>
    private readonly record struct Slot(int Type, float Top, float Bottom)
    {
        public bool Touches(float from, float to) => Bottom >= from && Top <= to;
    }

    private readonly record struct Row(int Index, int Type, SceneObject? Node);
}
