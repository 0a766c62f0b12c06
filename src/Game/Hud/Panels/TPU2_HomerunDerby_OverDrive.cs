/*
 * Draws the fever gauge as a slider and a percentage, and swaps the percentage for the seconds
 * left during fever. OnUpdate polls the derby manager and redraws only when the gauge differs from
 * the value last drawn. The other public methods are called from outside at the stages of a fever;
 * FeverMode_Off reverses both the display set by FeverMode_On and the flag set by
 * CheckFeverStartText. All announcements share one image, so a new one replaces the one before.
 */
namespace Longball.Game.Hud;

/// <summary>The fever gauge of the top bar, and during fever the seconds left. The derby manager computes both.</summary>
public sealed class TPU2_HomerunDerby_OverDrive : TPUIObject
{
    /// <summary>
    /// The least the slider shows, so it never looks fully empty. The percentage ignores it and
    /// still reads 0%.
    /// </summary>
    private const float EmptySliver = 0.01f;
    private const string FeverFlag = "OverDrive";

    /// <summary>
    /// Built once for 0% to 100%, so that a moving gauge creates no new strings. The index equals
    /// the percentage.
    /// </summary>
    private static readonly string[] s_percents = [.. Enumerable.Range(0, 101).Select(percent => $"{percent}%")];

    [At("OverdriveGroup")] private readonly ClipPlayer m_Animator = null!;
    [At("OverdriveGroup/OverdriveSlider")] private readonly SliderAnim1 m_silder = null!;
    [At("OverdriveGroup/OverdriveSlider")] private readonly ClipPlayer m_SliderLength = null!;
    [At("OverdriveGroup/ImgOverdrive/Value")] private readonly Text m_Percent = null!;
    [At("OverdriveGroup/RemainTime")] private readonly SceneObject m_RemainTimeObj = null!;
    [At("OverdriveGroup/RemainTime/Time")] private readonly CountFontImg m_RemainTimeCount = null!;
    [At("OverdriveGroup/OverdriveTime/OverdriveText")] private readonly Image m_FeverText = null!;
    [At("OverdriveGroup/OverdriveTime/OverdriveText")] private readonly DelayDeActive m_FeverTextHide = null!;
    private float m_fShownGauge;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    public bool ShowsWords => m_FeverText.Owner.ActiveSelf;

    public void AnnounceFever() => ShowWords("img_overdrive", 3);

    public void FeverMode_On()
    {
        // Set before the switch, so that the counter does not appear with an old number.
        m_RemainTimeCount.SetText(Derby.RemainFeverSecond);
        ShowSeconds(true);
    }

    public void CheckFeverStartText()
    {
        ShowWords("img_start_fv", 2);
        m_Animator.SetBool(FeverFlag, true);
    }

    public void AnnounceFeverEnd() => ShowWords("img_finish_fv", 2);

    public void FeverMode_Off()
    {
        ShowSeconds(false);
        m_Animator.SetBool(FeverFlag, false);
    }

    protected override void OnUpdate()
    {
        float gauge = Derby.OverDriveValue;
        // Exact comparison works here because the field holds a copy of the same value. The
        // seconds below are also refreshed only when the gauge has moved.
        if (gauge == m_fShownGauge)
        {
            return;
        }

        if (Derby.IsFeverRunning)
        {
            m_RemainTimeCount.SetText(Derby.RemainFeverSecond);
            // Drops the flag as soon as the seconds reach 0, without waiting for FeverMode_Off.
            m_Animator.SetBool(FeverFlag, Derby.RemainFeverSecond > 0);
        }
        else if (gauge > m_fShownGauge)
        {
            // Only a rise outside fever is celebrated; a falling gauge is just redrawn.
            m_Animator.Play("Gain");
        }

        ShowGauge(gauge);
    }

    protected override void OnBind()
    {
        m_RemainTimeCount.Setup(HHomerunDerbyManager.fever_max_second);
        ShowGauge(0);
    }

    private void ShowGauge(float gauge)
    {
        m_fShownGauge = gauge;
        m_silder.VALUE = MathF.Max(gauge, EmptySliver);
        // The cast cuts off the fraction: 0.456 gives 45 and 0.999 gives 99. The clamp keeps a
        // gauge outside 0 to 1 within the table, so 1.2 shows 100%.
        m_Percent.Value = s_percents[Math.Clamp((int)(gauge * 100), 0, 100)];
    }

    private void ShowSeconds(bool bShow)
    {
        m_RemainTimeObj.SetActive(bShow);
        m_Percent.SetActive(!bShow);
        m_SliderLength.SetBool("seconds", bShow);
    }

    private void ShowWords(string sprite, float seconds)
    {
        m_FeverText.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_INGAME_A, sprite);
        // Switching off first restarts the image when earlier words are still showing; the timer
        // is then set for the new words.
        m_FeverText.SetActive(false);
        m_FeverText.SetActive(true);
        m_FeverTextHide.Set(seconds);
    }
}
