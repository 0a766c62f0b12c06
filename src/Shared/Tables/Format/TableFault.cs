namespace Longball.Game.Tables;

/// <summary>A fault in a table, and its place. Line 0 stands for the asset as a whole.</summary>
public sealed record TableFault(string Asset, int Line, string Reason)
{
    public override string ToString() => Line > 0 ? $"{Asset}:{Line}: {Reason}" : $"{Asset}: {Reason}";
}
