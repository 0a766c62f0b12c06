namespace Longball.Game.Ui;

/// <summary>The small photo of a player panel in a match.</summary>
public sealed class IGPlayerInfo : CardTile
{
    public void Initialize(PlayerCard pCard) => ShowCard(pCard);
}
