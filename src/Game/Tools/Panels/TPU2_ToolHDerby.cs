namespace Longball.Game.Tools;

/// <summary>What the batter of a derby has left, and the score. A button opens and closes it.</summary>
internal sealed class TPU2_ToolHDerby : TPUIObject
{
    private SceneObject m_HRDerbyPanel = null!;
    private Text m_Contact = null!;
    private Text m_Power = null!;
    private Text m_Strength = null!;
    private Text m_Score = null!;
    private Text m_AIHit = null!;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_DEV_TOOL)
        {
            return false;
        }

        m_HRDerbyPanel.SetActive(!m_HRDerbyPanel.ActiveSelf);
        return true;
    }

    protected override void OnBind()
    {
        Bind(out m_HRDerbyPanel, "HomerunDlg");
        Bind(out m_Contact, "HomerunDlg/Panel/Contact");
        Bind(out m_Power, "HomerunDlg/Panel/Power");
        Bind(out m_Strength, "HomerunDlg/Panel/Strength");
        Bind(out m_Score, "HomerunDlg/Panel/Score");
        Bind(out m_AIHit, "HomerunDlg/Panel/AIHit");
        m_HRDerbyPanel.SetActive(false);
    }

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
