namespace Longball.Game.Core;

/// <summary>What a build of the game can do. The makers' own tools ask here whether they may show themselves.</summary>
public sealed class OptionManager
{
    /// <summary>The makers' tools are to be had.</summary>
    public bool CHEET_MENU_ON { get; private set; }

    /// <summary>To be registered before the managers are made, which otherwise make one for players.</summary>
    public static OptionManager ForMakers()
    {
        var options = new OptionManager();
        options.InitializeEditor();
        return options;
    }

    /// <summary>As players have it.</summary>
    public void InitializeBuild() => CHEET_MENU_ON = false;

    /// <summary>As its makers have it.</summary>
    public void InitializeEditor() => CHEET_MENU_ON = true;
}
