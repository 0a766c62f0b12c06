namespace Longball.Game.Screens.Lobby;

/// <summary>Presents one or two gifts that the player has just got.</summary>
[Layout("Jq_Sample/New/Rewards/PrizePopup")]
public abstract class PrizePopup(BTC_TYPE2 close) : Popup(close)
{
    [At("Panel/Prizes/{0..1}")] private readonly RewardCell[] m_Prizes = [];
    [At("Panel/OK")] private readonly BTClickEvent2 m_Button = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eff_reward_get;

    public void FillData(params ReadOnlySpan<(uint Id, uint Count)> gifts)
    {
        for (int i = 0; i < m_Prizes.Length; i++)
        {
            m_Prizes[i].Owner.SetActive(i < gifts.Length);
            if (i < gifts.Length)
            {
                m_Prizes[i].Show(gifts[i].Id, gifts[i].Count);
            }
        }
    }

    protected override void OnBind() => m_Button.eBType = BackButton;
}
