namespace Longball.Game.Inventory;

// Fills a look from the design tables or at random.
public sealed partial class PlayerCostumeData
{
    public const float LeastMillimetres = 1670;

    private const float HeightRangeMillimetres = 290;

    /// <summary><see cref="ChangeNameString"/> translates only the names of players of this grade.</summary>
    private const int LocalisedGrade = 8;

    public void DefaultSetting(NM_PLAYER_CARD_BASE player, NM_PLAYER_LOOK look, TBLManager2 tables, SI_LANGUAGE_TYPE language)
    {
        LookUpdate(look, tables);
        m_GuardsType = CS_GUARDS.eCG_ALL;
        m_GogglesType = CS_GOGGLES.E_NONE;
        m_ArmbandType = CS_ARMBAND.E_NONE;
        m_HelmetType = CS_HELMET.E_NONE;
        m_usPhotoID = DefaultPhotoPose;
        m_HandType = player.m_Hand;
        m_BackName = player.m_Name;
        m_BackNo = player.m_BackNo;
        ChangeNameString(player, tables, language);
        SetGear(look);
    }

    /// <summary>
    /// Copies head, build, stance and clothes from a table row. Keeps names, hands and gear, and the hair if the row has none.
    /// </summary>
    public void LookUpdate(NM_PLAYER_LOOK look, TBLManager2 tables)
    {
        var costumes = tables.Get<SI2CostumeItemTBL>();
        m_SkinType = (CS_SKIN_TYPE)look.m_Skin;
        m_UnderShirts = (CS_UNDER_SHIRTS)look.m_Undershirts;
        m_PantsType = (CS_PANTS)look.m_ShortPants;
        m_FormType = look.m_BattingForm;
        look.m_FaceValue.CopyTo(m_BSFaceValue, 0);
        SetSkin(Costume(COSTUME_ITEM_TYPE.E_SKIN, look.m_Skin));
        SetFace(Costume(COSTUME_ITEM_TYPE.E_YELLOW_FACE + look.m_Skin, look.m_Face));
        SetBeard(Costume(COSTUME_ITEM_TYPE.E_BEARD, look.m_Beard));
        if (look.m_Hair != 0)
        {
            SetHair(Costume(COSTUME_ITEM_TYPE.E_HAIR, look.m_Hair - 1));
        }

        m_fHeight = (look.m_Height - LeastMillimetres) / HeightRangeMillimetres;
        SetBodyData(CS_BODY.eCB_FAT, look.m_Fat / 100f);

        uint Costume(COSTUME_ITEM_TYPE type, int index) =>
            costumes.GetCostumeItemList(type).ElementAtOrDefault(index)?.m_UID ?? 0;
    }

    /// <summary>
    /// Chooses head, build, stance and clothes at random. One player in four gets a beard. The face values from eCFV_LIP onwards
    /// do not change.
    /// </summary>
    public void MakeUp(SI2CostumeItemTBL costumes)
    {
        const int PlainFaces = 10;
        int skin = Rng.Range(0, costumes.GetCostumeItemList(COSTUME_ITEM_TYPE.E_SKIN).Length);
        m_SkinType = (CS_SKIN_TYPE)skin;
        SetSkin(Draw(COSTUME_ITEM_TYPE.E_SKIN, skin, skin + 1));
        SetFace(Draw(COSTUME_ITEM_TYPE.E_YELLOW_FACE + skin, 0, PlainFaces));
        SetBeard(Rng.Range(0, 4) == 0 ? Draw(COSTUME_ITEM_TYPE.E_BEARD, 1) : Draw(COSTUME_ITEM_TYPE.E_BEARD, 0, 1));
        SetHair(Draw(COSTUME_ITEM_TYPE.E_HAIR, 0));
        for (var value = CS_FACE_VALUE.eCFV_ROUND; value < CS_FACE_VALUE.eCFV_LIP; value++)
        {
            SetFaceData(value, Rng.Value);
        }

        m_fHeight = Rng.Range(0.4f, 0.6f);
        SetBodyData(CS_BODY.eCB_FAT, Rng.Value);
        m_FormType = (byte)Rng.Range(0, 3);
        m_UnderShirts = Draw<CS_UNDER_SHIRTS>();
        m_PantsType = Draw<CS_PANTS>();

        uint Draw(COSTUME_ITEM_TYPE type, int from, int to = int.MaxValue)
        {
            var pieces = costumes.GetCostumeItemList(type);
            return pieces.ElementAtOrDefault(Rng.Range(from, Math.Min(to, pieces.Length)))?.m_UID ?? 0;
        }
    }

    /// <summary>
    /// Chooses clothes, guards, goggles and armbands at random. Resets the headgear and the photo pose.
    /// </summary>
    public void SetRandomStyle()
    {
        m_UnderShirts = Draw<CS_UNDER_SHIRTS>();
        m_PantsType = Draw<CS_PANTS>();
        m_GuardsType = Draw<CS_GUARDS>();
        m_GogglesType = Draw<CS_GOGGLES>();
        m_ArmbandType = Draw<CS_ARMBAND>();
        m_HelmetType = CS_HELMET.E_NONE;
        m_usPhotoID = DefaultPhotoPose;
    }

    public void ChangeNameString(NM_PLAYER_CARD_BASE player, TBLManager2 tables, SI_LANGUAGE_TYPE language) =>
        m_PlayerName = player.m_Grade == LocalisedGrade
            ? tables.Get<SI2StringTBL>().FindString(player.m_LocalizationString, language)
            : player.m_Name;

    public void SetGear(NM_PLAYER_LOOK look)
    {
        m_EquipItemTblID[(int)PLAYER_ITEM_EQUIP_SLOT.E_GLOVE] = look.m_GloveItemID;
        m_EquipItemTblID[(int)PLAYER_ITEM_EQUIP_SLOT.E_BAT] = look.m_BatItemID;
        m_EquipItemTblID[(int)PLAYER_ITEM_EQUIP_SLOT.E_ATK_GLOVE] = look.m_AttackGloveItemID;
        m_EquipItemTblID[(int)PLAYER_ITEM_EQUIP_SLOT.E_ACCESSORY] = look.m_GogglesItemID;
        m_EquipItemTblID[(int)PLAYER_ITEM_EQUIP_SLOT.E_ARMBAND] = look.m_ArmbandItemID;
    }

    private static T Draw<T>() where T : struct, Enum => Enum.GetValues<T>()[Rng.Range(0, Enum.GetValues<T>().Length)];
}
