namespace Longball.Game.Screens.Stage;

/// <summary>The body of the tour's screen: shows one of its two pages, and holds the pitchers of one level at a time.</summary>
public sealed class TPU2_SingleContents : TPUIObject
{
    private const int NoLevel = -1;

    private readonly TPU2_SingleLevelList m_LevelList = new();
    private readonly TPU2_SingleLevelManager m_LevelManager = new();
    private int m_LastShowLevel = NoLevel;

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

    public void OnClick(BTC_TYPE2 iButton)
    {
        m_LevelList.GoldBox.OnClick(iButton);
        m_LevelManager.OnClick(iButton);
    }

    /// <summary>The control that closes whatever lies over the list of areas.</summary>
    public BTC_TYPE2 GetChildPopupActive() =>
        m_LevelManager.GetActive() ? m_LevelManager.GetChildPopupActive() : m_LevelList.GoldBox.GetChildPopupActive();

    public override void Release()
    {
        m_LevelList.Release();
        m_LevelManager.Release();
        HoldPitchersOf(NoLevel);
    }

    protected override void OnBind()
    {
        m_LevelList.SetUIObject(Find<SceneObject>("LevelList"));
        m_LevelManager.SetUIObject(Find<SceneObject>("CurrLevel"));
    }

    private void HoldPitchersOf(int level)
    {
        if (level != m_LastShowLevel)
        {
            Tour.Stages.ClearStagePitcher(m_LastShowLevel);
            m_LastShowLevel = level;
        }
    }
}
