namespace Longball.Game.Account;

public enum LOCAL_SAVE_DATA_TYPE
{
    E_LAST_ATTENDANCE_DAY = 25,
    E_SHOW_ATTENDANCE_POPUP = 26,
}
