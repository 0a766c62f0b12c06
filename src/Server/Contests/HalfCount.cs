using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Server;

/// <summary>
/// Counts the pitches, hits and fevers in one side's half of a match, and refuses impossible turns. The batter's game announces
/// each turn, and could otherwise make a half last for ever.
/// </summary>
internal sealed class HalfCount
{
    /// <summary>A generous limit: a fever lasts 25 seconds of play, and a pitch takes at least three.</summary>
    private const int MostPitchesPerFever = SharedRules.FeverSeconds / 2;

    private int _balls;
    private int _hits;
    private int _fevers;
    private int _feverHits;
    private int _feverPitches;
    private bool _isFever;

    /// <summary>The best result that the hits so far allow: each counts as a home run.</summary>
    public HitCounts Best => new(_hits + _feverHits, _hits, _hits + _feverHits, _feverHits, _fevers);

    /// <summary>Counts a new pitch or fever, or ends a fever. Returns false if the rules do not allow it now.</summary>
    public bool TakeTurn(State turn)
    {
        switch (turn)
        {
            case State.eTPS_QRZ7_HDERBY_BATTING_READY when _isFever:
                return _feverPitches++ < MostPitchesPerFever;
            case State.eTPS_QRZ7_HDERBY_BATTING_READY:
                return _balls++ < SharedRules.DerbyPitches;
            case State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START when !_isFever && _fevers < PerfectGame.FeversAfter(_hits):
                (_isFever, _feverPitches) = (true, 1);
                _fevers++;
                return true;
            case State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END when _isFever:
                _isFever = false;
                return true;
            default:
                return false;
        }
    }

    public void TakeHit()
    {
        if (_isFever)
        {
            _feverHits++;
        }
        else
        {
            _hits++;
        }
    }
}
