namespace Longball.Game.Cards;

/// <summary>Builds cards that belong to no roster.</summary>
public static class TeamPlayerBuilder
{
    /// <summary>Null when the tables lack one of the player's rows.</summary>
    public static PlayerCard? CreatePlayerCard(MAKE_PLAYERCARD_INFO info)
    {
        var card = new PlayerCard();
        if (!card.Initialize(info.m_TblCardID))
        {
            return null;
        }

        card.Apply(info);
        foreach ((int i, byte stat) in info.m_LastStatType.Index())
        {
            card.SetLastLevelUpStatType(i, (NMPLAYER_STAT)stat);
        }

        return card;
    }
}
