namespace Longball.Game.Ui;

/// <summary>Base of screens and panels: binds a layout, and owns the panels and popups in it.</summary>
public abstract class LayoutOwner
{
    private readonly List<TPUIObject> m_Panels = [];

    /// <summary>The layout's root. Valid only while <see cref="IsLoaded"/>.</summary>
    public SceneObject Root { get; protected set; } = null!;

    public bool IsLoaded => Root is { IsDestroyed: false };

    /// <summary>The visible main button; null if there are several. It may be disabled.</summary>
    protected Button? MainButton => Root.GetAllInChildren<Button>().Where(button => button.IsMain && button.IsRunning).ToArray()
        is [var only] ? only : null;

    /// <summary>Shows a popup in front of all others, and loads its layout first if that is not loaded yet.</summary>
    /// <param name="closed">Called when the popup closes, but not if its owner is destroyed while the popup is open.</param>
    public T Open<T>(T popup, Action? closed = null) where T : Popup
    {
        if (!popup.IsLoaded)
        {
            Load(popup, KOV.UI_MANAGER.UPPER_UI_ROOT);
        }

        popup.Show(closed);
        return popup;
    }

    /// <summary>Opens a popup, or closes it if it is open.</summary>
    public void Toggle(Popup popup)
    {
        if (popup.GetActive())
        {
            popup.Close();
        }
        else
        {
            Open(popup);
        }
    }

    /// <summary>Offers an input to the visible panels, innermost first, until one handles it. Popups are not asked.</summary>
    internal bool AnyPanelTakes(Func<TPUIObject, bool> takes) =>
        m_Panels.Exists(panel => panel is not Popup && panel.GetActive() && panel.Takes(takes));

    /// <param name="inLayout">Whether to close also the popups that are part of this layout.</param>
    internal void ClosePopups(bool inLayout = true)
    {
        foreach (TPUIObject panel in m_Panels.ToArray())
        {
            panel.ClosePopups(inLayout);
            if (panel is Popup popup && (inLayout || popup.HasOwnLayout))
            {
                popup.Close();
            }
        }
    }

    internal void ReleasePanels()
    {
        while (m_Panels is [.., var last])
        {
            Detach(last);
        }
    }

    internal void Detach(TPUIObject panel)
    {
        if (m_Panels.Remove(panel))
        {
            panel.Destroy();
        }
    }

    /// <summary>
    /// Binds a panel to its layout. The panel then gets updates and input while it is visible, and is released with its owner.
    /// </summary>
    internal void Attach(TPUIObject panel, SceneObject root)
    {
        m_Panels.Add(panel);
        panel.Owner = this;
        panel.SetUIObject(root);
    }

    /// <summary>Loads a popup's layout, pictures and glyphs in advance, while a loading screen hides the delay.</summary>
    protected void Prepare(Popup popup)
    {
        Load(popup, KOV.UI_MANAGER.UPPER_UI_ROOT);
        popup.SetActive(false);
        Canvas.WarmUp(popup.Root, Canvas.Of(popup.Root)!.Scale);
    }

    /// <summary>Loads a panel's own layout below a node, in place of the panel's previous one.</summary>
    /// <param name="number">Index of the layout, if the panel has several.</param>
    protected void Load(TPUIObject panel, SceneObject parent, int number = 0)
    {
        Detach(panel);
        if (HDATA.IF.LoadObject(LayoutAttribute.Of(panel.GetType(), number)!, parent) is { } root)
        {
            Attach(panel, root);
        }
    }

    /// <summary>Loads a panel of the developer tools, if they are available.</summary>
    protected void LoadTool(TPUIObject panel)
    {
        if (KOV.OPTION_MANAGER.CHEET_MENU_ON)
        {
            Load(panel, Root);
        }
    }

    /// <summary>Binds a layout: fills the fields that have an <see cref="AtAttribute"/>.</summary>
    protected void Bind(SceneObject root)
    {
        Root = root;
        foreach (LayoutPart part in LayoutPart.Of(GetType()))
        {
            part.Fill(this);
        }

        OnBind();
    }

    /// <summary>Called each time the layout has been loaded and its parts are bound.</summary>
    protected virtual void OnBind() { }

    /// <summary>
    /// Sends a request, and blocks the input until the answer arrives. Success calls <paramref name="onSuccess"/>. A refusal
    /// shows the text listed for its result, or nothing if that text is null. If its result is not listed, the message
    /// names the packet. Once this layout has been destroyed, the answer only unblocks the input.
    /// </summary>
    protected void Ask<TAnswer>(
        ValueType request, Action<TAnswer> onSuccess, params (byte Result, TextId? Text)[] refusals) where TAnswer : notnull =>
        NetworkClient.Ask(this, request, onSuccess, onRefused: null, refusals);

    /// <param name="onRefused">
    /// Called with the result while the message box, if any, is open. Without an answer the result is
    /// <see cref="Result.ConnectionLost"/> or <see cref="Result.AnyOther"/>.
    /// </param>
    protected void Ask<TAnswer>(
        ValueType request, Action<TAnswer> onSuccess, Action<byte> onRefused, params (byte Result, TextId? Text)[] refusals)
        where TAnswer : notnull => NetworkClient.Ask(this, request, onSuccess, onRefused, refusals);

    /// <summary>Called once a frame while visible, before the panels in the layout are updated.</summary>
    protected virtual void OnUpdate() { }

    protected void UpdatePanels()
    {
        // An update may open and close panels. A panel that is skipped because of that is updated in the next frame.
        for (int i = 0; i < m_Panels.Count; i++)
        {
            TPUIObject panel = m_Panels[i];
            if (panel.GetActive())
            {
                panel.OnUpdate();
                panel.UpdatePanels();
            }
        }
    }
}

/// <summary>Lookups for parts that a layout must have.</summary>
public static class LayoutExtensions
{
    /// <summary>Returns the node (for <see cref="SceneObject"/>) or the component at a path. Logs a missing one.</summary>
    public static T Require<T>(this SceneObject root, string path) where T : class
    {
        SceneObject? node = root.Find(path);
        T? part = node as T ?? node?.Get<T>();
        if (part is null)
        {
            Log.Error($"{root.Path} has no {typeof(T).Name} at {path}");
        }

        return part!;
    }
}
