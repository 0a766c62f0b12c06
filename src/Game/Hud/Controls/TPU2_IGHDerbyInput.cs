namespace Longball.Game.Hud;

/// <summary>The input of a derby: it offers the hit stick whenever the batter stands ready.</summary>
public sealed class TPU2_IGHDerbyInput : TPUIObject
{
    public TPU2_IGManualHit_Practice ManualHit { get; } = new();

    public void OnEnterModule(TMATCHPLAYER_STATE eState)
    {
        if (eState is TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY or TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_START)
        {
            ManualHit.SetActive(eState == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY);
        }
    }

    protected override void OnBind() => Attach(ManualHit, "HITManualGroup");
}
