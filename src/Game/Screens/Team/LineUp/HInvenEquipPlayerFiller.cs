namespace Longball.Game.Screens.Team;

/// <summary>A list of cards, such as the bench or the book.</summary>
public sealed class HInvenEquipPlayerFiller : ListFiller<EquipPlayer_Data, HEquipPlayer>, IInvenPlayerFiller
{
    /// <summary>Puts the marks on a tile that has just been given a card.</summary>
    public Action<HEquipPlayer>? m_Mark;

    public void AddPlayerDataWithUID(EquipPlayer_Data data) => AddData(data);

    /// <summary>Adds empty places until there are that many, so that a short list does not look lost.</summary>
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
