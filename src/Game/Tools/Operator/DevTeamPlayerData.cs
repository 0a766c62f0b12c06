/*
 * Fills the rows of the roster list, one per player, and looks up a player's name and base data in
 * the game's tables, which the roster panel also uses for its details.
 */
namespace Longball.Game.Tools;

/// <summary>A row in the list of a managed team's players.</summary>
public sealed class DevTeamPlayerData : Component
{
    public Text m_Position = null!;
    public Text m_PlayerName = null!;
    public BTClickEvent2 m_BTClickEvent = null!;

    /// <summary>The player's name; "0" if the tables lack the player.</summary>
    public static string NameOf(TeamPlayerBlock player) =>
        SI2StringTBL.GetString(BaseOf(player)?.m_LocalizationString ?? 0);

    public static NM_PLAYER_CARD_BASE? BaseOf(TeamPlayerBlock player) =>
        KOV.TBL.Get<SI2PlayerBaseTBL>().FindFromTBL((uint)player.TableId, out NM_PLAYER_CARD_BASE? row) ? row : null;

    public void Initialize(TeamPlayerBlock pPlayer)
    {
        // The click reports the card uid, by which the roster panel finds the player.
        m_BTClickEvent.SetValue(pPlayer.CardUid);
        var position = (DEF_POSITION)pPlayer.Position;
        // A position outside the known range shows "??" instead of being passed to the name
        // lookup.
        m_Position.Value = position < DEF_POSITION.ePDP_MAX ? GameUtil.GetDefensePositionName_Eng(position) : "??";
        m_PlayerName.Value = NameOf(pPlayer);
    }
}

public sealed class DevTeamContentFiller : ListFiller<TeamPlayerBlock, DevTeamPlayerData>
{
    protected override void Fill(DevTeamPlayerData row, int index, TeamPlayerBlock record) => row.Initialize(record);
}
