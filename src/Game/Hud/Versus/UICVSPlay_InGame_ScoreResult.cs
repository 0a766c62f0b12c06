namespace Longball.Game.Hud;

/// <summary>The score view between the halves and at the end. Its clips say when a total starts to roll.</summary>
public sealed class UICVSPlay_InGame_ScoreResult : TPUIObject
{
    public const string Layout = "_NR/UI/Prefabs/Unit/Vexil_Ingame_Director";

    private readonly UICVSPlay_InGame_TeamInfo m_Away = new();
    private readonly UICVSPlay_InGame_TeamInfo m_Home = new();
    private ClipPlayer m_ResultAnim = null!;
    private Text m_Title = null!;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    private static bool UserIsAway => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.MY_TEAM.IS_AWAY_TEAM;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_VSPLAY_INNING_CHNAGE_SCORE_SHOW: m_Away.FillScoreRolling(Derby.AWAY_DATA); return true;
            case BTC_TYPE2.eBTC_VSPLAY_GAME_END_HOME_SCORE_SHOW: m_Home.FillScoreRolling(Derby.HOME_DATA); return true;
            default: return false;
        }
    }

    /// <summary>The away side has batted.</summary>
    public void FillInningChangeData()
    {
        SetActive(true);
        m_Title.Value = Texts.ChangeSides;
        m_Away.FillData(Derby.AWAY_DATA, UserIsAway, bScoreZero: true);
        m_ResultAnim.Play("Away_Score_Result");
    }

    public void FillInningChangeEndData() => m_ResultAnim.Play("Away_Score_Result_Out");

    /// <summary>The match is over.</summary>
    public void FillData()
    {
        SetActive(true);
        GAME_RESULT_TYPE result = KOV.VSPLAY.RESULT;
        m_Title.Value = result switch
        {
            GAME_RESULT_TYPE.eGRT_WIN => Texts.VersusWon,
            GAME_RESULT_TYPE.eGRT_LOSE => Texts.VersusLost,
            _ => Texts.VersusDrawn,
        };
        m_Away.FillData(Derby.AWAY_DATA, UserIsAway, bScoreZero: false);
        m_Home.FillData(Derby.HOME_DATA, !UserIsAway, bScoreZero: true);
        m_ResultAnim.Play(result == GAME_RESULT_TYPE.eGRT_DRAW ? "Draw_Result"
            : result == GAME_RESULT_TYPE.eGRT_WIN == UserIsAway ? "Away_Win_Result"
            : "Home_Win_Result");
    }

    protected override void OnBind()
    {
        Bind(out m_ResultAnim, ".");
        Bind(out m_Title, "Title/Words");
        Attach(m_Away, "Away");
        Attach(m_Home, "Home");
        SetActive(false);
    }
}

/// <summary>What one team has batted together.</summary>
public sealed class UICVSPlay_InGame_TeamInfo : TPUIObject
{
    private const float RollSeconds = 2;

    private Image m_ImgGradeColor = null!;
    private RawImage m_AcePic = null!;
    private Text m_TeamName = null!;
    private CountRollingText m_Score = null!;
    private Text m_HomerunCount = null!;
    private Text m_ComboCount = null!;
    private Text m_MaxDist = null!;

    /// <param name="bScoreZero">The total is still to be rolled.</param>
    public void FillData(HDERBY_DATA totals, bool bMyTeam, bool bScoreZero)
    {
        VEXIL_TEAM_INFO opponent = KOV.VSPLAY.VSTEAM_INFO;
        m_TeamName.Value = bMyTeam ? KOV.ACCOUNT.m_AccountInfo.m_TeamName : opponent.m_TeamName;
        if ((bMyTeam ? KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() : opponent.FindAcePlayerCard()) is { } ace)
        {
            m_ImgGradeColor.Color = GameUtil.GetGradeColor_DetailPopup(ace.CUR_GRADE);
            m_AcePic.Texture = GameUtil.GetPlayerCardPhoto(ace);
        }

        m_Score.SetValue(bScoreZero ? 0 : totals.TotalScore);
        m_HomerunCount.Value = totals.HomerunCnt.Grouped();
        m_ComboCount.Value = totals.MaxComboCnt.Grouped();
        m_MaxDist.Value = GameUtil.GetDistance(totals.MaxBallDistanceMeter);
    }

    public void FillScoreRolling(HDERBY_DATA totals) =>
        m_Score.Set(0, totals.TotalScore, RollSeconds, CountRollingText.E_DIRECTION.eD_UP);

    protected override void OnBind()
    {
        Bind(out m_ImgGradeColor, "Photo/Grade");
        Bind(out m_AcePic, "Photo/Ace");
        Bind(out m_TeamName, "Name");
        Bind(out m_Score, "Score");
        Bind(out m_HomerunCount, "Homeruns/Value");
        Bind(out m_ComboCount, "Combo/Value");
        Bind(out m_MaxDist, "Longest/Value");
    }
}
