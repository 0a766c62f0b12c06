using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Server;

/// <summary>
/// What one side has had of its half. The batter's game says how it goes on after a pitch; this says whether it can be so, or a
/// half would last for as long as he likes.
/// </summary>
internal sealed class HalfCount
{
    /// <summary>One takes three seconds at least, and a fever's clock is a little slow.</summary>
    private const int MostPitchesPerFever = SharedRules.FeverSeconds / 2;

    private int _balls;
    private int _hits;
    private int _fevers;
    private int _feverHits;
    private int _feverPitches;
    private bool _isFever;

    /// <summary>The best that these hits can have been.</summary>
    public HitCounts Best => new(_hits + _feverHits, _hits, _hits + _feverHits, _feverHits, _fevers);

    /// <summary>False for a turn that cannot come now; it then counts for nothing.</summary>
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
