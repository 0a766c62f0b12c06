using System.Runtime.CompilerServices;

namespace Longball.Game.Tests;

/// <summary>
/// Base of tests that use the game's managers or the scene. These are shared, so such tests never run in parallel. Other tests
/// that write errors to the log also belong to this collection, since its tests listen to the log.
/// </summary>
[Collection(nameof(GameTest))]
public abstract class GameTest : IDisposable
{
    /// <summary>On Linux, makes the game treat English as the system's language.</summary>
    static GameTest() => Environment.SetEnvironmentVariable("LC_ALL", "C.UTF-8");

    protected GameTest()
    {
        KOV.Clear();
        Rng.Seed(1);
        Template.Register(typeof(KOV).Assembly);
        App.DataFolder = Directory.CreateTempSubdirectory("longball-test-").FullName;
        SoundManager.Instance = new();
        Quality.Level = QualityLevel.Low;
        Input.Advance(default);

        // Every test begins with the default settings and without a settings file.
        GAME_OPTION_MANAGER.Initialize();
        File.Delete(DataFiles.PathOf(GAME_OPTION_MANAGER.FileName));
        GAME_OPTION_MANAGER.LANGUAGE_TYPE = SI_LANGUAGE_TYPE.E_EN;
        App.TargetFrameRate = 60;
        Log.Written += Listen;
    }

    /// <summary>The messages that the game has logged as errors.</summary>
    protected List<string> Errors { get; } = [];

    /// <summary>The exceptions that the game has caught and logged. A test that leaves any here fails at its end.</summary>
    protected List<Exception> Caught { get; } = [];

    public virtual void Dispose()
    {
        Clock.Calendar = TimeProvider.System;
        World.Clear();

        // Windows cannot delete open files.
        KOV.DB_MANAGER?.Destroy();
        Directory.Delete(App.DataFolder, recursive: true);
        GC.SuppressFinalize(this);
        Log.Written -= Listen;
        Assert.True(Caught.Count == 0, string.Join('\n', Caught));
    }

    protected static void Step(float seconds, float frame = 1 / 60f)
    {
        for (int i = 0; i < MathF.Round(seconds / frame); i++)
        {
            World.Step(frame);
        }
    }

    /// <summary>Returns the default equipment of a new team.</summary>
    protected static IEnumerable<ITEM_BASE> StartSet()
    {
        SI2SelectTeamData kit = KOV.TBL.Get<SI2SelectTeamTBL>().Get(0)!;
        uint[] items =
            [kit.m_UniformTop, kit.m_UniformPants, kit.m_Bat, kit.m_Glove, kit.m_Helmet, kit.m_BattingGlove, kit.m_Shoes];
        return items.Select(item => new ITEM_BASE
        {
            m_UID = item,
            m_tblID = item,
            m_Count = 1,
            m_ContainerType = EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP,
            m_EquipSlot = (byte)KOV.TBL.Get<SI2ItemTBL>().GetItem(item)!.m_EquipType,
        });
    }

    /// <summary>Whether the latest clip of a channel is the given one and has not ended yet.</summary>
    protected static bool IsHeard(AUDIO_CLIP clip) =>
        Array.Exists(ChannelsOf(SoundManager.Instance), channel => channel.Clip == clip && !channel.IsSilent);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "m_SoundList")]
    private static extern ref SoundClip[] ChannelsOf(SoundManager manager);

    private void Listen(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            Errors.Add(entry.Message);
            Caught.AddRange(entry.Exception is { } error ? [error] : []);
        }
    }
}
