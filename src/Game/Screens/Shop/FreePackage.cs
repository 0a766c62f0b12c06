/*
 * Opens the free package when its slot is ready, through a request whose answer updates the
 * balances, the slot's state, an achievement count and the contents, and then shows the gains. The
 * caller's callback runs after all that, so it sees the new account.
 */
namespace Longball.Game.Screens.Shop;

/// <summary>Opening the free package: the request, and what its answer adds to the account.</summary>
public static class FreePackage
{
    private const byte WireNumber = HItemManager.FREE_PACKAGE_SLOT + 1;

    public static bool IsReady =>
        KOV.ITEM_MANAGER.GetPackgeSlotInfo(HItemManager.FREE_PACKAGE_SLOT) is { m_State: PACKAGE_SLOT_STATE.E_OPEN };

    public static void _REQ_REWARD_PACK_OPEN(LayoutOwner asker, Action onOpened)
    {
        if (IsReady)
        {
            NetworkClient.Ask<A_REWARD_PACKAGE_OPEN>(
                asker, new R_REWARD_PACKAGE_OPEN(WireNumber, UseGems: 0),
                answer =>
                {
                    _ANS_REWARD_PACKAGE_OPEN(answer);
                    onOpened();
                },
                onRefused: null, (PackageResult.NotEnoughGems, Texts.NeedGems));
        }
    }

    private static void _ANS_REWARD_PACKAGE_OPEN(A_REWARD_PACKAGE_OPEN answer)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        // The gains must be taken before SetBalances overwrites the old amounts. With 500 gold
        // held, an answer of 800 with 100 left out shows 200.
        long gold = answer.Gold - answer.GoldLeftOut - account.GOLD;
        // When gems were spent, the difference would include the price, so no gain is shown.
        long gems = answer.GemsSpent == 0 ? answer.Gems - account.CASH : 0;
        account.SetBalances(answer.Gold, answer.Gems);
        KOV.ITEM_MANAGER.SetRewardPackageSlotOpen(answer.Slot, (PACKAGE_SLOT_STATE)answer.State, answer.RemainSeconds);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_VIEW_ADS, 1);
        KOV.NET_CLIENT._ANS_PACKAGE_DATA(answer.Contents);
        RewardPopup.Show(gold, gems, answer.Contents);
    }
}
