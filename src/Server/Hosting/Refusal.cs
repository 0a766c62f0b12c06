using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Longball.Server;

/// <summary>Thrown by a handler to refuse a request. All changes are dropped, and the answer carries the result.</summary>
internal sealed class Refusal(byte result, string reason) : Exception(reason)
{
    /// <summary>The request breaks the rules. No packet uses this number for anything else.</summary>
    public const byte Invalid = 100;

    /// <summary>The server could not carry out the request, for example because the disk is full.</summary>
    public const byte Unavailable = Protocol.NotSaved;

    public byte Result => result;

    public static void Unless(
        [DoesNotReturnIf(false)] bool condition, byte result = Invalid,
        [CallerArgumentExpression(nameof(condition))] string expected = "")
    {
        if (!condition)
        {
            throw new Refusal(result, $"expected {expected}");
        }
    }

    public static T UnlessFound<T>(T? value, byte result = Invalid, [CallerArgumentExpression(nameof(value))] string sought = "")
        where T : class => value ?? throw new Refusal(result, $"nothing for {sought}");
}
