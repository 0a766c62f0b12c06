/*
 * Offers the pitches of the user's pitcher and passes the chosen one to KOV.VSPLAY. FillPitcher
 * gives the pitches to the buttons in the pitcher's own order and hides the buttons left over. It
 * has to run before SetDeafultBallType, which compares the ratings that FillData stored in the
 * buttons. OnValueChange then reports a button when it is switched on.
 */
namespace Longball.Game.Hud;

/// <summary>The buttons for the pitches of the user's pitcher.</summary>
public sealed class UICVSPlay_InGame_BallTypeGroup : TPUIObject
{
    [At("Balls/Ball{0..7}")]
    private readonly UICVSPlay_InGame_BallType[] m_BallTypeList =
        [new(), new(), new(), new(), new(), new(), new(), new()];

    [At("ByHimself")] private readonly SceneObject m_Advice = null!;
    private bool m_bInitialize;

    public override bool OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        // The range test relies on the controls for pitches 0 to 7 being consecutive in the enum.
        bool mine = iControl is >= BTC_TYPE2.eBTC_VSPLAY_INGAME_BALLTYPE_0 and <= BTC_TYPE2.eBTC_VSPLAY_INGAME_BALLTYPE_7;
        // A button that is switched off sends no pitch, though its change still counts as handled.
        if (mine && bOn)
        {
            KOV.VSPLAY.SetBallTypeEvent(iControl);
        }

        return mine;
    }

    /// <summary>The pitcher's average speed for this pitch with a perfect release, in the user's unit.</summary>
    public static string GetMaxBallSpeed(PlayerCard card, int ballID)
    {
        if (!KOV.TBL.Get<SI2BallDataTBL>().FindFromTBL((uint)ballID, out SIBallData? ball))
        {
            return "None";
        }

        // The clamped rate picks a point between the pitch's lowest and highest speed: with 120
        // and 150, a rate of 0.5 gives 135, and a rate above 1 still gives 150.
        float speed = Maths.Lerp(ball.m_fMinSpeed, ball.m_fMaxSpeed, Maths.Clamp01(card.GetPitcherPitchRate_BallSpeed(ballID)));
        return GameUtil.GetSpeed(speed);
    }

    public void FillPitcher(PlayerCard card)
    {
        int count = card.PITCHING_STYLE.GetPitchingStyleCount();
        for (int order = 0; order < m_BallTypeList.Length; order++)
        {
            // With three pitches, buttons 0 to 2 show and 3 to 7 hide. Pitches beyond the eighth
            // get no button.
            m_BallTypeList[order].SetActive(order < count);
            if (order < count)
            {
                m_BallTypeList[order].FillData(card, card.PITCHING_STYLE.GetPitchByOrder(order));
            }
        }
    }

    /// <summary>Selects the pitcher's best pitch the first time. Later calls keep the user's choice.</summary>
    public void SetDeafultBallType()
    {
        if (!m_bInitialize)
        {
            m_bInitialize = true;
            // Hidden buttons may still hold the rating of an earlier pitcher, so they are left
            // out. On equal ratings the first button wins; with no active button MaxBy returns
            // null and nothing is chosen.
            m_BallTypeList.Where(ball => ball.GetActive()).MaxBy(ball => ball.Rating)?.Choose();
        }
    }

    /// <summary>Hides the hint on choosing a pitch.</summary>
    public void HideAdvice() => m_Advice.SetActive(false);

    /// <summary>
    /// Binding the group again lets the next call choose a default once more.
    /// </summary>
    protected override void OnBind() => m_bInitialize = false;
}

/// <summary>The button of one pitch, with its name, break, rating and speed.</summary>
public sealed class UICVSPlay_InGame_BallType : TPUIObject
{
    [At(".")] private readonly Toggle m_Toggle = null!;
    [At("Grade")] private readonly Image m_Grade = null!;
    [At("Spin")] private readonly Image m_SpinDir = null!;
    [At("Speed")] private readonly Text m_MaxSpeed = null!;
    [At("Name")] private readonly Text m_PitchNmae = null!;
    [At("Rating")] private readonly Text m_Rating = null!;

    /// <summary>
    /// Stays 0 until FillData sets it; the default choice compares this number rather than the
    /// shown text.
    /// </summary>
    public int Rating { get; private set; }

    public void Choose() => m_Toggle.IsOn = true;

    public void FillData(PlayerCard card, PLAYER_PITCH pitch)
    {
        m_PitchNmae.Value = GameUtil.GetPitchName(pitch);
        Rating = card.GetPitcherStat(pitch);
        m_Rating.Value = Rating.Text();
        m_Grade.Sprite = PanelIcons.Fixed(GameUtil.GetPitchGradeSprName(Rating));
        m_SpinDir.Sprite = PanelIcons.Fixed(GameUtil.GetPitchSprName(pitch, card.IS_LEFT_PITCHER));
        // The pitch's enum value is the index into m_Pitch, which holds the ball's ID for the
        // speed table. An ID that the table lacks shows as "None".
        m_MaxSpeed.Value = UICVSPlay_InGame_BallTypeGroup.GetMaxBallSpeed(card, card.PITCHING_STYLE.m_Pitch[(int)pitch]);
    }
}
