namespace Longball.Game.Ui;

/// <summary>Shows its object for some seconds of real time when told to.</summary>
public class UITimeHideSimple : Component
{
    private float? m_EndTime;

    public void SetShow(int nTime)
    {
        m_EndTime = Clock.RealTime + nTime;
        Owner.SetActive(true);
    }

    public void Hide()
    {
        m_EndTime = null;
        Owner.SetActive(false);
    }

    protected override void Update()
    {
        if (Clock.RealTime > m_EndTime)
        {
            Hide();
        }
    }
}

/// <summary>The time of a toast. Its layout's clip slides it in; this takes it away again.</summary>
public sealed class UITimeHide : UITimeHideSimple;
