namespace Longball.Game.Tables;

/// <summary>Start-up and connection messages. The registry loads them before all other tables.</summary>
public sealed class SISystemStringTBL : StringTable
{
    public const string AssetName = "TBL/SISystemStringTBL";

    public bool Load(ITableSource data) => Initialize(AssetName, data);
}
