using Event = Longball.Game.Ui.UI2_EVENT;

namespace Longball.Game.Screens.Shop;

// Shows the pack's contents one at a time. Each call of SetOpenDelay shows the next entry.
public sealed partial class TPUI2Group_OpenPack2
{
    private int m_RemainItemCount;

    /// <summary>Plays the sound for the entry at this index, and then shows the first entry not yet shown.</summary>
    public void SetOpenDelay(int index)
    {
        PACK_ITEM_DATA entry = m_PackItemList[index];
        if (entry.m_Type != ITEM_TYPE2.E_PLAYERCARD_PACK)
        {
            SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_rewarditem_select);
            PushUIEvent(Event.eUE_OPENPACK_ITEM_DELAY_END);
            return;
        }

        int grade = KOV.PLAYERCARD_MANAGER.GetPlayerCardByTBL(entry.m_ItemID)?.CUR_GRADE ?? 0;
        SoundManager.Instance.PlayEffect(grade switch
        {
            5 => AUDIO_CLIP.eff_gacha4_cardFlip_Legend,
            6 or 8 => AUDIO_CLIP.eff_gacha_cardFlip_Superstar,
            _ => AUDIO_CLIP.eff_gacha2_cardFlip,
        });
        bool top = grade is 5 or 6;
        UI.SetUILock(top);
        PushUIEvent(top ? Event.eUE_OPENPACK_TOP_ITEM_DELAY : Event.eUE_OPENPACK_ITEM_DELAY);
    }

    private void OnItemEvent(Event uiEvent)
    {
        switch (uiEvent)
        {
            case Event.eUE_OPENPACK_ITEM_DELAY: Then(Event.eUE_OPENPACK_ITEM_DELAY_END, seconds: 0); break;
            case Event.eUE_OPENPACK_ITEM_DELAY_END: ShowNextItem(); break;
            case Event.eUE_OPENPACK_TOP_ITEM_DELAY:
                ShowNextItem();
                Then(Event.eUE_OPENPACK_TOP_ITEM_DELAY_END, seconds: 0);
                break;
            case Event.eUE_OPENPACK_TOP_ITEM_DELAY_END:
                UI.SetUILock(false);
                m_GetItem.AniCardToRuby();
                break;
        }
    }

    private void ShowNextItem()
    {
        if (m_RemainItemCount > 0)
        {
            m_GetItem.FillData(m_PackItemList[^m_RemainItemCount--]);
        }
    }
}
