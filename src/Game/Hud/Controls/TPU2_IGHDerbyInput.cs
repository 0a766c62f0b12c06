using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

/// <summary>Which group of controls the player can use.</summary>
public enum GAME_INPUT_TYPE
{
    eIT_DEACTIVE_ALL,
    eIT_MANUAL_HIT_GROUP,
    eIT_BALLTYPE_GROUP,
}

/// <summary>The input of a derby. Shows the hit stick when the batter is ready.</summary>
public class TPU2_IGHDerbyInput : TPUIObject
{
    [field: At("HITManualGroup")] public TPU2_IGManualHit_Practice ManualHit { get; } = new();

    public virtual void ActiveInputTypeGroup(GAME_INPUT_TYPE eType) =>
        ManualHit.SetActive(eType == GAME_INPUT_TYPE.eIT_MANUAL_HIT_GROUP);

    public virtual void OnEnterModule(State eState)
    {
        if (eState is State.eTPS_QRZ7_HDERBY_BATTING_READY or State.eTPS_QRZ7_HDERBY_BATTING_START)
        {
            ActiveInputTypeGroup(eState == State.eTPS_QRZ7_HDERBY_BATTING_READY
                ? GAME_INPUT_TYPE.eIT_MANUAL_HIT_GROUP
                : GAME_INPUT_TYPE.eIT_DEACTIVE_ALL);
        }
    }
}
