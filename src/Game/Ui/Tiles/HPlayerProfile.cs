namespace Longball.Game.Ui;

/// <summary>A team's profile: a close-up of its own player, and its flag.</summary>
public class HPlayerProfile : CardTile
{
    public Image? m_ImgFlag;

    protected virtual Texture? NobodysPicture => HDATA.IF.LoadTexture("_NR/UI/Texture/Ico_NoUser");

    /// <summary>Shows the user's team, with the background for the card's grade.</summary>
    public void Initialize(PlayerCard? pCard)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        ShowTeam(pCard, account.m_CountryCode, account.m_TeamDBKey);
    }

    public void SetBattleTeamInfo(VEXIL_TEAM_INFO info)
    {
        SetActive(true);
        info.BuildProfile();
        ShowTeam(info.FindAcePlayerCard(), info.m_Nation, info.m_TeamDBKey);
    }

    public void SetMyBattleTeamInfo()
    {
        SetActive(true);
        Initialize(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard());
    }

    public void SetEmptyProfile()
    {
        SetActive(true);
        ShowGrade(1);
        m_ImgFlag?.Owner.SetActive(false);
        SetProfileTexture(NobodysPicture);
    }

    public void SetProfileTexture(Texture? pTexture) => m_RImgPhoto?.Texture = pTexture;

    public void SetCanNotOccupy() => SetActive(false);

    private void ShowTeam(PlayerCard? ace, int country, uint teamDBKey)
    {
        ShowGrade(ace?.CUR_GRADE ?? 1);
        m_ImgFlag?.Owner.SetActive(true);
        m_ImgFlag?.Sprite = GameUtil.GetNationFlag(country);
        if (KOV.CUST_SYSTEM.GetEmblem(teamDBKey) is { } pictures)
        {
            SetProfileTexture(pictures.m_Profile);
        }
        else
        {
            Log.Error("이미지 없음!!");
        }
    }
}

/// <summary>The profile of the team that holds a stage still locked for the user. The layout shows it in grey.</summary>
public sealed class HPlayerDisableProfile : HPlayerProfile
{
    protected override Texture? NobodysPicture => null;
}
