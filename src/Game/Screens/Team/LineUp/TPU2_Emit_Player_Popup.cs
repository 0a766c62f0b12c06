namespace Longball.Game.Screens.Team;

/// <summary>Asks before a card of the bench is released for gold, and then says goodbye.</summary>
public sealed class TPU2_Emit_Player_Popup() : Popup(
    BTC_TYPE2.eBTC_EMIT_PLAYER_POPUP_CANCEL, "_NR/UI/Prefabs/Unit/EmitPlayerPopup2_new")
{
    private SceneObject m_RemoveGroup = null!;
    private SceneObject m_ResultGroup = null!;
    private HEquipPlayer m_EmitPlayer = null!;
    private Text m_Reward_Value = null!;
    private Text m_Result_Value = null!;
    private CountRolling m_Roll = null!;
    private int m_Worth;

    public void FillData(PlayerCard equipCard)
    {
        m_Worth = equipCard.GetEmitValue();
        m_EmitPlayer.Initialize(equipCard, bHaveEvent: false);
        m_Reward_Value.Value = m_Worth.Grouped();
    }

    /// <summary>He has left: only the gold is still there.</summary>
    public void SetActiveResultPopup()
    {
        m_RemoveGroup.SetActive(false);
        m_ResultGroup.SetActive(true);
        m_Roll.Setup(m_Result_Value.Owner, 0, m_Worth, ROLLING_TYPE.eRT_MONEY);
        m_Roll.Play();
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
    }

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_EMIT_PLAYER_POPUP_CONFIRM)
        {
            return false;
        }

        Close();
        return true;
    }

    protected override void OnBind()
    {
        Bind(out m_RemoveGroup, "Panel/RemoveGroup");
        Bind(out m_ResultGroup, "Panel/ResultGroup");
        Bind(out m_EmitPlayer, "Panel/RemoveGroup/HEquipPlayer");
        Bind(out m_Reward_Value, "Panel/RemoveGroup/TextReward/Value");
        Bind(out m_Result_Value, "Panel/ResultGroup/Result/RewardCount");
        m_Roll = m_ResultGroup.GetOrAdd<CountRolling>();
    }
}
