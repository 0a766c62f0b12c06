using System.Collections;

namespace Longball.Game.Ui;

/// <summary>
/// Starts the cut scene after a moment, and raises a control event when the scene or its time ends. A tap, Enter, Space or
/// Escape skips to the end.
/// </summary>
public sealed class UITimelineAniCheck : Component
{
    private const float WaitSeconds = 0.01f;

    private IEnumerator? m_Steps;

    public void Set(int mil_sec_time, string strBTEventString, SceneObject ActorGroup)
    {
        bool named = Enum.TryParse(strBTEventString, ignoreCase: true, out BTC_TYPE2 done);
        m_Steps = Watch(Clock.ClipTime + WaitSeconds, mil_sec_time / 1000f, named ? done : BTC_TYPE2.eBTC_NONE, ActorGroup);
    }

    // Not started as a routine, since hiding the object would end it, and the screen that waits for the event would stay blocked.
    protected override void Update() => m_Steps?.MoveNext();

    private static IEnumerator Watch(double startTime, float seconds, BTC_TYPE2 done, SceneObject actors)
    {
        while (Clock.ClipTime <= startTime)
        {
            yield return null;
        }

        actors.SetActive(true);
        KOV.TL_DIRECTOR.RePlay();
        double endTime = Clock.ClipTime + seconds;
        do
        {
            yield return null;
            if (!KOV.UI_GLOBAL.POPUP.GetActive()
                && (Input.PointerPressed || Input.WasPressed(Keys.Enter | Keys.Space) || Input.WasReleased(Keys.Escape)))
            {
                KOV.TL_DIRECTOR.Skip(seconds);

                // The event opens a panel. In the next frame, its controls no longer react to this key press.
                yield return null;
                break;
            }
        }
        while (Clock.ClipTime <= endTime && KOV.TL_DIRECTOR.IsPlaying());

        if (done != BTC_TYPE2.eBTC_NONE)
        {
            KOV.TPLAY_MANAGER.OnClick(done);
        }
    }
}
