namespace Longball.Game.Ui;

/// <summary>
/// Names the button with a price that Enter may press in a popup, as paying is the popup's purpose. The content build rejects
/// other main buttons with a price.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OffersAttribute(BTC_TYPE2 control) : Attribute
{
    public BTC_TYPE2 Control { get; } = control;
}
