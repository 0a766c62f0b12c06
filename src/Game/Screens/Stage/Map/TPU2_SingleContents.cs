namespace Longball.Game.Screens.Stage;

/// <summary>The body of the tour's screen. Shows one of its two pages, and keeps only one area's pitchers in memory.</summary>
public sealed class TPU2_SingleContents : TPUIObject
{
    private const int NoLevel = -1;

    [At("LevelList")] private readonly TPU2_SingleLevelList m_LevelList = new();
    [At("CurrLevel")] private readonly TPU2_SingleLevelManager m_LevelManager = new();
    private int m_LastShowLevel = NoLevel;

    /// <summary>Whether an area's map is open, not the list of areas.</summary>
    public bool IsMapOpen => m_LevelManager.GetActive();

    public OCCUPY_INFO GoldBox => m_LevelList.GoldBox;

    public void ShowLevelList()
    {
        m_LevelManager.SetActive(false);
        m_LevelList.SetActive(true);
        m_LevelList.FillStageList();
    }

    public void ShowLevel(int level)
    {
        HoldPitchersOf(level);
        m_LevelList.SetActive(false);
        m_LevelManager.SetActive(true);
        m_LevelManager.FillStageList(level);
    }

    public void RefreshHolders(int level) => m_LevelManager.RefreshHolders(level);

    public override void Release() => HoldPitchersOf(NoLevel);

    private void HoldPitchersOf(int level)
    {
        if (level != m_LastShowLevel)
        {
            Tour.Stages.ClearStagePitcher(m_LastShowLevel);
            m_LastShowLevel = level;
        }
    }
}
