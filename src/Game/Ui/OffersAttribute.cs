namespace Longball.Game.Ui;

/// <summary>
/// Names the button with a price that is the purpose of a popup, so that Enter may press it. The content build rejects any other
/// button with a price as a main button.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OffersAttribute(BTC_TYPE2 control) : Attribute
{
    public BTC_TYPE2 Control { get; } = control;
}
