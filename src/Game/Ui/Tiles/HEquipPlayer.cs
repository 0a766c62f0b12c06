namespace Longball.Game.Ui;

/// <summary>
/// A place for a card in the line-up or in a list: the card, an empty frame or a lock. It can be tapped and marked.
/// </summary>
public sealed class HEquipPlayer : Component
{
    public PlayerCardItem m_ObjActiveGroup = null!;
    public SceneObject? m_ObjAddFBCardGroup;
    public SceneObject? m_ObjLock;

    /// <summary>On the lock: the stars that open the place.</summary>
    public Text? m_StarsNeeded;

    public SceneObject? m_ObjCheckMark;
    public SceneObject? m_ObjSelectMark;
    public BTClickEvent2? m_ClickEvent;

    /// <summary>Tells which stage the place holds; in the book, how an Icon is won.</summary>
    public Text? m_Note;

    /// <summary>The card that it shows.</summary>
    public PlayerCard? m_pCard { get; private set; }

    /// <summary>A place of the line-up, or a card that is only shown.</summary>
    /// <param name="pCard">None for an empty place.</param>
    /// <param name="bHaveEvent">Whether it can be tapped.</param>
    /// <param name="ActiveSlot">False for a place that is still shut.</param>
    public void Initialize(PlayerCard? pCard, bool bHaveEvent, bool ActiveSlot = true)
    {
        Show(ActiveSlot ? pCard : null);
        m_ObjLock?.SetActive(!ActiveSlot);
        Listen(bHaveEvent ? BTC_TYPE2.eBTC_EQUIP_PLAYER_CLICK : BTC_TYPE2.eBTC_NONE, m_pCard?.m_UniqueID);
    }

    /// <summary>An entry of a list. Those of the book are told by their table ids, since most of them nobody owns.</summary>
    public void Initialize(EquipPlayer_Data data)
    {
        PlayerCard? card = data.m_PlayerData;
        Show(card);
        m_ObjLock?.SetActive(false);
        if (data.m_eCardType == LIST_CARD_TYPE.E_PHOTO_BOOK_PITCHER)
        {
            Listen(BTC_TYPE2.eBTC_PHOTOBOOK_PLAYER_CLICK, card?.TBL_CARD_ID);
        }
        else
        {
            Listen(BTC_TYPE2.eBTC_INVEN_PLAYER_CLICK, card?.m_UniqueID);
        }
    }

    /// <summary>Draws the card as it is now.</summary>
    public void FillData() => Show(m_pCard);

    /// <summary>The tick of a card that is about to be exchanged.</summary>
    public void SetActiveCheck(bool bActive) => m_ObjCheckMark?.SetActive(bActive);

    /// <summary>The bright frame of the card that was tapped.</summary>
    public void SetActiveSelect(bool bActive) => m_ObjSelectMark?.SetActive(bActive);

    /// <param name="note">Empty hides its plate.</param>
    public void ShowNote(string note)
    {
        m_Note?.Owner.Parent!.SetActive(note != "");
        m_Note?.Value = note;
    }

    private void Show(PlayerCard? card)
    {
        m_pCard = card;
        m_ObjActiveGroup.SetActive(card is not null);
        m_ObjAddFBCardGroup?.SetActive(card is null);
        SetActiveSelect(false);
        SetActiveCheck(false);
        if (card is not null)
        {
            m_ObjActiveGroup.Initialize(card);
        }
    }

    private void Listen(BTC_TYPE2 control, uint? card)
    {
        m_ClickEvent?.Owner.Get<Button>()?.Enabled = card is not null && control != BTC_TYPE2.eBTC_NONE;
        m_ClickEvent?.eBType = control;
        m_ClickEvent?.SetValue((int)(card ?? 0));
    }
}
