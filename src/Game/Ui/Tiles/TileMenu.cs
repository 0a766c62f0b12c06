namespace Longball.Game.Ui;

/// <summary>What can be done with a tapped tile. It stands on the tile, also while the tile's list is scrolled.</summary>
public sealed class TileMenu : UiComponent
{
    private const float Gap = 11;

    /// <summary>Call it each frame.</summary>
    /// <param name="tile">None hides the menu.</param>
    /// <param name="window">Outside of this the tile is out of sight, and so is its menu.</param>
    public void StandOn(Component? tile, RectTransform window)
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
