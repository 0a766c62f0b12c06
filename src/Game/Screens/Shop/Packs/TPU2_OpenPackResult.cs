namespace Longball.Game.Screens.Shop;

/// <summary>The contents of a pack, sorted from best to worst. The tiles are turned over one by one, worst first.</summary>
public sealed class TPU2_OpenPackResult : TPUIObject
{
    private const float TileInterval = 0.14f;

    /// <summary>The lowest grade that is celebrated with confetti.</summary>
    private const int LegendGrade = 5;

    private readonly Stack<TPU2_UIPackResultItem> m_Covered = new();
    private readonly Interval m_NextTile = new(TileInterval);
    [At("Item_Group")] private readonly SceneObject m_ItemGroup = null!;
    [At("Title/Text")] private readonly Text m_Title = null!;
    [At("Confetti")] private readonly SceneObject m_Confetti = null!;
    [At("Btn_AutoChange")] private readonly ButtonMoneyData m_Btn_AutoChange = null!;
    [At("Btn_AutoChange/Text")] private readonly Text m_AutochanegText = null!;

    public void FillData(string package, IReadOnlyCollection<PACK_ITEM_DATA> entries)
    {
        m_Title.Value = package;
        m_Confetti.SetActive(entries.Max(RankOf) >= LegendGrade);
        foreach (PACK_ITEM_DATA entry in entries.OrderByDescending(RankOf))
        {
            var tile = new TPU2_UIPackResultItem();
            Load(tile, m_ItemGroup);
            tile.FillData(entry);
            m_Covered.Push(tile);
        }

        Arrange(entries.Count);
    }

    /// <summary>
    /// Shows the button that puts better players into the line-up, enabled or greyed. Without this call it stays hidden.
    /// </summary>
    public void ShowAutochangeBTC(bool bActive)
    {
        m_Btn_AutoChange.SetActive(true);
        m_Btn_AutoChange.SetUsable(bActive);
        m_AutochanegText.Value = Texts.AutoSwap;
    }

    public void AutochangeComplete()
    {
        m_Btn_AutoChange.SetUsable(false);
        m_AutochanegText.Value = Texts.AutoSwapped;
    }

    public override void Release() => m_Covered.Clear();

    protected override void OnUpdate()
    {
        if (m_NextTile.Tick(out _) && m_Covered.TryPop(out TPU2_UIPackResultItem? tile))
        {
            tile.Reveal();
        }
    }

    /// <summary>Returns a number to sort by: a player's grade, or less for the user's own player, items and money.</summary>
    private static int RankOf(PACK_ITEM_DATA entry) => entry.m_Type switch
    {
        ITEM_TYPE2.E_PLAYERCARD_PACK when entry.m_ItemID == PlayerCard.AceCardID => 0,
        ITEM_TYPE2.E_PLAYERCARD_PACK => KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL(entry.m_ItemID)?.CUR_GRADE ?? 0,
        ITEM_TYPE2.E_GOLD or ITEM_TYPE2.E_GEM or ITEM_TYPE2.E_RUBY or ITEM_TYPE2.E_RANK_BALL => -2,
        _ => -1,
    };

    /// <summary>Arranges the tiles in centred rows, and scales them to fill the space.</summary>
    private void Arrange(int count)
    {
        const int LongestRow = 4;
        const float MostRows = 3;
        const float LargestScale = 2.5f;
        var step = new Vector2(172, 258);
        int rows = Math.Max(1, (count + LongestRow - 1) / LongestRow);
        int columns = (count + rows - 1) / rows;
        for (int i = 0; i < count; i++)
        {
            (int row, int column) = Math.DivRem(i, columns);
            int inRow = Math.Min(columns, count - (row * columns));
            var place = new Vector2(column - ((inRow - 1) / 2f), ((rows - 1) / 2f) - row);
            ((RectTransform)m_ItemGroup.Children[i].Transform).AnchoredPosition = place * step;
        }

        m_ItemGroup.Transform.LocalScale = new(MathF.Min(LargestScale, MathF.Min(MostRows / rows, (float)LongestRow / columns)));
    }
}
