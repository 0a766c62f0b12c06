using Longball.Desktop;
using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Plays the game from the start as a new player does, with pictures of the terms, team, lobby, areas, map and two stages.
/// After a second start, the player's money and stages must be unchanged. Argument: a language, such as E_JP.
/// </summary>
[Long]
internal sealed class RoadScene : TestScene
{
    protected override void Run()
    {
        foreach (Type run in (Type[])[typeof(FirstEveningScene), typeof(NextEveningScene)])
        {
            (bool passed, string output) = SceneRunner.Spawn(App.DataFolder, [NameOf(run), .. Arguments]);
            Check($"{NameOf(run)} passes:\n{output}", passed);
        }
    }
}

/// <summary>One start of the program in <see cref="RoadScene"/>.</summary>
internal abstract class EveningScene : PlateScene
{
    private readonly HashSet<AUDIO_CLIP> _heard = [];

    /// <summary>The file in which the first run notes the player's belongings, for the second run to compare.</summary>
    protected static string Diary => Path.Combine(App.DataFolder, "diary.txt");

    /// <summary>The player's team, money, tickets and stages, as text.</summary>
    protected static string Belongings
    {
        get
        {
            SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
            IEnumerable<string> stages = ((uint[])[1001, 1002, 1003]).Select(KOV.SINGLE.FindMapUnitData)
                .Select(stage => $"{stage?.EarnedStars ?? 0} stars, best {stage?.ScoreMax ?? 0}");
            return $"{account.m_TeamName}: {account.GOLD} gold, {account.CASH} gems, {account.PLAY_TICKET} tickets, "
                + $"at {KOV.SINGLE.LastMapID}; {string.Join("; ", stages)}";
        }
    }

    protected void Begin()
    {
        SoundManager.Instance.Played += clip => _heard.Add(clip);
        if (Arguments is [var language])
        {
            GAME_OPTION_MANAGER.Initialize();
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = Enum.Parse<SI_LANGUAGE_TYPE>(language);
            GAME_OPTION_MANAGER.SaveGameOptionData();
        }

        StartGame();
    }

    /// <summary>Waits a moment, saves a picture of the screen, and checks that music is playing.</summary>
    protected void Look(string name, float seconds = 0.6f)
    {
        Seconds(seconds);
        Shot(string.Join('-', ["road", .. Arguments, name]));
        Check($"there is music at {name}", SoundManager.Instance.IsPlay(SOUND_TYPE.eST_BGM));
    }

    protected void CheckHeard(params AUDIO_CLIP[] clips) =>
        Check($"these sounds were heard: {string.Join(", ", clips.Except(_heard))}", _heard.IsSupersetOf(clips));
}

/// <summary>The first run of <see cref="RoadScene"/>: a new player.</summary>
[ByHand]
internal sealed class FirstEveningScene : EveningScene
{
    protected override void Run()
    {
        Begin();
        Look("01-terms");
        SignIn();
        UntilCreationAsks();
        Look("02-team");
        CreateTeam();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Look("03-lobby", 2);
        OpenAreas();
        Look("04-areas");
        OpenMap(1);
        Look("05-map");
        Check("the second stage is locked", ControlFor(Control.eBTC_SINGLE_SELECT_CURR_STAGE, 2) is null);

        Play(stage: 1, firstPicture: 6);
        Play(stage: 2, firstPicture: 11);
        CheckHeard(AUDIO_CLIP.eff_btn_ok, AUDIO_CLIP.eff_hr_playball, AUDIO_CLIP.eff_crowd_shout, AUDIO_CLIP.eff_result_win);
        File.WriteAllText(Diary, Belongings);
    }

    private void Play(int stage, int firstPicture)
    {
        OpenStage(1, stage);
        Look($"{firstPicture:00}-stage");
        PlayBall();
        BatUntil("a pitch is thrown", () => Now == State.eTPS_QRZ7_HDERBY_THROW && Match.MD_STATE_TIME > 0.6f);
        Look($"{firstPicture + 1:00}-pitch", 0);
        BatUntil("a home run is hit", () => Derby.HomerunStart, limit: 200);
        Look($"{firstPicture + 2:00}-home-run", 0.3f);
        BatUntil("the match shows its result", () => Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, limit: 600);
        Look($"{firstPicture + 3:00}-result", 3.5f);

        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        Until("the map opens", () => IsMapShowing && !UI.IsLocked, ServerPatience);
        Look($"{firstPicture + 4:00}-stars", 4);
        Check(
            "the map shows the stage's stars",
            KOV.SINGLE.FindMapUnitData((uint)(1000 + stage)) is { EarnedStars: > 0, ScoreMax: > 0 });
        Check("the next stage is open", ControlFor(Control.eBTC_SINGLE_SELECT_CURR_STAGE, stage + 1) is not null);
    }
}

/// <summary>The second run of <see cref="RoadScene"/>: the player returns.</summary>
[ByHand]
internal sealed class NextEveningScene : EveningScene
{
    protected override void Run()
    {
        Begin();
        Look("16-title");
        SignIn();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Until("the lobby names the next stage", () => TextAt("BtnSingle/Hint").Contains("1-3"), ServerPatience);
        Look("17-lobby", 2);
        OpenStage(1, 3);
        Check("the third stage is open", IsCurrent(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP));
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Look("18-map");
        Check($"the player owns {File.ReadAllText(Diary)}, not {Belongings}", Belongings == File.ReadAllText(Diary));

        Press(Keys.Escape);
        Seconds(1);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check("the lobby still names the next stage", TextAt("BtnSingle/Hint").Contains("1-3"));
    }
}
