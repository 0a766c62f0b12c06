namespace Longball.Engine;

/// <summary>One pixel of a texture: four bytes, not premultiplied by alpha.</summary>
public record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static implicit operator Color32(Color color) =>
        new(Color.ToByte(color.R), Color.ToByte(color.G), Color.ToByte(color.B), Color.ToByte(color.A));

    public readonly Color ToColor() => Color.FromBytes(R, G, B, A);
}
