namespace Longball.Game.Scene;

/// <summary>Raises a control event when its object is shown, as if the player had tapped a control.</summary>
public sealed class TPTimelineEvent : Component
{
    [TemplateName("event")]
    public string BTEventString = "";

    public BTC_TYPE2 eBType { get; private set; }

    protected override void Created()
    {
        if (Enum.TryParse(BTEventString, ignoreCase: true, out BTC_TYPE2 parsed))
        {
            eBType = parsed;
        }
        else
        {
            Log.Error($"TPTimelineEvent!!  {{ Parse Error!! Object = {Owner.Name}, event = {BTEventString}");
        }
    }

    protected override void Shown() => KOV.TPLAY_MANAGER?.OnClick(eBType);
}

/// <summary>
/// Raises a control's event at a moment of a clip: <c>&lt;Event at="2" call="ExecuteEvent" name="eBTC_..."/&gt;</c>.
/// </summary>
public sealed class TPTimelineAniEvent : Component
{
    public void ExecuteEvent(string strValue)
    {
        if (Enum.TryParse(strValue, ignoreCase: true, out BTC_TYPE2 parsed))
        {
            KOV.TPLAY_MANAGER?.OnClick(parsed);
        }
    }
}
