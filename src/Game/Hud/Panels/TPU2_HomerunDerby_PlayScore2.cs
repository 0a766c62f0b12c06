/*
 * Shows the balls left and passes scores on to the block that suits the game mode. FillData
 * creates that block and must come after binding, which clears it. Until then, and in modes
 * without a block, the update methods do nothing, so callers need not check the mode.
 */
namespace Longball.Game.Hud;

/// <summary>The top bar: the balls left, and the score block of the game mode or, in batting practice, a heading.</summary>
public sealed class TPU2_HomerunDerby_PlayScore2 : TPUIObject
{
    [At("AttachPoint")] private readonly SceneObject m_AttachPoint = null!;
    [At("Practice")] private readonly SceneObject m_Practice = null!;
    [At("BallCountGroup")] private readonly ClipPlayer m_BallCountGroup = null!;
    [At("BallCountGroup/RemainCount")] private readonly CountFontImg m_BallCount = null!;
    /// <summary>
    /// Null before FillData and in modes without a score block.
    /// </summary>
    private TopBarBlock? m_Block;

    public void FillData(E_GAME_MODE eMode)
    {
        m_Block = eMode switch
        {
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE => new TOPBAR_SINGLE(),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK => new TOPBAR_RANK(),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE => new TOPBAR_OCCUPY(),
            E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI or E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE =>
                new UICVSPlay_InGame_TopBar(),
            _ => null,
        };
        // The heading and the block exclude each other: any mode not listed above gets the
        // heading.
        m_Practice.SetActive(m_Block is null);
        if (m_Block is not null)
        {
            Load(m_Block, m_AttachPoint);
        }
    }

    public void UpdateScore(int CurScore) => m_Block?.UpdateScore(CurScore);

    /// <summary>
    /// Only the stage block records distance and home runs. For other blocks the cast gives null
    /// and the call is dropped.
    /// </summary>
    public void UpdateDistance(int nValue) => (m_Block as TOPBAR_SINGLE)?.UpdateDistance(nValue);

    public void UpdateHomerun(int nValue) => (m_Block as TOPBAR_SINGLE)?.UpdateHomerun(nValue);

    /// <summary>
    /// Plays the animation on each call, even if the count is unchanged, so call it only when a
    /// ball is used.
    /// </summary>
    public void SetBallCount(int count)
    {
        m_BallCount.SetText(count);
        m_BallCountGroup.Play("Spent");
    }

    public void ShowScoreGroup() => SetActive(true);

    /// <summary>Hides the number of balls left, which does not change during fever.</summary>
    public void FeverMode_On() => m_BallCountGroup.SetActive(false);

    public void FeverMode_Off() => m_BallCountGroup.SetActive(true);

    protected override void OnBind()
    {
        m_BallCount.Setup(HHomerunDerbyManager.basic_max_ball_count);
        // Drops the block of an earlier binding, so that no update reaches it before FillData
        // picks a new one.
        m_Block = null;
    }
}
