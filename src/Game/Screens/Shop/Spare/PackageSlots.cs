namespace Longball.Game.Screens.Shop;

/// <summary>A package that was won in the league: locked, being unlocked by time or gems, or ready.</summary>
[Layout("Jq_Sample/New/Lobby/RewardSlot")]
public sealed class UI_ELEMENT_REWARD_PACKAGE : TPUIObject
{
    [At(".")] private readonly ClipPlayer m_Group = null!;
    [At("Icon")] private readonly RawImage m_Icon = null!;
    [At("Image_LeagueLv")] private readonly Image m_LeagueLevel = null!;
    [At("LockGroup/Time/Text_Time")] private readonly Text m_LockTime = null!;
    [At("UnlockGroup/OpenGemGroup/Text_Cash")] private readonly Text m_Gems = null!;
    [At("UnlockGroup/TimerGroup/Text")] private readonly Text m_RemainTime = null!;
    [At("UnlockGroup/TimerGroup")] private readonly Slider m_Timer = null!;

    public void FillData(PACKAGE_SLOT_ITEM slot)
    {
        SetActive(true);
        m_Icon.Texture = KOV.TBL.Get<SI2ItemTBL>().GetItem(slot.m_ItemID) is { } package
            ? GameUtil.GetShopPicture(package.m_IconFileName)
            : null;
        m_LeagueLevel.Owner.SetActive(slot.m_PackageGrade > 0);
        m_LeagueLevel.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, $"grade{slot.m_PackageGrade}");
        m_LockTime.Value = GameUtil.ConvertTimeSecCompact(slot.m_Tbl_TimeSec);
        slot.IsUpdateTime(out int left);
        m_Timer.Value = 1 - slot.m_CurGaugeRate;
        UpdateTime((uint)Math.Max(left, 0), slot.m_NeedGem);
        m_Group.Play(slot.m_State switch
        {
            PACKAGE_SLOT_STATE.E_UNLOCK_START => "Time",
            PACKAGE_SLOT_STATE.E_OPEN => "Open",
            _ => "Tap",
        });
    }

    public void UpdateTime(uint secondsLeft, ushort gems)
    {
        m_Gems.Value = gems.Text();
        m_RemainTime.Value = GameUtil.ConvertTimeSecCompact(secondsLeft);
    }
}

/// <summary>The package that opens after a number of wins. The stored counts are twice the number of wins.</summary>
[Layout("Jq_Sample/New/Lobby/WinBallSlot")]
public sealed class UI_ELEMENT_REWARD_PACKAGE_WINBALL : TPUIObject
{
    [At("Slider_Timer")] private readonly Slider m_Wins = null!;
    [At("Slider_Timer/Text")] private readonly Text m_WinCount = null!;
    [At("Text_Desc")] private readonly SceneObject m_Ready = null!;

    public void FillData_WinBallPackage(PACKAGE_SLOT_ITEM slot)
    {
        bool ready = slot.m_State == PACKAGE_SLOT_STATE.E_OPEN;
        m_Ready.SetActive(ready);
        m_Wins.SetActive(!ready);
        uint goal = KOV.TBL.Get<SI2PackageOpenTBL>().FindData(PACKAGE_SLOT_TYPE.E_WINBALL, 1, 1)?.m_ConditionValue ?? 0;
        m_Wins.Value = goal > 0 ? (float)slot.m_Count / goal : 0;
        m_WinCount.Value = goal > 0 ? $"{slot.m_Count / 2}/{goal / 2}" : "0/10";
    }
}
