/*
 * Passes the match's decisions to the umpires as calls. ApplyVerdict uses CallVerdict once a
 * batted ball's verdict is due; CallPitch uses CallUnhitPitch for walks, hit batters and pitches
 * that leave the batter in, while strikeouts have their own call there.
 */
namespace Longball.Simulation;

// The umpires, and most of their calls other than those on runners.
public sealed partial class NinePlayerMatch
{
    public UmpireManager UP_MANAGER { get; } = new();

    private void CallVerdict()
    {
        switch (m_Verdict)
        {
            case DTEAM_RESULT.eDR_HOME_RUN:
                UP_MANAGER.UmpireCallHomeRun();
                break;
            case DTEAM_RESULT.eDR_2BASE:
                UP_MANAGER.UmpireCall2Base();
                break;
            // ApplyVerdict returns early on eDR_NORMAL, so a foul is what lands here.
            default:
                UP_MANAGER.UmpireJudge(BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_FOUL);
                break;
        }
    }

    private void CallUnhitPitch(SI_RESULT call) => UP_MANAGER.UmpireJudge(BASE_ROLE.eBR_HOME_BASE, call switch
    {
        SI_RESULT.eSI_BALL or SI_RESULT.eSI_BASE_ON_BALLS => UMPIRE_JUDGE_TYPE.eUPJT_M_BALL,
        SI_RESULT.eSI_DEAD_BALL => UMPIRE_JUDGE_TYPE.eUPJT_S_HITBYPITCH,
        SI_RESULT.eSI_LOOKING => UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE2,
        _ => UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE1,
    });
}
