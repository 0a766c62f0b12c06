namespace Longball.Game.Account;

// The settings file: 25 fields in 31 bytes, without a header. Moving or removing a field needs a new file name.
public static partial class GAME_OPTION_MANAGER
{
    public const string FileName = "GameOption3";

    private static string? s_knownFolder;

    private static byte DefaultFrameRate => Convert.ToByte(Quality.Level > QualityLevel.Low);

    /// <summary>Loads the settings and applies them. Missing and invalid ones get their defaults.</summary>
    public static void Initialize()
    {
        var file = new OptionFile(DataFiles.Read(FileName) ?? []);
        do
        {
            Exchange(file);
        }
        while (file.HasMore);

        bool isFromFirstVersion = s_knownFolder != App.DataFolder && !File.Exists(DataFiles.PathOf(StoreKeys.FileName));
        s_knownFolder = App.DataFolder;
        if (isFromFirstVersion)
        {
            // The game's first version stored 30 frames a second by default, but always drew 60.
            VSYNC_COUNT = DefaultFrameRate;
        }

        if (file.UsedDefaults || isFromFirstVersion)
        {
            SaveGameOptionData();
        }

        SetFrameRate();
        SetGameQuality();
    }

    /// <summary>
    /// Sets the saved settings to their defaults, except the quality, <see cref="PUSH_ON"/> and <see cref="NIGHT_PUSH_ON"/>.
    /// </summary>
    public static void DefaultSetting()
    {
        (bool push, bool nightPush) = (PUSH_ON, NIGHT_PUSH_ON);
        Exchange(new OptionFile([]));
        (PUSH_ON, NIGHT_PUSH_ON) = (push, nightPush);
    }

    public static void SaveGameOptionData()
    {
        var file = new OptionFile(null);
        Exchange(file);
        DataFiles.Write(FileName, file.Written);
    }

    private static void Exchange(OptionFile file)
    {
        BGM_SOUND_ON = file.Flag(BGM_SOUND_ON);
        EFFECT_SOUND_ON = file.Flag(EFFECT_SOUND_ON);
        AMBIENT_SOUND_ON = file.Flag(AMBIENT_SOUND_ON);
        PUSH_ALARM_ON = file.Flag(PUSH_ALARM_ON);
        LANGUAGE_TYPE = (SI_LANGUAGE_TYPE)file.Byte(
            (byte)LANGUAGE_TYPE, fallback: (byte)DeviceLanguage.Current, most: (byte)SI_LANGUAGE_TYPE.E_CN2);
        COMMENTARY_SOUND_ON = file.Flag(COMMENTARY_SOUND_ON);
        VSYNC_COUNT = file.Byte(VSYNC_COUNT, fallback: DefaultFrameRate);
        METRIC_SYSTEM = file.Flag(METRIC_SYSTEM, fallback: false);
        CROWD_AMOUNT = file.Percent(CROWD_AMOUNT, DefaultCrowd);

        // The file has this field, but its value is ignored: loading always selects the batter's camera.
        USE_BATTER_CAMERA = file.Flag(USE_BATTER_CAMERA) || file.IsRead;
        USE_EMOTICON = file.Flag(USE_EMOTICON);
        USE_PLAYER_SHOW_STAT = file.Flag(USE_PLAYER_SHOW_STAT);
        STICK_OPTION = file.Percent(STICK_OPTION, DefaultStick);
        USE_NOTIFY = file.Flag(USE_NOTIFY);
        USE_NOTIFY_FREE = file.Flag(USE_NOTIFY_FREE);
        USE_NOTIFY_WINBALL = file.Flag(USE_NOTIFY_WINBALL);
        USE_NOTIFY_TIME = file.Flag(USE_NOTIFY_TIME);
        USE_NOTIFY_REWARD = file.Flag(USE_NOTIFY_REWARD);
        USE_NOTIFY_EVENT = file.Flag(USE_NOTIFY_EVENT);
        QUALITY = file.Byte(QUALITY, fallback: (byte)Quality.Level, most: (byte)QualityLevel.High);
        PUSH_ON = file.Flag(PUSH_ON);
        NIGHT_PUSH_ON = file.Flag(NIGHT_PUSH_ON);
        USE_PRECISE_SWING = file.Flag(USE_PRECISE_SWING, fallback: false);
        BAT_CAMERA = file.Byte(BAT_CAMERA);
        FEVER_CAMERA = file.Byte(FEVER_CAMERA);
    }

    /// <summary>
    /// Reads the fields one by one from the stored bytes or, if these are null, writes them. Each call returns the field's value.
    /// </summary>
    private sealed class OptionFile(byte[]? stored)
    {
        private readonly List<byte> m_Written = [];
        private int m_Position;

        public byte[] Written => [.. m_Written];

        public bool IsRead => stored is not null;

        public bool HasMore => m_Position < stored?.Length;

        public bool UsedDefaults { get; private set; }

        public bool Flag(bool value, bool fallback = true) => Byte(Convert.ToByte(value), Convert.ToByte(fallback)) != 0;

        public byte Byte(byte value, byte fallback = 0, byte most = byte.MaxValue) =>
            Pass([value]) is [var read] && read <= most ? read : Default(fallback);

        public float Percent(float value, float fallback) =>
            Pass(BitConverter.GetBytes(value)) is { } bytes && BitConverter.ToSingle(bytes) is >= 0 and <= 100 and var read
                ? read
                : Default(fallback);

        private byte[]? Pass(byte[] value)
        {
            if (stored is null)
            {
                m_Written.AddRange(value);
                return value;
            }

            int start = m_Position;
            m_Position += value.Length;
            return m_Position <= stored.Length ? stored[start..m_Position] : null;
        }

        private T Default<T>(T fallback)
        {
            UsedDefaults = true;
            return fallback;
        }
    }
}
