using System.Text;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The look page of the team screen: what is only tried on, what is paid for, and what is kept.</summary>
public sealed class LookPageTests : GameTest
{
    private readonly List<object> _sent = [];

    public LookPageTests()
    {
        HPlayManager.Boot();
        NetworkClient.Intercept = _sent.Add;
        KOV.PLAYERCARD_MANAGER.AddPlayerCard(new MAKE_PLAYERCARD_INFO
        {
            m_CardUID = 1, m_TblCardID = PlayerCard.AceCardID, m_CardType = PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER, m_Level = 1,
        });
        KOV.PLAYERCARD_MANAGER.ResetPlayerCardData();
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Step(0.5f);
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_PAGE);
    }

    private static TPUI2Manager UI => KOV.UI_MANAGER;

    private static PlayerCostumeData Look => KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_CostumeInfo;

    public override void Dispose()
    {
        NetworkClient.Intercept = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void BuyingAFaceDoesNotIncludeTheHairBeingTried()
    {
        uint hair = Look.m_CInventory[(int)COSTUME_INVENTORY.eCI_HAIR];
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY);
        UI.OnValueChange(Control.eBTC_CREATETEAM_HAIR, 3f);
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE);
        UI.OnValueChange(Control.eBTC_CREATETEAM_SKIN, 25f);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);

        FaceBlock face = Assert.Single(_sent.OfType<R_TEAMCARD_CUSTOMIZE_FACE>()).Face;
        Assert.Equal((2, (int)hair), (face.Skin, face.Costume[(int)COSTUME_INVENTORY.eCI_HAIR]));
        Assert.Equal(CS_SKIN_TYPE.E_YELLOW, Look.m_SkinType);
    }

    [Fact]
    public void ATriedBattingFormDoesNotCountAsANewLook()
    {
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_MOTION);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_VIEW_MOTION, 21);
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE);
        UI.OnValueChange(Control.eBTC_CREATETEAM_SKIN, 25f);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        FaceBlock face = Assert.Single(_sent.OfType<R_TEAMCARD_CUSTOMIZE_FACE>()).Face;
        NetworkClient.Deliver(new A_TEAMCARD_CUSTOMIZE_FACE(0, new(new(0, 40, 0), 1, 0, Changes: 1), face));

        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        Assert.Empty(_sent.OfType<R_TEAMCARD_CUSTOMIZE>());
    }

    [Theory]
    [InlineData("1", 1)]
    [InlineData("12", 12)]
    [InlineData("123", 23)]
    [InlineData("12x5", 5)]
    [InlineData("07", 7)]
    public void ABackNumberKeepsAtMostTheLastTwoTypedDigits(string keys, byte number)
    {
        Look.m_BackNo = 99;
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BACK_NUMBER);
        foreach (char key in keys)
        {
            if (key == 'x')
            {
                UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_SELECT_BACKNO_CLEAR);
            }
            else
            {
                UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_SELECT_BACKNO, key - '0');
            }
        }

        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNO);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        Assert.Equal([new R_TEAMCARD_CUSTOMIZE_BACK_NUMBER(1, number)], _sent.OfType<R_TEAMCARD_CUSTOMIZE_BACK_NUMBER>());
    }

    [Fact]
    public void AnAnswerThatRenamesThePlayerDoesNotRenameTheTeam()
    {
        string team = KOV.ACCOUNT.m_AccountInfo.m_TeamName;
        NetworkClient.Deliver(new A_TEAMCARD_CUSTOMIZE_NAME(0, Gold: 40, CardUid: 1, 0, Changes: 3, "Ada"));
        Assert.Equal(
            ("Ada", 3, 40u, team),
            (Look.m_PlayerName, Look.m_ChangedCount, KOV.ACCOUNT.m_AccountInfo.GOLD, KOV.ACCOUNT.m_AccountInfo.m_TeamName));
    }

    [Fact]
    public void ConfirmingTheNameChangeMessageSendsTheNewTeamName()
    {
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_NAME);
        UI.CURR_UI!.Root.Require<InputField>("ContentsGroup/CustomizeGroup/Name/InputField").SetSilently("Night Owls");
        KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.ChangeName, POPUP_CASE2.ePC2_CHANGE_NAME);
        UI.OnClick(Control.eBTC_POPUP_OK);
        Step(0.1f);
        Assert.Equal([new R_TEAMINFO_TEAMNAME(1, "Night Owls")], _sent.OfType<R_TEAMINFO_TEAMNAME>());
    }

    [Fact]
    public void ATeamThatCannotPayForItsNewNameIsToldSo()
    {
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_NAME);
        UI.OnClick(Control.eBTC_PROFILE_CHANGE_NAME_CHANGE_CONFIRM);
        NetworkClient.Deliver(new A_TEAMINFO_TEAMNAME { Result = TeamResult.NotEnoughGems });
        Assert.Equal(Texts.CannotPay, KOV.UI_GLOBAL.POPUP.Message);
    }

    [Fact]
    public void ARenamedTeamHasItsNewNameAlsoOnTheBoostThatItBought()
    {
        const int User = 5;
        KOV.ACCOUNT.m_AccountInfo.m_UserIndex = User;
        KOV.BUFF.NOTIFY_BROAD_CAST_NATION(
            new() { nStringID1 = 1, nStringID2 = 1, nValue1 = User, nValue2 = 60, strString = "Owls" });
        Turn(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_NAME);
        UI.CURR_UI!.Root.Require<InputField>("ContentsGroup/CustomizeGroup/Name/InputField").SetSilently("Night Owls");
        UI.OnClick(Control.eBTC_PROFILE_CHANGE_NAME_CHANGE);
        UI.OnClick(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        NetworkClient.Deliver(new A_TEAMINFO_TEAMNAME(0, new(0, 40, 0)));
        Assert.Equal("Night Owls", KOV.BUFF.GetNationBuff()!.strTeamName);
    }

    /// <summary>Names appear on the jersey, on the park's screen and on other users' screens.</summary>
    [Theory]
    [InlineData("Jq_Sample/New/Team/Looks", 2)]
    [InlineData("_NR/UI/Prefabs/UIGroup/UIGroup_CreateTeam", 1)]
    public void NameFieldsAcceptOnlyCharactersThatAFontHas(string layout, int fields)
    {
        List<InputField> names = Template.Load(layout)!.GetAllInChildren<InputField>();
        Assert.Equal(fields, names.Count);
        Assert.All(names, field =>
        {
            field.Value = "Ö🚀l❤️ 한球!";
            Assert.Equal("Öl 한球!", field.Value);

            // A letter missing from the game's fonts is allowed if a system font has it. Its vowel sign is then allowed too.
            field.Value = "ມີ";
            Assert.Equal(Fonts.IsAllowedInNames(new Rune('ມ')) ? "ມີ" : "", field.Value);
        });
    }

    private static void Turn(Control toggle)
    {
        UI.OnValueChange(toggle, true);
        Step(0.1f);
    }
}
