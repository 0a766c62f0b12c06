namespace Longball.Game.Ui;

/// <summary>A slot of the line-up or of a list: a card, an empty frame or a lock. It can be tapped and selected.</summary>
public sealed class HEquipPlayer : Component
{
    public PlayerCardItem m_ObjActiveGroup = null!;
    public SceneObject? m_ObjAddFBCardGroup;
    public SceneObject? m_ObjLock;

    /// <summary>On the lock: the number of stars that opens the slot.</summary>
    public Text? m_StarsNeeded;

    public SceneObject? m_ObjCheckMark;
    public SceneObject? m_ObjSelectMark;
    public BTClickEvent2? m_ClickEvent;

    /// <summary>In the line-up, the stage that the pitcher defends; in the player book, how an Icon card is won.</summary>
    public Text? m_Note;

    /// <summary>The card shown; null if there is none.</summary>
    public PlayerCard? m_pCard { get; private set; }

    /// <summary>Shows a slot of the line-up, or a card for display only.</summary>
    /// <param name="pCard">Null for an empty slot.</param>
    /// <param name="bHaveEvent">Whether the slot can be tapped.</param>
    /// <param name="ActiveSlot">False for a locked slot.</param>
    public void Initialize(PlayerCard? pCard, bool bHaveEvent, bool ActiveSlot = true)
    {
        Show(ActiveSlot ? pCard : null);
        m_ObjLock?.SetActive(!ActiveSlot);
        Listen(bHaveEvent ? BTC_TYPE2.eBTC_EQUIP_PLAYER_CLICK : BTC_TYPE2.eBTC_NONE, m_pCard?.m_UniqueID);
    }

    /// <summary>Shows a list entry. In the player book, a tap reports the table id, as the user may not own the card.</summary>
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

    /// <summary>Updates the display after the card has changed.</summary>
    public void FillData() => Show(m_pCard);

    /// <summary>Shows or hides the tick of a card that is about to enter or leave the line-up.</summary>
    public void SetActiveCheck(bool bActive) => m_ObjCheckMark?.SetActive(bActive);

    /// <summary>Shows or hides the frame of the selected card.</summary>
    public void SetActiveSelect(bool bActive) => m_ObjSelectMark?.SetActive(bActive);

    /// <param name="note">The text; empty to hide the note.</param>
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
