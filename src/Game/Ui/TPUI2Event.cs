namespace Longball.Game.Ui;

/// <summary>Queues an event for the current screen when its object is shown or hidden, for example by an animation.</summary>
public sealed class TPUI2Event : Component
{
    [TemplateName("event")]
    public UI2_EVENT eUIEvent;

    [TemplateName("value")]
    public uint m_iPram;

    [TemplateName("on")]
    public E_EVENT_TYPE eEventType;

    public enum E_EVENT_TYPE
    {
        eET_NONE,
        eET_ON_ENABLE,
        eET_ON_DISABLE,
    }

    protected override void Shown() => Push(E_EVENT_TYPE.eET_ON_ENABLE);

    protected override void Hidden() => Push(E_EVENT_TYPE.eET_ON_DISABLE);

    private void Push(E_EVENT_TYPE moment)
    {
        if (moment == eEventType)
        {
            KOV.UI_MANAGER?.CURR_UI?.PushUIEvent(eUIEvent, m_iPram);
        }
    }
}
