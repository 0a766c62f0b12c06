using System.Text.Json.Serialization;

namespace Longball.Server;

internal sealed partial class Account
{
    /// <summary>All cards. Those of the line-up and of the rotation are in playing order.</summary>
    public List<Card> Cards { get; set; } = [];

    /// <summary>Talents drawn since the last one with a better badge than B.</summary>
    public int PlainTalents { get; set; }

    [JsonIgnore]
    public Card Ace => Cards.First(card => card.TableId == NM_PLAYER_CARD_BASE.AceId);

    /// <summary>Returns one of the player's cards. Refuses the request if he does not have it.</summary>
    public Card Card(int uid) => Refusal.UnlessFound(Cards.Find(card => card.Uid == uid));

    public Card AddCard(NM_PLAYER_CARD_BASE row, PLAYERCARD_SLOT_TYPE place, DEF_POSITION position)
    {
        var card =
            new Card { Uid = NextUid(), TableId = (int)row.m_UID, Grade = row.m_Grade, Place = place, Position = position };
        Cards.Add(card);
        return card;
    }
}

/// <summary>A card that a player has.</summary>
internal sealed class Card
{
    public int Uid { get; set; }
    public int TableId { get; set; }
    public PLAYERCARD_SLOT_TYPE Place { get; set; }
    public DEF_POSITION Position { get; set; }
    public byte Level { get; set; } = 1;
    public byte Grade { get; set; } = 1;

    /// <summary>Spare copies, which level-ups use up. The card itself is not counted.</summary>
    public int Spares { get; set; }
    public int[] Skills { get; set; } = new int[3];

    /// <summary>The points of the user's own player, by <see cref="NMPLAYER_STAT"/>.</summary>
    public ushort[] Points { get; set; } = new ushort[(int)NMPLAYER_STAT.E_MAX];

    /// <summary>How much better the user's own player bats than a new one, averaged over three stats.</summary>
    [JsonIgnore]
    public int Strength => (Points[(int)NMPLAYER_STAT.E_CONTACT] + Points[(int)NMPLAYER_STAT.E_POWER]
        + Points[(int)NMPLAYER_STAT.E_MENTAL]) / 3;
}
