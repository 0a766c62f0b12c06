namespace Longball.Game.Screens.Shop;

/// <summary>The tile of a boost for a nation or the world.</summary>
public sealed class UI_BUFF_ITEMSLOT : ShopSlot
{
    public Image? m_NationIcon;
    public SceneObject m_LockGroup = null!;
    public Text m_LockDesc = null!;

    public void FillData(SISHOP_ITEM shopItem)
    {
        Show(shopItem);
        m_NationIcon?.Sprite = GameUtil.GetNationFlag(KOV.ACCOUNT.m_AccountInfo.m_CountryCode);
    }

    /// <param name="running">What has to end before another can start; null unlocks.</param>
    public void OnLock(BUFF_INFO? running)
    {
        m_LockGroup.SetActive(running is not null);
        m_LockDesc.Value = running is null
            ? ""
            : Texts.BoostUntil.Format(GameUtil.Get_Now_Add_ShortTimeString(running.GetRemainSecond()));
    }
}
