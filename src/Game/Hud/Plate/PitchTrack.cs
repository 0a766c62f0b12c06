namespace Longball.Game.Hud;

/// <summary>
/// The user's display at the plate: the strike zone, the ball's mark with its ring, and his bat or, if he pitches, his aim.
/// Positions are metres in the world. <see cref="KOV.PITCH_TRACK"/> is the current match's instance.
/// </summary>
[Layout("PreFabs_P/PitchTrack")]
public sealed partial class PitchTrack : LayoutOwner
{
    [At("Plate/StrikeZone")] private readonly RectTransform m_StrikeZone = null!;
    [At("Plate/PitcherAimPos")] private readonly RectTransform m_PitcherAimPos = null!;
    [At("Plate/Guide/Bat/Bat")] private readonly RectTransform m_TutBat = null!;
    [At("Plate/Guide/Hand")] private readonly RectTransform m_TutHand = null!;
    [At("Plate/Guide")] private readonly SceneObject m_BatterTutGuide = null!;
    [At("GuideWords")] private readonly SceneObject m_TutWords = null!;

    [field: At("DescGroup/HitRangeDesc")] public PitchTrackUI_HitRange m_HitRangeNotice { get; } = new();

    [field: At("DescGroup/SwingResult")] public PitchTrackUI_SwingResult m_SwingResult { get; } = new();

    [field: At("DescGroup/ReleaseGroup")] public PitchTrackUI_ReleaseCall m_PitcherReleaseResult { get; } = new();

    public static PitchTrack? Load()
    {
        if (HDATA.IF.LoadObject(LayoutAttribute.Of(typeof(PitchTrack))!) is not { } root)
        {
            return null;
        }

        var track = new PitchTrack();
        track.Bind(root);
        track.AllClear();
        return track;
    }

    public void Unload() => Root.Alive()?.DestroyNow();

    public void AllClear()
    {
        m_StrikeZone.Owner.SetActive(false);
        m_PitcherBallPos.Owner.SetActive(false);
        m_AimControl.SetActive(false);
        m_BContact.Owner.SetActive(false);
        m_Bat.Owner.SetActive(false);
        m_PitcherAimPos.Owner.SetActive(false);
        m_HitRangeNotice.SetActive(false);
        m_SwingResult.SetActive(false);
        m_PitcherReleaseResult.SetActive(false);
        ClearTrackData();
    }

    public void SetActive(E_SZONE_OBJECT part, bool bActive)
    {
        Part(part)?.Owner.SetActive(bActive);
        switch (part)
        {
            case E_SZONE_OBJECT.AimControl: m_AimControl.SetActiveTimer(bActive); break;
            case E_SZONE_OBJECT.Bat: SetBatLocalRotateZero(); break;
            case E_SZONE_OBJECT.Bat_Left: m_Bat_Right.Owner.SetActive(!bActive); break;
            case E_SZONE_OBJECT.Bat_Right: m_Bat_Left.Owner.SetActive(!bActive); break;
        }
    }

    /// <summary>Moves a part of the track. Only the ball's mark, the pitcher's aim and the contact point can be moved.</summary>
    public void SetObjectPosition(E_SZONE_OBJECT part, Vector3 v3Pos) =>
        Movable(part)?.AnchoredPosition = PlatePlane.ToUnits(v3Pos);

    public Vector3 GetObjectPosition(E_SZONE_OBJECT part) =>
        part == E_SZONE_OBJECT.StrikeZone ? PlatePlane.ZoneCenter
        : Movable(part) is { } rect ? PlatePlane.ToWorld(rect.AnchoredPosition)
        : Vector3.Zero;

    /// <summary>
    /// Sets the size from bottom to top, in metres, of the sweet spot or of the area of decent contact around it.
    /// </summary>
    public void SetObjectScale(E_SZONE_OBJECT part, float fScale)
    {
        if (part is E_SZONE_OBJECT.BContact_Mid_Size or E_SZONE_OBJECT.BContact_Ext)
        {
            Part(part)!.Size = new Vector2(BBMath.cfEllipseRate, 1) * fScale * PlatePlane.UnitsPerMetre;
        }
    }

    /// <summary>Makes the strike zone blue if the user is at bat and also aims the bat, else white.</summary>
    public void ChangeStrikeZoneColor(bool isAITurn, BATTER_HIT_DEFINE eHitDefine) =>
        m_StrikeZone.Owner.Get<Image>()!.Color =
            isAITurn || eHitDefine == BATTER_HIT_DEFINE.eBHD_NORMAL ? Color.White : Color.Parse("2079feff");

    /// <summary>Shows a hand that drags the bat to a pitch and lets go, on the side away from the batter.</summary>
    public void PlayTutGuide(bool bLeft)
    {
        SetActiveTutGuide(true);
        m_TutBat.LocalScale = new Vector3(bLeft ? -1 : 1, 1, 1);
        float aside = MathF.Abs(m_TutHand.AnchoredPosition.X);
        m_TutHand.AnchoredPosition = m_TutHand.AnchoredPosition with { X = bLeft ? -aside : aside };
    }

    public void SetActiveTutGuide(bool bActive)
    {
        m_BatterTutGuide.SetActive(bActive);
        m_TutWords.SetActive(bActive);
    }

    protected override void OnBind()
    {
        m_StrikeZone.Size = PlatePlane.UnitsPerMetre
            * new Vector2(PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_WIDTH), PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_HEIGHT));
    }

    private RectTransform? Movable(E_SZONE_OBJECT part) =>
        part is E_SZONE_OBJECT.PitcherBallPos or E_SZONE_OBJECT.PitcherAimPos or E_SZONE_OBJECT.BContact ? Part(part) : null;

    private RectTransform? Part(E_SZONE_OBJECT part) => part switch
    {
        E_SZONE_OBJECT.StrikeZone => m_StrikeZone,
        E_SZONE_OBJECT.PitcherBallPos => m_PitcherBallPos,
        E_SZONE_OBJECT.AimControl => m_AimControl.Rect,
        E_SZONE_OBJECT.BContact => m_BContact,
        E_SZONE_OBJECT.BContact_Mid_Size => m_BContact_Mid,
        E_SZONE_OBJECT.BContact_Control_Point => m_BContact_Control_Point,
        E_SZONE_OBJECT.BContact_Ext => m_BContact_Ext,
        E_SZONE_OBJECT.Bat => m_Bat,
        E_SZONE_OBJECT.Bat_Left => m_Bat_Left,
        E_SZONE_OBJECT.Bat_Right => m_Bat_Right,
        E_SZONE_OBJECT.PitcherAimPos => m_PitcherAimPos,
        _ => null,
    };
}
