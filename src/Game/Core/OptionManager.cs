namespace Longball.Game.Core;

/// <summary>Options for one run of the game. The developer tools check here whether they may appear.</summary>
public sealed class OptionManager
{
    /// <summary>Whether the developer tools are available.</summary>
    public bool CHEET_MENU_ON { get; private set; }

    /// <summary>
    /// Creates options with the developer tools. Assign them before <c>KOV.Initialize</c>, which otherwise creates options
    /// without these tools.
    /// </summary>
    public static OptionManager ForDevelopers()
    {
        var options = new OptionManager();
        options.InitializeEditor();
        return options;
    }

    /// <summary>Makes the developer tools unavailable.</summary>
    public void InitializeBuild() => CHEET_MENU_ON = false;

    /// <summary>Makes the developer tools available.</summary>
    public void InitializeEditor() => CHEET_MENU_ON = true;
}
