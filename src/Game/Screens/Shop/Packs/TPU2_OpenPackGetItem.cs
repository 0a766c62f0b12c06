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

/// <summary>The sealed pack: it comes in, waits for the tap and bursts.</summary>
public sealed class TPU2_OpenPackGetItem : TPUIObject
{
    private SceneObject m_GetItemGroup = null!;
    private ClipPlayer m_Ani_GachaPack = null!;
    private RawImage m_ImgPackBG = null!;
    private RawImage m_ImgPackBGEff = null!;
    private SceneObject m_ImgPackShowBannerType = null!;
    private string m_State = "";

    public void FillDataPackImg(SI_ITEM package, PACKAGE_TYPE type)
    {
        m_ImgPackBG.Texture = m_ImgPackBGEff.Texture =
            Texture.Load($"UIPrefabs/Texture/ShopItemIcon/{package.m_IconFileName}");
        m_State = StateOf(type);
        m_ImgPackShowBannerType.SetActive(
            KOV.TBL.Get<SI2DPPackageInfoTBL>().FindPackInfo(package.m_UID) is { m_btSHowBannerType: 1 });
    }

    public void StartIntro() => m_Ani_GachaPack.Play(m_State);

    public void StartOpen()
    {
        m_GetItemGroup.SetActive(true);
        m_Ani_GachaPack.Play($"{m_State}_Open");
    }

    public bool IsEndIntroAni() => m_Ani_GachaPack.Current == $"{m_State}_Loop";

    public bool IsPlaying_StartOpen() => m_Ani_GachaPack.Current != $"{m_State}_Open" || m_Ani_GachaPack.NormalizedTime < 1;

    protected override void OnBind()
    {
        Bind(out m_GetItemGroup, "ItemInfo");
        Bind(out m_Ani_GachaPack, "Package");
        Bind(out m_ImgPackBG, "Package/CardPack/Package/CardPack");
        Bind(out m_ImgPackShowBannerType, "Package/CardPack/Package/CardPack/Badge_Pack");
        Bind(out m_ImgPackBGEff, "Package/CardPack/Package/CardPack/EffectPack");
    }

    private static string StateOf(PACKAGE_TYPE type) => type switch
    {
        PACKAGE_TYPE.E_BRONZE => "Normal",
        PACKAGE_TYPE.E_SILVER => "Silver",
        PACKAGE_TYPE.E_GOLD => "Gold",
        PACKAGE_TYPE.E_PLATINUM => "Platinum",
        PACKAGE_TYPE.E_DIAMOND => "Diamond",
        PACKAGE_TYPE.E_FREE => "Time",
        PACKAGE_TYPE.E_WIN => "Trophy",
        PACKAGE_TYPE.E_BOX => "Box",
        _ => "Free",
    };
}
