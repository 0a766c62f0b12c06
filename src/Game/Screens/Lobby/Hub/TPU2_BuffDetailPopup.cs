namespace Longball.Game.Screens.Lobby;

/// <summary>Shows what the active boosts give and until when, with a heart button to thank their buyers.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_BuffDetailPopup_new")]
public sealed class TPU2_BuffDetailPopup() : Popup(BTC_TYPE2.eBTC_MAINS_LOBBY_BUFF_HIDE)
{
    [At("Bg/NationBuffGroup")] private readonly UIBuffDetailGroup m_NationBuff = new();
    [At("Bg/WorldBuffGroup")] private readonly UIBuffDetailGroup m_WorldBuff = new();

    public void FillData()
    {
        m_NationBuff.FillData(KOV.BUFF.GetNationBuff());
        m_WorldBuff.FillData(KOV.BUFF.GetWorldBuff());
    }

    /// <summary>Updates a boost's heart after the server has stored a change. Does nothing if the boost has ended.</summary>
    public void ANS_SOCIAL_ADD(int nIssueIndex)
    {
        if (KOV.BUFF.GetBuff(nIssueIndex) is { } buff)
        {
            (buff == KOV.BUFF.GetWorldBuff() ? m_WorldBuff : m_NationBuff).SetHart(KOV.SOCIAL.FindHart(nIssueIndex));
        }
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

    /// <summary>Handles the world boost's button. The nation boost's button raises the same event without a value.</summary>
    public override bool OnClick(BTC_TYPE2 iButton, int iValue)
    {
        if (iButton != BTC_TYPE2.eBTC_MAINS_LOBBY_NATION_BUFF_LIKE)
        {
            return false;
        }

        OnClickWorldBuffLike();
        return true;
    }

    protected override void OnOpen() => FillData();

    private static void OnClickNationBuffLike() => Like(KOV.BUFF.GetNationBuff());

    private static void OnClickWorldBuffLike() => Like(KOV.BUFF.GetWorldBuff());

    /// <summary>Gives the boost's buyer a heart, or takes it back. The popup changes when the server has answered.</summary>
    private static void Like(BUFF_INFO? buff)
    {
        if (buff is not null)
        {
            KOV.SOCIAL.REQ_SOCIAL_ADD(buff.nUserIndex, buff.nIndex, (byte)(KOV.SOCIAL.FindHart(buff.nIndex) == 0 ? 1 : 0));
        }
    }
}
