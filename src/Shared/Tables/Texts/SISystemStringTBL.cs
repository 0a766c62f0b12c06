namespace Longball.Game.Tables;

/// <summary>System messages, such as start-up and connection errors. The registry loads them before all other tables.</summary>
public sealed class SISystemStringTBL : StringTable
{
    public const string AssetName = "TBL/SISystemStringTBL";

    public bool Load(ITableSource data) => Initialize(AssetName, data);
}
