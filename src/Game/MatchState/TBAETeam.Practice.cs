namespace Longball.Game.MatchState;

// The pitcher and the catcher of a pitching practice, kept apart from the line-up.
public sealed partial class TBAETeam
{
    private static readonly Vector3 s_behindPlate = new(0, 0, -1.94f);

    public TBAEPlayer? CURR_PRACTICE_PITCHER { get; private set; }

    public TBAEPlayer? CURR_PRACTICE_CATCHER { get; private set; }

    public void InitializePracticePitcherWithCatcher(PlayerCard card)
    {
        InitializePracticePitcher(card);
        InitializePracticeCatcher(card.GetPitcherHand());
    }

    /// <summary>Puts the card's player on the mound, in place of the last one.</summary>
    public void InitializePracticePitcher(PlayerCard card)
    {
        ClearPracticePitcher();
        CURR_PRACTICE_PITCHER = TakePlayer(TEAM_DATA.CreatePracticePitcherData(card));
        CURR_PRACTICE_PITCHER.PLAYER_CARD.SetBaseInfo(card.m_BaseInfo);
        BuildPracticePlayer(CURR_PRACTICE_PITCHER, SIPLAYER_ROLE.eSR_PRACTICE_PITCHER, card.GetPitcherHand(), BBMath.Mound);
    }

    public void InitializePracticeCatcher(PITCHER_HAND ePPHand = PITCHER_HAND.ePH_RP_OVER)
    {
        Return(CURR_PRACTICE_CATCHER);
        CURR_PRACTICE_CATCHER = TakePlayer(TEAM_DATA.CreatePracticeCatcher());
        BuildPracticePlayer(CURR_PRACTICE_CATCHER, SIPLAYER_ROLE.eSR_CATCHER, ePPHand, s_behindPlate);
    }

    public void ClearPracticePitcher()
    {
        Return(CURR_PRACTICE_PITCHER);
        CURR_PRACTICE_PITCHER = null;
    }

    private void BuildPracticePlayer(TBAEPlayer player, SIPLAYER_ROLE role, PITCHER_HAND hand, Vector3 place)
    {
        player.BuildMotionList(false);
        player.PLAYER_ROLE = role;
        player.CreateObject(hand);
        player.SetPosition(place);
        player.LookAt(Vector3.Zero);
        BindActionPlayer(player);
    }

    private void ClearPractice()
    {
        ClearPracticePitcher();
        Return(CURR_PRACTICE_CATCHER);
        CURR_PRACTICE_CATCHER = null;
    }
}
