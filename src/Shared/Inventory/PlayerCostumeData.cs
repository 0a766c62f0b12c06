namespace Longball.Game.Inventory;

/// <summary>The look of one player: head, build, gear, hands, name and number. Every card owns one.</summary>
public sealed partial class PlayerCostumeData
{
    private const ushort DefaultPhotoPose = 100;

    /// <summary>The shapes of the face that a user may set: jaw, eyes, nose, cheeks and chin.</summary>
    public static readonly CS_FACE_VALUE[] ChosenShapes =
    [
        CS_FACE_VALUE.eCFV_SQUARE, CS_FACE_VALUE.eCFV_EYES, CS_FACE_VALUE.eCFV_NOSE_W,
        CS_FACE_VALUE.eCFV_FACE_19, CS_FACE_VALUE.eCFV_FACE_20,
    ];

    public byte m_ChangedCount;
    public CS_SKIN_TYPE m_SkinType;

    /// <summary>Percentages, indexed by <see cref="CS_FACE_VALUE"/>.</summary>
    public readonly byte[] m_BSFaceValue = new byte[20];

    /// <summary>Percentages, indexed by <see cref="CS_BODY"/>.</summary>
    public readonly byte[] m_BSBodyValue = new byte[1];

    /// <summary>Costume item ids, indexed by <see cref="COSTUME_INVENTORY"/>; 0 is none.</summary>
    public readonly uint[] m_CInventory = new uint[4];

    /// <summary>Item table ids, indexed by <see cref="PLAYER_ITEM_EQUIP_SLOT"/>; 0 is none.</summary>
    public readonly uint[] m_EquipItemTblID = new uint[6];

    /// <summary>0 is 1670 mm and 1 is 1960 mm; figures clamp it to that range.</summary>
    public float m_fHeight;
    public CS_UNDER_SHIRTS m_UnderShirts;
    public CS_PANTS m_PantsType;
    public CS_GUARDS m_GuardsType;
    public CS_GOGGLES m_GogglesType;
    public CS_ARMBAND m_ArmbandType;
    public CS_HELMET m_HelmetType;
    public ushort m_usPhotoID;

    /// <summary>The batting stance or, for a pitcher, the pitching form.</summary>
    public byte m_FormType;
    public PLAYER_HAND m_HandType;
    public string m_BackName = "";
    public string m_PlayerName = "";
    public byte m_BackNo;

    public PlayerCostumeData() => Clear();

    public bool IS_LEFTHITTER => m_HandType is PLAYER_HAND.ePH_RTLH or PLAYER_HAND.ePH_LTLH;
    public bool IS_LEFT_DEFENDER => m_HandType is PLAYER_HAND.ePH_LTRH or PLAYER_HAND.ePH_LTLH or PLAYER_HAND.ePH_LTBH;
    public bool IS_SWITCH_HITTER => m_HandType is PLAYER_HAND.ePH_RTBH or PLAYER_HAND.ePH_LTBH;

    public PITCHER_HAND GetPitcherHand() =>
        (IS_LEFT_DEFENDER ? PITCHER_HAND.ePH_LP_OVER : PITCHER_HAND.ePH_RP_OVER) + (m_FormType <= 2 ? m_FormType : 0);

    /// <summary>A blend-shape weight; 100 is the full shape.</summary>
    public float GetFaceData(CS_FACE_VALUE index) => m_BSFaceValue[(int)index];

    /// <summary>A fraction; 1 is the full shape.</summary>
    public float GetBodyData(CS_BODY index) => m_BSBodyValue[(int)index] * 0.01f;

    public void SetFaceData(CS_FACE_VALUE index, float fraction) => m_BSFaceValue[(int)index] = (byte)(fraction * 100f);

    public void SetBodyData(CS_BODY index, float fraction) => m_BSBodyValue[(int)index] = (byte)(fraction * 100f);

    public void SetSkin(uint costumeItem) => m_CInventory[(int)COSTUME_INVENTORY.eCI_SKIN] = costumeItem;

    public void SetFace(uint costumeItem) => m_CInventory[(int)COSTUME_INVENTORY.eCI_FACE] = costumeItem;

    public void SetHair(uint costumeItem) => m_CInventory[(int)COSTUME_INVENTORY.eCI_HAIR] = costumeItem;

    public void SetBeard(uint costumeItem) => m_CInventory[(int)COSTUME_INVENTORY.eCI_BEARD] = costumeItem;

    public void SetHeight(float fraction) => m_fHeight = fraction;

    public void SetGoogleData(CS_GOGGLES goggles) => m_GogglesType = goggles;

    public void Clear()
    {
        m_ChangedCount = m_FormType = m_BackNo = 0;
        m_SkinType = CS_SKIN_TYPE.E_YELLOW;
        Array.Clear(m_BSFaceValue);
        Array.Clear(m_BSBodyValue);
        Array.Clear(m_CInventory);
        Array.Clear(m_EquipItemTblID);
        m_fHeight = 1.8f;
        m_UnderShirts = CS_UNDER_SHIRTS.E_NONE;
        m_PantsType = CS_PANTS.eCP_NORMAL;
        m_GuardsType = CS_GUARDS.eCG_ALL;
        m_GogglesType = CS_GOGGLES.E_NONE;
        m_ArmbandType = CS_ARMBAND.E_BOTH;
        m_HelmetType = CS_HELMET.E_NONE;
        m_usPhotoID = DefaultPhotoPose;
        m_HandType = PLAYER_HAND.ePH_RTRH;
        m_BackName = m_PlayerName = "";
    }

    /// <summary>Copies everything but <see cref="m_ChangedCount"/>, which the server sets.</summary>
    public void CopyData(PlayerCostumeData source)
    {
        m_SkinType = source.m_SkinType;
        source.m_BSFaceValue.CopyTo(m_BSFaceValue, 0);
        source.m_BSBodyValue.CopyTo(m_BSBodyValue, 0);
        source.m_CInventory.CopyTo(m_CInventory, 0);
        source.m_EquipItemTblID.CopyTo(m_EquipItemTblID, 0);
        m_fHeight = source.m_fHeight;
        m_UnderShirts = source.m_UnderShirts;
        m_PantsType = source.m_PantsType;
        m_GuardsType = source.m_GuardsType;
        m_GogglesType = source.m_GogglesType;
        m_ArmbandType = source.m_ArmbandType;
        m_HelmetType = source.m_HelmetType;
        m_usPhotoID = source.m_usPhotoID;
        m_FormType = source.m_FormType;
        m_HandType = source.m_HandType;
        m_BackName = source.m_BackName;
        m_PlayerName = source.m_PlayerName;
        m_BackNo = source.m_BackNo;
    }

    /// <summary>Converts the look to the form that packets use.</summary>
    public LookBlock ToBlock() => new(
        (byte)m_SkinType, [.. m_BSFaceValue], m_BSBodyValue[(int)CS_BODY.eCB_FAT],
        Array.ConvertAll(m_CInventory, id => (int)id), m_fHeight, (byte)m_UnderShirts, (byte)m_PantsType,
        (byte)m_GuardsType, (byte)m_GogglesType, (byte)m_ArmbandType, (byte)m_HelmetType, m_usPhotoID,
        (byte)m_HandType, m_FormType, m_BackName, m_PlayerName, m_BackNo);
}
