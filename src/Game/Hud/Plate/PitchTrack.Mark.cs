namespace Longball.Game.Hud;

/// <summary>The mark of the ball, with its ring and the badge that tells the kind of the pitch.</summary>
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
    /// Turns what stands at the ball's mark to be read from behind the batter or, if not, from behind the mound.
    /// </summary>
    public void SetAimDirection(bool bBatter)
    {
        m_bFromMound = !bBatter;
        m_AimControl.Transform.LocalRotation = m_BallTypeAnimator.Transform.LocalRotation = Maths.Euler(0, bBatter ? 0 : 180, 0);
    }

    /// <summary>Tells the kind of the pitch beside its mark, as it breaks in the eyes of whoever looks on.</summary>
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

    /// <summary>Makes the mark a sign of the pitch that is to come, until it becomes an aim again.</summary>
    public void UpdatePictherAimImage(PLAYER_PITCH pitch, bool bLeft)
    {
        m_eAimImageType = AIM_IMAGE.eAI_NONE;
        m_PitcherBallPosImage.Sprite = PitchSprite(pitch, bLeft);
    }

    /// <summary>Only the ball's mark takes a colour.</summary>
    public void SetObjectColor(E_SZONE_OBJECT part, Color color)
    {
        if (part == E_SZONE_OBJECT.PitcherBallPos)
        {
            m_PitcherBallPosImage.Color = color;
        }
    }

    /// <summary>Turns the mark, its ring and the line below the zone yellow: a swing would reach the ball now.</summary>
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

    /// <summary>Closes the ring by a frame of its own clock, which runs since the ring was shown.</summary>
    public void ForceUpdatePitcherAim() => m_AimControl.UpdatebySelf();

    /// <summary>The same for a beginner, who is given more time.</summary>
    public void ForceUpdateTutorialPitcherAim() => m_AimControl.TutorialUpdatebySelf();

    public void ClearTutScaleAim() => m_AimControl.ClearTutScaleAim();

    /// <summary>Sets the seconds in which the ring closes by its own clock.</summary>
    public void SetAimSpeed(float seconds) => m_AimControl.TARGET_TIME = seconds;

    /// <summary>Starts the ring's clock anew.</summary>
    public void ActiveAimTimer() => m_AimControl.SetActiveTimer(true);

    public bool GetActiveTimerState() => m_AimControl.GetActiveTime();

    /// <summary>Stops the ring's clock: it stays as it is.</summary>
    public void StopAim() => m_AimControl.SetActiveTimer(false);

    public float GetAimRate() => m_AimControl.SCALE_TIME;

    /// <summary>How open a ring with a clock of its own is so many seconds later, or earlier.</summary>
    public float GetAimRateAfter(float seconds) => m_AimControl.ScaleAfter(seconds);

    /// <summary>Readies the mark to glide from its place to a low corner of the zone, as a pitcher would aim it.</summary>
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

    /// <summary>Lets the mark glide, with an open ring that closes by its own clock.</summary>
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
