using Command = Longball.Game.Ui.TPUI2_COMMAND;

namespace Longball.Game.Screens.Team;

/// <summary>
/// A panel to change the look or a name. Looks are tried on a copy of the user's own player, and stored once the server has
/// confirmed the purchase.
/// </summary>
public abstract class LookPanel(TeamModel model) : TPUIObject
{
    protected static readonly (byte Result, TextId? Text)[] LookRefusals =
        [(WardrobeResult.NotEnoughMoney, Texts.NeedGold), (Result.AnyOther, Texts.LookFailed)];

    protected static readonly (byte Result, TextId? Text)[] LetteringRefusals =
        [(WardrobeResult.NotEnoughMoney, Texts.NeedGold), (Result.AnyOther, Texts.LetteringFailed)];

    protected TPU2_CustomizeBuy_Popup BuyPopup { get; } = new();

    protected TeamModel Model => model;

    protected PlayerCostumeData Tried => model.Look;

    protected static PlayerCostumeData Owned => KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_CostumeInfo;

    protected static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    protected static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    protected int CardUID => (int)model.m_AcePlayerCardCopy.m_UniqueID;

    /// <summary>Shows the current values and prices.</summary>
    public abstract void FillData();

    /// <summary>Turns camera and figure to what is being changed.</summary>
    public virtual void Pose() => Pose(Command.eTU2C_CUSTOMIZE_PLAYER_ROTATE_FRONT);

    /// <summary>Cleans up before the panel closes. Does nothing by default.</summary>
    public virtual void Leave()
    {
    }

    protected void Pose(Command turn)
    {
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP);
        model.Execute(turn);
    }

    /// <summary>Returns the ids of skin, face, hair and beard. Only the hair comes from the second look.</summary>
    protected static int[] PartsOf(PlayerCostumeData face, PlayerCostumeData hair) =>
    [
        (int)face.m_CInventory[(int)COSTUME_INVENTORY.eCI_SKIN], (int)face.m_CInventory[(int)COSTUME_INVENTORY.eCI_FACE],
        (int)hair.m_CInventory[(int)COSTUME_INVENTORY.eCI_HAIR], (int)face.m_CInventory[(int)COSTUME_INVENTORY.eCI_BEARD],
    ];

    /// <summary>Asks the user to confirm a purchase, or tells him that nothing has changed.</summary>
    protected void AskFirst(bool isChanged, Action<TPU2_CustomizeBuy_Popup> question)
    {
        if (isChanged)
        {
            question(Open(BuyPopup, closed: InputField.Resume));
        }
        else
        {
            MessageBox.ShowPopup(Texts.NothingChanged);
        }
    }

    protected static void Pay(Receipt paid)
    {
        Account.SetBalances(paid.Gold, paid.Gems);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, paid.GemsSpent);
    }

    /// <summary>Deducts the price of a change, and returns the stored look for the caller to update.</summary>
    protected static PlayerCostumeData Pay(LookReceipt receipt)
    {
        Pay(receipt.Paid);
        if (receipt.UsedItemUid != 0)
        {
            KOV.ITEM_MANAGER.DecreaseItem((uint)receipt.UsedItemUid, 1);
        }

        Owned.m_ChangedCount = receipt.Changes;
        return Owned;
    }

    /// <summary>Deducts the price of a change that costs no gems.</summary>
    protected static PlayerCostumeData Pay(int gold, int usedItem, byte changes) =>
        Pay(new LookReceipt(new Receipt(0, gold, (int)Account.CASH), 0, usedItem, changes));

    /// <summary>Shows the figure as stored, discards what else was being tried, and retakes the photos.</summary>
    protected void ShowStored()
    {
        Model.ResetAcePlayerCard();
        Pose();
        TeamPage.RetakePhotos();
    }
}

/// <summary>A panel whose "Apply" button shows the price of the change.</summary>
public abstract class PricedLookPanel(TeamModel model, E_CUSTOMIZE_PRICE_ITEM change) : LookPanel(model)
{
    [At("Apply")] private readonly ButtonMoneyData m_Button_Apply = null!;

    public override void FillData()
    {
        if (KOV.TBL.Get<SI2CustomizePriceTBL>().FindData(change, out CUSTOMIZE_PRICE row))
        {
            m_Button_Apply.SetStyle(row.btSellType, row.nPrice);
        }
    }
}
