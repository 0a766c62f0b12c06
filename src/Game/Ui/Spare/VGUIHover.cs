namespace Longball.Game.Ui;

/// <summary>Colours the object's picture or label by what the pointer does.</summary>
public abstract class VGUIHover<T> : Component, IPointerHandler
    where T : Graphic
{
    public Color EnterColor = Color.White;
    public Color LeaveColor = Color.White;
    public Color ClickColor = Color.White;

    public void OnPointerEnter() => Paint(EnterColor);

    public void OnPointerExit() => Paint(LeaveColor);

    public void OnPointerDown(PointerEvent pointer) => Paint(ClickColor);

    private void Paint(Color color) => Owner.Get<T>()?.Color = color;
}

/// <summary>The hover colours of a picture.</summary>
public sealed class VGUIHoverImage : VGUIHover<Image>;

/// <summary>The hover colours of a label.</summary>
public sealed class VGUIHoverText : VGUIHover<Text>;
