namespace Longball.Game.Hud;

/// <summary>The pitcher's panel: ratings for up to three kinds of pitch he has thrown, and the speed of the last pitch.</summary>
public sealed class TPU2_IGPowerPitcher : PowerPanel
{
    private readonly PITCH_DATA m_LastPitch = new();

    // In the order of PITCH_DATA, which begins with the kind of pitch that was added last.
    [At("PitcherrGroup/{Focus,Contact,Power}")] private readonly SceneObject[] m_Seen = [];
    [At("PitcherrGroup/{Focus,Contact,Power}/Text")] private readonly Text[] m_Ratings = [];
    [At("PitcherrGroup/{Focus,Contact,Power}/TxtStat")] private readonly Text[] m_Names = [];
    [At("PitcherrGroup/Unseen{Focus,Contact,Power}")] private readonly SceneObject[] m_Unseen = [];
    [At("PitcherrGroup/SpeedBackground/BallSpeed")] private readonly Text m_BallSpeed = null!;
    [At("PitcherrGroup/SpeedBackground/Hint")] private readonly Text m_Hint = null!;

    private static string PitchName => SI2StringTBL.GetString(KOV.TB_PARAM.BALL_DATA!.m_strNameUID);

    /// <summary>Fills the panel for a new pitcher, who has not thrown a pitch yet.</summary>
    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        m_LastPitch.InitData();
        Array.ForEach(m_Seen, static node => node.SetActive(false));
        Array.ForEach(m_Unseen, static node => node.SetActive(true));

        ClearBallSpeed();
    }

    public void FillPitchStat(PlayerCard card)
    {
        for (int i = 0; i < m_LastPitch.Kinds.Count; i++)
        {
            PLAYER_PITCH pitch = m_LastPitch.Kinds[i];
            m_Seen[i].SetActive(true);
            m_Unseen[i].SetActive(false);
            m_Ratings[i].ShowStat(card.GetPitcherStat(pitch));
            m_Names[i].Value = GameUtil.GetPitchTypeEngName(pitch);
        }
    }

    public void FillPitcherReduce(bool bForce) => SetStrength(KOV.DERBY_MANAGER.CalcPitcherStrengthRate(), bForce);

    public void ClearBallSpeed()
    {
        m_BallSpeed.Value = "";
        m_Hint.SetActive(true);
    }

    /// <summary>Sets the text that is shown until the pitch is named.</summary>
    public void SetHint(TextId text) => m_Hint.Value = text;

    /// <summary>Shows the name of the pitch in the air, to the user who chose it.</summary>
    public void NamePitch() => m_Hint.Value = PitchName;

    public void FillBallSpeed(PlayerCard card)
    {
        TBParameter pitch = KOV.TB_PARAM;
        m_LastPitch.AddPitch(pitch.BALL_TYPE);
        FillPitchStat(card);
        m_Hint.SetActive(false);
        m_BallSpeed.Value = Texts.LastPitch.Format(PitchName, $"{(int)pitch.BALLSPEED_KM} {GameUtil.SpeedUnit}");
    }

    /// <summary>Applies the match's own rule for when a talent is active.</summary>
    protected override bool IsWorking(PlayerCard card, NMLatentData talent) =>
        KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo() is { ATTACK_TEAM.CURR_DERBY_BATTER.PLAYER_CARD: { } batter } play
        && play.SituationFor(batter, KOV.DERBY_MANAGER).Allows(talent, batting: false);
}

/// <summary>The three kinds of pitch added last, newest first. A listed kind that is thrown again keeps its position.</summary>
public sealed class PITCH_DATA
{
    private const int Remembered = 3;

    private readonly List<PLAYER_PITCH> m_LastPitchData = [];

    public IReadOnlyList<PLAYER_PITCH> Kinds => m_LastPitchData;

    public void InitData() => m_LastPitchData.Clear();

    public void AddPitch(PLAYER_PITCH pitch)
    {
        if (m_LastPitchData.Contains(pitch))
        {
            return;
        }

        if (m_LastPitchData.Count == Remembered)
        {
            m_LastPitchData.RemoveAt(Remembered - 1);
        }

        m_LastPitchData.Insert(0, pitch);
    }
}
