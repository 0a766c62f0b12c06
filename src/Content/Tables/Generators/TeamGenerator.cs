/*
 * Adds the user's team and one team per club, each with its uniforms, and the line-ups they refer
 * to. The user's team comes first, with the default line-up; then come the line-ups of clubs that
 * have their own batters, and last the clubs themselves. Team is also used by StageGenerator for
 * the opponents on the map, with ids and line-ups of their own.
 */
namespace Longball.Content;

/// <summary>The user's team and the clubs, with their uniforms and line-ups.</summary>
public sealed class TeamGenerator : TableGenerator
{
    private const uint HomeTeamId = 10000001;
    private const uint FirstClubId = 10000100;
    private const uint Outfit = 1000200;
    private const uint FirstUniformItem = 29000000;
    /// <summary>
    /// Set numbers serve twice: as the parts group of a uniform and, added to FirstUniformItem, as
    /// its item id. The area is added to the two below, so area 3 has the sets 1103 and 1203.
    /// </summary>
    private const uint HomeTeamSet = 1001;
    private const uint FirstHomeSet = 1100;
    private const uint FirstAwaySet = 1200;

    public static SI_TEAM_BASE_INFO Team(uint id, string name, Club club, uint lineup) => new()
    {
        m_UID = id,
        m_TeamNo = club.TeamNumber,
        m_Name = name,
        m_UniformID = Outfit,
        m_StadiumUID = (uint)club.Stadium,
        m_LineUpID = lineup,
    };

    public override void Generate(TableSet tables)
    {
        var clubs = Club.LoadAll();
        var homeName = Phrase.Of("start.team");
        // Borrows the stadium of the club of area 1. Team also copies that club's number, so the
        // next line must replace it.
        var homeTeam = Team(HomeTeamId, homeName.English, clubs[1], Lineups.Default);
        homeTeam.m_TeamNo = Club.HomeTeamNumber;
        uint homeUniform = AddUniform(tables, HomeTeamSet, homeName);
        tables.Add<SI2TeamTBL>(homeTeam);
        // The user's team wears the same uniform at home and away.
        tables.Add<SI2TeamUniformTBL>(Kit(Club.HomeTeamNumber, homeUniform, homeUniform, Club.FirstEmblem));
        tables.Add<SI2CreateTeamTBL>(Lineups.With(Lineups.Default, [Pitcher.IdOf(2, 1), Pitcher.IdOf(3, 1), Pitcher.IdOf(4, 1)]));
        // Keyed by team number, which for these clubs is the area. Each group keeps the batting
        // order in which Batter.LoadAll returns it.
        var ownBatters = Batter.LoadAll().ToLookup(batter => batter.Team);
        foreach (var club in ownBatters)
        {
            // The club's last three pitchers, up to number PerClub.
            var pitchers = Enumerable.Range(Pitcher.PerClub - 2, 3).Select(stage => Pitcher.IdOf(club.Key, stage));
            tables.Add<SI2CreateTeamTBL>(
                Lineups.With(Lineups.OfClub(club.Key), [.. club.Select(batter => (batter.Id, batter.Position))], pitchers));
        }

        foreach (var club in clubs)
        {
            uint home = AddUniform(tables, FirstHomeSet + (uint)club.Area, Phrase.Of("uniform.home").Fill(club.Name));
            uint away = AddUniform(tables, FirstAwaySet + (uint)club.Area, Phrase.Of("uniform.away").Fill(club.Name));
            // Only clubs in the lookup got a line-up above. The others, Derby Night among them
            // unless it has batters, must point to the default one.
            uint lineup = ownBatters.Contains(club.TeamNumber) ? Lineups.OfClub(club.TeamNumber) : Lineups.Default;
            tables.Add<SI2TeamTBL>(Team(FirstClubId + (uint)club.Area, club.Name.English, club, lineup));
            tables.Add<SI2TeamUniformTBL>(Kit(club.TeamNumber, home, away, club.Emblem));
        }
    }

    /// <summary>
    /// Returns the item id, which Kit needs to refer to the uniform.
    /// </summary>
    private static uint AddUniform(TableSet tables, uint set, Phrase name)
    {
        uint id = FirstUniformItem + set;
        tables.Add<SI2ItemTBL>(new SI_ITEM
        {
            m_UID = id,
            m_Grade = 1,
            m_NameStrID = tables.AddName(id, name),
            m_Type = ITEM_TYPE2.E_EQUIPTEAM,
            m_PartsGroupID = set,
        });
        return id;
    }

    private static NMTeamUniform_ITEM Kit(byte team, uint home, uint away, uint emblem) => new()
    {
        m_ID = 1000 + team,
        m_TeamNo = team,
        m_UniformH = home,
        m_UniformA = away,
        m_Bat = 24000001,
        m_Glove = 25000001,
        m_Emblem = emblem,
    };
}
