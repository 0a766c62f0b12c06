namespace Longball.Game.Ui;

/// <summary>A card as a small photo among rewards.</summary>
public sealed class HEquipPlayerSmall : CardTile
{
    /// <summary>The veil over a reward that is not to be had.</summary>
    public SceneObject? m_Disable;

    /// <summary>All that shows the card, and what stands there instead of one that the player does not need.</summary>
    public SceneObject m_Card = null!;
    public Image m_Money = null!;

    /// <summary>Over money that comes by letter.</summary>
    public SceneObject m_Letter = null!;

    public void Initialize(PlayerCard pCard) => ShowCard(pCard);

    /// <summary>Cards for the user's own player. Once he is finished, each pays money instead.</summary>
    /// <returns>How many, or how much.</returns>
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
