namespace Longball.Game.Account;

/// <summary>The player's settings. Changes are saved only by <see cref="SaveGameOptionData"/>.</summary>
public static partial class GAME_OPTION_MANAGER
{
    private const float DefaultCrowd = 30;
    private const float DefaultStick = 50;
    private const E_CAMERA_TYPE2 NoCamera = (E_CAMERA_TYPE2)(-1);

    private static readonly string[] s_fontLanguages = ["kr", "en", "jp", "es", "cn1", "cn2"];

    public static bool BGM_SOUND_ON { get; set; } = true;
    public static bool EFFECT_SOUND_ON { get; set; } = true;
    public static bool AMBIENT_SOUND_ON { get; set; } = true;
    public static bool COMMENTARY_SOUND_ON { get; set; } = true;

    /// <summary>The language of the texts, which also selects the fonts and the translated images.</summary>
    public static SI_LANGUAGE_TYPE LANGUAGE_TYPE
    {
        get;
        set
        {
            Fonts.Language = FontLanguageOf(value);
            field = value;
        }
    } = SI_LANGUAGE_TYPE.E_EN;

    /// <summary>0: 30 frames a second; otherwise 60.</summary>
    public static byte VSYNC_COUNT { get; set; }

    /// <summary>The stored value, which means feet if true, despite its name. Read <see cref="UsesFeet"/> instead.</summary>
    public static bool METRIC_SYSTEM { get; set; }

    /// <summary>Feet and miles an hour, instead of metres and kilometres an hour.</summary>
    public static bool UsesFeet => METRIC_SYSTEM;

    /// <summary>The percentage of waving fans that are shown.</summary>
    public static float CROWD_AMOUNT { get; set; } = DefaultCrowd;

    /// <summary>Whether the crowd's moving 3D models are drawn. Not saved.</summary>
    public static bool USE_3D_CROWD { get; set; } = true;

    /// <summary>Whether <see cref="HGroundManager.BuildDugout"/> seats players in the dugouts. Not saved.</summary>
    public static bool USE_DUGOUT { get; set; } = true;

    /// <summary>The on-screen stick's sensitivity, 0 to 100.</summary>
    public static float STICK_OPTION { get; set; } = DefaultStick;

    /// <summary>0 low, 1 medium, 2 high.</summary>
    public static byte QUALITY { get; set; }

    /// <summary>0 for the normal batting camera, otherwise the old one.</summary>
    public static byte BAT_CAMERA { get; set; }

    /// <summary>The batting camera during the derby's fever: 0 for the normal camera, otherwise the old one.</summary>
    public static byte FEVER_CAMERA { get; set; }

    public static bool USE_BATTER_CAMERA { get; set; } = true;
    public static bool USE_EMOTICON { get; set; } = true;
    public static bool USE_PLAYER_SHOW_STAT { get; set; } = true;
    public static bool USE_PRECISE_SWING { get; set; }

    /// <summary>Advances the game in fixed steps instead of once a frame. For developers; not saved.</summary>
    public static bool USE_FIXED_UPDATE { get; set; }

    public static bool PUSH_ALARM_ON { get; set; } = true;
    public static bool PUSH_ON { get; set; } = true;
    public static bool NIGHT_PUSH_ON { get; set; } = true;
    public static bool USE_NOTIFY { get; set; } = true;
    public static bool USE_NOTIFY_FREE { get; set; } = true;
    public static bool USE_NOTIFY_WINBALL { get; set; } = true;
    public static bool USE_NOTIFY_TIME { get; set; } = true;
    public static bool USE_NOTIFY_REWARD { get; set; } = true;
    public static bool USE_NOTIFY_EVENT { get; set; } = true;

    /// <summary>Whether coupons may be offered on iOS. The server sends this at login; not saved.</summary>
    public static byte IosCuponEnable { get; set; }

    public static string FontLanguageOf(SI_LANGUAGE_TYPE language) => s_fontLanguages[(int)language];

    public static void SetFrameRate() => SetDynamicFrameRate(VSYNC_COUNT == 0 ? 30 : 60);

    /// <summary>Changes the frame rate until <see cref="SetFrameRate"/> is called.</summary>
    public static void SetDynamicFrameRate(int fps) => App.TargetFrameRate = fps;

    public static void SetGameQuality()
    {
        Quality.Level = (QualityLevel)QUALITY;
        foreach (SceneObject root in World.Roots)
        {
            root.GetAllInChildren<CircleShadow>().ForEach(shadow => shadow.ApplyQuality());
        }
    }

    public static E_CAMERA_TYPE2 GetBatCamera(E_CAMERA_TYPE2 eCamType) => eCamType switch
    {
        _ when BAT_CAMERA == 0 => eCamType,
        E_CAMERA_TYPE2.eCT_BATTER_L => E_CAMERA_TYPE2.eCT_OLD_BATTER_L,
        E_CAMERA_TYPE2.eCT_BATTER_R => E_CAMERA_TYPE2.eCT_OLD_BATTER_R,
        _ => NoCamera,
    };

    public static E_CAMERA_TYPE2 GetFeverCamera(E_CAMERA_TYPE2 eCamType) => eCamType switch
    {
        _ when FEVER_CAMERA == 0 => eCamType,
        E_CAMERA_TYPE2.eCT_HDERBY_FEVER_BATTER_L => E_CAMERA_TYPE2.eCT_OLD_FEVER_L,
        E_CAMERA_TYPE2.eCT_HDERBY_FEVER_BATTER_R => E_CAMERA_TYPE2.eCT_OLD_FEVER_R,
        _ => NoCamera,
    };
}
