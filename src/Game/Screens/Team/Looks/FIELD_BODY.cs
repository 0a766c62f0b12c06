using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Height, build, hair and glasses. The sliders are in <see cref="LookEditor"/>.</summary>
public sealed class FIELD_BODY(TeamModel model, LookEditor editor)
    : PricedLookPanel(model, E_CUSTOMIZE_PRICE_ITEM.eCPI_SHAPE)
{
    private BodyBlock Wanted => BodyOf(Tried) with { Costume = PartsOf(face: Owned, hair: Tried) };

    private bool IsChanged => BodyOf(Tried) != BodyOf(Owned) || !Wanted.Costume.SequenceEqual(PartsOf(Owned, Owned));

    public override void FillData()
    {
        editor.ShowPage(LookPage.Body);
        base.FillData();
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BODY: AskFirst(IsChanged, popup => popup.FillBodyChange()); return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BODY_CONFIRM:
                Ask<A_TEAMCARD_CUSTOMIZE_BODY>(
                    new R_TEAMCARD_CUSTOMIZE_BODY(CardUID, Wanted), ANS_TEAMCARD_CUSTOMIZE_BODY, LookRefusals);
                return true;
            default: return false;
        }
    }

    private static BodyBlock BodyOf(PlayerCostumeData look) =>
        new(look.m_fHeight, (byte)look.m_GogglesType, look.m_BSBodyValue[(int)CS_BODY.eCB_FAT], []);

    private void ANS_TEAMCARD_CUSTOMIZE_BODY(A_TEAMCARD_CUSTOMIZE_BODY answer)
    {
        Pay(answer.Receipt).Read(answer.Body);
        BuyPopup.FillBodyChange_OK();
        ShowStored();
    }
}
