using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>The page with the map of one area. Builds it, scrolls it, and tells what the next stars bring.</summary>
public sealed class TPU2_SingleLevelManager : TPUIObject
{
    private const float BarHeight = 130;

    /// <summary>Distance of the title's lower edge from the top of the map's window.</summary>
    private const float TitleDepth = 94;

    /// <summary>
    /// How far a stage reaches from its position on the map: up with its portrait, and down with its name or its holder's plate.
    /// </summary>
    private const float PortraitTop = 124, NameFoot = 84, PlateFoot = 148;

    private readonly TPU2_SingleLevel m_CurrSingleLevel = new();
    private readonly STAGE_GROUP_REWARD_POPUP2 m_GroupRewardPopup = new();
    [At("NextStar")] private readonly NextStarStrip m_NextStar = new();
    [At("Scroll View")] private readonly ScrollView m_RootScroll = null!;
    [At("Scroll View")] private readonly ScrollRectEnsureVisible m_RootScrollView = null!;
    [At("Scroll View/Viewport")] private readonly SceneObject m_AreaRoot = null!;
    [At("Scroll View/Header/Title/Text")] private readonly Text m_TitleText = null!;
    [At("Scroll View/Header/GroupStarReward")] private readonly SceneObject m_RewardButton = null!;
    [At("Scroll View/Header/GroupStarReward/StarImage/StarText")] private readonly Text m_LevelRewadStarCount = null!;
    [At("Scroll View/Header/GroupStarReward/Progress/Fill")] private readonly Image m_GiftProgress = null!;
    [At("Scroll View/Header/GroupStarReward/Badge_new")] private readonly SceneObject m_LevelRewadStarBadgeNew = null!;

    /// <summary>
    /// The last scroll: its target stage, the last stage that had to be fully visible, and the window's height at that time.
    /// </summary>
    private (int Level, int Stage, int Last, float Height) m_View;

    private static HSingleManager Single => KOV.SINGLE;

    public void FillStageList(int level)
    {
        Load(m_CurrSingleLevel, m_AreaRoot, level);
        if (!m_CurrSingleLevel.IsLoaded)
        {
            return;
        }

        int last = Tour.LastOpenStage(level);
        m_NextStar.Fill(level);
        m_RootScroll.Viewport.MarginBottom = BarHeight + m_NextStar.Height;
        m_RootScroll.Content = (RectTransform)m_CurrSingleLevel.Root.Transform;
        m_CurrSingleLevel.FillStageList(level, last);
        int inView = Single.m_iSelectStage > 0 ? Single.m_iSelectStage
            : Tour.NextStar()?.Stage is { } next && next.m_btLevel == level ? next.m_btStage
            : Math.Max(last, 1);
        ScrollTo(level, inView, Math.Clamp(last, inView, inView + 1));

        int stars = Single.GetTotalLevelStar(level);
        m_TitleText.Value = level == Tour.EventLevel ? Texts.DerbyNightMap : Tour.NameOf(level);
        m_RewardButton.SetActive(level != Tour.EventLevel);
        m_LevelRewadStarCount.Value = stars.Text();
        m_GiftProgress.FillAmount = (float)stars / Tour.StarsPerLevel;
        m_LevelRewadStarBadgeNew.SetActive(Tour.HasGift(level));
        KOV.UI_MANAGER.FindUI<TPUI2Group_BottomBar_Single>()?.SetHint(HintFor(level, last, stars));
    }

    public void RefreshHolders(int level) => m_CurrSingleLevel.RefreshHolders(level);

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_SINGLE_GROUP_STAR_REWARD_POPUP_OPEN:
                Open(m_GroupRewardPopup).SetRewardStar(Single.GetTotalLevelStar(Single.m_SelectLevel));
                return true;
            case Control.eBTC_EVENT_SINGLE_SUPERCLEAR_COMPLETE:
                OnCrownLanded();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Scrolls again when the window's height has changed, as a bar or the title may now cover stages.</summary>
    protected override void OnUpdate()
    {
        if (m_View.Height != m_RootScroll.Viewport.Size.Y)
        {
            ScrollTo(m_View.Level, m_View.Stage, m_View.Last);
        }
    }

    private void ScrollTo(int level, int stage, int last)
    {
        m_View = (level, stage, last, m_RootScroll.Viewport.Size.Y);
        if (m_CurrSingleLevel.GetStageTransform(stage) is { } place)
        {
            m_RootScrollView.SetToPosition(place);
            ClearTitle(level, stage, last);
        }
    }

    /// <summary>Scrolls so that the title's edge cuts through no stage, or cuts off as little as possible.</summary>
    /// <param name="whole">Numbers of the stages that must be fully visible. The title must not cover the first of them.</param>
    private void ClearTitle(int level, params int[] whole)
    {
        const float Step = 4;
        float height = m_RootScroll.Viewport.Size.Y;
        (float Head, float Foot)[] stages = [.. Tour.Stages.StagesOf(level).Select(ReachOf)];
        (float Head, float Foot)[] shown = [.. whole.Select(stage => ReachOf(Tour.Stages.GetStage(level, stage)!))];
        float offset = m_RootScroll.Offset.Y;
        float lowest = Math.Max(0, shown.Max(stage => stage.Foot) - height);
        float highest = Math.Min(shown[0].Head - TitleDepth, m_RootScroll.Range.Y);
        m_RootScroll.Offset = new(0, Enumerable.Range(0, 1 + (int)(Math.Max(0, highest - lowest) / Step))
            .Select(step => lowest + step * Step)
            .MinBy(tried => (stages.Sum(stage => CutOff(stage, tried + TitleDepth)), MathF.Abs(tried - offset))));

        float PlaceOf(Transform stage) => m_RootScroll.OffsetOf(stage).Y + height / 2;

        (float Head, float Foot) ReachOf(SI_SINGLE_STAGE stage) =>
            m_CurrSingleLevel.GetStageTransform(stage.m_btStage) is { } node
                ? (PlaceOf(node) - PortraitTop, PlaceOf(node) + (Tour.CanBeHeld(stage) ? PlateFoot : NameFoot))
                : default;

        static float CutOff((float Head, float Foot) stage, float edge) =>
            Math.Max(0, Math.Min(edge - stage.Head, stage.Foot - edge));
    }

    private void OnCrownLanded()
    {
        KOV.UI_MANAGER.SetUILock(false);
        m_CurrSingleLevel.RefreshStage(Single.m_SelectLevel, Single.m_iSelectStage);
    }

    /// <summary>Returns the most urgent hint, such as a gift to take, a new area, or the stars missing for a stage.</summary>
    private static string HintFor(int level, int lastOpen, int stars)
    {
        if (level == Tour.EventLevel || Tour.HasGift(level))
        {
            return level == Tour.EventLevel ? Texts.OnlyScoreCounts : Texts.StarGiftWaits;
        }

        if (level + 1 == Tour.CurrentLevel() && Single.GetTotalLevelStar(level + 1) == 0)
        {
            return Texts.AreaOpen.Format(Tour.NameOf(level + 1));
        }

        SI_SINGLE_STAGE? next = Tour.Stages.GetStage(level, lastOpen + 1) ?? Tour.Stages.GetStage(level + 1, 1);
        if (next is not null && Single.GetLastGroupStageIdx(level) == lastOpen && Tour.StarsMissing(next) > 0)
        {
            return Tour.DescribeMissingStars(next);
        }

        if (Tour.IsEventNew)
        {
            return Texts.AreaOpen.Format(Tour.NameOf(Tour.EventLevel));
        }

        return stars < Tour.StarsPerLevel
            ? Texts.StarsToGift.Format(Tour.StarsPerGift - stars % Tour.StarsPerGift)
            : Texts.AllStars;
    }
}
