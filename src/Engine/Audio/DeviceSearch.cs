namespace Longball.Engine;

/// <summary>
/// Looks for a sound device while that makes sense. On Linux raylib forgets to give back an open file and 20 KB after each look
/// in vain, so there are only a few after each change of the given folders.
/// </summary>
internal sealed class DeviceSearch(params string[] places)
{
    /// <summary>A device or server that has just appeared may need some seconds.</summary>
    public const int Tries = 3;

    private DateTime _changed;
    private int _tries;

    /// <summary>Answers whether there was a look and it succeeded.</summary>
    public bool Try(Func<bool> open)
    {
        DateTime changed = places.Where(Directory.Exists).Select(Directory.GetLastWriteTimeUtc).DefaultIfEmpty().Max();
        _tries = changed == _changed ? _tries : 0;
        _changed = changed;
        if (_tries == Tries)
        {
            return false;
        }

        bool found = open();
        _tries = found ? 0 : _tries + 1;
        return found;
    }
}
