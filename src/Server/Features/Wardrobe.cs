namespace Longball.Server;

/// <summary>Gear, emblems, and paid changes to the look of the user's own player and to the team's name.</summary>
internal static class Wardrobe
{
    public static A_ITEM_EQUIP PutOn(Call call, R_ITEM_EQUIP request)
    {
        Item item = Stored(call, request.ItemUid);
        SI_ITEM row = call.Tables.Item(item.TableId);
        Refusal.Unless(row.m_Type != ITEM_TYPE2.E_EMBLEM);
        return new(0, Outfitter.Wear(call.Tables, call.Player, item)?.Uid ?? 0, item.Uid, (byte)row.m_EquipType);
    }

    /// <summary>Puts on an emblem. Accepts an emblem that is worn already.</summary>
    public static A_EMBLEM_ITEM_EQUIP ChooseEmblem(Call call, R_EMBLEM_ITEM_EQUIP request)
    {
        Item item = Refusal.UnlessFound(call.Player.Items.Find(item => item.Uid == request.ItemUid));
        Refusal.Unless(call.Tables.Item(item.TableId).m_Type == ITEM_TYPE2.E_EMBLEM);
        return new(item.Uid, 0, item.TableId, Outfitter.Wear(call.Tables, call.Player, item)?.Uid ?? 0);
    }

    public static A_ITEM_SELL Sell(Call call, R_ITEM_SELL request)
    {
        Item item = Stored(call, request.ItemUid);
        call.Player.Items.Remove(item);
        call.Player.Wallet.Add(gold: (int)call.Tables.Item(item.TableId).m_SellPriceGold);
        return new(0, item.Uid, call.Player.Wallet.Gold);
    }

    /// <summary>Changes head, body and clothes of the user's own player, but not his photo, hand and batting form.</summary>
    public static A_TEAMCARD_CUSTOMIZE ChangeLook(Call call, R_TEAMCARD_CUSTOMIZE request)
    {
        FigureBlock figure = request.Figure;
        LookBlock look = Restyle(call, request.CardUid, call.Player.AceLook with
        {
            Skin = figure.Skin,
            Face = figure.Face,
            Body = figure.Body,
            Costume = figure.Costume,
            Height = figure.Height,
            UnderShirts = figure.UnderShirts,
            Pants = figure.Pants,
            Guards = figure.Guards,
            Goggles = figure.Goggles,
            Armband = figure.Armband,
            Helmet = figure.Helmet,
        });
        int gold = Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_FACE).Paid.Gold;
        return new(0, gold, request.CardUid, UsedItemUid: 0, Changes: 0, figure with
        {
            Face = look.Face,
            Body = look.Body,
            Height = look.Height,
            PhotoId = look.PhotoId,
            Hand = look.Hand,
            Form = look.Form,
        });
    }

    public static A_TEAMCARD_CUSTOMIZE_FACE ChangeFace(Call call, R_TEAMCARD_CUSTOMIZE_FACE request)
    {
        (byte skin, byte[] face, int[] costume) = request.Face;
        LookBlock look = Restyle(call, request.CardUid, call.Player.AceLook with { Skin = skin, Face = face, Costume = costume });
        return new(0, Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_FACE), new(look.Skin, look.Face, look.Costume));
    }

    public static A_TEAMCARD_CUSTOMIZE_BODY ChangeBody(Call call, R_TEAMCARD_CUSTOMIZE_BODY request)
    {
        (float height, byte goggles, byte body, int[] costume) = request.Body;
        LookBlock look = Restyle(
            call, request.CardUid,
            call.Player.AceLook with { Height = height, Goggles = goggles, Body = body, Costume = costume });
        return new(0, Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_SHAPE), new(look.Height, look.Goggles, look.Body, look.Costume));
    }

    public static A_TEAMCARD_CUSTOMIZE_STYLE ChangeStyle(Call call, R_TEAMCARD_CUSTOMIZE_STYLE request)
    {
        (byte shirt, byte pants, byte helmet) = request.Style;
        Restyle(call, request.CardUid, call.Player.AceLook with { UnderShirts = shirt, Pants = pants, Helmet = helmet });
        return new(0, Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_STYLE), request.Style);
    }

    public static A_TEAMCARD_CUSTOMIZE_BACK_NAME ChangeBackName(Call call, R_TEAMCARD_CUSTOMIZE_BACK_NAME request)
    {
        string name = TypedName.Tidy(request.BackName);
        Refusal.Unless(Teams.IsAllowedName(call, name));
        Restyle(call, request.CardUid, call.Player.AceLook with { BackName = name });
        return new(0, Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_BACK_NAME), name);
    }

    public static A_TEAMCARD_CUSTOMIZE_BACK_NUMBER ChangeBackNumber(Call call, R_TEAMCARD_CUSTOMIZE_BACK_NUMBER request)
    {
        Restyle(call, request.CardUid, call.Player.AceLook with { BackNo = request.BackNo });
        return new(0, Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_BACK_NUMBER), request.BackNo);
    }

    public static A_ACECARD_PHOTO_ID_UPDATE ChangePhoto(Call call, R_ACECARD_PHOTO_ID_UPDATE request)
    {
        Refusal.Unless(call.Tables.Get<SI2PlayerLookTBL>().IsBatterPose(request.PhotoId));
        Restyle(call, request.CardUid, call.Player.AceLook with { PhotoId = request.PhotoId });
        return new(0, request.CardUid, Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_PROFILE_PHOTO).Paid, request.PhotoId);
    }

    public static A_TEAMCARD_FORMTYPE_CHANGE ChangeForm(Call call, R_TEAMCARD_FORMTYPE_CHANGE request)
    {
        Account player = call.Player;
        Refusal.Unless(call.Tables.Get<SI2MotionPriceTBL>().FindData(request.Form, out MOTION_PRICE price));
        Restyle(call, request.CardUid, player.AceLook with { Hand = request.Hand, Form = request.Form });
        int gems = player.Pay(price.btSellType, price.nPrice, WardrobeResult.NotEnoughMoney);
        return new(0, new(gems, player.Wallet.Gold, player.Wallet.Gems), request.CardUid, request.Hand, request.Form);
    }

    public static A_TEAMINFO_TEAMNAME Rename(Call call, R_TEAMINFO_TEAMNAME request)
    {
        string name = TypedName.Tidy(request.TeamName);
        Refusal.Unless(Teams.IsAllowedName(call, name));
        Refusal.Unless(Teams.IsFreeName(call, name), TeamResult.NameTaken);
        Restyle(call, request.CardUid, call.Player.AceLook with { PlayerName = name });
        call.Player.TeamName = name;
        return new(0, Charge(call, E_CUSTOMIZE_PRICE_ITEM.eCPI_NAME).Paid);
    }

    private static Item Stored(Call call, int uid) =>
        Refusal.UnlessFound(
            call.Player.Items.Find(item => item.Uid == uid && item.Container == EQUIP_ITEM_CONTAINER_TYPE.E_INVEN));

    private static LookBlock Restyle(Call call, int cardUid, LookBlock look)
    {
        Refusal.Unless(cardUid == call.Player.Ace.Uid);
        call.Player.AceLook = Outfitter.Tidy(call.Tables, look);
        return call.Player.AceLook;
    }

    private static LookReceipt Charge(Call call, E_CUSTOMIZE_PRICE_ITEM what) =>
        new(
            new(call.Pay(what, WardrobeResult.NotEnoughMoney), call.Player.Wallet.Gold, call.Player.Wallet.Gems),
            call.Player.Ace.Uid, 0, 0);
}
