namespace Longball.Game.Screens.Lobby;

/// <summary>Presents the gifts that the player has just got.</summary>
[Layout("Jq_Sample/New/Rewards/PrizePopup")]
public abstract class PrizePopup(BTC_TYPE2 close) : Popup(close)
{
    /// <summary>Layouts for up to 2, up to 6, and more gifts. The more gifts, the smaller each is.</summary>
    [At("Panel/Prizes/{Two,Six,Many}")] private readonly SceneObject[] m_Groups = [];
    [At("Panel")] private readonly RectTransform m_Panel = null!;
    [At("Panel/Note")] private readonly Text m_Note = null!;
    [At("Panel/OK")] private readonly BTClickEvent2 m_Button = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eff_reward_get;

    public void FillData(params ReadOnlySpan<(uint Id, uint Count)> gifts)
    {
        int count = gifts.Length;
        SceneObject shown = Array.Find(m_Groups, group => group.Children.Length >= count) ?? m_Groups[^1];
        Array.ForEach(m_Groups, group => group.SetActive(group == shown));
        for (int i = 0; i < shown.Children.Length; i++)
        {
            shown.Children[i].SetActive(i < count);
            if (i < count)
            {
                shown.Children[i].Get<RewardCell>()!.Show(gifts[i].Id, gifts[i].Count);
            }
        }
    }

    /// <summary>Shows a note below the gifts.</summary>
    public void AddNote(string note)
    {
        m_Note.Value = note;
        m_Note.Owner.SetActive(true);
        m_Panel.Height += ((RectTransform)m_Note.Transform).Height;
    }

    protected override void OnBind() => m_Button.eBType = BackButton;
}
