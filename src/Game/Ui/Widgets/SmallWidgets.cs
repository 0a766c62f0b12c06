namespace Longball.Game.Ui;

/// <summary>Switches the object's label between two colours.</summary>
public sealed class TextColor : Component
{
    public Color ActiveColor = Color.White;
    public Color DiableColor = Color.Gray;

    public void OnColor(bool bActive) => Owner.Get<Text>()?.Color = bActive ? ActiveColor : DiableColor;
}

/// <summary>Shows one object and hides another whenever its own is shown.</summary>
public sealed class EventInitializer : Component
{
    public SceneObject? m_ActiveObject;
    public SceneObject? m_DeActiveObject;

    protected override void Shown()
    {
        m_ActiveObject?.SetActive(true);
        m_DeActiveObject?.SetActive(false);
    }
}

/// <summary>Lets its object grow to full size whenever it is shown.</summary>
public sealed class UIPanelSizeing : Component
{
    public float m_fStartSize = 0.5f;

    /// <summary>Growth per second.</summary>
    public float m_fSmooth = 10;

    protected override void Shown() => Resize(m_fStartSize);

    protected override void Update()
    {
        if (Transform.LocalScale.X < 1)
        {
            Resize(MathF.Min(Transform.LocalScale.X + Clock.Delta * m_fSmooth, 1));
        }
    }

    private void Resize(float scale) => Transform.LocalScale = new Vector3(scale, scale, 1);
}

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
