namespace Longball.Play;

/// <summary>
/// The batting forms for sale, one row each: the waiting motion from behind, then the waiting, ready and swing motions from the
/// side. Arguments: the forms to draw, and <c>left</c> or <c>right</c> for the other hand.
/// </summary>
[ByHand]
internal sealed class FormsScene : FigureStudio
{
    private static readonly (string Motion, float Time)[] s_moments =
    [
        ("wait", 0), ("wait", 0.65f), ("ready", 0.4f), ("ready", 1), ("Practiceswing_01", 0.166f), ("Practiceswing_01", 0.32f),
        ("Practiceswing_01", 0.5f), ("Practiceswing_01", 1),
    ];

    protected override void Photograph()
    {
        byte[] asked = [.. Arguments.Where(word => char.IsDigit(word[0])).Select(byte.Parse)];
        foreach (byte form in asked.Length > 0 ? asked : KOV.TBL.Get<SI2MotionPriceTBL>().Rows.Select(row => row.btMotionID))
        {
            bool left = Arguments.Contains("left") || (form is >= 11 and <= 19 && !Arguments.Contains("right"));
            PlayerCard card = Card(Ace, look =>
            {
                look.m_HandType = left ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH;
                look.m_FormType = form;
            });
            Stand(card, 12, E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT);
            char side = left ? 'L' : 'R';
            Pose($"B_{side}_wait", 0);
            Snap(190, 240, new Vector3(0, 1.15f, 0.1f), 2.5f, left ? 170 : -170);
            foreach ((string motion, float time) in s_moments)
            {
                Pose($"B_{side}_{motion}", time);
                Snap(190, 240, new Vector3(0, 1.15f, 0.1f), 2.5f, left ? -75 : 75);
            }
        }

        Sheet("forms", s_moments.Length + 1);
    }
}
