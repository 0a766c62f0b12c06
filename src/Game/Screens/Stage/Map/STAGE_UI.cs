namespace Longball.Game.Screens.Stage;

/// <summary>A stage on the road: shut, open with its stars, fought over with its holder, or the event.</summary>
public sealed class STAGE_UI : TPUIObject
{
    private SceneObject m_Aura = null!;

    private SceneObject m_Disabled = null!;
    private HSingleCardDisableProfile m_DisabledPitcher = null!;
    private Text m_DisabledName = null!;
    private StageHolder m_DisabledHolder = null!;
    private HPlayerDisableProfile m_DisabledProfile = null!;
    private SceneObject m_Gate = null!;
    private Text m_GateStars = null!;

    private SceneObject m_Enabled = null!;
    private SingleClearEff m_ClearEffect = null!;
    private HSingleCardProfile m_PitcherCardProfile = null!;
    private SceneObject m_SelectMarker = null!;
    private SceneObject m_CampaignGroup = null!;
    private Image m_NamePlate = null!;
    private Text m_Name = null!;

    private HPlayerProfile m_UserProfile = null!;
    private StageHolder m_Holder = null!;
    private StageHolder m_OccupyGroup = null!;
    private Text m_GoldReward = null!;

    private SceneObject m_Event = null!;
    private Text m_EventRank_Point = null!;

    public void Fill(SI_SINGLE_STAGE stage, int lastOpen, bool showHolder)
    {
        bool isEvent = KOV.TBL.Get<SI2SingleTeamTBL>().GetTeam(stage.m_usTeamID)?.m_btMode == SI_SINGLE_TEAM.RankingMode;
        bool isOpen = stage.m_btStage <= lastOpen;
        m_Event.SetActive(isEvent);
        m_Enabled.SetActive(!isEvent && isOpen);
        m_Disabled.SetActive(!isEvent && !isOpen);
        m_Aura.SetActive(Tour.CanBeHeld(stage));
        if (isEvent)
        {
            m_EventRank_Point.Value = KOV.DERBY_MANAGER.RANK_MAX_SCORE.Grouped();
        }
        else if (isOpen)
        {
            FillOpen(stage, stage.m_btStage == lastOpen, showHolder);
        }
        else
        {
            FillShut(stage, isNext: stage.m_btStage == lastOpen + 1);
        }
    }

    public void SuccAnimation() => m_ClearEffect.ClearStart();

    protected override void OnBind()
    {
        Bind(out m_Aura, "Fx_Aura");
        Bind(out m_Disabled, "BtnDisable");
        Bind(out m_DisabledPitcher, "BtnDisable/CampaignPlayer_Disable");
        Bind(out m_DisabledName, "BtnDisable/Name/Text");
        Bind(out m_DisabledHolder, "BtnDisable/OccupyGroup");
        Bind(out m_DisabledProfile, "BtnDisable/CampaignProfile_Disable");
        Bind(out m_Gate, "BtnDisable/Gate");
        Bind(out m_GateStars, "BtnDisable/Gate/Text");
        Bind(out m_Enabled, "BtnDefault");
        Bind(out m_ClearEffect, "BtnDefault");
        Bind(out m_PitcherCardProfile, "BtnDefault/CampaignPlayer");
        Bind(out m_SelectMarker, "BtnDefault/Select");
        Bind(out m_CampaignGroup, "BtnDefault/CampaignGroup");
        Bind(out m_NamePlate, "BtnDefault/Name");
        Bind(out m_Name, "BtnDefault/Name/Text");
        Bind(out m_UserProfile, "BtnDefault/CampaignProfile");
        Bind(out m_Holder, "BtnDefault/Holder");
        Bind(out m_OccupyGroup, "BtnDefault/OccupyGroup");
        Bind(out m_GoldReward, "BtnDefault/OccupyGroup/CampaignRewardGroup/Value");
        Bind(out m_Event, "EventRank");
        Bind(out m_EventRank_Point, "EventRank/Point/Value");
    }

    private void FillShut(SI_SINGLE_STAGE stage, bool isNext)
    {
        m_DisabledName.Value = Tour.NameOf(stage);
        m_Gate.SetActive(isNext && Tour.StarsMissing(stage) > 0);
        FillHolder(stage, m_DisabledHolder, m_DisabledProfile);
        m_GateStars.Value = $"{KOV.SINGLE.m_nTotalStar}/{stage.m_usNeedGroupStar}";
        if (Tour.PitcherOf(stage) is { } pitcher)
        {
            m_DisabledPitcher.SetSinglePitcherInfo(pitcher);
        }
    }

    private void FillOpen(SI_SINGLE_STAGE stage, bool isFurthest, bool showHolder)
    {
        SINGLE_MAP_UNIT_DATA won = KOV.SINGLE.FindMapUnitData(stage.m_usTeamID) ?? new();
        bool[] marks = [won.btStar1 != 0, won.btStar2 != 0, won.btStar3 != 0, won.IsSuperClear()];
        foreach ((ClipPlayer mark, bool earned) in m_ClearEffect.m_AniList.Zip(marks))
        {
            mark.SetActive(earned);
        }

        m_Name.Value = Tour.NameOf(stage);
        m_NamePlate.Sprite = Sprite.Find(isFurthest ? "plate_now" : "plate_open");
        m_NamePlate.SetActive(!showHolder);
        m_SelectMarker.SetActive(isFurthest);
        m_CampaignGroup.SetActive(!showHolder);
        m_Holder.SetActive(false);
        m_OccupyGroup.SetActive(false);
        FillHolder(stage, showHolder ? m_OccupyGroup : m_Holder, m_UserProfile);
        if ((!showHolder || StageHolder.ShowPitcher(stage, m_PitcherCardProfile) is null) && Tour.PitcherOf(stage) is { } pitcher)
        {
            m_PitcherCardProfile.SetSinglePitcherInfo(stage.m_usTeamID, pitcher);
        }

        if (showHolder)
        {
            m_GoldReward.Value = $"{stage.GoldForTaking.Grouped()}+α";
        }
    }

    /// <summary>A stage that can be held says who does, long before the player may fight for it.</summary>
    private static void FillHolder(SI_SINGLE_STAGE stage, StageHolder holder, HPlayerProfile profile)
    {
        holder.SetActive(Tour.CanBeHeld(stage));
        profile.SetCanNotOccupy();
        if (Tour.CanBeHeld(stage))
        {
            holder.Fill(stage, profile);
        }
    }
}
