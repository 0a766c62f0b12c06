using System.Net;
using System.Security.Cryptography;
using Longball.Game.Tools;
using Longball.Server;

namespace Longball.Desktop;

/// <summary>The two ways to run the program. Each answers its exit code.</summary>
internal static class Launcher
{
    private static readonly string[] s_firstPictures = ["Account/KeyArt", "Account/KeyArtAce"];

    public static int Play(Options options)
    {
        WindowsConsole.CloseOwn();

        // His settings are read when the window is open. This is for what may keep it from opening.
        GAME_OPTION_MANAGER.LANGUAGE_TYPE = DeviceLanguage.Current;
        try
        {
            // Linux kills a program that runs into the missing end of a library.
            FileList.Check(Assets.Home, onlyLibraries: true);
            Task pictures = Task.Run(static () => Array.ForEach(s_firstPictures, path => Texture.Load(path)));
            Window.Open("Longball");
            App.Draw();
            ShowFirstPicture(pictures);

            // Their language is also that of whatever keeps the game from starting.
            GAME_OPTION_MANAGER.Initialize();
            return PlayOrExplain(options);
        }
        catch (PlatformNotSupportedException error)
        {
            SayLast(error.Message);
            return 1;
        }
        catch (Exception error) when (StartUpException.Behind(error) is { } reason)
        {
            // What is missing is needed to show anything.
            SayLast(reason.Message);
            return 1;
        }
        finally
        {
            Audio.Close();
            Window.Close();
        }
    }

    public static int Serve(IPAddress address)
    {
        WindowsConsole.OpenOwn();
        using var log = new ConsoleLog(Console.Out, Console.Error);
        try
        {
            FileList.Check(Assets.Home);
            using IDisposable saves = FolderLock.TryTake(FolderLock.Server) ?? throw Occupied();
            return StandaloneServer.Run(App.DataFolder, GameSettings.Load().WebManagerKey, address);
        }
        catch (Exception error) when (StartUpException.Behind(error) is { } reason)
        {
            Log.Error(reason.Message);
            return 1;
        }
    }

    /// <summary>Without a window the reason goes to the log too.</summary>
    private static void SayLast(string reason)
    {
        try
        {
            using IDisposable folder = FolderLock.Take(FolderLock.Game, SystemTexts.AlreadyRunning);
            using var log = new LogFile();
            Log.Error(reason);
        }
        catch (StartUpException)
        {
            // The log is another game's, or cannot be written.
        }
        LastWords.Say(reason);
    }

    /// <summary>Serving the saved game is either another server or a game.</summary>
    private static StartUpException Occupied() => StandaloneServer.ReadAddresses(App.DataFolder) is [_, ..] addresses
        ? new(SystemTexts.AlreadyServing, App.DataFolder, string.Join<IPEndPoint>('\n', addresses))
        : new(SystemTexts.CloseBeforeServing, App.DataFolder);

    private static int PlayOrExplain(Options options)
    {
        try
        {
            RunGame(options);
            return 0;
        }
        catch (StartUpException error)
        {
            FailureScreen.Show(error.Message);
            TryShowIcon();
            Log.Print(Console.Error, error.Message);
            App.Run(needsAssets: false);
            return 1;
        }
    }

    private static void RunGame(Options options)
    {
        // The lock comes first: a second copy must not touch the first one's log.
        using IDisposable folder = FolderLock.Take(FolderLock.Game, SystemTexts.AlreadyRunning);
        using var log = new LogFile();
        using var game = new LongballGame { TitleReached = Precompiler.Start, IsForMakers = options.Dev };
        try
        {
            FileList.Check(Assets.Home);

            // Before the layouts, which would stumble over each sprite that is missing.
            ShowIcon();
            Rng.Seed(RandomNumberGenerator.GetInt32(int.MaxValue));
            Audio.Open();
            if (options.BallTool)
            {
                BallTool.Open();
            }
            else
            {
                game.Start(options.Server);
            }

            try
            {
                App.Run();
            }
            finally
            {
                World.Quit();
            }
        }
        catch (Exception error) when (StartUpException.Behind(error) is { } reason)
        {
            Log.Error("The game can't start.", error);
            throw reason;
        }
    }

    /// <summary>An old hard disk needs some seconds to read all that the title takes.</summary>
    /// <param name="pictures">Reads them, which takes no longer than opening the window.</param>
    private static void ShowFirstPicture(Task pictures)
    {
        try
        {
            pictures.GetAwaiter().GetResult();
            SceneObject page = Canvas.Create("First picture").Owner;
            page.Add<ResolutionManager>();
            Template.Load("Account/FirstPicture", page);
            App.Step(0, default);
            App.Draw();

            // By now a window manager that tiles has given the window another size.
            App.Step(0, default);
        }
        catch (InvalidDataException)
        {
            // The check of all files says so next, in this window.
        }

        App.Draw();
        World.Clear();
    }

    /// <summary>Its file may be what is missing.</summary>
    private static void TryShowIcon()
    {
        try
        {
            ShowIcon();
        }
        catch (Exception error) when (StartUpException.Behind(error) is not null)
        {
            Log.Warning($"The window has no icon: {error.Message}");
        }
    }

    private static void ShowIcon()
    {
        if (Sprite.Find("app_icon") is { } icon)
        {
            Window.SetIcon(icon.ToTexture(pixelsPerUnit: 1));
        }
    }
}
