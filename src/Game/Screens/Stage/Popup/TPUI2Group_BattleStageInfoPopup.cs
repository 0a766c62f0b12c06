using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>The popup of a stage for which teams battle. Shows the holder, and the gold for taking the stage.</summary>
[Screen(TPUI2_GROUP.eT2G_BATTLE_STAGE_INFO_POPUP, "_NR/UI/Prefabs/UIGroup/UIGroup_StageInfo_Battle_New", UiLayer.Upper)]
public sealed class TPUI2Group_BattleStageInfoPopup() : StageInfoPopup(
    Control.eBTC_VEXIL_STAGE_INFO_POPUP_CLOSE, Control.eBTC_VEXIL_PLAY_CURR_LEVEL,
    UI2_EVENT.eUE_BATTLE_STAGE_INFO_CLOSE, UI2_EVENT.eUE_BATTLE_STAGE_INFO_PLAY)
{
    private readonly POPUP_GUIDE m_GuidePopup = new();
    [At("InBox/BtnPlay")] private readonly POPUP_RESOURCE_ITEM m_Resource = new();
    [At("InBox/HolderGroup")] private readonly StageHolder m_Holder = null!;
    [At("InBox/HolderGroup/CampaignProfile")] private readonly HPlayerProfile m_PlayerProfile = null!;
    [At("InBox/Purse/Clear_Point")] private readonly Text m_ClearPoint = null!;
    [At("InBox/OQA_Point/gift/Value")] private readonly Text m_GoldForTaking = null!;
    [At("InBox/Purse/Gold")] private readonly Text m_GoldForTrying = null!;
    [At("InBox/TopRankGroup")] private readonly CommonRankItemContentFiller m_Rank = null!;

    protected override int TicketCost => Single.m_SelectStage?.m_btOccupyStaminaCost ?? 0;

    public override void OnClick(Control iButton)
    {
        if (iButton == Control.eBTC_HRDERBY_GUIDE_POPUP_OPEN)
        {
            Open(m_GuidePopup);
        }
        else
        {
            base.OnClick(iButton);
        }
    }

    /// <summary>In the first area, opens the guide to battles without waiting for a click.</summary>
    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        if (eUIEvent == UI2_EVENT.eUE_UI_INITIALIZE_END && Single.m_SelectLevel == 1)
        {
            Open(m_GuidePopup);
        }
    }

    protected override PlayerCard? ShowHoldersPitcher(SI_SINGLE_STAGE stage, HSingleCardProfile tile) =>
        StageHolder.ShowPitcher(stage, tile);

    protected override void Fill(SI_SINGLE_STAGE stage, SI_SINGLE_TEAM team)
    {
        m_Holder.Fill(stage, m_PlayerProfile);
        m_ClearPoint.Value = stage.m_OccupyPoint.Grouped();
        m_GoldForTaking.Value = $"+{stage.MostGold.Grouped()}";
        m_GoldForTrying.Value = $"+{stage.GoldForTrying.Grouped()}";
        m_Rank.SetDataList(stage.m_RankList);
    }

    protected override void ShowPrice() => m_Resource.FillData(TicketCost, Single.m_SelectStage?.m_NeedGold ?? 0);

    protected override void StartGame()
    {
        if (Single.m_SelectTeam is { } team)
        {
            Ask<A_VEXIL_GAME_START>(
                new R_VEXIL_GAME_START((byte)Single.m_SelectLevel, (ushort)team.m_TeamID), ANS_VEXIL_GAME_START,
                (GameResult.NoTickets, Texts.NoTickets), (GameResult.NotEnoughGold, Texts.NeedGold));
        }
    }

    private void ANS_VEXIL_GAME_START(A_VEXIL_GAME_START answer)
    {
        KOV.BATTLE_TEAM.SetCurrentTeam((ushort)(Single.m_SelectTeam?.m_TeamID ?? 0));
        Account.SetBalances(gold: answer.Gold);
        Play(answer.Tickets);
    }
}
