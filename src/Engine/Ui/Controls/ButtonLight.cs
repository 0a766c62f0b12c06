namespace Longball.Engine;

/// <summary>
/// The untinted gleam over a button's plate, which is the image before it on the node. It gives plate and label their
/// pressed and off looks.
/// </summary>
public sealed class ButtonLight : Image
{
    private const float PressedBrightness = 0.92f;

    private Image? plate;
    private Selectable? control;
    private (Sprite? Plate, Sprite? Light) resting;
    private bool down;

    public Sprite? PressedPlate { get; set; }

    public Sprite? PressedLight { get; set; }

    public Graphic? Label { get; set; }

    public Color OffColor { get; set; } = new(0.42f, 0.42f, 0.42f, 1);

    public Color OffLabelColor { get; set; } = new(0.68f, 0.68f, 0.68f, 1);

    protected override void LateUpdate()
    {
        plate ??= Owner.Get<Image>()!;
        control ??= Owner.Get<Selectable>();
        bool off = control is { Interactable: false };
        if (down != control?.Press > 0.5f)
        {
            down = !down;
            resting = down ? (plate.Sprite, Sprite) : resting;
            (plate.Sprite, Sprite) = down ? (PressedPlate ?? resting.Plate, PressedLight ?? resting.Light) : resting;
        }

        Color pressedColor = Color.Lerp(Color.Black, plate.Color, PressedBrightness);
        plate.StateColor = off ? OffColor : down ? pressedColor : null;
        Label?.StateColor = off ? OffLabelColor : null;
        StateColor = off ? Color.Clear : null;
    }
}
