using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Tools;

/// <summary>
/// The screen of the ball tool. It shows the tool's controls or, during the pitching practice, those of the practice. <see
/// cref="BallTool"/> and the match handle the controls.
/// </summary>
[Screen(TPUI2_GROUP.eT2G_BALLTOOL_INGAME, "_NR/UI/Prefabs/UIGroup/UIGroup_BallTool")]
public sealed class TPUI2Group_BallToolInGame : TPUI2Group
{
    [At("Tool")] private readonly SceneObject m_Tool = null!;
    [At("Practice")] private readonly SceneObject m_Practice = null!;

    public override void OnEnterModule(State eState)
    {
        bool isPractice = eState is >= State.eTPS_QRZ7_PRACTICE_PITCHING_PREPARE and < State.eTPS_QRZ7_BALLTOOL_INITIALIZE;
        m_Tool.SetActive(!isPractice);
        m_Practice.SetActive(isPractice);
    }
}
