namespace Longball.Game.Screens.Team;

public enum LookPage
{
    Face,
    Body,
    Style,
}

/// <summary>
/// Sliders and choices for face, body and style, on the layout <c>Look/Pages</c>. The figure shows each change at once.
/// </summary>
public sealed class LookEditor(ILookModel model) : TPUIObject
{
    private const int FacesPerSkin = 10;

    // Degrees to turn the figure to show its hair. Headgear hides the hair from the front, a helmet's flap from one side.
    private const int HairTurn = 125;

    /// <summary>The pages, indexed by <see cref="LookPage"/>.</summary>
    [At("{Face,Body,Style}")] private readonly SceneObject[] m_Pages = [];
    [At("Face/Slider{1..5}/Slider")] private readonly Slider[] m_Shapes = [];
    [At("Face/Skin/Slider")] private readonly Slider m_Skin = null!;
    [At("Face/Beard/Slider")] private readonly Slider m_Beard = null!;
    [At("Body/Height/Slider")] private readonly Slider m_Height = null!;
    [At("Body/Body/Slider")] private readonly Slider m_Body = null!;
    [At("Body/Hair/Slider")] private readonly Slider m_Hair = null!;
    [At("Body/Goggles/Slider")] private readonly Slider m_Goggles = null!;
    [At("Body/HeightText")] private readonly Text m_HeightText = null!;
    [At("Style/TopStyle/Toggle{1..2}")] private readonly Toggle[] m_TopStyle = [];
    [At("Style/PantsStyle/Toggle{1..2}")] private readonly Toggle[] m_PantsStyle = [];
    [At("Style/CapStyle/Toggle{1..2}")] private readonly Toggle[] m_CapStyle = [];
    [At("Style/HitStyle/Toggle{1..2}")] private readonly Toggle[] m_HitStyle = [];
    private uint[] m_SkinGroupUID = [], m_FaceGroupUID = [], m_HairGroupUID = [], m_BeardGroupUID = [];

    private static bool InFeet => GAME_OPTION_MANAGER.UsesFeet;

    private PlayerCostumeData Look => model.Look;

    /// <summary>Shows one page, filled from the current look; null hides all pages.</summary>
    public void ShowPage(LookPage? page)
    {
        foreach ((int index, SceneObject root) in m_Pages.Index())
        {
            root.SetActive((LookPage)index == page);
        }

        switch (page)
        {
            case LookPage.Face: FillFace(); break;
            case LookPage.Body: FillBody(); break;
            case LookPage.Style: FillStyle(); break;
        }
    }

    public override bool OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        switch (iControl)
        {
            case BTC_TYPE2.eBTC_CREATETEAM_RIGHT_BATTER: return Choose(ref Look.m_HandType, PLAYER_HAND.ePH_RTRH);
            case BTC_TYPE2.eBTC_CREATETEAM_LEFT_BATTER: return Choose(ref Look.m_HandType, PLAYER_HAND.ePH_LTLH);
            case BTC_TYPE2.eBTC_CREATETEAM_HELMET_STYLE_1: return Choose(ref Look.m_HelmetType, CS_HELMET.E_CAP);
            case BTC_TYPE2.eBTC_CREATETEAM_HELMET_STYLE_2: return Choose(ref Look.m_HelmetType, CS_HELMET.E_HELMET);
            case BTC_TYPE2.eBTC_CREATETEAM_TOP_STYLE_1: return Choose(ref Look.m_UnderShirts, CS_UNDER_SHIRTS.E_NONE);
            case BTC_TYPE2.eBTC_CREATETEAM_TOP_STYLE_2: return Choose(ref Look.m_UnderShirts, CS_UNDER_SHIRTS.E_USED);
            case BTC_TYPE2.eBTC_CREATETEAM_BOTTOM_STYLE_1: return Choose(ref Look.m_PantsType, CS_PANTS.eCP_NORMAL);
            case BTC_TYPE2.eBTC_CREATETEAM_BOTTOM_STYLE_2: return Choose(ref Look.m_PantsType, CS_PANTS.eCP_SHORT1);
            default: return false;
        }

        // Both toggles of a pair report a change; only the one that is now on counts.
        bool Choose<T>(ref T worn, T chosen) where T : struct
        {
            if (bOn)
            {
                Wear(ref worn, chosen);
            }

            return true;
        }
    }

    public override bool OnValueChange(BTC_TYPE2 iControl, float fValue)
    {
        int step = (int)fValue;
        if (m_Pages[(int)LookPage.Body].ActiveSelf)
        {
            ShowHair(iControl == BTC_TYPE2.eBTC_CREATETEAM_HAIR);
        }

        switch (iControl)
        {
            case >= BTC_TYPE2.eBTC_CREATETEAM_FACE_SHAPE1 and <= BTC_TYPE2.eBTC_CREATETEAM_FACE_SHAPE5:
                int shape = iControl - BTC_TYPE2.eBTC_CREATETEAM_FACE_SHAPE1;
                Look.m_BSFaceValue[(int)PlayerCostumeData.ChosenShapes[shape]] = (byte)step;
                model.ApplyFaceData();
                return true;
            case BTC_TYPE2.eBTC_CREATETEAM_SKIN: ChangeFace(step); return true;
            case BTC_TYPE2.eBTC_CREATETEAM_BEARD:
                Wear(ref Costume(COSTUME_INVENTORY.eCI_BEARD), m_BeardGroupUID[step]);
                return true;
            case BTC_TYPE2.eBTC_CREATETEAM_HAIR: Wear(ref Costume(COSTUME_INVENTORY.eCI_HAIR), m_HairGroupUID[step]); return true;
            case BTC_TYPE2.eBTC_CREATETEAM_GOGGLE: Wear(ref Look.m_GogglesType, (CS_GOGGLES)step); return true;
            case BTC_TYPE2.eBTC_CREATETEAM_HEIGHT:
                Look.SetHeight(m_Height.Normalized);
                ShowHeight();
                model.ApplyHeight();
                return true;
            case BTC_TYPE2.eBTC_CREATETEAM_BODY:
                Look.SetBodyData(CS_BODY.eCB_FAT, fValue);
                model.ApplyBodyData();
                return true;
            default: return false;
        }
    }

    protected override void OnBind() => BuildCustomizeGroupData();

    private static uint[] CostumesOf(COSTUME_ITEM_TYPE type) =>
        [.. KOV.TBL.Get<SI2CostumeItemTBL>().GetCostumeItemList(type).Select(item => item.m_UID)];

    private void BuildCustomizeGroupData()
    {
        COSTUME_ITEM_TYPE[] faces =
            [COSTUME_ITEM_TYPE.E_YELLOW_FACE, COSTUME_ITEM_TYPE.E_BLACK_FACE, COSTUME_ITEM_TYPE.E_WHITE_FACE];
        m_FaceGroupUID = [.. faces.SelectMany(type => CostumesOf(type).Take(FacesPerSkin))];
        m_SkinGroupUID = CostumesOf(COSTUME_ITEM_TYPE.E_SKIN);
        m_HairGroupUID = CostumesOf(COSTUME_ITEM_TYPE.E_HAIR);
        m_BeardGroupUID = CostumesOf(COSTUME_ITEM_TYPE.E_BEARD);
    }

    private ref uint Costume(COSTUME_INVENTORY place) => ref Look.m_CInventory[(int)place];

    private void Wear<T>(ref T worn, T chosen) where T : struct
    {
        if (!worn.Equals(chosen))
        {
            worn = chosen;
            model.Redress(keepMotion: chosen is not PLAYER_HAND);
        }
    }

    /// <summary>Moves the camera close to the back of the figure's head, or away to show the whole figure.</summary>
    private void ShowHair(bool close)
    {
        (E_CAMERA_TYPE2 body, E_CAMERA_TYPE2 face) = model.Cameras;
        if (close == (KOV.GAME_CAMERA.CAMERA_TYPE == face))
        {
            return;
        }

        model.Turn(!close ? 0 : Look.IS_LEFTHITTER ? HairTurn : -HairTurn);
        if (close)
        {
            KOV.GAME_CAMERA.AimAtFace(face, Look.m_fHeight);
        }
        else
        {
            KOV.GAME_CAMERA.ActiveCamera(body);
        }
    }

    private void ChangeFace(int face)
    {
        Look.m_SkinType = (CS_SKIN_TYPE)(face / FacesPerSkin);
        Look.SetSkin(m_SkinGroupUID[face / FacesPerSkin]);
        Wear(ref Costume(COSTUME_INVENTORY.eCI_FACE), m_FaceGroupUID[face]);
    }

    private void FillFace()
    {
        ShowCostume(m_Skin, m_FaceGroupUID, COSTUME_INVENTORY.eCI_FACE);
        ShowCostume(m_Beard, m_BeardGroupUID, COSTUME_INVENTORY.eCI_BEARD);
        foreach ((Slider slider, CS_FACE_VALUE shape) in m_Shapes.Zip(PlayerCostumeData.ChosenShapes))
        {
            slider.SetSilently(Look.GetFaceData(shape));
        }
    }

    private void FillBody()
    {
        (m_Height.Min, m_Height.Max) = InFeet
            ? (BBMath.cfFeetHeightMin, BBMath.cfFeetHeightMax)
            : (BBMath.cfCMHeightMin, BBMath.cfCMHeightMax);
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

    private void FillStyle()
    {
        if (Look.m_HelmetType == CS_HELMET.E_NONE)
        {
            Wear(ref Look.m_HelmetType, CS_HELMET.E_CAP);
        }

        Show(m_HitStyle, first: Look.IS_LEFTHITTER);
        Show(m_CapStyle, first: Look.m_HelmetType == CS_HELMET.E_CAP);
        Show(m_TopStyle, first: Look.m_UnderShirts == CS_UNDER_SHIRTS.E_NONE);
        Show(m_PantsStyle, first: Look.m_PantsType == CS_PANTS.eCP_NORMAL);
    }

    private void ShowCostume(Slider slider, uint[] offered, COSTUME_INVENTORY place)
    {
        slider.Max = offered.Length - 1;
        slider.SetSilently(Math.Max(0, Array.IndexOf(offered, Costume(place))));
    }

    private static void Show(Toggle[] pair, bool first) => pair[first ? 0 : 1].SetSilently(true);
}
