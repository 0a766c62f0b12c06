namespace Longball.Game.Screens.Lobby;

/// <summary>Shows the gifts for today's attendance. The gifts themselves are in the mailbox.</summary>
public sealed class TPU2_AttendanceRewardPopup() : PrizePopup(BTC_TYPE2.eBTC_ATTENDANCE_REWARD_POPUP_CLOSE);
