namespace Longball.Game.Ui;

/// <summary>
/// Names the control with a price that a popup is all about. Enter may press this one; the content build lets no other button
/// with a price be a main one.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OffersAttribute(BTC_TYPE2 control) : Attribute
{
    public BTC_TYPE2 Control { get; } = control;
}
