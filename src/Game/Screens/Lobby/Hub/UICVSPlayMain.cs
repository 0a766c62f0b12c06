namespace Longball.Game.Screens.Lobby;

/// <summary>The two faces on the lobby's versus button: the user's own player and first pitcher.</summary>
public sealed class UICVSPlayMain : Component
{
    public RawImage Ace = null!;
    public RawImage Pitcher = null!;

    public void UpdateImage()
    {
        Show(Ace, KOV.PLAYERCARD_MANAGER.GetAcePlayerCard());
        Show(Pitcher, KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0));
    }

    private static void Show(RawImage picture, PlayerCard? card)
    {
        picture.Texture = card is null ? null : GameUtil.GetPlayerCardPhoto(card);
        picture.Enabled = picture.Texture is not null;
    }
}
