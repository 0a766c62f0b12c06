using System.Net;
using System.Security.Cryptography;
using Longball.Game.Tools;
using Longball.Server;

namespace Longball.Desktop;

/// <summary>The two ways to run the program. Each answers its exit code.</summary>
internal static class Launcher
{
    public static int Play(Options options)
    {
        WindowsConsole.CloseOwn();
        try
        {
            Window.Open("Longball");
        }
        catch (PlatformNotSupportedException error)
        {
            WindowsConsole.SayLast(error.Message);
            return 1;
        }

        try
        {
            App.Draw();

            // Their language is also that of whatever keeps the game from starting.
            GAME_OPTION_MANAGER.Initialize();
            RunGame(options);
            return 0;
        }
        catch (StartUpException error)
        {
            Console.Error.WriteLine(error.Message);
            FailureScreen.Show(error.Message);
            App.Run();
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
        try
        {
            using IDisposable saves = FolderLock.Take(FolderLock.Server, SystemTexts.CloseBeforeServing);
            Log.Written += entry => Console.Error.WriteLine(entry);
            return StandaloneServer.Run(App.DataFolder, GameSettings.Load().WebManagerKey, address);
        }
        catch (StartUpException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }

    private static void RunGame(Options options)
    {
        // The lock comes first: a second copy must not touch the first one's log.
        using IDisposable folder = FolderLock.Take(FolderLock.Game, SystemTexts.AlreadyRunning);
        using var log = new LogFile();
        using var game = new LongballGame { TitleReached = Precompiler.Start, IsForMakers = options.Dev };
        Rng.Seed(RandomNumberGenerator.GetInt32(int.MaxValue));
        Audio.Open();
        options.ChangeSettings();
        if (options.BallTool)
        {
            BallTool.Open();
        }
        else
        {
            game.Start(options.Server);
        }

        Window.SetIcon(Sprite.Parse("app_icon")!.ToTexture(pixelsPerUnit: 1));
        App.Run();
        World.Quit();
    }
}
