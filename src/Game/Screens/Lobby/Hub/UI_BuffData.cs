/*
 * Looks up a boost's table row and item, and shows the panel only when the item is found. FillData
 * makes these checks and then calls Fill, which subclasses extend, so Fill can count on a boost
 * and a row that exist.
 */
namespace Longball.Game.Screens.Lobby;

/// <summary>An active boost: its icon in a ring that shows the elapsed time, and the team that bought it.</summary>
public class UI_BuffData : TPUIObject
{
    [At("NameBG/Text_Name")] private readonly Text m_Name = null!;
    [At("IcoBuff/ImgWorldBuff")] private readonly Image m_IconBuff = null!;
    [At("IcoBuff/ImgLevel")] private readonly Image m_IconLevel = null!;
    [At("IcoBuff/RemainTime")] private readonly Image m_IconGage = null!;
    [At("IcoNation")] private readonly Image m_IconNation = null!;
    [At("EmblemPicture")] private readonly RawImage m_TeamIcon = null!;
    [At("AcePicture")] private readonly RawImage m_AcePhoto = null!;

    /// <summary>Shows a boost; hides the panel if there is none.</summary>
    public void FillData(BUFF_INFO? buff)
    {
        NMBuffData? row = buff is null ? null : KOV.TBL.Get<SI2BuffTBL>().GetData(buff.nBuff_TableID);
        // Without a row the lookup uses id 0 instead of failing.
        SI_ITEM? item = KOV.TBL.Get<SI2ItemTBL>().GetItem(row?.m_ItemID ?? 0);
        SetActive(item is not null);
        if (buff is not null && row is not null && item is not null)
        {
            Fill(buff, row, row.LengthFrom(item));
        }
    }

    /// <summary>
    /// Blanks only the two team pictures; the name, icons and ring keep their last content until
    /// Fill runs.
    /// </summary>
    public void FillPrepare()
    {
        Show(m_TeamIcon, null);
        Show(m_AcePhoto, null);
    }

    protected static Sprite? Icon(string name) => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, name);

    /// <summary><paramref name="duration"/> is the boost's whole length in seconds.</summary>
    protected virtual void Fill(BUFF_INFO buff, NMBuffData row, float duration)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        // The user's own boost shows the emblem his account has now; another team's boost shows
        // the emblem that came with it.
        uint emblem = buff.nUserIndex == account.m_UserIndex ? account.EMBLEM_ITEM_ID : buff.uEmblemItemID;
        m_Name.Value = buff.strTeamName;
        m_IconBuff.Sprite = Icon(row.m_strIcon);
        m_IconLevel.Sprite = GameUtil.GetBuffLevelSprite(row.m_btGrade);
        // The ring fills as time passes: with 900 of 3600 seconds left it stands at 0.75. A length
        // of 0 gives an empty ring and avoids dividing by zero.
        m_IconGage.FillAmount = duration > 0 ? 1 - (buff.GetRemainSecond() / duration) : 0;
        if (buff.m_eType == enumBuffGroupType.nation)
        {
            m_IconNation.Sprite = GameUtil.GetNationFlag(buff.wNation);
        }

        Show(m_TeamIcon, emblem == SharedRules.BlankEmblemItem ? null : GameUtil.GetEmblemTextureFromItemID(emblem));
        // Without team data for this user there is no photo, and Show switches the picture off.
        Show(m_AcePhoto, KOV.BATTLE_TEAM.GetTeamTextureUserIndex((uint)buff.nUserIndex)?.m_Profile);
    }

    private static void Show(RawImage picture, Texture? texture)
    {
        picture.Texture = texture;
        picture.Enabled = texture is not null;
    }
}
