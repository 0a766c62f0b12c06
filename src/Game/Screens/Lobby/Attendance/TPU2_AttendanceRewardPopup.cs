namespace Longball.Game.Screens.Lobby;

/// <summary>What today's visit has brought. The gifts themselves wait in the mailbox.</summary>
public sealed class TPU2_AttendanceRewardPopup() : PrizePopup(BTC_TYPE2.eBTC_ATTENDANCE_REWARD_POPUP_CLOSE);
