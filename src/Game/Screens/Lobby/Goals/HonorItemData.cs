namespace Longball.Game.Screens.Lobby;

/// <summary>An honour, its leader and the player's own rank.</summary>
public sealed class HonorItemData : Component
{
    public Image m_ImgEmblem = null!;
    public Text m_TextTitle = null!;
    public Text m_TextRecordValue = null!;
    public SceneObject m_ObjNameGroup = null!;
    public RawImage m_RImgTeamEmblemPic = null!;
    public Image m_ImgFlag = null!;
    public Text m_TextRankName = null!;
    public Text m_TextMyRecord = null!;
    public Text m_TextMyRecordRank = null!;

    public void FillData(HONOR_RANK_DATA rank)
    {
        if (KOV.TBL.Get<SI2HonorTBL>().GetHonorInfo(rank.m_UID) is not { } honour)
        {
            return;
        }

        m_ImgEmblem.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, $"em_fame{honour.m_EmblemNo}");
        m_TextTitle.Value = SI2StringTBL.GetString(honour.m_TitleStrID);
        m_TextRecordValue.Value = Texts.Amount.Format(rank.m_TopRankerRecord.Grouped());
        m_TextMyRecord.Value = Texts.MyRecord.Format(rank.m_MyRecord.Grouped());
        m_TextMyRecordRank.Value = rank.m_MyRank == 0 ? Texts.NoRank : Texts.MyRank.Format(rank.m_MyRank);
        m_ObjNameGroup.SetActive(rank.m_TopRankerRecord != 0);
        if (rank.m_TopRankerRecord != 0)
        {
            ShowLeader(rank);
        }
    }

    private void ShowLeader(HONOR_RANK_DATA rank)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        int teamIcon = rank.m_UserIndex == account.m_UserIndex ? account.m_TeamLogo : rank.m_TeamIconNo;
        m_RImgTeamEmblemPic.Texture = HDATA.IF.LoadTexture(GameUtil.GetTeamLogoPath_TeamNo(teamIcon, TEAM_LOGO_TYPE.E_BIG));
        m_ImgFlag.Sprite = GameUtil.GetNationFlag(rank.m_TopRankerCountryCode);
        m_TextRankName.Value = rank.m_TopRankerName;
    }
}
