namespace Longball.Game.Ui;

/// <summary>A card as a small photo among rewards.</summary>
public sealed class HEquipPlayerSmall : CardTile
{
    /// <summary>The veil over a reward that is not to be had.</summary>
    public SceneObject? m_Disable;

    public void Initialize(PlayerCard pCard) => ShowCard(pCard);
}

/// <summary>A card that has just been won.</summary>
public sealed class HRewardPlayer : CardTile
{
    public void Initialize(PlayerCard pCard) => ShowCard(pCard);
}

/// <summary>A card on a panel of the match.</summary>
public sealed class IGPlayerInfo : CardTile
{
    public void Initialize(PlayerCard pCard) => ShowCard(pCard);
}
