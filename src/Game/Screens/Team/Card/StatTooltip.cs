/*
 * Fills a box with a picture and texts, then places it and its arrow by the area of the given bar,
 * as seen from the popup's root.
 */
namespace Longball.Game.Screens.Team;

/// <summary>Explains one of the numbers on a card, above its bar.</summary>
public sealed class StatTooltip() : Popup(BTC_TYPE2.eBTC_DETAIL_POPUP_TOOLTIP_CLOSE)
{
    private const float Edge = 16;

    [At("Box")] private readonly RectTransform m_Box = null!;
    [At("Arrow")] private readonly RectTransform m_Arrow = null!;
    [At("Box/Picture")] private readonly Image m_Image_Desc = null!;
    [At("Box/Title")] private readonly Text m_Title = null!;
    [At("Box/Text")] private readonly Text m_Text = null!;

    public void FillDataTooltip(RectTransform bar, string picture, string title, string text)
    {
        m_Image_Desc.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, picture);
        m_Title.Value = title;
        m_Text.Value = text;

        var room = (RectTransform)Root.Transform;
        Area place = bar.AreaSeenFrom(room);
        // Keeps the box inside the room while the arrow stays on the bar: with widths 1000 and
        // 400, reach is 284, so a bar at 350 puts the box at 284. A negative reach would make
        // Math.Clamp throw.
        float reach = (room.Width - m_Box.Width) / 2 - Edge;
        m_Arrow.AnchoredPosition = new(place.Center.X, place.Max.Y);
        m_Box.AnchoredPosition = new(Math.Clamp(place.Center.X, -reach, reach), place.Max.Y + m_Arrow.Height);
    }
}
