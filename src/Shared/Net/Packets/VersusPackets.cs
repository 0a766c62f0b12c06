namespace Longball.Game.Net;

/// <summary>Logs in on a battle channel.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_BSERVER_LOGIN(
    string Name, GAME_ACCOUNT_TYPE Kind, [Gap(1)] Guid Key, [Gap(5)] string DeviceId, [Gap(4)] string Unused = "");
[Packet] public readonly record struct A_BSERVER_LOGIN(byte Result, int Unused = 0);

/// <summary>Asks for the team's standing. The answer is followed by the notice that the channel is ready.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_XOR)]
public readonly record struct R_BSERVER_GAME_BASEINFO(int TeamKey);
[Packet]
public readonly record struct A_BSERVER_GAME_BASEINFO(
    int UserIndex, int TeamKey, int TeamTableId, string TeamName, ushort TeamLevel, int Trophies, ushort Nation, int AceTableId,
    int Streak, [Gap(5)] int Unused = 0);
[Packet] public readonly record struct N_BSERVER_GAME_PLAYINFO(byte Unused);

/// <summary>
/// Looks for an opponent in a league. Result 0: a match was opened and waits for an opponent; 1: somebody was already waiting,
/// and his team follows. Boosters: the ids of those chosen; -1 is none.
/// </summary>
[Packet]
public readonly record struct R_BSERVER_QUICK_MATCH_JOIN_CREATE(
    int PitcherUid, [Gap(2)] byte Level, [Gap(5), Fixed(3)] int[] Boosters);
[Packet]
public readonly record struct A_BSERVER_QUICK_MATCH_JOIN_CREATE(
    byte Result, [When(0, 1), Gap(6)] int MatchUid, [When(0, 1)] int Unused = 0);

/// <summary>Leaves the versus lobby. This also ends a search for an opponent.</summary>
[Packet] public readonly record struct R_BSERVER_QUICK_MATCH_LEAVE;
[Packet] public readonly record struct A_BSERVER_QUICK_MATCH_LEAVE(byte Result);

/// <summary>Looks for the next opponent after a match. Result 0: nobody was waiting; 1: an opponent was waiting.</summary>
[Packet]
public readonly record struct R_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN(
    int PitcherUid, [Gap(20)] byte Level, byte Unused = 0);
[Packet]
public readonly record struct A_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN(
    byte Result, [When(0, 1)] int MatchUid, [When(0, 1), Gap(9)] byte Unused = 0);

/// <summary>Asks for a computer opponent, since nobody has come.</summary>
[Packet] public readonly record struct R_BSERVER_CHANGE_QUICK_AI_MATCH(int MatchUid, int AceOverall, byte Level);
[Packet]
public readonly record struct A_BSERVER_CHANGE_QUICK_AI_MATCH(
    byte Result, [Always, Gap(2)] int Trophies, [Always] int Streak, int NationBuffId, int WorldBuffId,
    [Fixed(3)] int[] Boosters, LineupBlock Team);

/// <summary>A person has been found. The away team bats first.</summary>
[Packet]
public readonly record struct E_BSERVER_MATCH_JOIN(
    byte Result, int NationBuffId, int AwayTeam, int HomeTeam, [Gap(2)] int Trophies, int Streak, LineupBlock Team,
    [Fixed(3)] int[] Boosters);

/// <summary>Starts a match. Pays the entry fee for a match against the computer; two people have paid theirs already.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_AI_GAME_START(int MatchUid);
[Packet] public readonly record struct A_BSERVER_VSPLAY_AI_GAME_START(byte Result, int Gold, TicketBlock Tickets);

/// <summary>Plays against the same computer opponent once more, and pays the entry fee again.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_AI_REMATCH_REQUEST;
[Packet]
public readonly record struct A_BSERVER_VSPLAY_AI_REMATCH_REQUEST(
    byte Result, [Gap(4)] int Gold, TicketBlock Tickets);

/// <summary>A team's standing after a match. Gold is the new total.</summary>
public readonly record struct StandingBlock([Gap(1)] ushort TeamLevel, int Trophies, int Gold, int Streak);

/// <summary>Reports a finished match. After a match between people, the server already knows the result.</summary>
[Packet]
public readonly record struct R_BSERVER_VSPLAY_AI_GAME_END(
    int MatchUid, byte Outcome, byte GameMode, int MyScore, int OtherScore, AchievementCount[] Achievements);
[Packet] public readonly record struct A_BSERVER_VSPLAY_AI_GAME_END(byte Result, StandingBlock Standing);

/// <summary>Gives the match up. The answer has the team's new standing.</summary>
[Packet] public readonly record struct R_BSERVER_VSPLAY_GAME_GIVEUP;
[Packet] public readonly record struct A_BSERVER_VSPLAY_GAME_GIVEUP(byte Result, StandingBlock Standing);
