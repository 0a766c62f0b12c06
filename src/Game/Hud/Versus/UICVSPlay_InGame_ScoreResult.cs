/*
 * Shows the score of a versus match at the change of sides and after the end. FillInningChangeData
 * and FillData write the figures first and then play a clip. A total that is to count up starts at
 * 0, and a control event reaching OnClick starts the count through FillScoreRolling. Both sides
 * use UICVSPlay_InGame_TeamInfo, which takes the name and the ace from the user's own data or from
 * the opponent's.
 */
namespace Longball.Game.Hud;

/// <summary>The score view between the halves and at the end. Its clips say when a total starts to count up.</summary>
[Layout("_NR/UI/Prefabs/Unit/Vexil_Ingame_Director")]
public sealed class UICVSPlay_InGame_ScoreResult : TPUIObject
{
    [At("Away")] private readonly UICVSPlay_InGame_TeamInfo m_Away = new();
    [At("Home")] private readonly UICVSPlay_InGame_TeamInfo m_Home = new();
    [At(".")] private readonly ClipPlayer m_ResultAnim = null!;
    [At("Title/Words")] private readonly Text m_Title = null!;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    /// <summary>
    /// Decides which side shows the user's own name and ace. Needs a current match.
    /// </summary>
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

    /// <summary>Shows the away team's total after the first half.</summary>
    public void FillInningChangeData()
    {
        SetActive(true);
        m_Title.Value = Texts.ChangeSides;
        m_Away.FillData(Derby.AWAY_DATA, UserIsAway, bScoreZero: true);
        m_ResultAnim.Play("Away_Score_Result");
    }

    public void FillInningChangeEndData() => m_ResultAnim.Play("Away_Score_Result_Out");

    /// <summary>Shows both teams' totals and the winner after the match.</summary>
    public void FillData()
    {
        SetActive(true);
        GAME_RESULT_TYPE result = KOV.VSPLAY.RESULT;
        // The title speaks from the user's view, whereas the clip below depends on which side won.
        // A result other than a win or a loss reads as a draw.
        m_Title.Value = result switch
        {
            GAME_RESULT_TYPE.eGRT_WIN => Texts.VersusWon,
            GAME_RESULT_TYPE.eGRT_LOSE => Texts.VersusLost,
            _ => Texts.VersusDrawn,
        };
        // The away total was due to count up between the halves, so it now appears in full. The
        // home total starts at 0 and waits for its event.
        m_Away.FillData(Derby.AWAY_DATA, UserIsAway, bScoreZero: false);
        m_Home.FillData(Derby.HOME_DATA, !UserIsAway, bScoreZero: true);
        // The comparisons group from the left: whether the user won is compared with whether he is
        // away, and equal answers mean that the away team won. A loss at home compares false with
        // false and plays Away_Win_Result; a win at home compares true with false and plays
        // Home_Win_Result. Draws are taken out first, because they would count as "not won" here.
        m_ResultAnim.Play(result == GAME_RESULT_TYPE.eGRT_DRAW ? "Draw_Result"
            : result == GAME_RESULT_TYPE.eGRT_WIN == UserIsAway ? "Away_Win_Result"
            : "Home_Win_Result");
    }

    /// <summary>
    /// The view stays hidden until a fill method activates it. The versus screen takes its active
    /// state to mean that a result shows.
    /// </summary>
    protected override void OnBind() => SetActive(false);
}

/// <summary>One team's total, home runs, best combo and longest hit.</summary>
public sealed class UICVSPlay_InGame_TeamInfo : TPUIObject
{
    private const float RollSeconds = 2;

    [At("Photo/Grade")] private readonly Image m_ImgGradeColor = null!;
    [At("Photo/Ace")] private readonly RawImage m_AcePic = null!;
    [At("Name")] private readonly Text m_TeamName = null!;
    [At("Score")] private readonly CountRollingText m_Score = null!;
    [At("Homeruns/Value")] private readonly Text m_HomerunCount = null!;
    [At("Combo/Value")] private readonly Text m_ComboCount = null!;
    [At("Longest/Value")] private readonly Text m_MaxDist = null!;

    /// <param name="bScoreZero">Shows 0 as the total, to count it up later.</param>
    public void FillData(HDERBY_DATA totals, bool bMyTeam, bool bScoreZero)
    {
        VEXIL_TEAM_INFO opponent = KOV.VSPLAY.VSTEAM_INFO;
        m_TeamName.Value = bMyTeam ? KOV.ACCOUNT.m_AccountInfo.m_TeamName : opponent.m_TeamName;
        // Without an ace card, the photo and its grade colour stay as they are.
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

    /// <summary>
    /// Starts from 0 to match the total that FillData shows with bScoreZero, so the number does not
    /// jump when the count begins.
    /// </summary>
    public void FillScoreRolling(HDERBY_DATA totals) =>
        m_Score.Set(0, totals.TotalScore, RollSeconds, CountRollingText.E_DIRECTION.eD_UP);
}
