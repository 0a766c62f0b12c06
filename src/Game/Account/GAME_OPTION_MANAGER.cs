namespace Longball.Game.Account;

/// <summary>The player's settings, for the whole run. Whoever changes one saves them all.</summary>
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

    /// <summary>The language of the texts, and with them of the letter forms and word pictures.</summary>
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

    /// <summary>As the file has it, and despite its name: true for feet. Read <see cref="UsesFeet"/>.</summary>
    public static bool METRIC_SYSTEM { get; set; }

    /// <summary>Feet and miles an hour, instead of metres and kilometres an hour.</summary>
    public static bool UsesFeet => METRIC_SYSTEM;

    /// <summary>0 to 100.</summary>
    public static float CROWD_AMOUNT { get; set; } = DefaultCrowd;

    /// <summary>Whether fans wave and leap among the painted ones. Holds for this run.</summary>
    public static bool USE_3D_CROWD { get; set; } = true;

    /// <summary>Whether players sit in the dugouts of a match that has any. Holds for this run.</summary>
    public static bool USE_DUGOUT { get; set; } = true;

    /// <summary>The stick's sensitivity, 0 to 100.</summary>
    public static float STICK_OPTION { get; set; } = DefaultStick;

    /// <summary>0 low, 1 medium, 2 high.</summary>
    public static byte QUALITY { get; set; }

    /// <summary>0: the normal batting view; otherwise the other one.</summary>
    public static byte BAT_CAMERA { get; set; }

    /// <inheritdoc cref="BAT_CAMERA"/>
    public static byte FEVER_CAMERA { get; set; }

    public static bool USE_BATTER_CAMERA { get; set; } = true;
    public static bool USE_EMOTICON { get; set; } = true;
    public static bool USE_PLAYER_SHOW_STAT { get; set; } = true;
    public static bool USE_PRECISE_SWING { get; set; }

    /// <summary>Moves the game by fixed steps instead of once a frame. For its makers: no file keeps it.</summary>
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

    /// <summary>Whether a phone of that kind may offer coupons. The login tells, and no file keeps it.</summary>
    public static byte IosCuponEnable { get; set; }

    public static string FontLanguageOf(SI_LANGUAGE_TYPE language) => s_fontLanguages[(int)language];

    public static void SetFrameRate() => SetDynamicFrameRate(VSYNC_COUNT == 0 ? 30 : 60);

    /// <summary>Until the settings are next applied.</summary>
    public static void SetDynamicFrameRate(int fps) => App.TargetFrameRate = fps;

    public static void SetGameQuality() => Quality.Level = (QualityLevel)QUALITY;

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
