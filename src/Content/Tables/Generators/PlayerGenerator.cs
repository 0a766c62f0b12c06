namespace Longball.Content;

/// <summary>
/// The tables of the user's own player, the other batters and all pitchers: base data, names, growth, pitches and looks.
/// </summary>
public sealed class PlayerGenerator : TableGenerator
{
    private const int AceStats = 60;
    private const int StandInStats = 55;
    private const uint NoGrowth = NM_PLAYER_CARD_BASE.AceId;
    private const byte IconGrade = 8;

    // Keeps batters' back numbers apart from those of the club's pitchers, whose ids end in the same digits.
    private const uint FirstBatterNumber = 50;

    // Seconds by which runners steal later against a left-hander, who faces first base.
    private const float FacesFirstDelay = .15f;

    /// <summary>
    /// How far each pitch is rated above the pitcher's overall rating, beginning with his best pitch. The pitcher's focus is
    /// lowered by the sum of these values, so that focus and pitches still average the overall rating.
    /// </summary>
    private static readonly int[] s_pitchOffsets = [6, 2, -1, -2, -2, -1, -1, -1];

    public override void Generate(TableSet tables)
    {
        var names = new NameBook();
        var grades = Grades.Load();
        int named = 0;
        int nicknamed = 0;
        tables.Add<SI2PlayerEnchantTBL>(new NM_PLAYER_ENCHANT_DATA { m_UID = NoGrowth });
        Add(tables, PlainBatter(NM_PLAYER_CARD_BASE.AceId, DEF_POSITION.ePDP_DH, AceStats), Phrase.Of("slugger"));
        foreach (var (id, position) in Lineups.StandIns)
        {
            Add(tables, PlainBatter(id, position, StandInStats), names.Player(named++));
        }

        foreach (var pitcher in Pitcher.LoadAll())
        {
            var grade = grades[pitcher.Grade];
            Add(tables, Card(pitcher, grade), pitcher.Grade == IconGrade ? names.Nickname(nicknamed++) : names.Player(named++));
            tables.Add<SI2PitchingStyleTBL>(Style(pitcher, grade.Number<int>("overall")));
            tables.Add<SI2PlayerEnchantTBL>(Growth(pitcher, grade.Number<byte>("gain")));
        }

        foreach (var batter in Batter.LoadAll())
        {
            Add(tables, Card(batter), names.Player(named++));
        }
    }

    private static void Add(TableSet tables, NM_PLAYER_CARD_BASE player, Phrase name)
    {
        player.m_Name = name.English;
        player.m_LocalizationString = tables.AddName(player.m_UID, name);
        tables.Add<SI2PlayerBaseTBL>(player);
        tables.Add<SI2PlayerLookTBL>(Looks.Of(player));
    }

    /// <summary>Returns the value for every stat, and 0 for the points to distribute, since players have to earn those.</summary>
    private static int[] Stats(int value) => [.. Enumerable.Repeat(value, (int)NMPLAYER_STAT.E_RESERVE), 0];

    private static NM_PLAYER_CARD_BASE PlainBatter(uint id, DEF_POSITION position, int stats) => new()
    {
        m_UID = id,
        m_TeamNo = Club.HomeTeamNumber,
        m_Grade = 1,
        m_MainPosition = position,
        m_BaseStatOrigin = Stats(stats),
        m_EnchantType = NoGrowth,
        m_BackNo = (byte)(id % 100),
        m_IconStat = PLAYER_ICON_STAT.ePIS_POWER,
    };

    private static NM_PLAYER_CARD_BASE Card(Batter batter)
    {
        var card = PlainBatter(batter.Id, batter.Position, StandInStats);
        card.m_TeamNo = batter.Team;
        card.m_Hand = batter.Hand;
        card.m_BackNo = BackNumber(batter.Id + FirstBatterNumber, batter.Team);
        batter.Stats.CopyTo(card.m_BaseStatOrigin, 0);
        card.m_IconStat = batter.Stats[(int)NMPLAYER_STAT.E_POWER] > batter.Stats[(int)NMPLAYER_STAT.E_CONTACT]
            ? PLAYER_ICON_STAT.ePIS_POWER
            : PLAYER_ICON_STAT.ePIS_CONTACT;
        return card;
    }

    private static NM_PLAYER_CARD_BASE Card(Pitcher pitcher, SheetRow grade)
    {
        int[] stats = Stats(grade.Number<int>("overall"));
        stats[(int)NMPLAYER_STAT.E_MENTAL] -= s_pitchOffsets.Take(pitcher.Pitches.Length).Sum();
        return new NM_PLAYER_CARD_BASE
        {
            m_UID = pitcher.Id,
            m_TeamNo = pitcher.Team,
            m_Grade = pitcher.Grade,
            m_AbilityGrade = grade.Number<byte>("badge"),
            m_MainPosition = DEF_POSITION.ePDP_PITCHER,
            m_BaseStatOrigin = stats,
            m_EnchantType = pitcher.Id,
            m_BackNo = BackNumber(pitcher.Id, pitcher.Team),
            m_Hand = GameUtil.GetPitcherHandType(pitcher.Arm),
            m_PitcherHand = pitcher.Arm,
            m_PitcherStealbaseDelay = pitcher.Arm >= PITCHER_HAND.ePH_LP_OVER ? FacesFirstDelay : 0,
            m_IconStat = Speciality(pitcher),
        };
    }

    private static byte BackNumber(uint id, byte team) => (byte)((7 * (id % 100) + 3 * team) % 99 + 1);

    // The four-seam says little about a pitcher, so his best other pitch gives the icon.
    private static PLAYER_ICON_STAT Speciality(Pitcher pitcher) =>
        pitcher.Pitches.FirstOrDefault(pitch => pitch != PLAYER_PITCH.eP_PITCH1_4SEAM) switch
        {
            PLAYER_PITCH.eP_PITCH3_SLIDER or PLAYER_PITCH.eP_PITCH4_CURVE => PLAYER_ICON_STAT.ePIS_BREAKING_BALL,
            PLAYER_PITCH.eP_PITCH5_FORK or PLAYER_PITCH.eP_PITCH8_CHANGE_UP => PLAYER_ICON_STAT.ePIS_CHANGEUP,
            _ => PLAYER_ICON_STAT.ePIS_FAST_BALL,
        };

    private static NM_PITCHING_STYLE Style(Pitcher pitcher, int overall)
    {
        var style = new NM_PITCHING_STYLE { m_UID = pitcher.Id };
        foreach (var (pitch, offset) in pitcher.Pitches.Zip(s_pitchOffsets))
        {
            style.m_Pitch[(int)pitch] = SI2BallDataTBL.ComposeId(pitcher.Arm, pitch);
            style.m_Value[(int)pitch] = (sbyte)(overall + offset);
        }

        return style;
    }

    // Each pitcher has a row of his own, since a shared one would let him improve pitches that he does not throw.
    private static NM_PLAYER_ENCHANT_DATA Growth(Pitcher pitcher, byte gain)
    {
        var growth = new NM_PLAYER_ENCHANT_DATA { m_UID = pitcher.Id };
        growth.m_EnchantData[(int)NMPLAYER_STAT.E_CONTROL] = 1;
        growth.m_EnchantData[(int)NMPLAYER_STAT.E_MENTAL] = gain;
        foreach (var pitch in pitcher.Pitches)
        {
            growth.m_EnchantData[SI_SINGLE_PLAYER.FirstPitchStat + (int)pitch] = gain;
        }

        return growth;
    }
}
