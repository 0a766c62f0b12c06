namespace Longball.Game.Hud;

/// <summary>The parts of a hit's score, in the order in which they are called out.</summary>
public enum HitCallKind
{
    Homerun,
    Distance,
    Combo,
}

/// <summary>One part of a hit's score.</summary>
/// <param name="Count">The distance or the combo; nothing for a home run.</param>
public readonly record struct HitCall(HitCallKind Kind, int Count, int Points);

/// <summary>Three plates, one for each part of a hit's score: the large ones of the centre, or a side list.</summary>
/// <param name="suffix">Ends the names of the plates' nodes.</param>
public sealed class HitCallGroup(string suffix) : TPUIObject
{
    private Plate[] m_Plates = [];

    /// <summary>A plate plays its entrance whenever it is shown.</summary>
    public void Show(HitCall call)
    {
        Plate plate = m_Plates[(int)call.Kind];
        plate.Count?.SetText(call.Count);
        plate.Points.SetText(call.Points);
        plate.Node.SetActive(false);
        plate.Node.SetActive(true);
    }

    public void Hide(HitCallKind kind) => m_Plates[(int)kind].Node.SetActive(false);

    public void HideAll() => Array.ForEach(m_Plates, static plate => plate.Node.SetActive(false));

    protected override void OnBind()
    {
        m_Plates =
        [
            BindPlate("Homerun", null, "BonusScore/Value"),
            BindPlate("Distance", "ImgDistance/Count", "BonusScore/Value"),
            BindPlate("Combo", "ComboCount/Count", "ComboScore/Value"),
        ];
        string stem = Find<CountFontImg>($"Distance{suffix}/ImgDistance/Count").m_strName;
        Find<Image>($"Distance{suffix}/ImgDistance/Count/0").Sprite =
            KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, $"{stem}_{(GAME_OPTION_MANAGER.UsesFeet ? "ft" : "m")}");
    }

    private Plate BindPlate(string name, string? countPath, string pointsPath)
    {
        SceneObject node = Find<SceneObject>(name + suffix);
        CountFontImg? count = countPath is null ? null : node.Require<CountFontImg>(countPath);
        CountFontImg points = node.Require<CountFontImg>(pointsPath);
        count?.Setup(0);
        points.Setup(0);
        return new Plate(node, count, points);
    }

    private sealed record Plate(SceneObject Node, CountFontImg? Count, CountFontImg Points);
}
