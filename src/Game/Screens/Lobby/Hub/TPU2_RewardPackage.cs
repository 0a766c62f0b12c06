namespace Longball.Game.Screens.Lobby;

/// <summary>The lobby's two package buttons: the free package, which recharges with time, and the ad rewards.</summary>
public sealed class TPU2_RewardPackage : TPUIObject
{
    [At("SideGroup/BtnFree")] private readonly UI_ELEMENT_REWARD_PACKAGE_FREE m_FreePackage = new();
    [At("SideGroup/BtnAds")] private readonly UI_ELEMENT_REWARD_PACKAGE_AD m_ADPackage = new();

    private static PACKAGE_SLOT_ITEM FreeSlot => KOV.ITEM_MANAGER.m_PackageSlotItemList[HItemManager.FREE_PACKAGE_SLOT];

    public void FillData()
    {
        m_FreePackage.FillData_FreePackage(FreeSlot);
        FillData_ADPackage();
    }

    public void FillData_ADPackage() => m_ADPackage.FillData();

    /// <summary>Updates both buttons, and marks packages as ready once their time is up. Called every few seconds.</summary>
    public void UpdateRemainTime()
    {
        if (KOV.ITEM_MANAGER.CheckPackageSlotItems() || FreeSlot.IsUpdateTime(out _))
        {
            m_FreePackage.FillData_FreePackage(FreeSlot);
        }

        FillData_ADPackage();
    }
}

/// <summary>A button that shows the remaining time while it waits, and otherwise its name and a gauge.</summary>
public abstract class PackageButton : TPUIObject
{
    private static readonly Color s_ready = new(0, 0, 0, 1);
    private static readonly Color s_notYet = new(0.5f, 0.5f, 0.5f, 1);

    [At("icon2")] private readonly Image m_Body = null!;
    [At("Gauge")] private readonly Slider m_Slider = null!;
    [At("RemainTime")] private readonly Text m_RemainTime = null!;
    [At("Text")] private readonly SceneObject m_Name = null!;

    protected void Show(float secondsLeft, float gauge, bool ready)
    {
        bool waiting = secondsLeft > 0;
        m_Body.Color = ready && !waiting ? s_ready : s_notYet;
        m_Slider.Value = gauge;
        m_Slider.SetActive(!waiting);
        m_Name.SetActive(!waiting);
        m_RemainTime.SetActive(waiting);
        m_RemainTime.Value = GameUtil.ConvertTimeSecCompact((uint)secondsLeft);
    }
}

/// <summary>The button of the free package. The clock on the button turns until the package is ready.</summary>
public sealed class UI_ELEMENT_REWARD_PACKAGE_FREE : PackageButton
{
    [At(".")] private readonly ClipPlayer m_Clips = null!;

    public void FillData_FreePackage(PACKAGE_SLOT_ITEM slot)
    {
        slot.IsUpdateTime(out int left);
        bool ready = slot.m_State == PACKAGE_SLOT_STATE.E_OPEN;
        Show(Math.Max(left, 0), gauge: 1, ready);
        m_Clips.SetBool("ready", ready);
    }
}

/// <summary>The button of the ad rewards: seven steps, with a cooldown after each.</summary>
public sealed class UI_ELEMENT_REWARD_PACKAGE_AD : PackageButton
{
    public void FillData()
    {
        AdsManager ladder = KOV.ADS.m_ADSManager;
        Show(
            ladder.GetAdsRewardCoolTime(), (float)ladder.m_AdsRewardViewCount / SI_ADS_REWARD_DATA.Steps, ladder.IsViewNextAds());
    }
}
