namespace Longball.Game.Core;

/// <summary>Options of a build. The developer tools check here whether they may appear.</summary>
public sealed class OptionManager
{
    /// <summary>Whether the developer tools are available.</summary>
    public bool CHEET_MENU_ON { get; private set; }

    /// <summary>
    /// Creates the options of a development build. Put them in the registry before the managers are created, or those of a
    /// release build are used.
    /// </summary>
    public static OptionManager ForDevelopers()
    {
        var options = new OptionManager();
        options.InitializeEditor();
        return options;
    }

    /// <summary>Sets the options of a release build.</summary>
    public void InitializeBuild() => CHEET_MENU_ON = false;

    /// <summary>Sets the options of a development build.</summary>
    public void InitializeEditor() => CHEET_MENU_ON = true;
}
