namespace Longball.Game.Screens.Lobby;

/// <summary>What a letter has brought.</summary>
public sealed class TPU2_MailRewardPopup() : PrizePopup(BTC_TYPE2.eBTC_MAILBOX_REWARD_POPUP_CLOSE);
