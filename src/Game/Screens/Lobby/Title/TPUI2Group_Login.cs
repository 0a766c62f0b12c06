namespace Longball.Game.Screens.Lobby;

/// <summary>A separate screen to sign in. Nothing opens it yet, as the title screen does this itself.</summary>
[Screen(TPUI2_GROUP.eT2G_LOGIN, "_NR/UI/Prefabs/UIGroup/UIGroupLogin")]
public sealed class TPUI2Group_Login : TPUI2Group
{
    private readonly ST_TPU_LOGIN_POPUP m_LoginPopup = new();

    public override void OnValueChange(BTC_TYPE2 iControl, bool bOn)
    {
        if (iControl == BTC_TYPE2.eBTC_SELECT_FIREBASE_EMAIL_LOGIN)
        {
            Open(m_LoginPopup);
        }
    }
}
