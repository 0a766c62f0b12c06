namespace Longball.Game.Screens.Shop;

/// <summary>The tile of a boost for a nation or the world.</summary>
public sealed class UI_BUFF_ITEMSLOT : ShopSlot
{
    public Image? m_NationIcon;
    public SceneObject m_LockGroup = null!;
    public Text m_LockDesc = null!;

    /// <summary>Shown if the running boost is this one. If it is another, <see cref="m_OtherRuns"/> is shown.</summary>
    public SceneObject m_LockText = null!;
    public SceneObject[] m_OtherRuns = [];

    private uint m_ItemUID;

    public void FillData(SISHOP_ITEM shopItem)
    {
        Show(shopItem);
        m_ItemUID = shopItem.m_ItemUID;
        m_NationIcon?.Sprite = GameUtil.GetNationFlag(KOV.ACCOUNT.m_AccountInfo.m_CountryCode);
    }

    /// <param name="running">The boost in effect; null unlocks the tile.</param>
    /// <param name="last">The boost that has to end before another can be bought.</param>
    public void OnLock(BUFF_INFO? running, BUFF_INFO? last)
    {
        bool isMine = running is not null && KOV.TBL.Get<SI2BuffTBL>().GetData(running.nBuff_TableID)?.m_ItemID == m_ItemUID;
        m_LockGroup.SetActive(running is not null);
        m_LockText.SetActive(isMine);
        Array.ForEach(m_OtherRuns, part => part.SetActive(!isMine));
        m_LockDesc.Value = (isMine ? running : last) is { } awaited
            ? Texts.BoostUntil.Format(GameUtil.Get_Now_Add_ShortTimeString(awaited.GetRemainSecond()))
            : "";
    }
}
