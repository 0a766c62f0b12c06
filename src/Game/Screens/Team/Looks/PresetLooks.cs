using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Ready-made looks, to browse and to buy as a whole.</summary>
public sealed class PresetLooks(TeamModel model) : PricedLookPanel(model, E_CUSTOMIZE_PRICE_ITEM.eCPI_FACE)
{
    private int m_LookIndex = -1;

    /// <summary>Ignores photo, hand and batting form, which other panels sell.</summary>
    private bool IsChanged
    {
        get
        {
            (FigureBlock tried, FigureBlock owned) = (Tried.ToBlock().ToFigure(), Owned.ToBlock().ToFigure());
            return !tried.Face.SequenceEqual(owned.Face) || !tried.Costume.SequenceEqual(owned.Costume)
                || owned != tried with
                {
                    Face = owned.Face,
                    Costume = owned.Costume,
                    PhotoId = owned.PhotoId,
                    Hand = owned.Hand,
                    Form = owned.Form,
                };
        }
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_PLAYER_MAN_PLAYER_LOOK_PLUS: TryOnNext(); return true;
            case Control.eBTC_PLAYER_MAN_PLAYER_LOOK_MINUS: TryOn(Math.Max(0, m_LookIndex - 1)); return true;
            case Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE:
                AskFirst(IsChanged, popup =>
                {
                    popup.FillFaceChange();
                    popup.m_ExecuteType = Control.eBTC_PLAYER_MAN_LOOK_COMPLETE;
                });
                return true;
            case Control.eBTC_PLAYER_MAN_LOOK_COMPLETE:
                Ask<A_TEAMCARD_CUSTOMIZE>(
                    new R_TEAMCARD_CUSTOMIZE(CardUID, Tried.ToBlock().ToFigure()), ANS_TEAMCARD_CUSTOMIZE, LookRefusals);
                return true;
            default: return false;
        }
    }

    /// <summary>Starts with the first look each time the team screen opens.</summary>
    protected override void OnBind() => m_LookIndex = -1;

    /// <summary>Tries on the next look, but skips one that would change nothing.</summary>
    private void TryOnNext()
    {
        bool wearsOwn = !IsChanged;
        TryOn(m_LookIndex + 1);
        if (wearsOwn && !IsChanged)
        {
            TryOn(m_LookIndex + 1);
        }
    }

    /// <summary>Tries on a look, but keeps the batting form. Does nothing past the last look.</summary>
    private void TryOn(int index)
    {
        if (KOV.TBL.Get<SI2PlayerLookTBL>().GetPlayerLookFromIndex(index) is { } row)
        {
            m_LookIndex = index;
            byte form = Tried.m_FormType;
            Tried.LookUpdate(row);
            Tried.m_FormType = form;
            Model.Redress(keepMotion: true);
        }
    }

    private void ANS_TEAMCARD_CUSTOMIZE(A_TEAMCARD_CUSTOMIZE answer)
    {
        Pay(answer.Gold, answer.UsedItemUid, answer.Changes).Read(answer.Figure);
        m_LookIndex = -1;
        BuyPopup.FillFaceChange_OK();
        ShowStored();
    }
}
