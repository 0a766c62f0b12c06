namespace Longball.Game.Screens.Lobby;

/// <summary>What the running boosts give and until when, with a heart for whoever bought the nation's.</summary>
public sealed class TPU2_BuffDetailPopup()
    : Popup(BTC_TYPE2.eBTC_MAINS_LOBBY_BUFF_HIDE, "_NR/UI/Prefabs/Unit/TPU_BuffDetailPopup_new")
{
    private readonly UIBuffDetailGroup m_NationBuff = new();
    private readonly UIBuffDetailGroup m_WorldBuff = new();

    public void FillData()
    {
        m_NationBuff.FillData(KOV.BUFF.GetNationBuff());
        m_WorldBuff.FillData(KOV.BUFF.GetWorldBuff());
    }

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_MAINS_LOBBY_NATION_BUFF_LIKE)
        {
            return false;
        }
        OnClickNationBuffLike();
        return true;
    }

    protected override void OnOpen() => FillData();

    /// <summary>Gives the heart or takes it back. The popup changes when the server has answered.</summary>
    private void OnClickNationBuffLike()
    {
        if (KOV.BUFF.GetNationBuff() is { } buff)
        {
            KOV.SOCIAL.REQ_SOCIAL_ADD(buff.nUserIndex, buff.nIndex, (byte)(KOV.SOCIAL.FindHart(buff.nIndex) == 0 ? 1 : 0));
        }
    }

    protected override void OnBind()
    {
        Attach(m_NationBuff, "Bg/NationBuffGroup");
        Attach(m_WorldBuff, "Bg/WorldBuffGroup");
    }
}
