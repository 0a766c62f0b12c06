/*
 * Starts the managers and opens the title screen, then on each Update runs the base driver before
 * it reads the speed keys. A derived scene can change the first screen by overriding
 * OpenFirstScreen, which is called when StartManagers has returned.
 */
namespace Longball.Game.Tools;

/// <summary>Drives a developer's scene, without a server. F1 to F4 set the time scale, and F5 logs it.</summary>
public class KOVSceneManager : SceneDriver
{
    private static readonly (Keys Key, E_TIME_SCALE Scale)[] s_speeds =
    [
        (Keys.F1, E_TIME_SCALE.eTS_STOP), (Keys.F2, E_TIME_SCALE.eTS_SLOW),
        (Keys.F3, E_TIME_SCALE.eTS_NORMAL), (Keys.F4, E_TIME_SCALE.eTS_FAST),
    ];

    public override void ExecuteUICommand(
        CORUTINE_WORKER2 eWorker, PLAYER_PHOTO_MAKE_TYPE eCards = PLAYER_PHOTO_MAKE_TYPE.E_MAKE_WITH_NO_PHOTO)
    {
        // Commands from eCW_CREATETEAM_PHOTO_MAKE upwards in the enum are dropped here, and the
        // lower ones go on to the base class.
        if (eWorker < CORUTINE_WORKER2.eCW_CREATETEAM_PHOTO_MAKE)
        {
            base.ExecuteUICommand(eWorker);
        }
    }

    protected override void Started()
    {
        StartManagers();
        OpenFirstScreen();
    }

    protected virtual void OpenFirstScreen() => OpenTitle();

    protected override void Update()
    {
        base.Update();
        foreach ((Keys key, E_TIME_SCALE scale) in s_speeds)
        {
            if (Input.WasReleased(key))
            {
                KOV.TIME_SCALE.ApplyTimeScale(scale);
            }
        }

        if (Input.WasReleased(Keys.F5))
        {
            Log.Warning($"타임스케일 = {Clock.TimeScale} VALUE = {KOV.TIME_SCALE.LAST_TIME_SCALE}");
        }
    }
}
