namespace Longball.Play;

/// <summary>A new player tries every page, is refused bad names, and gets the team he made back from the server.</summary>
internal sealed class CreateTeamScene : PlayScene
{
    private const string TeamName = "Moon shots";

    protected override void Run()
    {
        StartGame();
        if (Arguments is [string language])
        {
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = Enum.Parse<SI_LANGUAGE_TYPE>(language);
        }

        SignIn();
        Check("the loading screen covers the empty room", World.Find("TPU_SceneLoading")?.Get<CanvasGroup>()?.Alpha == 1);
        Until("the player sits on his chair", () => World.Find("Chair") is not null && !KOV.UI_GLOBAL.IsLoading, ServerPatience);
        Picture("seated", after: 0.9f);
        Picture("rising", after: 2.2f);
        UntilCreationAsks();

        // A player who leaves before he has a team can sign in another way at the title. Signing in as before leads back here.
        Press(Keys.Escape);
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        UntilTitleAsks();
        SignIn();
        UntilCreationAsks();
        UI.ReLoginProcess(bAccountClear: true);
        UntilCreationAsks();
        ChooseLook();
        TryBadNames();
        CreateTeam(TeamName);
        CheckTeam();
        CheckPhotos(KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!);
        Picture("done", after: 2);
    }

    private void ChooseLook()
    {
        Picture("face");
        Slide(BTC_TYPE2.eBTC_CREATETEAM_SKIN, 0.5f);
        Slide(BTC_TYPE2.eBTC_CREATETEAM_BEARD, 0.5f);
        Slide(BTC_TYPE2.eBTC_CREATETEAM_FACE_SHAPE3, 1);
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY);
        Picture("body");
        Slide(BTC_TYPE2.eBTC_CREATETEAM_HEIGHT, 1);
        Slide(BTC_TYPE2.eBTC_CREATETEAM_BODY, 1);
        Slide(BTC_TYPE2.eBTC_CREATETEAM_GOGGLE, 0.5f);
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_STYLE);
        Seconds(0.3f);
        Tap(BTC_TYPE2.eBTC_CREATETEAM_LEFT_BATTER);
        Tap(BTC_TYPE2.eBTC_CREATETEAM_HELMET_STYLE_2);
        Tap(BTC_TYPE2.eBTC_CREATETEAM_TOP_STYLE_2);
        Tap(BTC_TYPE2.eBTC_CREATETEAM_BOTTOM_STYLE_2);
        Picture("style");
        Tap(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE);
        Picture("face-changed", after: 3.5f);
        Tap(BTC_TYPE2.eBTC_CREATETEAM_ACTIVE_NAME);
        Picture("name");
        Tap("PlayerName/InputField");
        Picture("name-selected");
        Tap(BTC_TYPE2.eBTC_CREATETEAM_TEAM_CREATE_OK);
        Picture("confirm");
        Tap(BTC_TYPE2.eBTC_POPUP_CANCEL);
        Check("the name can still be typed after a cancelled confirmation", InputField.IsTyping);
        Press(Keys.Escape);
        Check("Escape ends typing and opens no message box", !InputField.IsTyping && !MessageBox.GetActive());
    }

    private void TryBadNames()
    {
        foreach ((string name, TextId reason) in ((string, TextId)[])
            [
                ("", Texts.TeamNameTooShort), ("M", Texts.TeamNameTooShort), ("a BullShit", Texts.NameRefused),
                ("   ", Texts.TeamNameTooShort), ("\u3164\u200B", Texts.TeamNameTooShort),
            ])
        {
            TypeTeamName(name);
            Tap(BTC_TYPE2.eBTC_CREATETEAM_TEAM_CREATE_OK);
            Seconds(0.3f);
            if (MessageBox.IsPopupCase(POPUP_CASE2.ePC2_CREATE_TEAM_OK))
            {
                Press(Keys.Enter);
            }

            Until($"a message refuses the name '{name}'", MessageBox.GetActive, ServerPatience);
            Check($"the message about '{name}' gives the right reason", MessageBox.Message == reason);
            Seconds(0.3f);
            Press(Keys.Enter);
            Check("Enter closes the message box", !MessageBox.GetActive());
            Type("!");
            Check("the name can still be typed after the message", TextAt("PlayerName/InputField/Text").EndsWith('!'));
        }
    }

    private void CheckTeam()
    {
        PlayerCostumeData look = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_CostumeInfo;
        Check(
            "team and player have the typed name",
            KOV.ACCOUNT.m_AccountInfo.m_TeamName == TeamName && look.m_PlayerName == TeamName);
        Check(
            "the player has the chosen face",
            look.m_SkinType == CS_SKIN_TYPE.E_BLACK && look.GetFaceData(CS_FACE_VALUE.eCFV_NOSE_W) == 100);
        Check(
            "the player has the chosen body",
            look is { m_fHeight: 1, m_BSBodyValue: [100], m_GogglesType: CS_GOGGLES.E_GOGGLE3 });
        Check(
            "the player has the chosen style",
            look is { IS_LEFTHITTER: true, m_HelmetType: CS_HELMET.E_HELMET, m_PantsType: CS_PANTS.eCP_SHORT1 });
    }

    private void CheckPhotos(PlayerCard ace)
    {
        Check("the pitchers' photos are stored", KOV.PLAYERCARD_MANAGER.CheckLineUPPlayerPhoto());
        Texture taken = GameUtil.GetPlayerCardPhoto(ace)!;

        // Changes the look: a photo taken anew would now be different.
        ace.m_CostumeInfo.m_GogglesType = CS_GOGGLES.E_NONE;
        var nextRun = new CustomizeSystem();
        Check(
            "the next run reads the stored photo",
            IsAlike(taken, nextRun.GetPlayerImageData(CUST_PERSONAL_IMAGE_TYPE.E_FACE, ace)));
        Texture? profile = KOV.CUST_SYSTEM.GetEmblem(ace.m_TeamDBKey)?.m_Profile;
        Check("the next run reads the stored profile", IsAlike(profile, nextRun.GetEmblem(ace.m_TeamDBKey)?.m_Profile));
        KOV.CUST_SYSTEM.UpdatePlayerPhoto(ace);
        Check("a new look gets a new photo", !IsAlike(taken, GameUtil.GetPlayerCardPhoto(ace)));
        KOV.CUST_SYSTEM.GetEmblem(ace.m_TeamDBKey)!.m_EmblemCap = new Texture(1, 1);
        KOV.CUST_SYSTEM.UpdatePlayerPhotoWithMotionID(ace, PLAYER_PHOTO_POSE_TYPE.E_PPP_BATTER, ace.m_CostumeInfo.m_usPhotoID);
        EmblemTexture pictures = KOV.CUST_SYSTEM.GetEmblem(ace.m_TeamDBKey)!;
        Check(
            "a new look gets a new profile, and the team keeps its lettering",
            !IsAlike(profile, pictures.m_Profile) && pictures.m_EmblemCap is not null);

        taken = GameUtil.GetPlayerCardPhoto(ace)!;
        ace.m_CostumeInfo.m_GogglesType = CS_GOGGLES.E_GOGGLE4;
        CORUTINE_RESULT2[] steps = [.. Enumerable.Range(0, 2).Select(KOV.CUST_SYSTEM.BuildPlayerPhotoProfile)];
        Check(
            "the job for the player's photo takes one picture",
            steps is [CORUTINE_RESULT2.eCR_CONTINUE_YIELD, CORUTINE_RESULT2.eCR_COMPLETE]);
        Check("the player's photo shows his new goggles", !IsAlike(taken, GameUtil.GetPlayerCardPhoto(ace)));

        KOV.TPLAY_MANAGER.ExecuteUICommand(CORUTINE_WORKER2.eCW_PLAYER_PHOTO_MAKE, PLAYER_PHOTO_MAKE_TYPE.E_CREATE_TEAM);
        Until(
            "the photos of the whole line-up are stored",
            () => KOV.PLAYERCARD_MANAGER.GetEquipCardList().TrueForAll(KOV.DB_MANAGER.IsExistPlayerImage));

        static bool IsAlike(Texture? one, Texture? other) => one!.Pixels.SequenceEqual(other!.Pixels);
    }

    private void Picture(string name, float after = 0.5f)
    {
        Seconds(after);
        Shot($"create-{name}");
    }
}
