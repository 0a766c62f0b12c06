namespace Longball.Game.Hud;

/// <summary>The fever gauge of the top bar. It owns the gauge's value, and counts a running fever's seconds down.</summary>
public sealed class TPU2_HomerunDerby_OverDrive : TPUIObject
{
    private const int FeverSeconds = HHomerunDerbyManager.fever_max_second;

    /// <summary>Fever seconds that pass in one second of play.</summary>
    private const float FeverPace = 0.8f;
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
    private int m_nShownPercent;
    private float m_fPassFeverTime;

    /// <summary>Fever is on, but its clock waits for the batter to be ready.</summary>
    private bool m_bFeverStartTextShow;

    /// <summary>0 to 1. During fever, the share of its time that has been used.</summary>
    public float OverDriveValue { get; private set; }

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    /// <summary>The percentage points that a home run of so many feet is worth.</summary>
    public static int Gain(int feet, int combo)
    {
        int steps = feet / 25;
        return (int)MathF.Round((combo / 10 + 1.1f) * steps + steps, MidpointRounding.ToEven);
    }

    /// <returns>Whether the gauge is full.</returns>
    public bool AddGauge(int nDistance, int combo_cnt)
    {
        SetGauge(MathF.Min(1, OverDriveValue + Gain(nDistance, combo_cnt) * 0.01f));
        m_Animator.Play("Gain");
        return OverDriveValue >= 1;
    }

    public void SubGauge() =>
        SetGauge(OverDriveValue * KOV.TBL.Get<SI2AdjustRuleTBL>().GetData(ADJUST_RULE.eAR_OVERDRIVE_GAUGE_REDUCE));

    public void AnnounceFever() => ShowWords("img_overdrive", 3);

    public void FeverMode_On()
    {
        Derby.FeverMode_On();
        SetGauge(1);
        ShowSeconds(true);
        m_RemainTimeCount.SetText(FeverSeconds);
        m_bFeverStartTextShow = true;
    }

    public void CheckFeverStartText()
    {
        if (m_bFeverStartTextShow)
        {
            m_bFeverStartTextShow = false;
            m_fPassFeverTime = 0;
            ShowWords("img_start_fv", 2);
            m_Animator.SetBool(FeverFlag, true);
        }
    }

    public void AnnounceFeverEnd() => ShowWords("img_finish_fv", 2);

    public void FeverMode_Off()
    {
        SetGauge(0);
        ShowSeconds(false);
        m_Animator.SetBool(FeverFlag, false);
    }

    protected override void OnUpdate()
    {
        if (m_bFeverStartTextShow || Derby is not { IsFeverRunning: true, FEVER_START: true, RemainFeverSecond: > 0 })
        {
            return;
        }

        m_fPassFeverTime += Clock.Delta * FeverPace;
        int left = Math.Max(0, FeverSeconds - (int)m_fPassFeverTime);
        Derby.RemainFeverSecond = left;
        m_RemainTimeCount.SetText(left);
        SetGauge(left > 0 ? 1 - (float)left / FeverSeconds : 0);
        m_Animator.SetBool(FeverFlag, left > 0);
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
        m_RemainTimeCount.Setup(FeverSeconds);
        m_bFeverStartTextShow = false;
        m_nShownPercent = -1;
        SetGauge(0);
    }

    private void SetGauge(float value)
    {
        OverDriveValue = value;
        m_silder.VALUE = MathF.Max(value, EmptySliver);
        int percent = (int)(value * 100);
        if (percent != m_nShownPercent)
        {
            m_nShownPercent = percent;
            m_Percent.Value = s_percents[Math.Clamp(percent, 0, 100)];
        }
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
