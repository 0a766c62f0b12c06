namespace Longball.Engine;

/// <summary>
/// Something wrong in a source file, printed the way compilers do. Line 0 means the file as a whole, or that <c>File</c> is only
/// the name of a check, a build step or a library.
/// </summary>
public readonly record struct Fault(string File, int Line, string Message)
{
    public override string ToString() => Line > 0 ? $"{File}({Line}): error: {Message}" : $"{File}: error: {Message}";
}
