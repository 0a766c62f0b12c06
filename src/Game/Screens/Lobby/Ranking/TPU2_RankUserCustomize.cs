using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>Shows face, body and style of another team's own player. They cannot be changed here.</summary>
public sealed class TPU2_RankUserCustomize(RivalModel model) : TPUIObject
{
    [At("Pages")] private readonly LookEditor m_LookEditor = new(model);
    [At("Menu")] private readonly Toggle[] m_Menu = [];

    public bool HasSelection => Array.Exists(m_Menu, toggle => toggle.IsOn);

    public override void SetActive(bool bActive)
    {
        base.SetActive(bActive);
        Array.ForEach(m_Menu, toggle => toggle.SetSilently(false));
        m_LookEditor.ShowPage(null);
    }

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        LookPage? page = iControl switch
        {
            Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE => LookPage.Face,
            Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY => LookPage.Body,
            Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE => LookPage.Style,
            _ => null,
        };
        if (page is not null && bOn)
        {
            m_LookEditor.ShowPage(page);
        }

        return page is not null;
    }
}
