namespace Longball.Game.Screens.Lobby;

/// <summary>What the running boosts give and until when, with a heart for whoever bought the nation's.</summary>
public sealed class TPU2_BuffDetailPopup : TPUIObject
{
    private readonly UIBuffDetailGroup m_NationBuff = new();
    private readonly UIBuffDetailGroup m_WorldBuff = new();

    public void FillData()
    {
        m_NationBuff.FillData(KOV.BUFF.GetNationBuff());
        m_WorldBuff.FillData(KOV.BUFF.GetWorldBuff());
    }

    /// <summary>Gives the heart or takes it back. The popup changes when the server has answered.</summary>
    public void OnClickNationBuffLike()
    {
        if (KOV.BUFF.GetNationBuff() is { } buff)
        {
            KOV.SOCIAL.REQ_SOCIAL_ADD(buff.nUserIndex, buff.nIndex, (byte)(KOV.SOCIAL.FindHart(buff.nIndex) == 0 ? 1 : 0));
        }
    }

    protected override void OnBind()
    {
        m_NationBuff.SetUIObject(Find<SceneObject>("Bg/NationBuffGroup"));
        m_WorldBuff.SetUIObject(Find<SceneObject>("Bg/WorldBuffGroup"));
    }
}
