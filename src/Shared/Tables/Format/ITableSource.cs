namespace Longball.Game.Tables;

/// <summary>Where design tables are read from: by path, with forward slashes and no extension.</summary>
public interface ITableSource
{
    /// <summary>The bytes of a design table. A missing one is the caller's to report.</summary>
    byte[]? LoadTBL(string tblName);
}

/// <summary>The tables that the build has made.</summary>
public sealed class TableFiles : ITableSource
{
    public byte[]? LoadTBL(string tblName) => Assets.Locate(tblName, ".txt") is { } file ? Assets.ReadBytes(file) : null;
}
