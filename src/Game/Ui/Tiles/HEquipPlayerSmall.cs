namespace Longball.Game.Ui;

/// <summary>A card as a small photo among rewards.</summary>
public sealed class HEquipPlayerSmall : CardTile
{
    /// <summary>Covers a reward that the player already has or has missed.</summary>
    public SceneObject? m_Disable;

    /// <summary>The card's photo. <see cref="m_Money"/> replaces it once the user's own player needs no more cards.</summary>
    public SceneObject m_Card = null!;
    public Image m_Money = null!;

    /// <summary>An icon that says that the money arrives by mail.</summary>
    public SceneObject m_Letter = null!;

    public void Initialize(PlayerCard pCard) => ShowCard(pCard);

    /// <summary>Shows a reward: cards for the user's own player, or money if he needs no more cards.</summary>
    /// <returns>The number of cards, or the amount of money.</returns>
    public int ShowAceCards(int count, bool fromPack = false)
    {
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is not { } ace)
        {
            return count;
        }

        m_Card.SetActive(!ace.IsFinishedAce);
        m_Money.SetActive(ace.IsFinishedAce);
        if (!ace.IsFinishedAce)
        {
            Initialize(ace);
            return count;
        }

        m_Letter.SetActive(!fromPack);
        m_Money.Sprite = Sprite.Find(fromPack ? "ico_gold" : "ico_ruby");
        return count * (fromPack ? SharedRules.GoldForNeedlessAceCard : SharedRules.RubiesForNeedlessAceCard);
    }
}
