namespace Longball.Game.Ui;

/// <summary>Switches the object's label between two colours.</summary>
public sealed class TextColor : Component
{
    public Color ActiveColor = Color.White;
    public Color DiableColor = Color.Gray;

    public void OnColor(bool bActive) => Owner.Get<Text>()?.Color = bActive ? ActiveColor : DiableColor;
}
