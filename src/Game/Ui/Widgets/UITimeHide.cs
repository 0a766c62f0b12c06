namespace Longball.Game.Ui;

/// <summary>Shows its object for a given number of seconds.</summary>
public class UITimeHideSimple : Component
{
    private double? m_EndTime;

    /// <summary>True to hide the object before its time is up.</summary>
    protected virtual bool IsOver => false;

    public virtual void SetShow(float nTime)
    {
        m_EndTime = Clock.ClipTime + nTime;
        Owner.SetActive(true);
    }

    public void Hide()
    {
        m_EndTime = null;
        Owner.SetActive(false);
    }

    protected override void Update()
    {
        if (m_EndTime is { } end && (Clock.ClipTime > end || IsOver))
        {
            Hide();
        }
    }
}

/// <summary>Shows a toast for a given number of seconds. Each new text replays the entrance, in front of everything.</summary>
public sealed class UITimeHide : UITimeHideSimple
{
    public override void SetShow(float nTime)
    {
        Hide();
        base.SetShow(nTime);
        Owner.SetAsLastSibling();
    }
}
