using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>A scene that plays versus matches, and takes a picture when a moment of them comes for the first time.</summary>
internal abstract class LeagueScene : PlateScene
{
    private readonly HashSet<string> _taken = [];

    protected static bool Bats => Match.TPLAY_INFO!.MY_TEAM.IS_ATTACK_TEAM;

    /// <summary>One picture for the half in which the user bats, and one for the other.</summary>
    protected void Take(string moment, State state, float delay)
    {
        if (Now == state && Match.MD_STATE_TIME >= delay)
        {
            Take($"{(Bats ? "bat" : "pitch")}-{moment}");
        }
    }

    protected void Take(string name)
    {
        if (_taken.Add(name))
        {
            Shot($"{Name}-{name}");
        }
    }
}
