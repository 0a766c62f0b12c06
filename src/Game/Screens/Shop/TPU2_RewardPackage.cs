namespace Longball.Game.Screens.Shop;

/// <summary>The lobby's two package buttons: the free one that comes back with time, and the ladder of ads.</summary>
public sealed class TPU2_RewardPackage : TPUIObject
{
    private const float AdsPerLadder = 7;

    private readonly Element m_FreePackage = new("TimerGroup");
    private readonly Element m_ADPackage = new("CountGroup");
    private ClipPlayer m_FreeClips = null!;

    public void FillData()
    {
        KOV.ITEM_MANAGER.CheckPackageSlotItems();
        float freeIn = KOV.ITEM_MANAGER.GetPackageSlotExpireTime(HItemManager.FREE_PACKAGE_SLOT);
        m_FreePackage.Show(freeIn, gauge: 1, FreePackage.IsReady);
        m_FreeClips.SetBool("ready", FreePackage.IsReady);

        AdsManager ladder = KOV.ADS.m_ADSManager;
        m_ADPackage.Show(ladder.GetAdsRewardCoolTime(), ladder.m_AdsRewardViewCount / AdsPerLadder, ladder.IsViewNextAds());
    }

    protected override void OnBind()
    {
        Attach(m_FreePackage, "SideGroup/BtnFree");
        Attach(m_ADPackage, "SideGroup/BtnAds");
        Bind(out m_FreeClips, "SideGroup/BtnFree");
    }

    /// <summary>A button that shows the time it still waits, and otherwise its name and a gauge.</summary>
    private sealed class Element(string gaugePath) : TPUIObject
    {
        private static readonly Color s_ready = new(0, 0, 0, 1);
        private static readonly Color s_notYet = new(0.5f, 0.5f, 0.5f, 1);

        private Image m_Body = null!;
        private Slider m_Slider = null!;
        private Text m_RemainTime = null!;
        private SceneObject m_Name = null!;

        public void Show(float secondsLeft, float gauge, bool ready)
        {
            bool waiting = secondsLeft > 0;
            m_Body.Color = ready && !waiting ? s_ready : s_notYet;
            m_Slider.Value = gauge;
            m_Slider.SetActive(!waiting);
            m_Name.SetActive(!waiting);
            m_RemainTime.SetActive(waiting);
            m_RemainTime.Value = GameUtil.ConvertTimeSecCompact((uint)secondsLeft);
        }

        protected override void OnBind()
        {
            Bind(out m_Body, "icon2");
            Bind(out m_Slider, gaugePath);
            Bind(out m_RemainTime, "RemainTime");
            Bind(out m_Name, "Text");
        }
    }
}
