namespace Longball.Game.Screens.Team;

/// <summary>
/// A page of the team screen. What it has to tidy when it closes belongs into <see cref="TPUIObject.SetActive"/>.
/// </summary>
public abstract class TeamPage : TPUIObject
{
    /// <summary>Called each time the page opens, once it shows.</summary>
    public abstract void FillData();

    /// <summary>Whether a tile is chosen, or a menu or panel is open. Escape lets go of it before it leaves the screen.</summary>
    public virtual bool HasChoice => false;

    public virtual void LetGo()
    {
    }

    /// <summary>Photographs the whole team in what it now wears. The page is filled anew when that is done.</summary>
    public static void RetakePhotos()
    {
        KOV.UI_MANAGER.SetUILock(true);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_CREATETEAM_MAKE_PHOTO_START);
    }
}
