namespace Longball.Game.Cards;

// Buys duplicates, one at a time, for a card that has too few for its next level.
public sealed partial class HPlayerCardManager
{
    /// <param name="asker">The screen, panel or popup that waits for the answer.</param>
    /// <param name="card">Any but the user's own player.</param>
    /// <param name="onTrained">Called once the card has the duplicate.</param>
    public void REQ_TRAINING_PLAYER(LayoutOwner asker, PlayerCard card, Action onTrained) => NetworkClient.Ask<A_TRAINING_PLAYER>(
        asker, new R_TRAINING_PLAYER((int)card.m_UniqueID), answer => ANS_TRAINING_PLAYER(card, answer, onTrained),
        onRefused: null, (GrowthResult.TrainingTooDear, Texts.NeedGold), (GrowthResult.NoCopyMissing, Texts.FullyTrained),
        (Result.AnyOther, Texts.TrainingFailed));

    private static void ANS_TRAINING_PLAYER(PlayerCard card, A_TRAINING_PLAYER answer, Action onTrained)
    {
        card.m_Count += (ushort)answer.Added;
        KOV.ACCOUNT.m_AccountInfo.SetBalances(gold: answer.Gold, rankBalls: answer.RankBalls);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_P_TRAINING, 1);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_card_purchase);
        onTrained();
    }
}
