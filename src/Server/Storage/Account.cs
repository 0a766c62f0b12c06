using System.Text.Json.Serialization;

namespace Longball.Server;

/// <summary>Everything the server keeps about one player. The property names are the format of the saved game.</summary>
internal sealed class Account
{
    /// <summary>Also the key and the index of the team.</summary>
    [JsonIgnore]
    public int UserIndex { get; set; }

    public Credentials Credentials { get; set; } = new();

    public string TeamName { get; set; } = "";
    public int TeamTableId { get; set; }
    public int IconNo { get; set; }
    public int SpecId { get; set; }
    public int FoundedDay { get; set; }
    public ushort Nation { get; set; }
    public short NationChanges { get; set; }

    public Wallet Wallet { get; set; } = new();
    public int LastUid { get; set; }
    public LookBlock AceLook { get; set; }

    /// <summary>The line-up and the rotation stand in the order of their places.</summary>
    public List<Card> Cards { get; set; } = [];
    public List<Item> Items { get; set; } = [];
    public List<Mail> Mails { get; set; } = [];
    public Dictionary<int, int> Boosters { get; set; } = [];

    /// <summary>The game that has been paid for and not yet reported.</summary>
    public OpenGame? Game { get; set; }
    public Receipt? Receipt { get; set; }
    public Dictionary<int, StageProgress> Stages { get; set; } = [];
    public Dictionary<int, SeasonRecord> Seasons { get; set; } = [];
    public Dictionary<int, int> BattleBests { get; set; } = [];
    public List<Holding> Holdings { get; set; } = [];
    public int GoldBoxLevel { get; set; }
    public double GoldBoxGold { get; set; }

    /// <summary>Talents drawn since the last one with a better badge than B.</summary>
    public int PlainTalents { get; set; }

    public DateTimeOffset FreePackAt { get; set; }
    public DateTimeOffset FreeTicketsAt { get; set; }
    public Visits Visits { get; set; } = new();
    public Ladder Ladder { get; set; } = new(0, 0, default);
    public Buff? Buff { get; set; }
    public List<HeartBlock> Hearts { get; set; } = [];

    /// <summary>How often each thing that achievements count has happened.</summary>
    public Dictionary<E_ACHIEVEMENT_CONDITION_TYPE, int> Tallies { get; set; } = [];

    /// <summary>The names of the rewards that are given only once and have been.</summary>
    public HashSet<string> Claimed { get; set; } = [];

    [JsonIgnore]
    public bool HasTeam => TeamName != "";

    [JsonIgnore]
    public Card Ace => Cards.First(card => card.TableId == NM_PLAYER_CARD_BASE.AceId);

    [JsonIgnore]
    public int EmblemItemId => Items.Find(item => item.Container == EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP)?.TableId ?? 0;

    [JsonIgnore]
    public int Stars => Stages.Values.Sum(stage => stage.StarCount);

    /// <summary>Cards, items and letters are numbered together.</summary>
    public int NextUid() => ++LastUid;

    public void Tally(E_ACHIEVEMENT_CONDITION_TYPE condition, int amount = 1) =>
        Tallies[condition] = Wallet.Sum(Tallies.GetValueOrDefault(condition), amount);

    /// <summary>Takes the price or refuses the request with this result. Answers the gems spent.</summary>
    public int Pay(SHOP_SELL_TYPE currency, long price, byte resultIfShort)
    {
        Refusal.Unless(Wallet.TrySpend(currency, price), resultIfShort);
        int gems = currency == SHOP_SELL_TYPE.E_GEM ? (int)price : 0;
        Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, gems);
        return gems;
    }

    public void Earn(REWARD_TYPE kind, uint amount) =>
        Wallet.Add(kind == REWARD_TYPE.E_GOLD ? (int)amount : 0, kind == REWARD_TYPE.E_GEM ? (int)amount : 0);

    /// <summary>A card that is not the player's refuses the request.</summary>
    public Card Card(int uid) => Refusal.UnlessFound(Cards.Find(card => card.Uid == uid));

    public Item AddItem(int tableId)
    {
        var item = new Item { Uid = NextUid(), TableId = tableId };
        Items.Add(item);
        return item;
    }

    public Card AddCard(NM_PLAYER_CARD_BASE row, PLAYERCARD_SLOT_TYPE place, DEF_POSITION position)
    {
        var card =
            new Card { Uid = NextUid(), TableId = (int)row.m_UID, Grade = row.m_Grade, Place = place, Position = position };
        Cards.Add(card);
        return card;
    }

    public void SendMail(E_MAIL_TYPE type, string title, long itemId, long count, int detail = 0) =>
        Mails.Add(new Mail(NextUid(), type, title, (int)itemId, (int)count, detail));
}
