namespace Longball.Game.Screens.Shop;

/// <summary>The look of a package and of its opening.</summary>
public enum PACKAGE_TYPE
{
    E_NONE,
    E_BRONZE,
    E_SILVER,
    E_GOLD,
    E_PLATINUM,
    E_DIAMOND,
    E_FREE,
    E_ADS,
    E_WIN,
    E_BOX,
}

/// <summary>
/// The sealed pack: it appears, waits for a click and bursts. The better its best card, the longer the light grows. The user's
/// own player does not count.
/// </summary>
public sealed class TPU2_OpenPackGetItem : TPUIObject
{
    /// <summary>The highest grade with its own light. Icons, whose grade is 8, have the same light.</summary>
    private const int BrightestGrade = 6;

    private static readonly Dictionary<PACKAGE_TYPE, (string State, Color Light)> s_looks = new()
    {
        [PACKAGE_TYPE.E_BRONZE] = ("Normal", Color.Hex(0x5B8CFF)),
        [PACKAGE_TYPE.E_SILVER] = ("Silver", Color.Hex(0xA9BBE8)),
        [PACKAGE_TYPE.E_GOLD] = ("Gold", Color.Hex(0xFFB52E)),
        [PACKAGE_TYPE.E_PLATINUM] = ("Platinum", Color.Hex(0xB05CFF)),
        [PACKAGE_TYPE.E_DIAMOND] = ("Diamond", Color.Hex(0xFF5A66)),
        [PACKAGE_TYPE.E_FREE] = ("Time", Color.Hex(0x4FC3FF)),
        [PACKAGE_TYPE.E_ADS] = ("Free", Color.Hex(0x4FD98A)),
        [PACKAGE_TYPE.E_WIN] = ("Trophy", Color.Hex(0xFF8A3C)),
        [PACKAGE_TYPE.E_BOX] = ("Box", Color.Hex(0x3CCB9B)),
    };

    [At("ItemInfo/Item")] private readonly TPU2_UIPackItem m_PackItem = new();
    [At("ItemInfo")] private readonly SceneObject m_GetItemGroup = null!;
    [At("Stage/Package")] private readonly ClipPlayer m_Ani_GachaPack = null!;
    [At(".")] private readonly ClipPlayer m_Light = null!;
    [At("Stage/Package/CardPack/Package")] private readonly SceneObject m_Pictures = null!;
    [At("Stage/Package/CardPack/Package/CardPack/Badge_Pack")] private readonly SceneObject m_ImgPackShowBannerType = null!;
    [At("Name/Text")] private readonly Text m_Name = null!;
    [At("Name/Reason")] private readonly Text m_Reason = null!;
    private string m_Intro = "", m_Loop = "", m_Open = "", m_Burst = "";
    private bool m_Exchanged;
    private int m_BestGrade;
    private int m_LightGrade;

    /// <summary>Returns the colour of a pack's light. An unknown type gets that of the ad packs.</summary>
    public static Color LightOf(PACKAGE_TYPE type) => LookOf(type).Light;

    public void FillDataPackImg(SI_ITEM package, PACKAGE_TYPE type)
    {
        Texture? picture = GameUtil.GetShopPicture(package.m_IconFileName);
        m_Pictures.GetAllInChildren<RawImage>().ForEach(part => part.Texture = picture);
        m_ImgPackShowBannerType.SetActive(
            KOV.TBL.Get<SI2DPPackageInfoTBL>().FindPackInfo(package.m_UID) is { m_btSHowBannerType: 1 });
        m_Name.Value = SI2StringTBL.GetString(package.m_NameStrID);
        m_Reason.Value = Icons.FeatOfLetter(package.m_UID) is { } feat ? GameUtil.DescribeFeat(feat) : "";
        m_Intro = LookOf(type).State;
        m_Loop = $"{m_Intro}_Loop";
        m_Open = $"{m_Intro}_Open";
        m_LightGrade = 0;
    }

    public void StartIntro() => m_Ani_GachaPack.Play(m_Intro);

    /// <param name="bestGrade">The highest grade of the cards inside, except the user's own player; 0 if there are none.</param>
    public void StartOpen(int bestGrade)
    {
        m_GetItemGroup.SetActive(true);
        m_Ani_GachaPack.Play(m_Open);
        m_BestGrade = Math.Clamp(bestGrade, 1, BrightestGrade);
        m_Burst = $"Burst{m_BestGrade}";
        m_LightGrade = 1;
        m_Light.Play("Rise1");
    }

    public bool IsEndIntroAni() => m_Ani_GachaPack.Current == m_Loop;

    public bool IsPlaying_StartOpen() => IsPlaying(m_Ani_GachaPack, m_Open) || IsPlaying(m_Light, m_Burst);

    /// <summary>Shows one entry in place of the pack.</summary>
    public void FillData(PACK_ITEM_DATA entry)
    {
        m_Ani_GachaPack.SetActive(false);
        m_GetItemGroup.SetActive(true);
        m_PackItem.SetActive(true);
        m_PackItem.FillData(entry);
        m_Exchanged = entry.m_OverCount > 0;
    }

    /// <summary>Hides the text below a card if copies of it were exchanged for rubies.</summary>
    public void AniCardToRuby()
    {
        if (m_Exchanged)
        {
            m_PackItem.ActiveCardTextInfo(false);
        }
    }

    /// <summary>Plays the light's clips, one after the other. The last one bursts the pack.</summary>
    protected override void OnUpdate()
    {
        if (m_LightGrade > 0 && !m_Light.IsPlaying && m_LightGrade <= m_BestGrade)
        {
            m_Light.Play(m_LightGrade < m_BestGrade ? $"Rise{m_LightGrade + 1}" : m_Burst);
            m_LightGrade++;
        }
    }

    private static (string State, Color Light) LookOf(PACKAGE_TYPE type) =>
        s_looks.GetValueOrDefault(type, s_looks[PACKAGE_TYPE.E_ADS]);

    /// <summary>Whether a clip is still playing, or has not begun yet.</summary>
    private static bool IsPlaying(ClipPlayer clips, string name) => clips.Current != name || clips.NormalizedTime < 1;
}
