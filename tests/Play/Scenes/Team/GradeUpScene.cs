using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Raises the user's own player, who has reached the top level of his grade, to the next grade.</summary>
internal sealed class GradeUpScene : TeamPlayScene
{
    protected override void Run()
    {
        StartInLobby();
        Grant("Cards[0].Level", "7");
        Grant("Wallet.Gold", "5000");
        SignInAgain();
        OpenTeam();
        PlayerCard ace = Cards.GetAcePlayerCard()!;
        int price = ace.GetGradeUPCost();
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, (int)ace.m_UniqueID);
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
        Seconds(0.5f);
        Shot("grade-up-offer");
        Tap(Control.eBTC_EQUIP_GRADEUP_PLAYER);
        Until("the user's player has risen to grade 2", () => ace.CUR_GRADE == 2);
        Seconds(3);
        Shot("grade-up");
        Check("the new grade begins at level 1", ace.m_CurrentLevel == 1);
        Check("the new grade is paid once", KOV.ACCOUNT.m_AccountInfo.GOLD == 5000 - price);

        SignInAgain();
        ace = Cards.GetAcePlayerCard()!;
        Check("the server has saved the new grade", ace.CUR_GRADE == 2 && ace.m_CurrentLevel == 1);
    }
}
