namespace Longball.Game.Screens.Versus;

/// <summary>The versus leagues side by side in a carousel. The one that it scrolls to is selected.</summary>
public sealed class MatchUpScrollView : Component
{
    /// <summary>The path of the layout for a league's card.</summary>
    public string Cell = "";

    private readonly List<MatchUpScrollViewCell> m_Cells = [];
    private Carousel m_Carousel = null!;

    public SIQuickMatchData? GetSelected() => m_Cells.ElementAtOrDefault(m_Carousel.Selected)?.Data;

    public void UpdateData(IEnumerable<SIQuickMatchData> leagues)
    {
        foreach (SIQuickMatchData league in leagues)
        {
            MatchUpScrollViewCell cell = HDATA.IF.LoadObject(Cell, Owner)!.Get<MatchUpScrollViewCell>()!;
            cell.Data = league;
            m_Cells.Add(cell);
        }

        RefreshData();
    }

    public void RefreshData()
    {
        foreach ((int index, MatchUpScrollViewCell cell) in m_Cells.Index())
        {
            cell.UpdateContent(isSelected: index == m_Carousel.Selected);
        }
    }

    public void ForceSelect(int index, float seconds = 0.4f) => m_Carousel.ScrollTo(index, seconds);

    /// <summary>Sets the distance between the cards as a share of the width. In a wide window, the share is smaller.</summary>
    public void SetCellInterval(float screenHeightToWidth) =>
        m_Carousel.CellInterval = float.Lerp(0.3f, 0.389f, Math.Clamp(screenHeightToWidth - 1, 0, 1));

    protected override void Created()
    {
        m_Carousel = Owner.Get<Carousel>()!;
        m_Carousel.SelectionChanged += _ => RefreshData();
    }
}
