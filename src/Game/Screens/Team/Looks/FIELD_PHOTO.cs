using Longball.Game.Tools;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Lets the user choose a pose for his player's photos.</summary>
public sealed class FIELD_PHOTO(TeamModel model) : PricedLookPanel(model, E_CUSTOMIZE_PRICE_ITEM.eCPI_PROFILE_PHOTO)
{
    [At("Profile")] private readonly HPlayerProfile m_Profile = null!;
    [At("Pose/Slider")] private readonly Slider m_Photo = null!;
    private ushort m_usMotionID;

    private static SI2PlayerLookTBL Poses => KOV.TBL.Get<SI2PlayerLookTBL>();

    public override void FillData()
    {
        base.FillData();
        m_usMotionID = Owned.m_usPhotoID;
        m_Photo.Max = Poses.BATTER_POS_COUNT - 1;
        m_Photo.SetSilently(Poses.GetBatterMotionIndexFromMotionID(m_usMotionID));
        m_Profile.Initialize(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard());
    }

    public override bool OnValueChange(Control iControl, float fValue)
    {
        if (iControl != Control.eBTC_PLAYER_CUSTOMIZE_PHOTO_SLIDER)
        {
            return false;
        }

        if (Poses.GetBatterPosMotionID((int)fValue, out m_usMotionID))
        {
            KOV.CUST_SYSTEM.PreviewPlayerPhotoWithMotionID(
                Model.m_AcePlayerCardCopy, PLAYER_PHOTO_POSE_TYPE.E_PPP_BATTER, m_usMotionID);
            m_Profile.SetProfileTexture(KOV.CUST_SYSTEM.PREVIEW_TEXTURE);
        }

        return true;
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_CUSTOMIZE_PREV_PHOTO: m_Photo.Value--; return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_NEXT_PHOTO: m_Photo.Value++; return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_PHOTO:
                AskFirst(m_usMotionID != Owned.m_usPhotoID, popup => popup.FillPhotoChange());
                return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_PHOTO_COMPLETE:
                Ask<A_ACECARD_PHOTO_ID_UPDATE>(
                    new R_ACECARD_PHOTO_ID_UPDATE(CardUID, m_usMotionID), ANS_ACECARD_PHOTO_ID_UPDATE, LookRefusals);
                return true;
            default: return false;
        }
    }

    protected override void OnBind() => LoadTool(new TPU2_ToolPhoto(m_Profile));

    private void ANS_ACECARD_PHOTO_ID_UPDATE(A_ACECARD_PHOTO_ID_UPDATE answer)
    {
        Pay(answer.Paid);
        Owned.m_usPhotoID = Tried.m_usPhotoID = answer.PhotoId;
        BuyPopup.FillPhotoChange_OK();
        TeamPage.RetakePhotos();
    }
}
