namespace Longball.Game.Ui;

/// <summary>The menu of a tapped tile. It stays above the tile while the list is scrolled.</summary>
public sealed class TileMenu : UiComponent
{
    private const float Gap = 11;

    /// <summary>Moves the menu above a tile. Call it each frame.</summary>
    /// <param name="tile">The tapped tile; null hides the menu.</param>
    /// <param name="window">The visible part of the list. The menu is hidden while its tile is outside.</param>
    public void ShowAbove(Component? tile, RectTransform window)
    {
        var page = (RectTransform)Owner.Parent!.Transform;
        Area place = tile is null ? default : ((RectTransform)tile.Owner.Transform).AreaSeenFrom(page);
        bool inSight = tile is not null && window.AreaSeenFrom(page).Contains(place.Center);
        Owner.SetActive(inSight);
        if (inSight)
        {
            float reach = (page.Width - Rect.Width) / 2;
            Rect.AnchoredPosition = new Vector2(Math.Clamp(place.Center.X, -reach, reach), place.Max.Y + Gap);
        }
    }
}
