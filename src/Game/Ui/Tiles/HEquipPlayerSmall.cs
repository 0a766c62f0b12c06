namespace Longball.Game.Ui;

/// <summary>A card as a small photo among rewards.</summary>
public sealed class HEquipPlayerSmall : CardTile
{
    /// <summary>The veil over a reward that is not to be had.</summary>
    public SceneObject? m_Disable;

    public void Initialize(PlayerCard pCard) => ShowCard(pCard);
}
