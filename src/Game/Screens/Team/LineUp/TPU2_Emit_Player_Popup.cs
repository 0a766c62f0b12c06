/*
 * Takes the user through the release of one card. FillData stores the card's worth and picks the
 * paid or the unpaid form of the question, and SetActiveResultPopup later swaps the question for
 * the result. FillData must run first, because the result reads the stored worth. The request
 * itself is sent by the line-up page, which calls SetActiveResultPopup once the answer has
 * arrived.
 */
namespace Longball.Game.Screens.Team;

/// <summary>Asks the user to confirm the release of a card from the bench, and then shows the result.</summary>
[Layout("_NR/UI/Prefabs/Unit/EmitPlayerPopup2_new")]
public sealed class TPU2_Emit_Player_Popup() : Popup(BTC_TYPE2.eBTC_EMIT_PLAYER_POPUP_CANCEL)
{
    [At("Panel/RemoveGroup")] private readonly SceneObject m_RemoveGroup = null!;
    [At("Panel/ResultGroup")] private readonly SceneObject m_ResultGroup = null!;
    [At("Panel/RemoveGroup/Paid")] private readonly SceneObject m_Paid = null!;
    [At("Panel/RemoveGroup/Unpaid")] private readonly SceneObject m_Unpaid = null!;
    [At("Panel/ResultGroup/Result")] private readonly SceneObject m_Result = null!;
    [At("Panel/HEquipPlayer")] private readonly HEquipPlayer m_EmitPlayer = null!;
    [At("Panel/RemoveGroup/Paid/TextReward/Value")] private readonly Text m_Reward_Value = null!;
    [At("Panel/ResultGroup/Result/RewardCount")] private readonly Text m_Result_Value = null!;
    private CountRolling m_Roll = null!;
    private int m_Worth;

    public void FillData(PlayerCard equipCard)
    {
        // Kept in a field because the result is shown after the page has deleted the card.
        m_Worth = equipCard.GetEmitValue();
        m_EmitPlayer.Initialize(equipCard, bHaveEvent: false);
        m_Reward_Value.Value = m_Worth.Grouped();
        m_Paid.SetActive(m_Worth > 0);
        m_Unpaid.SetActive(m_Worth == 0);
    }

    /// <summary>Shows the gold for the released card; if there is none, the card itself.</summary>
    public void SetActiveResultPopup()
    {
        m_RemoveGroup.SetActive(false);
        m_ResultGroup.SetActive(true);
        m_Result.SetActive(m_Worth > 0);
        m_EmitPlayer.Owner.SetActive(m_Worth == 0);
        if (m_Worth == 0)
        {
            return;
        }

        // Counts up from 0 to the worth, so a card worth 300 ends on 300.
        m_Roll.Setup(m_Result_Value.Owner, 0, m_Worth, ROLLING_TYPE.eRT_MONEY);
        m_Roll.Play();
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
    }

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        // The button that sends the release, eBTC_EMIT_PLAYER_OK, also gets false here; the page
        // handles it in Grow.
        if (iButton != BTC_TYPE2.eBTC_EMIT_PLAYER_POPUP_CONFIRM)
        {
            return false;
        }

        Close();
        return true;
    }

    protected override void OnBind() => m_Roll = m_ResultGroup.GetOrAdd<CountRolling>();
}
