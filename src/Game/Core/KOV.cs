namespace Longball.Game.Core;

/// <summary>The registry: the game's managers, the current match's pitch track, and the game clock. Main thread only.</summary>
public static partial class KOV
{
    // A double, since a sum of floats would drift after some hours.
    private static double s_fixedTime;

    static KOV() =>
        (TextId.Reader, SystemTextId.Reader) = (SI2StringTBL.GetString, id => SYS_STRING.GetString(id));

    public static GameSettings SETTINGS { get; set; } = null!;

    /// <summary>The current server; null until it is identified. Null counts as the home server.</summary>
    public static HostServer? HOST { get; set; }

    public static HAccountManager ACCOUNT { get; set; } = null!;
    public static VornBehaviourExt TPLAY_MANAGER { get; set; } = null!;
    public static TPUI2Manager UI_MANAGER { get; set; } = null!;
    public static TPUI2CacheManager UI_CACHE { get; set; } = null!;
    public static HGroundManager GROUND_MANAGER { get; set; } = null!;
    public static TBLManager2 TBL { get; set; } = null!;
    public static HGameCameraManager GAME_CAMERA { get; set; } = null!;
    public static TMatchManager TMATCH_MANAGER { get; set; } = null!;
    public static HItemManager ITEM_MANAGER { get; set; } = null!;
    public static HShopProductManager SHOP { get; set; } = null!;
    public static HMailManager MAIL { get; set; } = null!;
    public static HNoticeManager NOTICE { get; set; } = null!;
    public static HBuffManager BUFF { get; set; } = null!;
    public static HBuffSkillManager BUFF_SKILL { get; set; } = null!;
    public static HBackKeyManager BACK_KEY { get; set; } = null!;
    public static TBAECache TBAE_CACHE { get; set; } = null!;
    public static PlayCacheManager PLAY_CACHE { get; set; } = null!;
    public static PreLoadManager CACHE_MANAGER { get; set; } = null!;
    public static PitchTrack? PITCH_TRACK { get; set; }
    public static CustomizeSystem CUST_SYSTEM { get; set; } = null!;
    public static TimeScaleManager TIME_SCALE { get; set; } = null!;
    public static TBParameter TB_PARAM { get; set; } = null!;
    public static CrowdGroupManager? CROWD_MANAGER { get; set; }
    public static GObjectManager OBJ_MANAGER { get; set; } = null!;
    public static BBBallManager BALL_MANAGER { get; set; } = null!;
    public static HDBManager DB_MANAGER { get; set; } = null!;
    public static HLocalDBManager LOCAL_DB_MANAGER { get; set; } = null!;
    public static HLocalAccountManager LOCAL_ACCOUNT { get; set; } = null!;
    public static HEffectManager EFFECT { get; set; } = null!;
    public static HHomerunDerbyManager DERBY_MANAGER { get; set; } = null!;
    public static VexilTeamManager BATTLE_TEAM { get; set; } = null!;
    public static HAchievementManager ACHIEVE { get; set; } = null!;
    public static HSocialManager SOCIAL { get; set; } = null!;
    public static ResolutionManager RES_MANAGER { get; set; } = null!;
    public static SpriteManager SPR_MANAGER { get; set; } = null!;
    public static SISystemStringTBL SYS_STRING { get; set; } = null!;
    public static BoosterManager BOOSTER { get; set; } = null!;
    public static LookIKManager IKLOOK { get; set; } = null!;
    public static TBE_Recorder TBE_RECORDER { get; set; } = null!;
    public static TPGlobalUI2 UI_GLOBAL { get; set; } = null!;
    public static HSingleManager SINGLE { get; set; } = null!;
    public static HPlayerCardManager PLAYERCARD_MANAGER { get; set; } = null!;
    public static HVSPlayManager VSPLAY { get; set; } = null!;
    public static NetworkClient NET_CLIENT { get; set; } = null!;
    public static WatchException EXCEPTION { get; set; } = null!;
    public static HLoginProcess LOGIN_PROCESS { get; set; } = null!;
    public static OptionManager OPTION_MANAGER { get; set; } = null!;
    public static FaceBookManager FB_MANAGER { get; set; } = null!;
    public static QORManager2 QOR_MANAGER { get; set; } = null!;
    public static iOSSample PLUGIN { get; set; } = null!;
    public static AuthManager AUTH { get; set; } = null!;
    public static WebManager WEB { get; set; } = null!;
    public static FirstPatchLoader FIRST_PATCH { get; set; } = null!;
    public static QrzAdsManager ADS { get; set; } = null!;
    public static TPTimelineDirector TL_DIRECTOR { get; set; } = null!;

    /// <summary>The game clock in seconds. It stops while the game is paused or the wait overlay shows.</summary>
    public static float FIXED_TIME => (float)s_fixedTime;

    /// <summary>Length of the current step in seconds. Slow motion shortens it.</summary>
    public static float UPDATE_TIME =>
        GAME_OPTION_MANAGER.USE_FIXED_UPDATE ? FixedFrame * Clock.TimeScale : Clock.SmoothDelta;

    /// <summary>Length of a fixed step in seconds at normal speed.</summary>
    private static float FixedFrame => TIME_SCALE?.GetCurrentFixedFrameTime() ?? 0.02f;

    public static void FixedUpdate() => s_fixedTime += UPDATE_TIME;

    /// <summary>Sets the game clock to 0. Actions store times as floats, which would be too coarse after days.</summary>
    public static void RestartGameClock() => s_fixedTime = 0;

    /// <summary>Empties every slot and sets the clock to 0, so that a test starts from nothing.</summary>
    public static void Clear()
    {
        foreach (System.Reflection.PropertyInfo slot in typeof(KOV).GetProperties().Where(property => property.CanWrite))
        {
            slot.SetValue(null, null);
        }

        s_fixedTime = 0;
    }
}
