namespace Longball.Game.Screens.Stage;

/// <summary>The last panel after a battle: who holds the stage now, and the gold that was earned.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_ResultGameEnd_new")]
public sealed class TPU2_ResultVXOccupyGameEnd() : Popup(BTC_TYPE2.eBTC_HDERBY_BATTLE_GAME_END_CONFIRM)
{
    [At(".")] private readonly ClipPlayer m_ResultAnimator = null!;
    [At("TitleBanner/Stage/Text")] private readonly Text m_StageTitle = null!;
    [At("RewardGroup/Holder")] private readonly StageHolder m_Holder = null!;
    [At("RewardGroup/Holder/CampaignProfile")] private readonly HPlayerProfile m_OccupyUserProfile = null!;
    [At("RewardGroup/ClearPoint/Value")] private readonly Text m_ClearScore = null!;
    [At("RewardGroup/MyPoint/Value")] private readonly Text m_MyScore = null!;
    [At("RewardGroup/GoldReward/Value")] private readonly Text m_CalcReward_Score = null!;
    [At("TitleBanner/Failed/Text")] private readonly Text m_FailedTitle = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eSC_NONE;

    /// <summary>Keeps the panel open when its button is clicked: the match closes it together with the park.</summary>
    public override bool OnClick(BTC_TYPE2 iButton) => iButton == BackButton;

    protected override void OnOpen()
    {
        if (KOV.SINGLE.m_SelectStage is not { } stage)
        {
            return;
        }

        STOCCUPY_RESULT result = KOV.BATTLE_TEAM.OCCUPY_RESULT;
        int score = KOV.DERBY_MANAGER.TOTAL_SCORE;
        bool taken = result.btOccupy == 1;
        m_StageTitle.Value = StageGoals.Title;
        m_ClearScore.Value = stage.m_OccupyPoint.Grouped();
        m_MyScore.Value = score.Grouped();
        m_CalcReward_Score.Value = $"+{(result.StageBonus + result.BaseGold + result.AwardGold).Grouped()}";
        if (taken)
        {
            m_Holder.ShowMine(score, m_OccupyUserProfile);
        }
        else if (KOV.BATTLE_TEAM.GetOccupyStageDirty(stage.m_usTeamID)
            || KOV.BATTLE_TEAM.CalcProcessPitcherDeploy(stage.m_usTeamID, score))
        {
            // The holder known here may be out of date. Asks the server for the current one.
            KOV.BATTLE_TEAM.REQ_VEXIL_OCCUPY_INFO(this, stage.m_btLevel, () => ShowHolder(stage));
        }
        else
        {
            ShowHolder(stage);
        }

        bool good = taken || score >= stage.m_OccupyPoint;
        m_ResultAnimator.Play(
            taken ? "GameEnd_Battle_OQASuccess2" : good ? "Gameend_Battle_Ani" : "GameEnd_Battle_Failed");
        StageGoals.PlayResultMusic(good);
    }

    private void ShowHolder(SI_SINGLE_STAGE stage)
    {
        m_Holder.Fill(stage, m_OccupyUserProfile);
        if (KOV.BATTLE_TEAM.GetOccupyInfo(stage.m_usTeamID)?.m_TeamDBKey is not { } holder
            || holder == KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey)
        {
            m_FailedTitle.Value = Texts.NotThisTime;
        }
    }
}
