namespace Longball.Game.Ui;

/// <summary>How a screen is shown or hidden.</summary>
public enum TPUI2G_ACTION_EVENT
{
    eTAE_SHOW_NORMAL,
    eTAE_SHOW_CREATE,
    eTAE_HIDE_NORMAL,
    eTAE_HIDE_ACTION,
    eTAE_HIDE_AND_DESTORY_ACTION,
    eTAE_HIDE_AND_DESTORY_COMPLETE,
}
