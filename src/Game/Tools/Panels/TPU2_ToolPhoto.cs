namespace Longball.Game.Tools;

/// <summary>Retakes the team's photos free of charge, and shows the photo of the user's own player.</summary>
/// <param name="profile">Shows the photo.</param>
[Layout("Tools/PhotoPanel")]
internal sealed class TPU2_ToolPhoto(HPlayerProfile profile) : TPUIObject
{
    private static PlayerCard Ace => KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_TAKE_PHOTO: TeamPage.RetakePhotos(); return true;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_TAKE_TEMP_PHOTO:
                KOV.CUST_SYSTEM.UpdatePlayerPhoto(Ace);
                Refresh();
                return true;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_TAKE_PHOTO_REFRESH: Refresh(); return true;
            default: return false;
        }
    }

    private void Refresh() => profile.SetProfileTexture(GameUtil.GetPlayerPhotoMyLineUp(Ace));
}
