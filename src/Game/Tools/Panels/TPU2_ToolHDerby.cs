namespace Longball.Game.Tools;

/// <summary>The current stats of a derby's batter, and the score. A button opens and closes the panel.</summary>
[Layout("Tools/DerbyPanel")]
internal sealed class TPU2_ToolHDerby : TPUIObject
{
    [At("HomerunDlg")] private readonly SceneObject m_HRDerbyPanel = null!;
    [At("HomerunDlg/Panel/Contact")] private readonly Text m_Contact = null!;
    [At("HomerunDlg/Panel/Power")] private readonly Text m_Power = null!;
    [At("HomerunDlg/Panel/Strength")] private readonly Text m_Strength = null!;
    [At("HomerunDlg/Panel/Score")] private readonly Text m_Score = null!;
    [At("HomerunDlg/Panel/AIHit")] private readonly Text m_AIHit = null!;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_DEV_TOOL)
        {
            return false;
        }

        m_HRDerbyPanel.SetActive(!m_HRDerbyPanel.ActiveSelf);
        return true;
    }

    protected override void OnBind() => m_HRDerbyPanel.SetActive(false);

    protected override void OnUpdate()
    {
        if (m_HRDerbyPanel.ActiveSelf
            && KOV.TMATCH_MANAGER.CURR_MATCH?.TPLAY_INFO?.ATTACK_TEAM.CURR_DERBY_BATTER?.PLAYER_CARD is { } batter)
        {
            FillData(batter);
        }
    }

    private void FillData(PlayerCard batter)
    {
        m_Contact.Value = $"컨택:{batter.GetStat(NMPLAYER_STAT.E_CONTACT, true)}";
        m_Power.Value = $"파워:{batter.GetStat(NMPLAYER_STAT.E_POWER, true)}";
        m_Strength.Value = $"체력:{batter.GetStat(NMPLAYER_STAT.E_MENTAL, true)}";
        m_Score.Value = $"점수:{KOV.DERBY_MANAGER.TOTAL_SCORE}";
        m_AIHit.Value = $"AI타격:{AI_DERBY_BATTER_CALC_RESULT.eABCR_NONE}";
    }
}
