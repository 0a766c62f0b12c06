using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>
/// Everything about one of the user's cards. The line-up page below it carries out what its buttons say: training, growth,
/// release and the sharing of points.
/// </summary>
/// <param name="points">The points being shared out, which belong to the page.</param>
public sealed class TPU2_PlayerDetailPopup(STAT_REDIST points)
    : Popup(Control.eBTC_DETAIL_POPUP_CLOSE, "Jq_Sample/New/Team/CardDetail")
{
    private Text m_Points = null!;

    public PlayerCard? m_CurPlayerCard { get; private set; }

    /// <summary>The stat that the buttons for a point more or less are about.</summary>
    public NMPLAYER_STAT GetSelectedStatType() => NMPLAYER_STAT.E_POWER;

    public void FillData(PlayerCard card)
    {
        m_CurPlayerCard = card;
        FillStatButtonData();
    }

    /// <summary>The points have changed.</summary>
    public void FillStatButtonData() => m_Points.Value = $"{points[GetSelectedStatType()]} / {points[NMPLAYER_STAT.E_RESERVE]}";

    /// <summary>
    /// The card has grown. The animation ends with <see cref="Control.eBTC_DETAIL_POPUP_PLAYER_UPGRADE_ANI_END"/>, at which the
    /// page fills everything anew; until then this shows the card as it was.
    /// </summary>
    public void OnPlayUpgradeAniStart() => KOV.UI_MANAGER.OnClick(Control.eBTC_DETAIL_POPUP_PLAYER_UPGRADE_ANI_END);

    protected override void OnBind() => Bind(out m_Points, "Panel/Points");
}
