using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>Asks after a won battle which pitcher stays to hold the stage. It cannot be closed without a choice.</summary>
[Layout("_NR/UI/Prefabs/Unit/DeployPopup")]
public sealed class DEPLOY_POPUP() : Popup(Control.eBTC_NONE)
{
    [At("Panel/SlotPitcher{1..3}")] private readonly HSingleDeployCardProfile[] m_PitcherCardList = [];
    [At("Panel/SlotPitcher{1..3}/Occupy/Text")] private readonly Text[] m_OccupyStageText = [];
    [At("Panel/SlotDeploy")] private readonly HSingleDeployCardProfile m_DeployCard = null!;
    [At("Panel/StatInfoGroup")] private readonly PitcherStatGroup m_PitcherStatGroup = null!;
    [At("Panel/StatInfoGroup/{1..8}/Icon")] private readonly Image[] m_PitchIcons = [];
    [At("Panel/StageInfo/Text")] private readonly Text m_DeployStageText = null!;
    [At("Panel/Leaving")] private readonly Text m_Leaving = null!;
    [At("Panel/BtnDeploy")] private readonly ButtonMoneyData m_Complete = null!;
    private byte? m_SelectSlot;

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE)
        {
            return false;
        }

        // The match waits for this choice, and then sends its report.
        KOV.DERBY_MANAGER.DeploySlot = m_SelectSlot;
        Close();
        return true;
    }

    public override bool OnClick(Control iButton, int iValue)
    {
        switch (iButton)
        {
            case Control.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT: Select((byte)iValue); return true;
            case Control.eBTC_OCCUPY_PITCHER_DEPLOY_CLEAR: Select(null); return true;
            default: return false;
        }
    }

    protected override void OnOpen()
    {
        m_DeployStageText.Value = StageGoals.Title;
        for (int slot = 0; slot < m_PitcherCardList.Length; slot++)
        {
            m_PitcherCardList[slot].ShowRotation(slot, bHaveEvent: true);
            m_OccupyStageText[slot].Value = Tour.HeldBy(slot);
        }

        m_Complete.WhyNot = Texts.ChooseWhoStays;
        Select(null);
    }

    private void Select(byte? slot)
    {
        m_SelectSlot = slot;
        PlayerCard? pitcher = slot is { } chosen ? KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(chosen) : null;
        m_DeployCard.Initialize(0, pitcher, bHaveEvent: pitcher is not null, ActiveSlot: pitcher is not null, bLockSlot: false);
        m_PitcherStatGroup.SetActive(pitcher is not null);
        m_Complete.SetUsable(pitcher is not null);
        string held = slot is { } place ? Tour.StageHeldBy(place) : "";
        bool losesStage = held != "" && held != StageGoals.Title;
        m_Leaving.Value = losesStage ? Texts.LosesStage.Format(held) : "";
        m_Complete.m_Button.IsMain = !losesStage;
        if (pitcher is not null)
        {
            m_PitcherStatGroup.FillDataFullStat(pitcher);
            PanelIcons.FillPitches(m_PitchIcons, pitcher);
        }
    }
}
