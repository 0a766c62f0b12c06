namespace Longball.Game.Cards;

public class HPlayerCardManager
{
}
