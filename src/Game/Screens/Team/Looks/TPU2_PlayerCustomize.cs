/*
 * Switches between ten panels that share one team model, with exactly one of them current. A menu
 * toggle arrives in OnValueChange, its position in the menu table gives the page number, and
 * SetStylePage swaps the panels and refills the new one. Page 0 is the preset looks, which count
 * as no selection. The menu table, the enum and the panel array are parallel, so they must keep
 * the same order.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>
/// The look, names and numbers of the user's own player and team. Each entry of the menus opens a panel. While none is open, the
/// user can browse preset looks.
/// </summary>
public sealed class TPU2_PlayerCustomize : TeamPage
{
    /// <summary>The toggles of the menus, indexed by <see cref="E_STYLE_GROUP"/>. The first group has none.</summary>
    private static readonly Control[] s_menu =
    [
        Control.eBTC_NONE, Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_NAME, Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE,
        Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY, Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE,
        Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_PHOTO, Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_MOTION,
        Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BACK_NAME, Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BACK_NUMBER,
        Control.eBTC_PLAYER_CUSTOMIZE_SELECT_EMBLEM,
    ];

    private readonly TeamModel m_Model;
    [At("Looks")] private readonly PresetLooks m_Looks;
    [At("Name")] private readonly FIELD_NAME m_stName;
    [At("Pages/Face")] private readonly FIELD_FACE m_Face;
    [At("Pages/Body")] private readonly FIELD_BODY m_Body;
    [At("Pages/Style")] private readonly FIELD_STYLE m_Style;
    [At("Photo")] private readonly FIELD_PHOTO m_Photo;
    [At("Form")] private readonly FIELD_MOTION m_Motion;
    [At("BackName")] private readonly FIELD_BACKNAME m_BackName;
    [At("BackNumber")] private readonly FIELD_BACK_NUBMER m_BackNumber;
    [At("Emblem")] private readonly FIELD_EMBLEM m_Emblem;
    /// <summary>
    /// Shared by the face, body, style and motion panels, which receive it in the constructor.
    /// </summary>
    [At("Pages")] private readonly LookEditor m_LookEditor;

    /// <summary>The panels, indexed by <see cref="E_STYLE_GROUP"/>.</summary>
    private readonly LookPanel[] m_StyleGroup;
    [At("Menu")] private readonly Toggle[] m_StyleMenuGroup = [];
    /// <summary>
    /// Despite its name, holds the page that is open now. It is the previous page only within
    /// SetStylePage, until the new one is assigned.
    /// </summary>
    private E_STYLE_GROUP m_ePrevPage;

    public TPU2_PlayerCustomize(TeamModel model)
    {
        m_Model = model;
        // Has to exist before the panels below that take it as an argument.
        m_LookEditor = new LookEditor(model);
        m_Looks = new PresetLooks(model);
        m_stName = new FIELD_NAME(model);
        // The face panel also gets a callback with which it can return the page to the preset
        // looks.
        m_Face = new FIELD_FACE(model, m_LookEditor, ClearSelectPanel);
        m_Body = new FIELD_BODY(model, m_LookEditor);
        m_Style = new FIELD_STYLE(model, m_LookEditor);
        m_Photo = new FIELD_PHOTO(model);
        m_Motion = new FIELD_MOTION(model, m_LookEditor);
        m_BackName = new FIELD_BACKNAME(model);
        m_BackNumber = new FIELD_BACK_NUBMER(model);
        m_Emblem = new FIELD_EMBLEM(model);
        // Comes last, since it collects the panels made above. A panel's position must equal its
        // enum value: m_Face stands at index 2, as eCTS_FACE does.
        m_StyleGroup =
            [m_Looks, m_stName, m_Face, m_Body, m_Style, m_Photo, m_Motion, m_BackName, m_BackNumber, m_Emblem];
    }

    /// <summary>
    /// The values serve as array indexes, so a new entry needs a matching one at the same position
    /// in s_menu and m_StyleGroup.
    /// </summary>
    private enum E_STYLE_GROUP
    {
        eCTS_NONE,
        eCTS_PLAYER_NAME,
        eCTS_FACE,
        eCTS_BODY,
        eCTS_STYLE,
        eCTS_TAKE_PHOTO,
        eCTS_MOTION,
        eCTS_BACK_NAME,
        eCTS_BACK_NUMBER,
        eCTS_EMBLEM,
    }

    public override bool HasSelection => m_ePrevPage != E_STYLE_GROUP.eCTS_NONE;

    private LookPanel Current => m_StyleGroup[(int)m_ePrevPage];

    /// <summary>
    /// Goes straight to the name panel, whichever panel is open when the answer arrives.
    /// </summary>
    public void ANS_TEAMCARD_CUSTOMIZE_NAME(A_TEAMCARD_CUSTOMIZE_NAME answer) => m_stName.ANS_TEAMCARD_CUSTOMIZE_NAME(answer);

    public override void FillData()
    {
        Current.FillData();
        Current.Pose();
    }

    /// <summary>
    /// Returns to the preset looks on opening as well as on closing. A call that changes nothing is
    /// ignored, so it does not close the panel in use.
    /// </summary>
    public override void SetActive(bool bActive)
    {
        if (bActive != GetActive())
        {
            base.SetActive(bActive);
            ClearSelectPanel();
        }
    }

    /// <summary>Closes the panel, and discards what was tried but not bought.</summary>
    public override void ClearSelection()
    {
        // Resets the card first, because ClearSelectPanel refills the preset panel, which should
        // show the restored card.
        m_Model.ResetAcePlayerCard();
        ClearSelectPanel();
    }

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        int page = Array.IndexOf(s_menu, iControl);
        // Rejects both -1, for a control that is not in the menu, and 0, the placeholder of the
        // preset looks, which no toggle opens.
        if (page <= 0)
        {
            return false;
        }

        // A toggle going off counts as handled but closes nothing; the panel is swapped only when
        // another page is set.
        if (bOn)
        {
            SetStylePage((E_STYLE_GROUP)page);
        }

        return true;
    }

    protected override void OnBind() => m_ePrevPage = E_STYLE_GROUP.eCTS_NONE;

    /// <summary>Closes the open panel, and shows the preset looks.</summary>
    private void ClearSelectPanel()
    {
        Array.ForEach(m_StyleMenuGroup, toggle => toggle.SetSilently(false));
        SetStylePage(E_STYLE_GROUP.eCTS_NONE);
    }

    /// <summary>
    /// Choosing the page that is already open only refills it, without leaving it or moving the
    /// focus.
    /// </summary>
    private void SetStylePage(E_STYLE_GROUP page)
    {
        bool opens = page != m_ePrevPage;
        if (opens)
        {
            // Current still means the old panel here. It changes with the assignment to
            // m_ePrevPage, so the two calls before it act on the old panel and the one after it on
            // the new.
            Current.Leave();
            Current.SetActive(false);
            m_ePrevPage = page;
            Current.SetActive(true);
        }

        FillData();
        if (opens)
        {
            // Runs after the panel is active and filled. Panels without an input field are skipped
            // by the null check.
            Current.Root.GetInChildren<InputField>()?.Focus();
        }
    }
}
