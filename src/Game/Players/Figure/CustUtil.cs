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

    /// <summary>Without a texture the part keeps the picture it has.</summary>
    public static void ApplyCustomizingTexture(SceneObject? part, Texture? texture, Color color)
    {
        foreach (Material material in texture is null ? [] : MaterialsOf(part))
        {
            material.MainTexture = texture;
            material.Color = color;
        }
    }

    /// <summary>Writes a number on a body or a chest patch. There is room for the last two digits.</summary>
    public static void MakeBackNumber(SceneObject? bodyObject, uint numberColor, uint strokeColor, byte btBackNo)
    {
        SI2TeamColorTBL colors = KOV.TBL.Get<SI2TeamColorTBL>();
        bool single = btBackNo < 10;
        foreach (Material material in MaterialsOf(bodyObject))
        {
            if (!material.Name.Contains("Number_"))
            {
                continue;
            }

            bool stroke = material.Name.Contains("Number_stroke");
            bool left = material.Name.EndsWith('L');
            int digit = (left && !single ? btBackNo / 10 : btBackNo) % 10;
            material.Color = colors.GetColor(stroke ? strokeColor : numberColor);
            material.MainTexture = HDATA.IF.LoadTexture(stroke ? $"BNumber/STK_{digit}" : $"BNumber/Num_{digit}");
            material.TextureOffset = new Vector2((left ? -1 : 1) * (single ? OneDigitShift : TwoDigitShift), 0);
        }
    }

    private static Material[] MaterialsOf(SceneObject? part) => part?.Get<SkinnedMeshRenderer>()?.Materials ?? [];
}
