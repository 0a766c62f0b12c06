namespace Longball.Game.Screens.Stage;

/// <summary>An area's card in the list: open with the stars won there, or locked with the stars that it needs.</summary>
public sealed class LEVEL_UI(int level) : TPUIObject
{
    private const float CardHeight = 146;
    private const float CurrentCardHeight = 204;

    [At("BtnDefault")] private readonly SceneObject m_Enabled = null!;
    [At("BtnDisable")] private readonly SceneObject m_Disabled = null!;
    [At("BtnDisable")] private readonly LockedControl m_LockedControl = null!;
    [At("BtnDefault/Select")] private readonly SceneObject m_SelectMarker = null!;
    [At("BtnDefault/Image/IcoClear")] private readonly SceneObject m_ImageClear = null!;
    [At("BtnDefault/Image/Gift")] private readonly SceneObject m_GiftMark = null!;
    [At("BtnDefault/Image/Progress/Fill")] private readonly Image m_Progress = null!;
    [At("BtnDefault/Image/Star/Text")] private readonly Text m_StarCount = null!;
    [At("BtnDisable/Image/Star/Text")] private readonly Text m_StarsNeeded = null!;
    [At("BtnDisable/Image/Stage")] private readonly Text m_StageNeeded = null!;
    [At("{BtnDefault,BtnDisable}/Name/Text")] private readonly Text[] m_Names = [];

    public void SetEnable(bool open)
    {
        m_Enabled.SetActive(open);
        m_Disabled.SetActive(!open);
        m_LockedControl.WhyNot = Tour.Stages.GetStage(level, 1) is { } first ? Tour.WhyLocked(first) : "";
    }

    /// <summary>Marks the furthest area that the player has reached; its card is larger.</summary>
    public void SetSelect(bool current)
    {
        m_SelectMarker.SetActive(current);
        ((RectTransform)Root.Transform).Height = current ? CurrentCardHeight : CardHeight;
    }

    public void SetStarCount(int stars)
    {
        m_GiftMark.SetActive(Tour.HasGift(level));
        m_ImageClear.SetActive(stars == Tour.StarsPerLevel && !m_GiftMark.ActiveSelf);
        m_Progress.FillAmount = (float)stars / Tour.StarsPerLevel;
        m_StarCount.Value = $"{stars}/{Tour.StarsPerLevel}";
        m_StarsNeeded.Value = Tour.Stages.GetStage(level, 1)?.m_usNeedGroupStar.Text() ?? m_StarCount.Value;
    }

    /// <summary>Shows the player's best score of the season in place of the stars, which the event does not have.</summary>
    public void SetStage0StarCount()
    {
        SetStarCount(0);
        m_StarCount.Value = KOV.DERBY_MANAGER.DERBY_SeasonMyBestScore.Text("#,###;;-");
    }

    /// <summary>Shows on the next area's card which stage has to be cleared, since stars alone do not open it.</summary>
    public void ShowStageNeeded(int currentLevel)
    {
        m_StageNeeded.SetActive(
            level == currentLevel + 1 && KOV.SINGLE.GetLastGroupStageIdx(currentLevel) < Tour.LastStage);
        m_StageNeeded.Value = Texts.ClearStage.Format($"{currentLevel}-{Tour.LastStage}");
    }

    protected override void OnBind() => Array.ForEach(m_Names, name => name.Value = Tour.NameOf(level));
}
