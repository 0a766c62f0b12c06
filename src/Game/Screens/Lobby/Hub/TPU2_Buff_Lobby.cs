namespace Longball.Game.Screens.Lobby;

/// <summary>The lobby's row of running boosts: one for the nation, one for the world.</summary>
public sealed class TPU2_Buff_Lobby : TPUIObject
{
    [At("NationBuff")] private readonly UI_BuffData m_NationBuff = new();
    [At("WorldBuff")] private readonly UI_BuffData m_WoldBuff = new();

    public void FillData()
    {
        SetActive(KOV.BUFF.IsHaveBuff());
        m_NationBuff.FillData(KOV.BUFF.GetNationBuff());
        m_WoldBuff.FillData(KOV.BUFF.GetWorldBuff());
    }

    /// <summary>Hides the possibly outdated pictures of the nation boost's buyer until the row is filled again.</summary>
    public void RefreshPrepare() => m_NationBuff.FillPrepare();
}
