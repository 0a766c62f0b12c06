namespace Longball.Game.Core;

/// <summary>What a build of the game can do. The makers' own tools ask here whether they may show themselves.</summary>
public sealed class OptionManager
{
    public bool SEASON_CHEET_ON { get; set; }

    /// <summary>The makers' tools are to be had.</summary>
    public bool CHEET_MENU_ON { get; set; }

    public bool USE_DEVELOPER_BUILD { get; private set; }
    public bool USE_MSHADOW { get; set; } = true;
    public bool USE_REPLAY { get; }
    public bool SIM_PHYSIC_CALC { get; set; } = true;
    public bool USE_AUTO_PROGRESS { get; set; }
    public bool USE_ASSET_BUNDLE_DATA { get; set; } = true;
    public bool USE_FILE_LOAD_STRING_TBL { get; set; }
    public bool ANDROID_FACEBOOK_ON { get; private set; } = true;
    public bool ANDROID_GOOGLEPLUS_ON { get; private set; } = true;
    public bool M_ISFIRST_NAVERCAFE_OPEN { get; set; }
    public bool IS_CHANGE_LANGUAGE_APPLY { get; set; }
    public int DAILY_FLOW_CONTROL { get; set; }
    public int COPY_LINE { get; set; }
    public int BALL_SPEED_LINE { get; set; }

    /// <summary>To be registered before the managers are made, which otherwise make one for players.</summary>
    public static OptionManager ForMakers()
    {
        var options = new OptionManager();
        options.InitializeEditor();
        return options;
    }

    /// <summary>As players have it.</summary>
    public void InitializeBuild() => Initialize(forMakers: false);

    /// <summary>As its makers have it.</summary>
    public void InitializeEditor() => Initialize(forMakers: true);

    private void Initialize(bool forMakers)
    {
        SEASON_CHEET_ON = CHEET_MENU_ON = ANDROID_FACEBOOK_ON = forMakers;
        ANDROID_GOOGLEPLUS_ON = !forMakers;
        USE_DEVELOPER_BUILD = USE_ASSET_BUNDLE_DATA = false;
    }
}
