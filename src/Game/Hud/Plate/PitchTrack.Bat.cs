namespace Longball.Game.Hud;

/// <summary>The bat, as the batter aims it.</summary>
public sealed partial class PitchTrack
{
    private RectTransform m_BContact = null!;
    private RectTransform m_BContact_Mid = null!;
    private RectTransform m_BContact_Control_Point = null!;
    private RectTransform m_BContact_Ext = null!;
    private RectTransform m_Bat = null!;
    private RectTransform m_Bat_Left = null!;
    private RectTransform m_Bat_Right = null!;
    private RectTransform m_BatMovePoint = null!;

    /// <summary>Where the ball's mark is, in metres from the middle of the bat.</summary>
    public Vector2 BallFromBat => (m_PitcherBallPos.AnchoredPosition - m_BContact.AnchoredPosition) / PlatePlane.UnitsPerMetre;

    /// <summary>The height of the sweet spot in metres.</summary>
    public float SweetSpot => m_BContact_Mid.Height / PlatePlane.UnitsPerMetre;

    /// <summary>Degrees that the bat's head hangs down: most at the bottom of the zone, not at all at its top.</summary>
    public static float BatTilt(float y, float zoneBottom, float zoneHeight) =>
        BBMath.cfBatRotateMax * (1 - Maths.Clamp01((y - zoneBottom) / zoneHeight));

    public void ApplyBatRotate(float y, bool bLeft)
    {
        float tilt = BatTilt(y, PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_YHEIGHT), PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_HEIGHT));
        m_Bat.LocalRotation = Maths.Euler(0, 0, bLeft ? tilt : -tilt);
    }

    /// <summary>Tilts the bat for the height at which it is.</summary>
    public void ApplyBatRotate_2(bool bLeft) => ApplyBatRotate(GetObjectPosition(E_SZONE_OBJECT.BContact).Y, bLeft);

    public void SetBatLocalRotateZero() => m_Bat.LocalRotation = Quaternion.Identity;

    /// <summary>Shows the bat, unless swings are aimed by themselves.</summary>
    public void ShowObject(BATTER_HIT_DEFINE eHitDefine)
    {
        bool aimed = eHitDefine != BATTER_HIT_DEFINE.eBHD_NORMAL;
        SetActive(E_SZONE_OBJECT.BContact, aimed);
        SetActive(E_SZONE_OBJECT.Bat, aimed);
        ChangeContactSetProperty(eHitDefine);
    }

    /// <summary>Marks the point that the batter moves, if he aims.</summary>
    public void ChangeContactSetProperty(BATTER_HIT_DEFINE eHitDefine) =>
        SetActive(E_SZONE_OBJECT.BContact_Control_Point, eHitDefine != BATTER_HIT_DEFINE.eBHD_NORMAL);

    /// <summary>Lets the bat swing to and fro, to show that it can be moved.</summary>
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

    /// <summary>Shows the places to which a beginner is to move the bat.</summary>
    public void SetActiveMoePoint(bool bActive) => m_BatMovePoint.Owner.SetActive(bActive);

    public Vector3 GetBatMovePoint() => PlatePlane.ToWorld(m_BatMovePoint.AnchoredPosition);

    public void SetActiveMovePointIndex(int index, bool bActive) =>
        m_BatMovePoint.Owner.Find($"Point{index}")?.SetActive(bActive);

    /// <summary>Takes one of these places away: the bat has been there.</summary>
    public void PlayHitZoneOffAnimation(int index) =>
        m_BatMovePoint.Owner.Find($"Point{index}/circle")?.Get<ClipPlayer>()?.Play("Off");

    private void BindBat()
    {
        Bind(out m_BContact, "Plate/BContact");
        Bind(out m_BContact_Mid, "Plate/BContact/Mid");
        Bind(out m_BContact_Control_Point, "Plate/BContact/ControlPoint");
        Bind(out m_BContact_Ext, "Plate/BContact/Ext");
        Bind(out m_Bat, "Plate/BContact/Bat");
        Bind(out m_Bat_Left, "Plate/BContact/Bat/Left");
        Bind(out m_Bat_Right, "Plate/BContact/Bat/Right");
        Bind(out m_BatMovePoint, "Plate/BatMovePoint");
    }
}
