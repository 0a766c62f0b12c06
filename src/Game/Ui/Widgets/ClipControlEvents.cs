namespace Longball.Game.Ui;

/// <summary>Reports the events of the object's clips as control events, as if the player had tapped a button.</summary>
public sealed class ClipControlEvents : Component
{
    protected override void Created()
        => Owner.Get<ClipPlayer>()!.Raised += name => KOV.TPLAY_MANAGER?.OnClick(Enum.Parse<BTC_TYPE2>(name));
}
