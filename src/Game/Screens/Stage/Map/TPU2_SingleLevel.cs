namespace Longball.Game.Screens.Stage;

/// <summary>The stages of one area. After a won game, animates the stage's stars and tells the screen what has opened.</summary>
[Layout("_NR/Contents/Prefabs/Single/CampaignCurrStageNew_{0..10}")]
public sealed class TPU2_SingleLevel : TPUIObject
{
    private const float NewLevelDelay = 2;
    private const float BattlesDelay = 1;
    private const int FirstBattleStage = 1002;

    /// <summary>Seconds from the player's first touch until the tip disappears. Without a touch, the tip stays.</summary>
    private const float TipSeconds = 2;

    private readonly List<STAGE_UI> m_StageUI = [];
    [At("CurrStageListGroup/Tooltip")] private readonly RectTransform m_ToolTip = null!;
    [At("CurrStageListGroup/ListGroup")] private readonly SceneObject m_Stages = null!;

    /// <summary>The battle stage whose crown animation is playing. Refreshing the stage would stop the animation.</summary>
    private SI_SINGLE_STAGE? m_Crowned;
    private float m_TipLeft;
    private bool m_Touched;

    private static HSingleManager Single => KOV.SINGLE;

    public Transform? GetStageTransform(int stage) => NodeOf(stage)?.Root.Transform;

    public void FillStageList(int level, int lastOpen)
    {
        bool returning = Single.m_bReturnPlay_And_Succ && Single.m_nSuccLevel == level;
        Single.m_bReturnPlay_And_Succ = false;

        // Begins with the furthest open stage, since only the first one gets its portrait at once.
        foreach (SI_SINGLE_STAGE stage in Tour.Stages.StagesOf(level).OrderBy(stage => stage.m_btStage != lastOpen))
        {
            // A battle stage shows its holder instead of stars. The stage just won shows its stars first, to animate them.
            bool justWon = returning && stage.m_btStage == Single.m_nSuccStage;
            STAGE_UI? node = NodeOf(stage.m_btStage);
            node?.Fill(stage, lastOpen, showHolder: Tour.IsBattle(stage) && !justWon);
            node?.ShowMarks(stage);
        }

        // Shows a new player where to begin.
        ActiveToolTip(level == 1 && !Tour.HasBegun);
        if (returning && Tour.Stages.GetStage(level, Single.m_nSuccStage) is { } won)
        {
            Celebrate(won);
            Single.m_nSuccLevel = Single.m_nSuccStage = -1;
        }
    }

    /// <summary>Called when a stage's crown animation has ended. If the stage can now be held, shows who holds it.</summary>
    public void RefreshStage(int level, int number)
    {
        m_Crowned = null;
        if (Tour.Stages.GetStage(level, number) is not { } stage || !Tour.IsBattle(stage))
        {
            return;
        }

        NodeOf(number)?.Fill(stage, Tour.LastOpenStage(level), showHolder: true);
        if (stage.m_usTeamID == FirstBattleStage)
        {
            TellScreen(UI2_EVENT.eUE_CONTENTS_OPEN_OCCUPY_START, BattlesDelay);
        }
    }

    public void RefreshHolders(int level)
    {
        foreach (SI_SINGLE_STAGE stage in Tour.Stages.StagesOf(level).Where(stage => Tour.CanBeHeld(stage) && stage != m_Crowned))
        {
            NodeOf(stage.m_btStage)?.Fill(stage, Tour.LastOpenStage(level), showHolder: Tour.IsBattle(stage));
        }
    }

    protected override void OnBind()
    {
        m_Crowned = null;
        m_StageUI.Clear();
        foreach (SceneObject node in m_Stages.Children)
        {
            m_StageUI.Add(new());
            Attach(m_StageUI[^1], node);
        }
    }

    protected override void OnUpdate()
    {
        m_Touched |= Input.PointerPressed;
        if (m_Touched && m_ToolTip.Owner.ActiveSelf && (m_TipLeft -= Clock.ClipDelta) < 0)
        {
            ActiveToolTip(false);
        }
    }

    private static void TellScreen(UI2_EVENT what, float delay)
    {
        KOV.UI_MANAGER.SetUILock(true);
        KOV.UI_MANAGER.CURR_UI?.PushUIEvent(what, TPUI2Group.ConvUIParam2Float(delay));
    }

    private void ActiveToolTip(bool show)
    {
        m_ToolTip.Owner.SetActive(show);
        m_TipLeft = TipSeconds;
        m_Touched = false;
        if (NodeOf(1) is { } first)
        {
            m_ToolTip.AnchoredPosition = ((RectTransform)first.Root.Transform).AnchoredPosition;
        }
    }

    private STAGE_UI? NodeOf(int stage) => m_StageUI.ElementAtOrDefault(stage - 1);

    private void Celebrate(SI_SINGLE_STAGE won)
    {
        int stars = Single.FindMapUnitData(won.m_usTeamID)?.EarnedStars ?? 0;
        NodeOf(won.m_btStage)?.SuccAnimation();

        // Blocks the input until the crown's animation ends, because its end is reported to the current screen.
        m_Crowned = Tour.IsBattle(won) ? won : null;
        KOV.UI_MANAGER.SetUILock(m_Crowned is not null);
        Single.m_nNewOpenLevel = Tour.LevelJustOpened();
        if (won.m_usTeamID == FirstBattleStage && Tour.IsBattle(won))
        {
            // After the crown's animation, one popup announces the battles for stages, and the next one any new area.
            return;
        }

        if (Single.m_nNewOpenLevel > 0)
        {
            TellScreen(UI2_EVENT.eUE_CONTENTS_OPEN_START, NewLevelDelay);
        }
        else if (Tour.IsJustCompleted)
        {
            // Waits for the animation of each star, and of the crown.
            TellScreen(UI2_EVENT.eUE_CONTENTS_OPEN_START, delay: 1 + stars);
        }
        else if (won.m_usTeamID != FirstBattleStage && Tour.CanLevelUp)
        {
            TellScreen(UI2_EVENT.eUE_PLAYER_LEVELUP_CHECK_START, delay: Math.Max(1, stars));
        }
    }
}
