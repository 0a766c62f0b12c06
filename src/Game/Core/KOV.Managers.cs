namespace Longball.Game.Core;

// Creates the managers, and drops their account data on the return to the title screen.
public static partial class KOV
{
    /// <summary>Creates the managers in their fixed order. A slot that is already filled is left alone.</summary>
    public static void Initialize()
    {
        SETTINGS ??= GameSettings.Load();
        EXCEPTION ??= new();
        Require(LoadSystemMessages(), SISystemStringTBL.AssetName);
        OPTION_MANAGER ??= Make<OptionManager>(options => options.InitializeBuild());
        DB_MANAGER ??= new();
        LOCAL_DB_MANAGER ??= new();
        ACCOUNT ??= new();
        LOCAL_ACCOUNT ??= new();
        QOR_MANAGER ??= new();
        AUTH ??= new();
        FB_MANAGER ??= new();
        PLUGIN ??= new();
        ADS ??= new();
        UI_MANAGER ??= new();
        UI_CACHE ??= new();
        GROUND_MANAGER ??= new();
        TBL ??= Make<TBLManager2>(tables => Require(tables.Initilaize(false), tables.LoadError));
        TMATCH_MANAGER ??= new();
        TBAE_CACHE ??= Make<TBAECache>(cache => cache.Initialize());
        PLAY_CACHE ??= new();
        CUST_SYSTEM ??= new();
        ITEM_MANAGER ??= new();
        MAIL ??= new();
        SHOP ??= new();
        BUFF ??= new();
        BUFF_SKILL ??= new();
        CACHE_MANAGER ??= new();
        EFFECT ??= Make<HEffectManager>(effects => effects.Initialize(CACHE_MANAGER.ROOT));
        DERBY_MANAGER ??= new();
        BATTLE_TEAM ??= new();
        ACHIEVE ??= new();
        SOCIAL ??= new();
        TIME_SCALE ??= Make<TimeScaleManager>(scale => scale.Initialize());
        TB_PARAM ??= new();
        OBJ_MANAGER ??= Make<GObjectManager>(markers => markers.Initilaize());
        BALL_MANAGER ??= Make<BBBallManager>(balls => balls.Initilaize());
        SPR_MANAGER ??= SpriteManager.LoadAll();
        BOOSTER ??= new();
        IKLOOK ??= new();
        TBE_RECORDER ??= new();
        SINGLE ??= new();
        PLAYERCARD_MANAGER ??= new();
        VSPLAY ??= new();
        NOTICE ??= new();
        TL_DIRECTOR ??= new();
        BACK_KEY ??= new();
    }

    /// <summary>
    /// Loads the texts for start-up errors, which can occur before there are managers. False if they are missing or damaged.
    /// </summary>
    public static bool LoadSystemMessages()
    {
        try
        {
            var texts = new SISystemStringTBL();
            if (SYS_STRING is null && texts.Load(HDATA.IF) && texts.IsHaveString(SystemTexts.FilesDamaged.Id))
            {
                SYS_STRING = texts;
            }
        }
        catch (InvalidDataException)
        {
            // The table cannot be read, so SYS_STRING stays null.
        }

        return SYS_STRING is not null;
    }

    /// <summary>Creates the match's pitch track, unless it exists already.</summary>
    public static void BuildPitchTrack() => PITCH_TRACK ??= PitchTrack.Load();

    public static void DestroyPitchTrack()
    {
        PITCH_TRACK?.Unload();
        PITCH_TRACK = null;
    }

    /// <summary>Drops the account's data from memory; with <paramref name="signIn"/>, also the sign-in data.</summary>
    public static void ForgetAccount(bool signIn)
    {
        if (signIn)
        {
            ACCOUNT.Clear();
        }
        else
        {
            ACCOUNT.ClearAccountInfo();
        }

        DB_MANAGER.OpenAccountDB();
        PLAYERCARD_MANAGER.Clear();
        ITEM_MANAGER.Clear();
        BOOSTER.ClearData();
        ACHIEVE.Clear();
        MAIL.ClearMailData();
        BATTLE_TEAM.Clear();
        ADS.m_ADSManager.Initialize();

        // Nothing in these managers has to be kept, so new ones replace them.
        NOTICE = new();
        SHOP = new();
        BUFF = new();
        SINGLE = new();
        SOCIAL = new();
        VSPLAY = new();
        DERBY_MANAGER = new();
    }

    private static void Require(bool loaded, string? reason)
    {
        if (!loaded)
        {
            throw new StartUpException(SystemTexts.FilesDamaged, reason);
        }
    }

    private static T Make<T>(Action<T> initialize) where T : new()
    {
        var manager = new T();
        initialize(manager);
        return manager;
    }
}
