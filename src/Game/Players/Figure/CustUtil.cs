namespace Longball.Game.Players;

/// <summary>Puts numbers, names and emblems on worn parts, and a card's own stance or delivery on its animator.</summary>
public static partial class CustUtil
{
    // Each half of a number shows one digit, shifted towards the middle; a single digit is shared by both halves.
    private const float TwoDigitShift = 0.15f;
    private const float OneDigitShift = 0.5f;

    public static void AttachBacknameTexture(SceneObject? part, Texture? texture)
    {
        foreach (Material material in MaterialsOf(part))
        {
            if (texture is not null && material.Name.Contains("Name"))
            {
                material.MainTexture = texture;
            }
        }
    }

    /// <summary>Sets picture and colour of a part. Without a texture nothing changes.</summary>
    public static void ApplyCustomizingTexture(SceneObject? part, Texture? texture, Color color)
    {
        foreach (Material material in texture is null ? [] : MaterialsOf(part))
        {
            material.MainTexture = texture;
            material.Color = color;
        }
    }

    public static void ApplyCustomizingTexture(SceneObject? part, Texture texture)
    {
        foreach (Material material in MaterialsOf(part))
        {
            material.MainTexture = texture;
        }
    }

    /// <summary>Writes the last two digits of a number on a body or a chest patch.</summary>
    public static void MakeBackNumber(SceneObject? bodyObject, uint numberColor, uint strokeColor, byte btBackNo)
    {
        SI2TeamColorTBL colors = KOV.TBL.Get<SI2TeamColorTBL>();
        ApplyBackNumber(
            bodyObject, btBackNo, BuildBackNumberStrok(btBackNo), BuildBackNumber(btBackNo),
            colors.GetColor(strokeColor), colors.GetColor(numberColor));
    }

    /// <summary>The pictures of a number's two digits. A single digit is returned as both.</summary>
    public static (string Left, string Right) BuildBackNumber(byte btBackNo) => DigitsOf(btBackNo, "BNumber/Num_");

    /// <summary>The pictures of the digits' outlines.</summary>
    public static (string Left, string Right) BuildBackNumberStrok(byte btBackNo) => DigitsOf(btBackNo, "BNumber/STK_");

    /// <summary>Puts digits and their outlines on a part. If <c>btBackNo</c> is null, their offsets stay.</summary>
    public static void ApplyBackNumber(
        SceneObject? part, byte? btBackNo, (string Left, string Right) strokes, (string Left, string Right) digits,
        Color strokeColor, Color numberColor)
    {
        float? shift = btBackNo is { } number ? number < 10 ? OneDigitShift : TwoDigitShift : null;
        Paint(part, "Number_stroke", strokes, strokeColor, shift);
        Paint(part, "Number_", digits, numberColor, shift);
    }

    public static void ApplyFrontNumber(SceneObject? part, (string Left, string Right) digits, Color color) =>
        Paint(part, "F_Number_", digits, color, shift: null);

    public static void ApplyBackName(SceneObject? part, uint nameID, Color color)
    {
        foreach (Material material in MaterialsOf(part))
        {
            if (material.Name.Contains("Name"))
            {
                material.Color = color;
                material.MainTexture = HDATA.IF.LoadTexture($"BName/{nameID}");
            }
        }
    }

    private static (string Left, string Right) DigitsOf(byte number, string picture) =>
        ($"{picture}{(number < 10 ? number : number / 10 % 10)}", $"{picture}{number % 10}");

    private static void Paint(SceneObject? part, string key, (string Left, string Right) pictures, Color color, float? shift)
    {
        foreach (Material material in MaterialsOf(part))
        {
            if (!material.Name.Contains(key) || (key == "Number_" && material.Name.Contains("stroke")))
            {
                continue;
            }

            bool left = material.Name.EndsWith('L');
            material.Color = color;
            material.MainTexture = HDATA.IF.LoadTexture(left ? pictures.Left : pictures.Right);
            material.TextureOffset = shift is { } way ? new Vector2(left ? -way : way, 0) : material.TextureOffset;
        }
    }

    private static Material[] MaterialsOf(SceneObject? part) => part?.Get<SkinnedMeshRenderer>()?.Materials ?? [];
}
