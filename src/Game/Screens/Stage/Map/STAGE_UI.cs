namespace Longball.Game.Screens.Stage;

/// <summary>Shows a stage on the map: its stars, a lock, or the team that holds it. Also shows the ranked event.</summary>
[Layout("_NR/Contents/Prefabs/Single/CampaignEmblem")]
public sealed class STAGE_UI : TPUIObject
{
    [At("Fx_Aura")] private readonly SceneObject m_Aura = null!;

    [At("BtnDisable")] private readonly SceneObject m_Disabled = null!;
    [At("BtnDisable")] private readonly LockedControl m_LockedControl = null!;
    [At("BtnDisable/CampaignPlayer_Disable")] private readonly HSingleCardDisableProfile m_DisabledPitcher = null!;
    [At("BtnDisable/Name/Text")] private readonly Text m_DisabledName = null!;
    [At("BtnDisable/OccupyGroup")] private readonly StageHolder m_DisabledHolder = null!;
    [At("BtnDisable/CampaignProfile_Disable")] private readonly HPlayerDisableProfile m_DisabledProfile = null!;
    [At("BtnDisable/Gate")] private readonly SceneObject m_Gate = null!;
    [At("BtnDisable/Gate/Text")] private readonly Text m_GateStars = null!;

    [At("BtnDefault")] private readonly SceneObject m_Enabled = null!;
    [At("BtnDefault")] private readonly SingleClearEff m_ClearEffect = null!;
    [At("BtnDefault/CampaignPlayer")] private readonly HSingleCardProfile m_PitcherCardProfile = null!;
    [At("BtnDefault/Select")] private readonly SceneObject m_SelectMarker = null!;
    [At("BtnDefault/CampaignGroup")] private readonly SceneObject m_CampaignGroup = null!;
    [At("BtnDefault/Name")] private readonly Image m_NamePlate = null!;
    [At("BtnDefault/Name/Text")] private readonly Text m_Name = null!;

    [At("BtnDefault/CampaignProfile")] private readonly HPlayerProfile m_UserProfile = null!;
    [At("BtnDefault/Holder")] private readonly StageHolder m_Holder = null!;
    [At("BtnDefault/OccupyGroup")] private readonly StageHolder m_OccupyGroup = null!;
    [At("BtnDefault/OccupyGroup/CampaignRewardGroup/Value")] private readonly Text m_GoldReward = null!;

    [At("EventRank")] private readonly SceneObject m_Event = null!;
    [At("EventRank/Point/Value")] private readonly Text m_EventRank_Point = null!;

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
            FillLocked(stage, isNext: stage.m_btStage == lastOpen + 1);
        }
    }

    /// <summary>Shows the stars and the crown that the player has won on the stage.</summary>
    public void ShowMarks(SI_SINGLE_STAGE stage)
    {
        SINGLE_MAP_UNIT_DATA won = KOV.SINGLE.FindMapUnitData(stage.m_usTeamID) ?? new();
        bool[] marks = [won.btStar1 != 0, won.btStar2 != 0, won.btStar3 != 0, won.IsSuperClear()];
        foreach ((ClipPlayer mark, bool earned) in m_ClearEffect.m_AniList.Zip(marks))
        {
            mark.SetActive(earned);
        }
    }

    public void SuccAnimation() => m_ClearEffect.ClearStart();

    private void FillLocked(SI_SINGLE_STAGE stage, bool isNext)
    {
        m_LockedControl.WhyNot = Tour.WhyLocked(stage);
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
        m_Name.Value = Tour.NameOf(stage);
        m_NamePlate.Sprite = Sprite.Find(isFurthest ? "plate_now" : "plate_open");
        m_NamePlate.SetActive(!showHolder);
        m_SelectMarker.SetActive(isFurthest);
        m_CampaignGroup.SetActive(!showHolder);
        m_Holder.SetActive(false);
        m_OccupyGroup.SetActive(false);

        // With showHolder, the holder's name replaces the stage's number. If nobody holds the stage, the number stays.
        FillHolder(stage, showHolder ? m_OccupyGroup : m_Holder, m_UserProfile, showHolder ? Tour.NameOf(stage) : null);
        if ((!showHolder || StageHolder.ShowPitcher(stage, m_PitcherCardProfile) is null) && Tour.PitcherOf(stage) is { } pitcher)
        {
            m_PitcherCardProfile.SetSinglePitcherInfo(stage.m_usTeamID, pitcher);
        }

        if (showHolder)
        {
            m_GoldReward.Value = $"+{stage.MostGold.Grouped()}";
        }
    }

    /// <summary>Shows who holds a stage, even long before the player may fight for it.</summary>
    private static void FillHolder(SI_SINGLE_STAGE stage, StageHolder holder, HPlayerProfile profile, string? whenFree = null)
    {
        holder.SetActive(Tour.CanBeHeld(stage));
        profile.SetCanNotOccupy();
        if (Tour.CanBeHeld(stage))
        {
            holder.Fill(stage, profile, whenFree);
        }
    }
}
