using System.Text.Json.Serialization;

namespace Longball.Server;

internal sealed partial class Account
{
    public string TeamName { get; set; } = "";
    public int TeamTableId { get; set; }
    public int IconNo { get; set; }
    public int SpecId { get; set; }
    public int FoundedDay { get; set; }
    public ushort Nation { get; set; }
    public short NationChanges { get; set; }
    public LookBlock AceLook { get; set; }

    [JsonIgnore]
    public bool HasTeam => TeamName != "";

    [JsonIgnore]
    public Nameplate Nameplate => new(TeamName, Nation, EmblemItemId, Ace.Grade, Ace.Level);
}

/// <summary>The team data that is shown in lists.</summary>
internal sealed record Nameplate(string TeamName, ushort Nation, int EmblemItemId, byte AceGrade, byte AceLevel);
