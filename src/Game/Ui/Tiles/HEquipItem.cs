namespace Longball.Game.Ui;

/// <summary>A piece of gear that is worn or in the inventory, or an empty slot. The layout sets the event of a tap.</summary>
public sealed class HEquipItem : Component
{
    private static readonly Color s_lit = Color.Hex(0xE5E5E5);
    private static readonly Color s_dark = Color.Hex(0x656565);

    public SceneObject m_ObjActiveGroup = null!;
    public SceneObject? m_ObjAddFBCardGroup;
    public Image? m_ObjSelectMark;
    public RawImage m_RImgPhoto = null!;
    public Text? m_TextItemName;

    /// <summary>The item shown; null for an empty slot, and for an item that is given by its table id only.</summary>
    public ItemData? m_ItemData { get; private set; }

    /// <summary>Shows an item that the user owns. The control reports the item's unique id.</summary>
    public void Initialize(ItemData? itemData, bool bHaveEvent = true)
    {
        m_ItemData = itemData;
        Show(itemData?.m_TblDataInfo, (int)(itemData?.m_BaseInfo.m_UID ?? 0), bHaveEvent);
    }

    /// <summary>Shows an item that the user need not own. The control reports the item's table id.</summary>
    public void Initialize(uint itemTBLID, bool bHaveEvent)
    {
        m_ItemData = null;
        Show(KOV.TBL.Get<SI2ItemTBL>().GetItem(itemTBLID), (int)itemTBLID, bHaveEvent);
    }

    /// <summary>Shows the frame brightly for the selected item, else dark.</summary>
    public void SetActiveSelect(bool bActive) => m_ObjSelectMark?.Color = bActive ? s_lit : s_dark;

    public void SetShowHideSelect(bool bShow) => m_ObjSelectMark?.SetActive(bShow);

    private void Show(SI_ITEM? row, int id, bool hasEvent)
    {
        m_ObjActiveGroup.SetActive(row is not null);
        m_ObjAddFBCardGroup?.SetActive(row is null);
        SetShowHideSelect(row is not null);
        SetActiveSelect(false);
        Owner.Get<Button>()?.Enabled = hasEvent && row is not null;
        Owner.Get<BTClickEvent2>()?.SetValue(id);
        if (row is not null)
        {
            m_RImgPhoto.Texture = GameUtil.GetItemPicture(row.m_IconFileName);
            m_TextItemName?.Value = SI2StringTBL.GetString(row.m_NameStrID);
        }
    }
}
