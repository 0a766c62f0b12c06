namespace Longball.Game.Hud;

/// <summary>The ball's mark, with its ring and the badge that names the pitch.</summary>
public sealed partial class PitchTrack
{
    private static readonly Dictionary<AIM_IMAGE, string> s_aimSprites =
        Enum.GetValues<AIM_IMAGE>().ToDictionary(image => image, image => $"aim_guide_{(int)image}");

    [At("Plate/PitcherBallPos")] private readonly RectTransform m_PitcherBallPos = null!;
    [At("Plate/PitcherBallPos/Image")] private readonly Image m_PitcherBallPosImage = null!;
    [At("Plate/PitcherBallPos")] private readonly ClipPlayer m_BallPosAnimator = null!;
    [At("Plate/PitcherBallPos/BallType")] private readonly ClipPlayer m_BallTypeAnimator = null!;
    [At("Plate/PitcherBallPos/BallType/Icon")] private readonly Image m_BallType = null!;
    [At("Plate/PitcherBallPos/BallType/Name")] private readonly Text m_BallTypeName = null!;
    [At("Plate/PitcherBallPos/AimControl")] private readonly AimController m_AimControl = null!;
    [At("Plate/PitcherBallPos/AimControl/Line")] private readonly Ring m_AimLine = null!;
    private VGUITweenRTPosition? m_TweenPos;
    private AIM_IMAGE m_eAimImageType;
    private bool m_bFromMound;

    public void PlayAnimation(E_SZONE_OBJECT part, string name)
    {
        if (part == E_SZONE_OBJECT.PitcherBallPos && m_BallPosAnimator.IsRunning)
        {
            m_BallPosAnimator.Play(name);
        }
    }

    /// <summary>
    /// Turns the ring and the badge at the ball's mark to be read from behind the batter or, if false, from behind the mound.
    /// </summary>
    public void SetAimDirection(bool bBatter)
    {
        m_bFromMound = !bBatter;
        m_AimControl.Transform.LocalRotation = m_BallTypeAnimator.Transform.LocalRotation = Maths.Euler(0, bBatter ? 0 : 180, 0);
    }

    /// <summary>Shows the pitch's name beside its mark, with an icon of its break as the user sees it.</summary>
    public void PlayBallTypeAnimation(PITCHER_HAND eHand, PLAYER_PITCH pitch)
    {
        m_BallType.Sprite = PitchSprite(pitch, eHand >= PITCHER_HAND.ePH_LP_OVER);
        m_BallTypeName.Value = Texts.Pitches[(int)pitch];
        m_BallTypeAnimator.Owner.SetActive(true);
        m_BallTypeAnimator.Play("Show");
    }

    public void DeActiveBallType() => m_BallTypeAnimator.Owner.SetActive(false);

    public void UpdateAimImage(AIM_IMAGE eType)
    {
        if (eType != m_eAimImageType && eType != AIM_IMAGE.eAI_NONE)
        {
            m_eAimImageType = eType;
            m_PitcherBallPosImage.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_INGAME_A, s_aimSprites[eType]);
        }
    }

    /// <summary>Shows the kind of the coming pitch in place of the mark, until <see cref="UpdateAimImage"/> is called.</summary>
    public void UpdatePictherAimImage(PLAYER_PITCH pitch, bool bLeft)
    {
        m_eAimImageType = AIM_IMAGE.eAI_NONE;
        m_PitcherBallPosImage.Sprite = PitchSprite(pitch, bLeft);
    }

    /// <summary>Sets the colour of the ball's mark. Ignores all other parts of the pitch track.</summary>
    public void SetObjectColor(E_SZONE_OBJECT part, Color color)
    {
        if (part == E_SZONE_OBJECT.PitcherBallPos)
        {
            m_PitcherBallPosImage.Color = color;
        }
    }

    /// <summary>
    /// For a user at bat in a match of level 1, turns the mark, its ring and the hint yellow: a swing would reach the ball.
    /// </summary>
    public void SetActiveHitRange(TBAEPlayInfo info)
    {
        if (info.MY_TEAM.IS_ATTACK_TEAM && MATCH_INFO.GetMatchUILevel() == 1)
        {
            m_HitRangeNotice.SetActiveText();
            m_PitcherBallPosImage.Color = m_AimLine.Color = Color.Yellow;
        }
    }

    public void SetDeActiveHitRange()
    {
        m_HitRangeNotice.SetDeActiveText();
        m_PitcherBallPosImage.Color = m_AimLine.Color = Color.White;
    }

    public void ForceUpdateBatterAim(float scale) => m_AimControl.ForceUpdate(scale);

    /// <summary>Closes a pitcher's ring by one frame's step, if its timer runs.</summary>
    public void ForceUpdatePitcherAim() => m_AimControl.UpdatebySelf();

    /// <summary>As <see cref="ForceUpdatePitcherAim"/>, but for a beginner: the ring always takes two seconds to close.</summary>
    public void ForceUpdateTutorialPitcherAim() => m_AimControl.TutorialUpdatebySelf();

    public void ClearTutScaleAim() => m_AimControl.ClearTutScaleAim();

    /// <summary>Sets the seconds that a pitcher's ring takes to close.</summary>
    public void SetAimSpeed(float seconds) => m_AimControl.TARGET_TIME = seconds;

    /// <summary>Restarts the timer of a pitcher's ring.</summary>
    public void ActiveAimTimer() => m_AimControl.SetActiveTimer(true);

    public bool GetActiveTimerState() => m_AimControl.GetActiveTime();

    /// <summary>Stops the ring at its current size.</summary>
    public void StopAim() => m_AimControl.SetActiveTimer(false);

    public float GetAimRate() => m_AimControl.SCALE_TIME;

    /// <summary>Returns how open a pitcher's ring will be this many seconds from now. Negative seconds mean the past.</summary>
    public float GetAimRateAfter(float seconds) => m_AimControl.ScaleAfter(seconds);

    /// <summary>Prepares an animation that moves the ball's mark to a point near a lower corner of the strike zone.</summary>
    public void AddPosTweenComponent()
    {
        if (m_TweenPos is null)
        {
            m_TweenPos = m_PitcherBallPos.Owner.Add(new VGUITweenRTPosition { Enabled = false });
            m_TweenPos.SetStartToCurrentValue();
            m_TweenPos.to = new Vector3(PlatePlane.ToUnits(new Vector3(0.15f, 0.53f, 0)), 0);
        }
    }

    public void DeletePosTweenComponent()
    {
        m_TweenPos?.Remove();
        m_TweenPos = null;
    }

    public void InitPitcherBallPosStartPos() => m_TweenPos?.SetCurrentValueToStart();

    /// <summary>Starts the prepared movement of the mark, with an open ring that a timer closes.</summary>
    public void PlayTween()
    {
        m_AimControl.ForceUpdate(1);
        ActiveAimTimer();
        m_TweenPos?.PlayFromBeginning();
    }

    public void StopTween() => m_TweenPos?.Enabled = false;

    public Vector3 GetTweenFromOrToValue(bool isFrom) => (isFrom ? m_TweenPos?.from : m_TweenPos?.to) ?? Vector3.Zero;

    private Sprite? PitchSprite(PLAYER_PITCH pitch, bool bLeft) =>
        PanelIcons.Fixed(GameUtil.GetPitchSprName(pitch, bLeft != m_bFromMound));
}
