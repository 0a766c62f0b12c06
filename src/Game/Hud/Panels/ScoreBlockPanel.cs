namespace Longball.Game.Hud;

/// <summary>The part of the top bar that shows the score of one game mode.</summary>
public abstract class TopBarBlock : TPUIObject
{
    public abstract void UpdateScore(int CurScore);
}

/// <summary>Shows the score and the score to beat. Once passed, the score to beat rises with the score.</summary>
public abstract class ScoreBlockPanel : TopBarBlock
{
    [At("ScoreGroup")] private readonly ClipPlayer m_Clips = null!;
    [At("ScoreGroup/CurrScore/Value")] private readonly CountFontImgRoling m_Score = null!;
    [At("ScoreGroup/HighScore/Value")] private readonly CountFontImgRoling m_ScoreToBeat = null!;

    protected abstract int ScoreToBeat { get; }

    public override void UpdateScore(int CurScore) => m_Score.UpdateMax(CurScore);

    protected override void OnBind()
    {
        m_Score.Setup();
        m_Score.SetAni(m_Clips, "ScoreIng");
        m_ScoreToBeat.Setup();
        m_ScoreToBeat.SetText(ScoreToBeat);
        m_Score.Changed += RaiseScoreToBeat;
    }

    /// <summary>Raises the score to beat along with the displayed score, so that both show the same new record.</summary>
    private void RaiseScoreToBeat(int score)
    {
        if (score > m_ScoreToBeat.CUR)
        {
            m_ScoreToBeat.SetText(score);
        }
    }
}

/// <summary>The block for a stage: the user's best score on it, and this game's longest hit and home runs.</summary>
[Layout("_NR/UI/Prefabs/Unit/TopbarScore_Single")]
public sealed class TOPBAR_SINGLE : ScoreBlockPanel
{
    [At("RecodeGroup/MaxDistance/Value")] private readonly CountFontImgRoling m_MaxDistance = null!;
    [At("RecodeGroup/Homerun/Value")] private readonly CountFontImg m_Homeruns = null!;
    [At("RecodeGroup/Homerun")] private readonly ClipPlayer m_HomerunAni = null!;
    [At("RecodeGroup/MaxDistance/ImgFT")] private readonly SceneObject m_Feet = null!;
    [At("RecodeGroup/MaxDistance/ImgMeter")] private readonly SceneObject m_Metres = null!;

    protected override int ScoreToBeat => KOV.SINGLE.FindMapUnitData(KOV.SINGLE.m_SelectStage?.m_usTeamID ?? 0)?.ScoreMax ?? 0;

    public void UpdateDistance(int nValue) => m_MaxDistance.UpdateMax(nValue);

    public void UpdateHomerun(int nValue)
    {
        m_Homeruns.SetText(nValue);
        m_HomerunAni.Play("Raised");
    }

    protected override void OnBind()
    {
        base.OnBind();
        m_Feet.SetActive(GAME_OPTION_MANAGER.UsesFeet);
        m_Metres.SetActive(!GAME_OPTION_MANAGER.UsesFeet);
        m_MaxDistance.Setup();
        m_Homeruns.Setup(0);
    }
}

/// <summary>The block for the ranking derby: the score of the season's leader.</summary>
[Layout("_NR/UI/Prefabs/Unit/TopbarScore_Ranking")]
public sealed class TOPBAR_RANK : ScoreBlockPanel
{
    protected override int ScoreToBeat => KOV.DERBY_MANAGER.RANK_MAX_SCORE;
}

/// <summary>The block for a stage battle: its holder with his score, or the score that wins a stage without a holder.</summary>
[Layout("_NR/UI/Prefabs/Unit/TopbarScore_Occupy")]
public sealed class TOPBAR_OCCUPY : ScoreBlockPanel
{
    [At("ScoreGroup/HighScore/Text")] private readonly Text m_HighScore = null!;
    [At("RecodeGroup/Clear/Value")] private readonly CountFontImg m_ClearScore = null!;
    [At("RecodeGroup/OccupyPlayer")] private readonly StageHolder m_Holder = null!;
    [At("RecodeGroup/OccupyPlayer/CampaignProfile")] private readonly HPlayerProfile m_HolderProfile = null!;

    protected override int ScoreToBeat => (int?)Occupation?.m_OccupyPoint ?? ClearScore;

    private static int ClearScore => (int)(KOV.SINGLE.m_SelectStage?.m_OccupyPoint ?? 0);

    private static VexilOccupyInfo? Occupation => KOV.BATTLE_TEAM.GetOccupyInfo(KOV.SINGLE.m_SelectStage?.m_usTeamID ?? 0);

    public override void UpdateScore(int CurScore)
    {
        base.UpdateScore(CurScore);
        if (CurScore > ScoreToBeat)
        {
            m_HighScore.Value = Texts.YouLead;
        }
    }

    protected override void OnBind()
    {
        base.OnBind();
        m_ClearScore.Setup(ClearScore);
        if (KOV.SINGLE.m_SelectStage is { } stage)
        {
            m_Holder.Fill(stage, m_HolderProfile);
        }
    }
}
