namespace Longball.Game.Screens.Versus;

/// <summary>
/// One of the two teams in the versus lobby: its players, boosters and trophies, and after the game its result.
/// </summary>
public sealed class UICVSPlayTeamInfo : Component
{
    private const float RollTime = 2;

    public HPlayerProfile m_Profile = null!;
    public Text m_TxtTeamName = null!;
    public UICVSPlayPlayerInfo m_Batter = null!, m_Pitcher = null!;
    public Image[] m_ImgBooster = [];
    public Text m_TxtTrophyCount = null!;
    public SceneObject m_StreakGroup = null!;
    public Text m_TxtStreakCount = null!;
    public SceneObject m_RematchGroup = null!, m_ResultGroup = null!;
    public CountRollingText m_RewardGoldText = null!;
    public Text m_RewardTropyText = null!;
    public Color m_WinTrophyColor, m_LoseTrophyColor;
    public Image m_NationBuffIcon = null!, m_NationBuffLevel = null!, m_NationBuffEffect = null!;
    public Image m_SelectedCardGrade = null!;
    public SceneObject m_WinnerObject = null!, m_LoserObject = null!, m_DrawObject = null!;

    private PlayerCard? m_BatterCard, m_PitcherCard;

    /// <summary>Shows the user's own team.</summary>
    public void FillMyData()
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        m_Profile.SetMyBattleTeamInfo();
        ShowTeam(account.m_TeamName, (int)account.TROPHY, account.m_Streak);
        ShowPlayers(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard(), KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0));
        ShowBoosters([KOV.BOOSTER.GetDPItemID(0), KOV.BOOSTER.GetDPItemID(1), KOV.BOOSTER.GetDPItemID(2)]);
        ShowNationBuff(KOV.TBL.Get<SI2BuffTBL>().GetData(KOV.BUFF.GetNationBuffID_Lobby()));
    }

    public void FillVSTeamData(VEXIL_TEAM_INFO team)
    {
        m_Profile.SetBattleTeamInfo(team);
        ShowTeam(team.m_TeamName, team.m_TeamExp, team.m_Streak);
        ShowPlayers(team.FindAcePlayerCard(), team.FindPitcherCard(0));
        ShowBoosters([team.m_BoosterItemID1, team.m_BoosterItemID2, team.m_BoosterItemID3]);
        ShowNationBuff(KOV.BUFF.GetNationBuff_VSPlayer());
    }

    /// <summary>Marks the player whose figure is shown, the batter or the pitcher.</summary>
    public void SetSelectBatter(bool batter)
    {
        m_Batter.SetSelected(batter);
        m_Pitcher.SetSelected(!batter);
        m_SelectedCardGrade.Color = GameUtil.GetGradeColor_DetailPopup((batter ? m_BatterCard : m_PitcherCard)?.CUR_GRADE ?? 1);
    }

    public void SetActiveRematch(bool wants) => m_RematchGroup.SetActive(wants);

    public void SetActiveResult(bool active) => m_ResultGroup.SetActive(active);

    /// <summary>Shows the result, and what this team has won or lost.</summary>
    public void FillResult(GAME_RESULT_TYPE result, int gold, int trophyChange)
    {
        SetActiveResult(true);
        m_WinnerObject.SetActive(result == GAME_RESULT_TYPE.eGRT_WIN);
        m_LoserObject.SetActive(result == GAME_RESULT_TYPE.eGRT_LOSE);
        m_DrawObject.SetActive(result == GAME_RESULT_TYPE.eGRT_DRAW);
        m_RewardGoldText.SetValue(0);
        m_RewardGoldText.Set(0, gold, RollTime, CountRollingText.E_DIRECTION.eD_UP);
        m_RewardTropyText.Value = MatchUpScrollViewCell.SignedTrophies(trophyChange);
        m_RewardTropyText.Color = result switch
        {
            GAME_RESULT_TYPE.eGRT_WIN => m_WinTrophyColor,
            GAME_RESULT_TYPE.eGRT_LOSE => m_LoseTrophyColor,
            _ => Color.White,
        };
    }

    private void ShowTeam(string name, int trophies, uint streak)
    {
        m_TxtTeamName.Value = name;
        m_TxtTrophyCount.Value = trophies.Grouped();
        m_StreakGroup.SetActive(streak != 0);
        m_TxtStreakCount.Value = streak.Grouped();
    }

    private void ShowPlayers(PlayerCard? batter, PlayerCard? pitcher)
    {
        m_Batter.FillData(m_BatterCard = batter);
        m_Pitcher.FillData(m_PitcherCard = pitcher);
    }

    private void ShowBoosters(ReadOnlySpan<int> items)
    {
        for (int i = 0; i < m_ImgBooster.Length; i++)
        {
            if (!PanelIcons.FillBooster(items[i], m_ImgBooster[i]))
            {
                m_ImgBooster[i].Sprite = PanelIcons.Fixed("ico_booster_empty");
            }
        }
    }

    private void ShowNationBuff(NMBuffData? buff)
    {
        bool runs = PanelIcons.FillNationBuff(buff, m_NationBuffIcon, m_NationBuffLevel);
        m_NationBuffEffect.Owner.SetActive(runs);
        if (!runs)
        {
            m_NationBuffIcon.Sprite = PanelIcons.Fixed("ico_buff_c_empty");
        }
    }
}
