using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>Base of scenes that play versus matches and take pictures of them.</summary>
internal abstract class LeagueScene : PlateScene
{
    private readonly HashSet<string> _taken = [];
    private bool _hasAdjusted;

    protected static bool Bats => Match.TPLAY_INFO!.MY_TEAM.IS_ATTACK_TEAM;

    /// <summary>
    /// Takes a picture of this moment once while the user bats, and once while he pitches. Does not wait for a popup that is
    /// fading, as the match would go on without the batter: the picture is then taken later.
    /// </summary>
    protected void Take(string moment, State state, float delay)
    {
        if (Now == state && Match.MD_STATE_TIME >= delay && !IsFading)
        {
            Take($"{(Bats ? "bat" : "pitch")}-{moment}");
        }
    }

    /// <summary>
    /// Opens the batter's settings once during a pitch. A computer opponent waits meanwhile, a person does not.
    /// </summary>
    protected void Adjust(bool waits)
    {
        if (_hasAdjusted || !Bats || Now != State.eTPS_QRZ7_HDERBY_THROW)
        {
            return;
        }

        _hasAdjusted = true;
        Tap(BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE);
        float ring = KOV.PITCH_TRACK!.GetAimRate();
        Seconds(0.3f);
        Shot($"{Name}-feel");
        Check(
            waits ? "the pitch waits for the settings" : "the pitch goes on behind the settings",
            waits == (KOV.PITCH_TRACK.GetAimRate() == ring));
        Press(Keys.Escape);
    }

    protected void Take(string name)
    {
        if (_taken.Add(name))
        {
            Shot($"{Name}-{name}");
        }
    }
}
