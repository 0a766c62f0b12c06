namespace Longball.Game.Screens.Lobby;

// The four pages, and how they change the player's 3D figure.
public sealed partial class TPUI2Group_CreateTeam : ILookModel
{
    private static readonly Dictionary<E_STYLE_GROUP, Page> s_pages = new()
    {
        [E_STYLE_GROUP.eCTS_FACE] = new(LookPage.Face, Texts.FaceGuide, Gesture: 4),
        [E_STYLE_GROUP.eCTS_BODY] = new(LookPage.Body, Texts.BodyGuide, Gesture: 2),
        [E_STYLE_GROUP.eCTS_STYLE] = new(LookPage.Style, Texts.StyleGuide, Gesture: 2),
        [E_STYLE_GROUP.eCTS_PLAYER_NAME] = new(null, Texts.NameGuide, Gesture: 3),
    };

    [At("Panel/Looks")] private readonly LookEditor m_LookEditor;
    [At("Panel/PlayerName")] private readonly SceneObject m_NamePage = null!;

    public TPUI2Group_CreateTeam() => m_LookEditor = new LookEditor(this);

    private enum E_STYLE_GROUP
    {
        eCTS_NONE,
        eCTS_PLAYER_NAME,
        eCTS_FACE,
        eCTS_BODY,
        eCTS_STYLE,
    }

    public PlayerCostumeData Look => m_AcePlayer.m_CostumeInfo;

    public (E_CAMERA_TYPE2 Body, E_CAMERA_TYPE2 Face) Cameras =>
        (E_CAMERA_TYPE2.eCT_CREATE_PLAYER_BASIC, E_CAMERA_TYPE2.eCT_CREATE_PLAYER_FACE);

    public void Redress(bool keepMotion) => Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_REFRESH_MODEL, 0);

    public void Turn(int degrees) => Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_TURN_PLAYER, degrees);

    public void ApplyHeight() => Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_HEIGHT, 0);

    public void ApplyBodyData() => Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_BODYFAT, 0);

    public void ApplyFaceData() => Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_FACE_VALUE1, 0);

    public override void OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        switch (iControl)
        {
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE when bOn: OpenPage(E_STYLE_GROUP.eCTS_FACE); break;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY when bOn: OpenPage(E_STYLE_GROUP.eCTS_BODY); break;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE when bOn: OpenPage(E_STYLE_GROUP.eCTS_STYLE); break;
            case BTC_TYPE2.eBTC_CREATETEAM_ACTIVE_NAME when bOn: OnClick(iControl); break;
        }
    }

    private void OpenPage(E_STYLE_GROUP group)
    {
        Page page = s_pages[group];
        m_GuideText.Value = page.Guide;
        Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_ANIMATION, page.Gesture);
        Turn(0);
        if (group == E_STYLE_GROUP.eCTS_FACE)
        {
            KOV.GAME_CAMERA.AimAtFace(Cameras.Face, Look.m_fHeight);
        }
        else
        {
            KOV.GAME_CAMERA.ActiveCamera(Cameras.Body);
        }

        m_LookEditor.ShowPage(page.Looks);
        m_NamePage.SetActive(group == E_STYLE_GROUP.eCTS_PLAYER_NAME);
        if (m_NamePage.ActiveSelf)
        {
            m_NameField.Focus();
        }
    }

    /// <param name="Looks">The page of the look editor to show; null for none.</param>
    /// <param name="Guide">The hint at the top of the screen.</param>
    /// <param name="Gesture">Number of the motion that the figure plays on this page.</param>
    private sealed record Page(LookPage? Looks, TextId Guide, int Gesture);
}
