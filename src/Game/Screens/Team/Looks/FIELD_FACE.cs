using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Face and skin. The sliders are in <see cref="LookEditor"/>.</summary>
/// <param name="bought">Called after a new face was bought.</param>
public sealed class FIELD_FACE(TeamModel model, LookEditor editor, Action bought)
    : PricedLookPanel(model, E_CUSTOMIZE_PRICE_ITEM.eCPI_FACE)
{
    private FaceBlock Wanted => new((byte)Tried.m_SkinType, [.. Tried.m_BSFaceValue], PartsOf(face: Tried, hair: Owned));

    private bool IsChanged => Tried.m_SkinType != Owned.m_SkinType
        || !Tried.m_BSFaceValue.SequenceEqual(Owned.m_BSFaceValue)
        || !Wanted.Costume.SequenceEqual(PartsOf(Owned, Owned));

    public override void FillData()
    {
        editor.ShowPage(LookPage.Face);
        base.FillData();
    }

    public override void Pose()
    {
        KOV.GAME_CAMERA.AimAtFace(E_CAMERA_TYPE2.eCT_TEAM_CUSTOMIZE_FACE, Tried.m_fHeight);
        Model.Execute(TPUI2_COMMAND.eTU2C_CUSTOMIZE_PLAYER_FACE_MOTION);
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE: AskFirst(IsChanged, popup => popup.FillFaceChange()); return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE_CONFIRM:
                Ask<A_TEAMCARD_CUSTOMIZE_FACE>(
                    new R_TEAMCARD_CUSTOMIZE_FACE(CardUID, Wanted), ANS_TEAMCARD_CUSTOMIZE_FACE, LookRefusals);
                return true;
            default: return false;
        }
    }

    private void ANS_TEAMCARD_CUSTOMIZE_FACE(A_TEAMCARD_CUSTOMIZE_FACE answer)
    {
        Pay(answer.Receipt).Read(answer.Face);
        BuyPopup.FillFaceChange_OK();
        TeamPage.RetakePhotos();
        bought();
    }
}
