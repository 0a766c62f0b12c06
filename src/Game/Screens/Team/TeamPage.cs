namespace Longball.Game.Screens.Team;

/// <summary>A page of the team screen. Cleanup on a change of page belongs in <see cref="TPUIObject.SetActive"/>.</summary>
public abstract class TeamPage : TPUIObject
{
    /// <summary>Fills the visible page. Called each time it opens, and after photos were retaken.</summary>
    public abstract void FillData();

    /// <summary>Whether anything is selected or open. If so, Escape only calls <see cref="ClearSelection"/>.</summary>
    public virtual bool HasSelection => false;

    public virtual void ClearSelection()
    {
    }

    /// <summary>Retakes photos of the user's own player and starting pitchers. Then refills the team screen if open.</summary>
    public static void RetakePhotos()
    {
        KOV.UI_MANAGER.SetUILock(true);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_CREATETEAM_MAKE_PHOTO_START);
    }
}
