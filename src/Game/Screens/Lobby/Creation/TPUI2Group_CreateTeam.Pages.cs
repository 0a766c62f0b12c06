namespace Longball.Game.Screens.Lobby;

// The four pages, and what their controls do to the player's look.
public sealed partial class TPUI2Group_CreateTeam
{
    private const int FacesPerSkin = 10;

    // Metres between the faces of the shortest and of the tallest player.
    private const float FaceHeightRange = 0.27f;

    private static readonly Dictionary<E_STYLE_GROUP, Page> s_pages = new()
    {
        [E_STYLE_GROUP.eCTS_FACE] = new("Panel/Face", Texts.FaceGuide, Gesture: 4),
        [E_STYLE_GROUP.eCTS_BODY] = new("Panel/Body", Texts.BodyGuide, Gesture: 2),
        [E_STYLE_GROUP.eCTS_STYLE] = new("Panel/Style", Texts.StyleGuide, Gesture: 2),
        [E_STYLE_GROUP.eCTS_PLAYER_NAME] = new("Panel/PlayerName", Texts.NameGuide, Gesture: 3),
    };

    private Dictionary<E_STYLE_GROUP, SceneObject> m_StyleGroup = [];
    private Slider[] m_Shapes = [];
    private Slider m_Skin = null!, m_Beard = null!, m_Height = null!, m_Body = null!, m_Hair = null!, m_Goggles = null!;
    private Text m_HeightText = null!;
    private Choice m_TopStyle, m_PantsStyle, m_CapStyle, m_HitStyle;
    private uint[] m_SkinGroupUID = [], m_FaceGroupUID = [], m_HairGroupUID = [], m_BeardGroupUID = [];

    private enum E_STYLE_GROUP
    {
        eCTS_NONE,
        eCTS_PLAYER_NAME,
        eCTS_FACE,
        eCTS_BODY,
        eCTS_STYLE,
    }

    private static bool InFeet => GAME_OPTION_MANAGER.UsesFeet;

    public override void OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        if (!bOn)
        {
            return;
        }

        switch (iControl)
        {
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE: OpenPage(E_STYLE_GROUP.eCTS_FACE); break;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY: OpenPage(E_STYLE_GROUP.eCTS_BODY); break;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE: OpenPage(E_STYLE_GROUP.eCTS_STYLE); break;
            case BTC_TYPE2.eBTC_CREATETEAM_ACTIVE_NAME: OnClick(iControl); break;
            case BTC_TYPE2.eBTC_CREATETEAM_RIGHT_BATTER: Wear(ref Look.m_HandType, PLAYER_HAND.ePH_RTRH); break;
            case BTC_TYPE2.eBTC_CREATETEAM_LEFT_BATTER: Wear(ref Look.m_HandType, PLAYER_HAND.ePH_LTLH); break;
            case BTC_TYPE2.eBTC_CREATETEAM_HELMET_STYLE_1: Wear(ref Look.m_HelmetType, CS_HELMET.E_CAP); break;
            case BTC_TYPE2.eBTC_CREATETEAM_HELMET_STYLE_2: Wear(ref Look.m_HelmetType, CS_HELMET.E_HELMET); break;
            case BTC_TYPE2.eBTC_CREATETEAM_TOP_STYLE_1: Wear(ref Look.m_UnderShirts, CS_UNDER_SHIRTS.E_NONE); break;
            case BTC_TYPE2.eBTC_CREATETEAM_TOP_STYLE_2: Wear(ref Look.m_UnderShirts, CS_UNDER_SHIRTS.E_USED); break;
            case BTC_TYPE2.eBTC_CREATETEAM_BOTTOM_STYLE_1: Wear(ref Look.m_PantsType, CS_PANTS.eCP_NORMAL); break;
            case BTC_TYPE2.eBTC_CREATETEAM_BOTTOM_STYLE_2: Wear(ref Look.m_PantsType, CS_PANTS.eCP_SHORT1); break;
        }
    }

    public override void OnValueChange(BTC_TYPE2 iControl, float fValue)
    {
        int step = (int)fValue;
        switch (iControl)
        {
            case >= BTC_TYPE2.eBTC_CREATETEAM_FACE_SHAPE1 and <= BTC_TYPE2.eBTC_CREATETEAM_FACE_SHAPE5:
                ChangeShape(iControl - BTC_TYPE2.eBTC_CREATETEAM_FACE_SHAPE1, (byte)step);
                break;
            case BTC_TYPE2.eBTC_CREATETEAM_SKIN: ChangeFace(step); break;
            case BTC_TYPE2.eBTC_CREATETEAM_BEARD: Wear(ref Costume(COSTUME_INVENTORY.eCI_BEARD), m_BeardGroupUID[step]); break;
            case BTC_TYPE2.eBTC_CREATETEAM_HAIR: Wear(ref Costume(COSTUME_INVENTORY.eCI_HAIR), m_HairGroupUID[step]); break;
            case BTC_TYPE2.eBTC_CREATETEAM_GOGGLE: Wear(ref Look.m_GogglesType, (CS_GOGGLES)step); break;
            case BTC_TYPE2.eBTC_CREATETEAM_HEIGHT: ChangeHeight(); break;
            case BTC_TYPE2.eBTC_CREATETEAM_BODY: ChangeBuild(fValue); break;
        }
    }

    private static void Wear<T>(ref T worn, T chosen) where T : struct
    {
        if (!worn.Equals(chosen))
        {
            worn = chosen;
            Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_REFRESH_MODEL, 0);
        }
    }

    private static uint[] CostumesOf(COSTUME_ITEM_TYPE type) =>
        [.. KOV.TBL.Get<SI2CostumeItemTBL>().GetCostumeItemList(type).Select(item => item.m_UID)];

    private void BindPages()
    {
        m_StyleGroup = s_pages.ToDictionary(page => page.Key, page => Find<SceneObject>(page.Value.Path));
        Bind(out m_Skin, "Panel/Face/Skin/Slider");
        Bind(out m_Beard, "Panel/Face/Beard/Slider");
        m_Shapes = [.. PlayerCostumeData.ChosenShapes.Select((_, i) => Find<Slider>($"Panel/Face/Slider{i + 1}/Slider"))];
        Bind(out m_Height, "Panel/Body/Height/Slider");
        Bind(out m_HeightText, "Panel/Body/HeightText");
        Bind(out m_Body, "Panel/Body/Body/Slider");
        Bind(out m_Hair, "Panel/Body/Hair/Slider");
        Bind(out m_Goggles, "Panel/Body/Goggles/Slider");
        m_HitStyle = FindChoice("Panel/Style/HitStyle");
        m_CapStyle = FindChoice("Panel/Style/CapStyle");
        m_TopStyle = FindChoice("Panel/Style/TopStyle");
        m_PantsStyle = FindChoice("Panel/Style/PantsStyle");

        Choice FindChoice(string path) => new(Find<Toggle>($"{path}/Toggle1"), Find<Toggle>($"{path}/Toggle2"));
    }

    private void ListCostumes()
    {
        COSTUME_ITEM_TYPE[] faces =
            [COSTUME_ITEM_TYPE.E_YELLOW_FACE, COSTUME_ITEM_TYPE.E_BLACK_FACE, COSTUME_ITEM_TYPE.E_WHITE_FACE];
        m_FaceGroupUID = [.. faces.SelectMany(type => CostumesOf(type).Take(FacesPerSkin))];
        m_SkinGroupUID = CostumesOf(COSTUME_ITEM_TYPE.E_SKIN);
        m_HairGroupUID = CostumesOf(COSTUME_ITEM_TYPE.E_HAIR);
        m_BeardGroupUID = CostumesOf(COSTUME_ITEM_TYPE.E_BEARD);
    }

    private ref uint Costume(COSTUME_INVENTORY place) => ref Look.m_CInventory[(int)place];

    private void OpenPage(E_STYLE_GROUP page)
    {
        foreach ((E_STYLE_GROUP each, SceneObject root) in m_StyleGroup)
        {
            root.SetActive(each == page);
        }

        m_GuideText.Value = s_pages[page].Guide;
        Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_ANIMATION, s_pages[page].Gesture);
        KOV.GAME_CAMERA.ActiveCamera(
            page == E_STYLE_GROUP.eCTS_FACE ? E_CAMERA_TYPE2.eCT_CREATE_PLAYER_FACE : E_CAMERA_TYPE2.eCT_CREATE_PLAYER_BASIC);
        switch (page)
        {
            case E_STYLE_GROUP.eCTS_FACE: ShowFace(); break;
            case E_STYLE_GROUP.eCTS_BODY: ShowBody(); break;
            case E_STYLE_GROUP.eCTS_STYLE: ShowStyle(); break;
            case E_STYLE_GROUP.eCTS_PLAYER_NAME: m_NameField.Focus(); break;
        }
    }

    private void ShowFace()
    {
        // The camera's row suits the shortest player.
        float lowest = KOV.GAME_CAMERA.MAIN_TRANSFORM.Position.Y;
        KOV.GAME_CAMERA.AdjustCameraPosY(lowest, lowest + FaceHeightRange, Look.m_fHeight);
        ShowCostume(m_Skin, m_FaceGroupUID, COSTUME_INVENTORY.eCI_FACE);
        ShowCostume(m_Beard, m_BeardGroupUID, COSTUME_INVENTORY.eCI_BEARD);
        foreach ((Slider slider, CS_FACE_VALUE shape) in m_Shapes.Zip(PlayerCostumeData.ChosenShapes))
        {
            slider.SetSilently(Look.GetFaceData(shape));
        }
    }

    private void ShowBody()
    {
        (m_Height.Min, m_Height.Max) = InFeet ? (5.479f, 6.43045f) : (167, 196);
        m_Height.SetSilently(float.Lerp(m_Height.Min, m_Height.Max, Look.m_fHeight));
        ShowHeight();
        m_Body.SetSilently(Look.GetBodyData(CS_BODY.eCB_FAT));
        m_Goggles.SetSilently((int)Look.m_GogglesType);
        ShowCostume(m_Hair, m_HairGroupUID, COSTUME_INVENTORY.eCI_HAIR);
    }

    private void ShowHeight()
    {
        int inches = (int)MathF.Round(m_Height.Value * 12);
        m_HeightText.Value = InFeet ? $"{inches / 12}′ {inches % 12}″" : $"{m_Height.Value:F0} cm";
    }

    private void ShowStyle()
    {
        if (Look.m_HelmetType == CS_HELMET.E_NONE)
        {
            Wear(ref Look.m_HelmetType, CS_HELMET.E_CAP);
        }

        m_HitStyle.Show(first: Look.IS_LEFTHITTER);
        m_CapStyle.Show(first: Look.m_HelmetType == CS_HELMET.E_CAP);
        m_TopStyle.Show(first: Look.m_UnderShirts == CS_UNDER_SHIRTS.E_NONE);
        m_PantsStyle.Show(first: Look.m_PantsType == CS_PANTS.eCP_NORMAL);
    }

    private void ShowCostume(Slider slider, uint[] offered, COSTUME_INVENTORY place)
    {
        slider.Max = offered.Length - 1;
        slider.SetSilently(Math.Max(0, Array.IndexOf(offered, Costume(place))));
    }

    private void ChangeShape(int slider, byte weight)
    {
        Look.m_BSFaceValue[(int)PlayerCostumeData.ChosenShapes[slider]] = weight;
        Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_FACE_VALUE1 + slider, weight);
    }

    private void ChangeFace(int face)
    {
        Look.m_SkinType = (CS_SKIN_TYPE)(face / FacesPerSkin);
        Look.SetSkin(m_SkinGroupUID[face / FacesPerSkin]);
        Wear(ref Costume(COSTUME_INVENTORY.eCI_FACE), m_FaceGroupUID[face]);
    }

    private void ChangeHeight()
    {
        Look.SetHeight(m_Height.Normalized);
        ShowHeight();
        Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_HEIGHT, 0);
    }

    private void ChangeBuild(float fat)
    {
        Look.SetBodyData(CS_BODY.eCB_FAT, fat);
        Stage.Execute(E_GROUND_COMMAND.eGC_CREATETEAM_CHANGE_BODYFAT, 0);
    }

    /// <param name="Guide">The line at the top.</param>
    /// <param name="Gesture">The stage's number of what the player does meanwhile.</param>
    private sealed record Page(string Path, TextId Guide, int Gesture);

    private readonly record struct Choice(Toggle First, Toggle Second)
    {
        public void Show(bool first) => (first ? First : Second).SetSilently(true);
    }
}
