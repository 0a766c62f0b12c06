namespace Longball.Game.Hud;

/// <summary>The bat, as the batter aims it.</summary>
public sealed partial class PitchTrack
{
    [At("Plate/BContact")] private readonly RectTransform m_BContact = null!;
    [At("Plate/BContact/Mid")] private readonly RectTransform m_BContact_Mid = null!;
    [At("Plate/BContact/ControlPoint")] private readonly RectTransform m_BContact_Control_Point = null!;
    [At("Plate/BContact/Ext")] private readonly RectTransform m_BContact_Ext = null!;
    [At("Plate/BContact/Bat")] private readonly RectTransform m_Bat = null!;
    [At("Plate/BContact/Bat/Left")] private readonly RectTransform m_Bat_Left = null!;
    [At("Plate/BContact/Bat/Right")] private readonly RectTransform m_Bat_Right = null!;
    [At("Plate/BatMovePoint")] private readonly RectTransform m_BatMovePoint = null!;

    /// <summary>Metres from the middle of the sweet spot to the ball's mark.</summary>
    public Vector2 BallFromBat => (m_PitcherBallPos.AnchoredPosition - m_BContact.AnchoredPosition) / PlatePlane.UnitsPerMetre;

    /// <summary>The size of the sweet spot from bottom to top, in metres.</summary>
    public float SweetSpot => m_BContact_Mid.Height / PlatePlane.UnitsPerMetre;

    /// <summary>Degrees that the bat's head hangs down: most at the bottom of the zone, not at all at its top.</summary>
    public static float BatTilt(float y, float zoneBottom, float zoneHeight) =>
        BBMath.cfBatRotateMax * (1 - Maths.Clamp01((y - zoneBottom) / zoneHeight));

    public void ApplyBatRotate(float y, bool bLeft)
    {
        float tilt = BatTilt(y, PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_YHEIGHT), PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_HEIGHT));
        m_Bat.LocalRotation = Maths.Euler(0, 0, bLeft ? tilt : -tilt);
    }

    /// <summary>Tilts the bat to suit its current height.</summary>
    public void ApplyBatRotate_2(bool bLeft) => ApplyBatRotate(GetObjectPosition(E_SZONE_OBJECT.BContact).Y, bLeft);

    public void SetBatLocalRotateZero() => m_Bat.LocalRotation = Quaternion.Identity;

    /// <summary>Shows the bat, unless swings are aimed automatically.</summary>
    public void ShowObject(BATTER_HIT_DEFINE eHitDefine)
    {
        bool aimed = eHitDefine != BATTER_HIT_DEFINE.eBHD_NORMAL;
        SetActive(E_SZONE_OBJECT.BContact, aimed);
        SetActive(E_SZONE_OBJECT.Bat, aimed);
        ChangeContactSetProperty(eHitDefine);
    }

    /// <summary>Shows the dot in the middle of the sweet spot, unless swings are aimed automatically.</summary>
    public void ChangeContactSetProperty(BATTER_HIT_DEFINE eHitDefine) =>
        SetActive(E_SZONE_OBJECT.BContact_Control_Point, eHitDefine != BATTER_HIT_DEFINE.eBHD_NORMAL);

    /// <summary>Starts or stops moving a right-handed batter's bat to and fro, to show that it can be moved.</summary>
    public void TweenPositionActive(bool bActive)
    {
        foreach (RectTransform part in (ReadOnlySpan<RectTransform>)[m_Bat_Right, m_BContact_Control_Point])
        {
            part.Owner.Get<VGUITweenRTPosition>()!.Enabled = bActive;
        }
    }

    /// <summary>Puts the bat back where <see cref="TweenPositionActive"/> found it.</summary>
    public void SetBatOriginPosition()
    {
        m_Bat.AnchoredPosition = Vector2.Zero;
        m_Bat_Right.Owner.Get<VGUITweenRTPosition>()!.SetCurrentValueToStart();
        m_BContact_Control_Point.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Shows or hides the points to which a beginner has to move the bat.</summary>
    public void SetActiveMoePoint(bool bActive) => m_BatMovePoint.Owner.SetActive(bActive);

    public Vector3 GetBatMovePoint() => PlatePlane.ToWorld(m_BatMovePoint.AnchoredPosition);

    public void SetActiveMovePointIndex(int index, bool bActive) =>
        m_BatMovePoint.Owner.Find($"Point{index}")?.SetActive(bActive);

    /// <summary>Fades out one of the tutorial's points, which the bat has reached.</summary>
    public void PlayHitZoneOffAnimation(int index) =>
        m_BatMovePoint.Owner.Find($"Point{index}/circle")?.Get<ClipPlayer>()?.Play("Off");
}
