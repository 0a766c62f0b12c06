namespace Longball.Server;

/// <summary>
/// Lets in those who know the operators' key. There is none unless the server was given one. It is short, so a connection that
/// guesses is shut out after a few tries.
/// </summary>
internal sealed class OperatorDoor(int? key)
{
    private const string KeyVariable = "LONGBALL_OPERATOR_KEY";
    private const int Tries = 3;

    private readonly Dictionary<Guid, int> _wrong = [];

    /// <summary>The key that this machine gives its server: a whole number from 1. With anything else nobody is let in.</summary>
    public static int? ReadKey()
    {
        string words = Environment.GetEnvironmentVariable(KeyVariable) ?? "";
        if (int.TryParse(words, out int key) && key > 0)
        {
            return key;
        }

        if (words != "")
        {
            Log.Warning($"Server: {KeyVariable} is not a whole number from 1 to {int.MaxValue}, so there is no operators' key.");
        }

        return null;
    }

    /// <summary>Refuses with this result whoever has not got the key.</summary>
    public void Admit(Guid connection, int shown, byte result)
    {
        int wrong = _wrong.GetValueOrDefault(connection);
        bool isRight = key is { } right && shown == right && wrong < Tries;
        if (!isRight)
        {
            _wrong[connection] = wrong + 1;
        }

        Refusal.Unless(isRight, result, "the operators' key");
    }

    public void Forget(Guid connection) => _wrong.Remove(connection);
}
