namespace Longball.Game.Hud;

/// <summary>What the top bar tells of the score in one mode.</summary>
/// <param name="mode">The ending of the layout's name.</param>
public abstract class TopBarBlock(string mode) : TPUIObject
{
    public string Layout => $"_NR/UI/Prefabs/Unit/TopbarScore_{Mode}";

    protected string Mode => mode;

    public abstract void UpdateScore(int CurScore);
}

/// <summary>The score, and the score to beat, which climbs along once it has been passed.</summary>
/// <param name="mode">The ending of the layout's name and of its score group's.</param>
public abstract class ScoreBlockPanel(string mode) : TopBarBlock(mode)
{
    private CountFontImgRoling m_Score = null!;
    private CountFontImgRoling m_ScoreToBeat = null!;

    protected abstract int ScoreToBeat { get; }

    public override void UpdateScore(int CurScore) => m_Score.UpdateMax(CurScore);

    protected override void OnBind()
    {
        Bind(out m_Score, $"ScoreGroup_{Mode}/CurrScore/Value");
        Bind(out m_ScoreToBeat, $"ScoreGroup_{Mode}/HighScore/Value");
        m_Score.Setup();
        m_Score.SetAni(Find<ClipPlayer>($"ScoreGroup_{Mode}"), "ScoreIng");
        m_ScoreToBeat.Setup();
        m_ScoreToBeat.SetText(ScoreToBeat);
        m_Score.Changed += RaiseScoreToBeat;
    }

    /// <summary>Follows the rolling score, so that the two never show different numbers for the same record.</summary>
    private void RaiseScoreToBeat(int score)
    {
        if (score > m_ScoreToBeat.CUR)
        {
            m_ScoreToBeat.SetText(score);
        }
    }
}

/// <summary>A stage: the user's best score on it, the longest hit and the home runs.</summary>
public sealed class TOPBAR_SINGLE() : ScoreBlockPanel("Single")
{
    private CountFontImgRoling m_MaxDistance = null!;
    private CountFontImg m_Homeruns = null!;
    private ClipPlayer m_HomerunAni = null!;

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
        Bind(out m_MaxDistance, "RecodeGroup/MaxDistance/Value");
        Bind(out m_Homeruns, "RecodeGroup/Homerun/Value");
        Bind(out m_HomerunAni, "RecodeGroup/Homerun");
        Find<SceneObject>("RecodeGroup/MaxDistance/ImgFT").SetActive(GAME_OPTION_MANAGER.UsesFeet);
        Find<SceneObject>("RecodeGroup/MaxDistance/ImgMeter").SetActive(!GAME_OPTION_MANAGER.UsesFeet);
        m_MaxDistance.Setup();
        m_Homeruns.Setup(0);
    }
}

/// <summary>The ranking derby: the score of the season's leader.</summary>
public sealed class TOPBAR_RANK() : ScoreBlockPanel("Ranking")
{
    protected override int ScoreToBeat => KOV.DERBY_MANAGER.RANK_MAX_SCORE;
}

/// <summary>A battle for a stage: its holder and his score, and the least score that takes it.</summary>
public sealed class TOPBAR_OCCUPY() : ScoreBlockPanel("Occupy")
{
    protected override int ScoreToBeat => (int?)Occupation?.m_OccupyPoint ?? ClearScore;

    private static int ClearScore => (int)(KOV.SINGLE.m_SelectStage?.m_OccupyPoint ?? 0);

    private static VexilOccupyInfo? Occupation => KOV.BATTLE_TEAM.GetOccupyInfo(KOV.SINGLE.m_SelectStage?.m_usTeamID ?? 0);

    public override void UpdateScore(int CurScore)
    {
        base.UpdateScore(CurScore);
        if (CurScore > ScoreToBeat)
        {
            Find<Text>("ScoreGroup_Occupy/HighScore/Text").Value = Texts.YouLead;
        }
    }

    protected override void OnBind()
    {
        base.OnBind();
        Find<CountFontImg>("RecodeGroup/Clear/Value").Setup(ClearScore);
        if (KOV.SINGLE.m_SelectStage is { } stage)
        {
            Find<StageHolder>("RecodeGroup/OccupyPlayer")
                .Fill(stage, Find<HPlayerProfile>("RecodeGroup/OccupyPlayer/CampaignProfile"));
        }
    }
}
