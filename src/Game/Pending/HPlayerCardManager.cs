namespace Longball.Game.Cards;

public class HPlayerCardManager
{
    public void Clear() { }
}
