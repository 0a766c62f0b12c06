namespace Longball.Game.Ui;

/// <summary>Passes the events of the object's clips on as control events, as if a button of that name had been tapped.</summary>
public sealed class ClipControlEvents : Component
{
    protected override void Created()
        => Owner.Get<ClipPlayer>()!.Raised += name => KOV.TPLAY_MANAGER?.OnClick(Enum.Parse<BTC_TYPE2>(name));
}
