namespace Longball.Game.Hud;

/// <summary>
/// What the batter sees at the plate: the strike zone, the ball's mark with its ring, his bat and the word on his last swing.
/// Positions are metres in the world. Each match has one, kept in the registry.
/// </summary>
public sealed partial class PitchTrack : LayoutOwner
{
    private const float SteepestBat = 20;

    private static readonly Dictionary<AIM_IMAGE, string> s_aimSprites =
        Enum.GetValues<AIM_IMAGE>().ToDictionary(image => image, image => $"aim_guide_{(int)image}");

    private RectTransform m_StrikeZone = null!;
    private RectTransform m_PitcherBallPos = null!;
    private Image m_PitcherBallPosImage = null!;
    private ClipPlayer m_BallPosAnimator = null!;
    private ClipPlayer m_BallTypeAnimator = null!;
    private Image m_BallType = null!;
    private Text m_BallTypeName = null!;
    private AimController m_AimControl = null!;
    private RectTransform m_BContact = null!;
    private RectTransform m_BContact_Mid = null!;
    private RectTransform m_BContact_Ext = null!;
    private RectTransform m_Bat = null!;
    private RectTransform m_Bat_Left = null!;
    private RectTransform m_Bat_Right = null!;
    private RectTransform m_PitcherAimPos = null!;
    private RectTransform m_TutBat = null!;
    private SceneObject m_BatterTutGuide = null!;
    private SceneObject m_TutWords = null!;
    private AIM_IMAGE m_eAimImageType;
    private bool m_bFromMound;

    public PitchTrackUI_SwingResult m_SwingResult { get; } = new();

    public PitchTrackUI_ReleaseCall m_PitcherReleaseResult { get; } = new();

    /// <summary>Where the ball's mark is, in metres from the middle of the bat.</summary>
    public Vector2 BallFromBat => (m_PitcherBallPos.AnchoredPosition - m_BContact.AnchoredPosition) / PlatePlane.UnitsPerMetre;

    /// <summary>The height of the sweet spot in metres.</summary>
    public float SweetSpot => m_BContact_Mid.Height / PlatePlane.UnitsPerMetre;

    public static PitchTrack? Load()
    {
        if (HDATA.IF.LoadObject("PreFabs_P/PitchTrack") is not { } root)
        {
            return null;
        }

        var track = new PitchTrack { Root = root };
        track.OnBind();
        track.AllClear();
        return track;
    }

    /// <summary>Degrees that the bat's head hangs down: most at the bottom of the zone, not at all at its top.</summary>
    public static float BatTilt(float y, float zoneBottom, float zoneHeight) =>
        SteepestBat * (1 - Maths.Clamp01((y - zoneBottom) / zoneHeight));

    public void Unload() => Root.Alive()?.DestroyNow();

    public void AllClear()
    {
        m_StrikeZone.Owner.SetActive(false);
        m_PitcherBallPos.Owner.SetActive(false);
        m_AimControl.SetActive(false);
        m_BContact.Owner.SetActive(false);
        m_Bat.Owner.SetActive(false);
        m_PitcherAimPos.Owner.SetActive(false);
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

    /// <summary>Only the ball's mark, the pitcher's aim and the contact point move.</summary>
    public void SetObjectPosition(E_SZONE_OBJECT part, Vector3 v3Pos) =>
        Movable(part)?.AnchoredPosition = PlatePlane.ToUnits(v3Pos);

    public Vector3 GetObjectPosition(E_SZONE_OBJECT part) =>
        Movable(part) is { } rect ? PlatePlane.ToWorld(rect.AnchoredPosition) : Vector3.Zero;

    /// <summary>Sets the height, in metres, of the sweet spot or of the area of decent contact around it.</summary>
    public void SetObjectScale(E_SZONE_OBJECT part, float fScale)
    {
        if (part is E_SZONE_OBJECT.BContact_Mid_Size or E_SZONE_OBJECT.BContact_Ext)
        {
            Part(part)!.Size = new Vector2(BBMath.cfEllipseRate, 1) * fScale * PlatePlane.UnitsPerMetre;
        }
    }

    public void PlayAnimation(E_SZONE_OBJECT part, string name)
    {
        if (part == E_SZONE_OBJECT.PitcherBallPos && m_BallPosAnimator.IsRunning)
        {
            m_BallPosAnimator.Play(name);
        }
    }

    /// <summary>Turns what stands at the ball's mark to be read from behind the batter or, if not, from behind the mound.</summary>
    public void SetAimDirection(bool bBatter)
    {
        m_bFromMound = !bBatter;
        m_AimControl.Transform.LocalRotation = m_BallTypeAnimator.Transform.LocalRotation = Maths.Euler(0, bBatter ? 0 : 180, 0);
    }

    /// <summary>Tells the kind of the pitch beside its mark, as it breaks in the eyes of whoever looks on.</summary>
    public void PlayBallTypeAnimation(PITCHER_HAND eHand, PLAYER_PITCH pitch)
    {
        string mirrored = eHand >= PITCHER_HAND.ePH_LP_OVER != m_bFromMound ? "_2" : "";
        m_BallType.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, $"ico_pitch{(int)pitch}{mirrored}");
        m_BallTypeName.Value = Texts.Pitches[(int)pitch];
        m_BallTypeAnimator.Play("Show");
    }

    public void UpdateAimImage(AIM_IMAGE eType)
    {
        if (eType != m_eAimImageType && eType != AIM_IMAGE.eAI_NONE)
        {
            m_eAimImageType = eType;
            m_PitcherBallPosImage.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_INGAME_A, s_aimSprites[eType]);
        }
    }

    public void ForceUpdateBatterAim(float scale) => m_AimControl.ForceUpdate(scale);

    /// <summary>Closes the ring by a frame of its own clock, which runs since the ring was shown.</summary>
    public void ForceUpdatePitcherAim() => m_AimControl.UpdatebySelf();

    /// <summary>Stops the ring's clock: it stays as it is.</summary>
    public void StopAim() => m_AimControl.SetActiveTimer(false);

    public float GetAimRate() => m_AimControl.SCALE_TIME;

    public void ApplyBatRotate(float y, bool bLeft)
    {
        float tilt = BatTilt(y, PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_YHEIGHT), PlayRules.Of(SI_RULE_DEFINE.eSRD_SZONE_HEIGHT));
        m_Bat.LocalRotation = Maths.Euler(0, 0, bLeft ? tilt : -tilt);
    }

    public void SetBatLocalRotateZero() => m_Bat.LocalRotation = Quaternion.Identity;

    /// <summary>Shows a hand that drags the bat to a pitch and lets go.</summary>
    public void PlayTutGuide(bool bLeft)
    {
        m_BatterTutGuide.SetActive(true);
        m_TutWords.SetActive(true);
        m_TutBat.LocalScale = new Vector3(bLeft ? -1 : 1, 1, 1);
    }

    public void HideTutGuide()
    {
        m_BatterTutGuide.SetActive(false);
        m_TutWords.SetActive(false);
    }

    protected override void OnBind()
    {
        Bind(out m_StrikeZone, "Plate/StrikeZone");
        Bind(out m_PitcherBallPos, "Plate/PitcherBallPos");
        Bind(out m_BallPosAnimator, "Plate/PitcherBallPos");
        Bind(out m_PitcherBallPosImage, "Plate/PitcherBallPos/Image");
        Bind(out m_BallTypeAnimator, "Plate/PitcherBallPos/BallType");
        Bind(out m_BallType, "Plate/PitcherBallPos/BallType/Icon");
        Bind(out m_BallTypeName, "Plate/PitcherBallPos/BallType/Name");
        Bind(out m_AimControl, "Plate/PitcherBallPos/AimControl");
        Bind(out m_BContact, "Plate/BContact");
        Bind(out m_BContact_Mid, "Plate/BContact/Mid");
        Bind(out m_BContact_Ext, "Plate/BContact/Ext");
        Bind(out m_Bat, "Plate/BContact/Bat");
        Bind(out m_Bat_Left, "Plate/BContact/Bat/Left");
        Bind(out m_Bat_Right, "Plate/BContact/Bat/Right");
        Bind(out m_BatterTutGuide, "Plate/Guide");
        Bind(out m_TutWords, "GuideWords");
        Bind(out m_TutBat, "Plate/Guide/Bat/Bat");
        Bind(out m_PitcherAimPos, "Plate/PitcherAimPos");
        Attach(m_SwingResult, "DescGroup/SwingResult");
        Attach(m_PitcherReleaseResult, "DescGroup/ReleaseGroup");
        AttachTracks();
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
        E_SZONE_OBJECT.BContact_Ext => m_BContact_Ext,
        E_SZONE_OBJECT.Bat => m_Bat,
        E_SZONE_OBJECT.Bat_Left => m_Bat_Left,
        E_SZONE_OBJECT.Bat_Right => m_Bat_Right,
        E_SZONE_OBJECT.PitcherAimPos => m_PitcherAimPos,
        _ => null,
    };
}
