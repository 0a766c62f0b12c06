namespace Longball.Game.Screens.Team;

/// <summary>What the team wears, what else it has, and what is for sale.</summary>
public sealed class TPU2_PlayerItemEquip : TeamPage
{
    /// <summary>Something else is worn since the page was opened; the screen then has the photos taken anew.</summary>
    public bool m_bEquipDirty;

    public override void FillData()
    {
    }
}
