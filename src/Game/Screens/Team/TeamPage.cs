namespace Longball.Game.Screens.Team;

/// <summary>A page of the team screen. Cleanup on closing belongs in <see cref="TPUIObject.SetActive"/>.</summary>
public abstract class TeamPage : TPUIObject
{
    /// <summary>Called each time the page opens, once it shows.</summary>
    public abstract void FillData();

    /// <summary>
    /// Whether something is selected or open. Escape then calls <see cref="LetGo"/> instead of closing the screen.
    /// </summary>
    public virtual bool HasChoice => false;

    public virtual void LetGo()
    {
    }

    /// <summary>Retakes the photos of the whole team in its current gear, and then refills the page.</summary>
    public static void RetakePhotos()
    {
        KOV.UI_MANAGER.SetUILock(true);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_CREATETEAM_MAKE_PHOTO_START);
    }
}
