namespace Longball.Game.Hud;

/// <summary>The fever gauge of the top bar, and during fever the seconds left. It shows what the derby rules decide.</summary>
public sealed class TPU2_HomerunDerby_OverDrive : TPUIObject
{
    private const float EmptySliver = 0.01f;
    private const string FeverFlag = "OverDrive";

    private static readonly string[] s_percents = [.. Enumerable.Range(0, 101).Select(percent => $"{percent}%")];

    private ClipPlayer m_Animator = null!;
    private SliderAnim1 m_silder = null!;
    private Text m_Percent = null!;
    private SceneObject m_RemainTimeObj = null!;
    private CountFontImg m_RemainTimeCount = null!;
    private Image m_FeverText = null!;
    private DelayDeActive m_FeverTextHide = null!;
    private float m_fShownGauge;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    public void AnnounceFever() => ShowWords("img_overdrive", 3);

    public void FeverMode_On()
    {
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
        if (gauge == m_fShownGauge)
        {
            return;
        }

        if (Derby.IsFeverRunning)
        {
            m_RemainTimeCount.SetText(Derby.RemainFeverSecond);
            m_Animator.SetBool(FeverFlag, Derby.RemainFeverSecond > 0);
        }
        else if (gauge > m_fShownGauge)
        {
            m_Animator.Play("Gain");
        }

        ShowGauge(gauge);
    }

    protected override void OnBind()
    {
        Bind(out m_Animator, "OverdriveGroup");
        Bind(out m_silder, "OverdriveGroup/OverdriveSlider");
        Bind(out m_Percent, "OverdriveGroup/ImgOverdrive/Value");
        Bind(out m_RemainTimeObj, "OverdriveGroup/RemainTime");
        Bind(out m_RemainTimeCount, "OverdriveGroup/RemainTime/Time");
        Bind(out m_FeverText, "OverdriveGroup/OverdriveTime/OverdriveText");
        Bind(out m_FeverTextHide, "OverdriveGroup/OverdriveTime/OverdriveText");
        m_RemainTimeCount.Setup(HHomerunDerbyManager.fever_max_second);
        ShowGauge(0);
    }

    private void ShowGauge(float gauge)
    {
        m_fShownGauge = gauge;
        m_silder.VALUE = MathF.Max(gauge, EmptySliver);
        m_Percent.Value = s_percents[Math.Clamp((int)(gauge * 100), 0, 100)];
    }

    private void ShowSeconds(bool bShow)
    {
        m_RemainTimeObj.SetActive(bShow);
        m_Percent.SetActive(!bShow);
    }

    private void ShowWords(string sprite, float seconds)
    {
        m_FeverText.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_INGAME_A, sprite);
        m_FeverText.SetActive(false);
        m_FeverText.SetActive(true);
        m_FeverTextHide.Set(seconds);
    }
}
