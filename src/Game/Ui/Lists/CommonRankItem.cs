/*
 * Fills one ranking row from a team's record, or blanks it with dashes. Both entry points set the
 * visibility of the same parts, because a reused row keeps whatever its previous record left. The
 * base class writes the rank, name, flag and medal; the private helpers then choose between digit
 * and text, and set the emblem, ace card and score.
 */
namespace Longball.Game.Ui;

/// <summary>A row of a ranking. The versus ranking counts trophies, the others count points.</summary>
public sealed class CommonRankItem : RankItem
{
    /// <summary>
    /// Tints for ranks 1 to 3, indexed by rank - 1, so it needs an entry for each rank that
    /// HasMedal accepts.
    /// </summary>
    private static readonly Color[] s_digits = [Color.Hex(0xDDB61E), Color.Hex(0xA2A2A2), Color.Hex(0xE5A36D)];

    public Image m_BGImage = null!;
    public Image m_ImageRank = null!;
    public RawImage m_RImgEmblem = null!;
    public Image m_ImgGrade = null!;
    public Image m_ImgLevel = null!;
    public SceneObject m_LikeGroup = null!;
    public Text m_TextLikeValue = null!;
    public SceneObject m_TrophyGroup = null!;
    public Text m_TextTrophyValue = null!;
    public Text m_TextBestScore = null!;

    public void ItemInt_HomrunDerby_RankingList(int itemIndex, HRDerbyRankData rank)
    {
        bool isMe = rank.m_UserIndex == Account.m_UserIndex;
        m_ClickEvent.SetValue((int)rank.m_TeamIndex);
        m_BGImage.Sprite = KOV.SPR_MANAGER.GetSprite(
            SPRITE_PACK.eSP_Q7_DEFAULT_A, itemIndex % 2 == 0 ? "row_paper" : "row_paper2");
        ShowTeam(rank, isMe);
        ShowDigit(rank.m_CurRank);
        ShowEmblem(isMe ? Account.EMBLEM_ITEM_ID : (uint)rank.m_nEmblemItemID);
        ShowAce(true);
        m_ImgGrade.Color = GameUtil.GetOpenPackGradeColor(rank.m_btAceCardGrade);
        m_ImgLevel.Sprite = Badge($"num_{rank.m_btAceCardLevel}_m");
        m_LikeGroup.SetActive(rank.m_nHartCount > 0);
        m_TextLikeValue.Value = rank.m_nHartCount.Grouped();
        ShowScore(rank);
    }

    /// <summary>Shows dashes, for a row without a team.</summary>
    public void ItemClear_HomrunDerby_RankingList()
    {
        // Rank 0 has no medal, so the rank text stays visible and can take the dash below.
        ShowDigit(rank: 0);
        ShowEmblem(0);
        ShowAce(false);
        m_MyRankGroup.SetActive(false);
        m_TrophyGroup.SetActive(false);
        m_TextBestScore.SetActive(true);
        m_ImgTopRankMedal.SetActive(false);
        m_LikeGroup.SetActive(false);
        m_TextRank.Value = m_TextTeamName.Value = m_TextBestScore.Value = "-";
    }

    /// <summary>
    /// A medal rank shows a tinted digit image in place of the text: rank 2 takes num_2_m and the
    /// second tint.
    /// </summary>
    private void ShowDigit(int rank)
    {
        m_TextRank.SetActive(!HasMedal(rank));
        m_ImageRank.SetActive(HasMedal(rank));
        if (HasMedal(rank))
        {
            m_ImageRank.Sprite = Badge($"num_{rank}_m");
            m_ImageRank.Color = s_digits[rank - 1];
        }
    }

    private void ShowEmblem(uint item)
    {
        // Item 0 and the blank emblem both hide the picture.
        m_RImgEmblem.SetActive(item is not (0 or SharedRules.BlankEmblemItem));
        m_RImgEmblem.Texture = GameUtil.GetEmblemTextureFromItemID(item);
    }

    private void ShowAce(bool bShow)
    {
        m_ImgFlag.SetActive(bShow);
        m_ImgGrade.SetActive(bShow);
        m_ImgLevel.SetActive(bShow);
    }

    /// <summary>
    /// Writes both texts but shows one. Only the points text replaces a score of 0 or less with a
    /// dash.
    /// </summary>
    private void ShowScore(HRDerbyRankData rank)
    {
        bool versus = rank.m_eRankType == E_VX_RANK_TYPE.eHRT_VSPLAY;
        m_TrophyGroup.SetActive(versus);
        m_TextBestScore.SetActive(!versus);
        m_TextTrophyValue.Value = rank.m_BestScore.Grouped();
        m_TextBestScore.Value = rank.m_BestScore > 0 ? $"{rank.m_BestScore.Grouped()} <color=#ff5e31ff>P</color>" : "-";
    }
}
