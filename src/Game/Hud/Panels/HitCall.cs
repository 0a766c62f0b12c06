namespace Longball.Game.Hud;

/// <summary>The parts of a hit's score, in the order in which they are shown.</summary>
public enum HitCallKind
{
    Homerun,
    Distance,
    Combo,
}

/// <summary>One part of a hit's score.</summary>
/// <param name="Count">The distance or the combo count; 0 for a home run.</param>
public readonly record struct HitCall(HitCallKind Kind, int Count, int Points);

/// <summary>Three panels, one for each part of a hit's score. The screen has three such groups: centre, left and right.</summary>
public sealed class HitCallGroup : TPUIObject
{
    [At("{Homerun,Distance,Combo}")] private readonly SceneObject[] m_Plates = [];

    [At("{Homerun/BonusScore,Distance/BonusScore,Combo/ComboScore}/Value")]
    private readonly CountFontImg[] m_Points = [];

    [At("Distance/ImgDistance/Count")] private readonly CountFontImg m_Distance = null!;
    [At("Distance/ImgDistance/Count/0")] private readonly Image m_Unit = null!;
    [At("Combo/ComboCount/Count")] private readonly CountFontImg m_Combo = null!;

    /// <summary>Shows a part of the score, and restarts its panel's animation.</summary>
    public void Show(HitCall call)
    {
        int kind = (int)call.Kind;
        CountFontImg?[] counts = [null, m_Distance, m_Combo];
        counts[kind]?.SetText(call.Count);
        m_Points[kind].SetText(call.Points);
        m_Plates[kind].SetActive(false);
        m_Plates[kind].SetActive(true);
    }

    public void Hide(HitCallKind kind) => m_Plates[(int)kind].SetActive(false);

    public void HideAll() => Array.ForEach(m_Plates, static plate => plate.SetActive(false));

    protected override void OnBind()
    {
        Array.ForEach([m_Distance, m_Combo, .. m_Points], static number => number.Setup(0));
        m_Unit.Sprite = KOV.SPR_MANAGER.GetSprite(
            SPRITE_PACK.eSP_Q7_FIXED_A, $"{m_Distance.m_strName}_{(GAME_OPTION_MANAGER.UsesFeet ? "ft" : "m")}");
    }
}
