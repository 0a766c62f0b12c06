namespace Longball.Game.Screens.Shop;

/// <summary>Shows what a package or a gift held, tile by tile. It belongs to the current screen.</summary>
public sealed class RewardPopup() : Popup(BTC_TYPE2.eBTC_OPEN_PACK_CLOSE, "Jq_Sample/New/UIGroup_Rewards")
{
    private const string TileLayout = "Jq_Sample/New/RewardTile";
    private const float TileInterval = 0.14f;

    private readonly Queue<RewardTile> m_Covered = new();
    private readonly Interval m_NextTile = new(TileInterval);
    private SceneObject m_Tiles = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eff_reward_get;

    /// <summary>All of it has been credited already; amounts below 1 get no tile.</summary>
    public static void Show(long gold, long gems, PackageContents contents, Action? onClosed = null) =>
        KOV.UI_MANAGER.CURR_UI?.Open(new RewardPopup(), onClosed).Fill(gold, gems, contents);

    protected override void OnBind() => Bind(out m_Tiles, "Panel/Tiles");

    protected override void OnUpdate()
    {
        if (m_NextTile.Tick(out _) && m_Covered.TryDequeue(out RewardTile? tile))
        {
            tile.Reveal();
        }
    }

    private void Fill(long gold, long gems, PackageContents contents)
    {
        foreach (PackageCard card in contents.Cards.OrderByDescending(card => card.Grade))
        {
            if (KOV.PLAYERCARD_MANAGER.GetPlayerCardByUID((uint)card.Head.Uid) is { } player)
            {
                AddTile().ShowCard(player, card);
            }
        }
        foreach (PackageItem item in contents.Items)
        {
            if (KOV.TBL.Get<SI2ItemTBL>().GetItem((uint)item.TableId) is { } row)
            {
                AddTile().ShowItem(row, item.Count);
            }
        }
        if (gold > 0)
        {
            AddTile().ShowGold(gold);
        }
        if (gems > 0)
        {
            AddTile().ShowGems(gems);
        }
        Arrange(m_Covered.Count);
    }

    private RewardTile AddTile()
    {
        RewardTile tile = HDATA.IF.LoadObject(TileLayout, m_Tiles)!.Get<RewardTile>()!;
        m_Covered.Enqueue(tile);
        return tile;
    }

    /// <summary>Centred rows of about equal length; more than three rows shrink to the height of three.</summary>
    private void Arrange(int count)
    {
        const int LongestRow = 4;
        const float MostRows = 3;
        var step = new Vector2(162, 236);
        int rows = Math.Max(1, (count + LongestRow - 1) / LongestRow);
        int columns = (count + rows - 1) / rows;
        for (int i = 0; i < count; i++)
        {
            (int row, int column) = Math.DivRem(i, columns);
            int inRow = Math.Min(columns, count - (row * columns));
            var place = new Vector2(column - ((inRow - 1) / 2f), ((rows - 1) / 2f) - row);
            ((RectTransform)m_Tiles.Children[i].Transform).AnchoredPosition = place * step;
        }

        float scale = MathF.Min(1, MostRows / rows);
        m_Tiles.Transform.LocalScale = new(scale);
        Find<Image>("Panel").Rect.Height += rows * step.Y * scale;
    }
}
