namespace Longball.Game.Screens.Team;

/// <summary>A list of cards, such as the bench or the player book.</summary>
public sealed class HInvenEquipPlayerFiller : ListFiller<EquipPlayer_Data, HEquipPlayer>, IInvenPlayerFiller
{
    /// <summary>Called for each tile that has been filled, to add marks such as the selection.</summary>
    public Action<HEquipPlayer>? m_Mark;

    public void AddPlayerDataWithUID(EquipPlayer_Data data) => AddData(data);

    /// <summary>Adds empty tiles until there are this many in all, so that a short list leaves no gap.</summary>
    public void FillUp(int places)
    {
        while (GetItemCount() < places)
        {
            AddData(new EquipPlayer_Data(null));
        }
    }

    protected override void Fill(HEquipPlayer row, int index, EquipPlayer_Data record)
    {
        row.Initialize(record);
        m_Mark?.Invoke(row);
    }
}
