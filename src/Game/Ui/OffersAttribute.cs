namespace Longball.Game.Ui;

/// <summary>
/// Names the main button of a popup that asks for a payment. Enter may press this button although it has a price. The content
/// build rejects all other main buttons with a <see cref="ButtonMoneyData"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OffersAttribute(BTC_TYPE2 control) : Attribute
{
    public BTC_TYPE2 Control { get; } = control;
}
