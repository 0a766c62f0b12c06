namespace Longball.Game.Screens.Team;

/// <summary>The list of batting forms for one hand.</summary>
public sealed class PlayerFormContentFiller : ListFiller<byte, PlayerFormItem>
{
    private byte? m_Selected;

    /// <summary>The user's own player, with the batting hand that is being tried.</summary>
    public PlayerCard m_PlayerCard = null!;

    public void SetSelectFormType(byte formType)
    {
        m_Selected = formType;
        foreach (PlayerFormItem row in RowsInSight)
        {
            row.SetSelect(row.m_btFormType == m_Selected);
        }

        Reveal(form => form == formType);
    }

    public override void Clear()
    {
        m_Selected = null;
        base.Clear();
    }

    protected override void Fill(PlayerFormItem row, int index, byte record)
    {
        row.Initialize(m_PlayerCard, record);
        row.SetSelect(record == m_Selected);
    }
}
