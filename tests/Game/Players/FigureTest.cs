namespace Longball.Game.Tests;

/// <summary>Base of tests that dress real cards from the built tables in the gear of a new team.</summary>
public abstract class FigureTest : GameTest
{
    protected const byte Club = 3;

    protected FigureTest()
    {
        KOV.Initialize();
        foreach (ITEM_BASE item in StartSet())
        {
            KOV.ITEM_MANAGER.InsertItem(item);
        }
    }

    /// <summary>The user's own player, 1.80 m tall.</summary>
    protected static PlayerCard Ace(PLAYER_HAND hand = PLAYER_HAND.ePH_RTRH)
    {
        var card = new PlayerCard();
        card.Initialize(PlayerCard.AceCardID);
        card.m_UniqueID = 1;
        card.m_CostumeInfo.m_HandType = hand;
        card.m_CostumeInfo.SetHeight(0.44f);
        return card;
    }

    protected static TBAEUIPlayer Show(PlayerCard card, E_UIPLAYER_BUILD_TYPE build = E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT)
    {
        var holder = new PlayerCard3D();
        holder.RefreshModel(card, TEAM_TYPE.eTM_HOME, null, build);
        return holder.m_SelectPlayer!;
    }

    protected static string? Worn(SceneObject? part) => part?.Get<FigurePart>()!.Mesh;
}
