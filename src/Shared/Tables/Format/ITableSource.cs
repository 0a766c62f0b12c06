namespace Longball.Game.Tables;

/// <summary>Loads design tables by path, with forward slashes and no extension.</summary>
public interface ITableSource
{
    /// <summary>Returns the bytes of a design table, or null if it is missing, which the caller has to report.</summary>
    byte[]? LoadTBL(string tblName);
}

/// <summary>The tables made by the build.</summary>
public sealed class TableFiles : ITableSource
{
    public byte[]? LoadTBL(string tblName) => Assets.Locate(tblName, ".txt") is { } file ? Assets.ReadBytes(file) : null;
}
