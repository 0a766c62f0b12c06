namespace Longball.Game.Ui;

/// <summary>What screens and panels share: a layout, finding its parts by path, and owning the panels and popups in it.</summary>
public abstract class LayoutOwner
{
    private readonly List<TPUIObject> m_Panels = [];

    /// <summary>Only to be used while <see cref="IsLoaded"/>.</summary>
    public SceneObject Root { get; protected set; } = null!;

    public bool IsLoaded => Root is { IsDestroyed: false };

    /// <summary>
    /// The one main button, if it can be pressed now; null also when several show, since what is left of a choice need not be
    /// wanted.
    /// </summary>
    protected Button? MainButton => Root.GetAllInChildren<Button>().Where(button => button.IsMain && button.IsRunning).ToArray()
        is [{ CanBeUsed: true } only] ? only : null;

    /// <summary>Shows a popup in front of everything that is open. Its layout is loaded now if it has one of its own.</summary>
    /// <param name="closed">Called when it closes, but not when its owner is taken away.</param>
    public T Open<T>(T popup, Action? closed = null) where T : Popup
    {
        if (!popup.IsLoaded)
        {
            Load(popup, KOV.UI_MANAGER.UPPER_UI_ROOT);
        }
        popup.Show(closed);
        return popup;
    }

    /// <summary>For a button that opens a popup and closes it again.</summary>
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

    /// <summary>
    /// Asks the panels that show, the innermost first, until one takes it. Popups are asked by the screen manager.
    /// </summary>
    internal bool AnyPanelTakes(Func<TPUIObject, bool> takes) =>
        m_Panels.Exists(panel => panel is not Popup && panel.GetActive() && panel.Takes(takes));

    internal void ClosePopups()
    {
        foreach (TPUIObject panel in m_Panels.ToArray())
        {
            panel.ClosePopups();
            (panel as Popup)?.Close();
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
    /// Gives a panel its branch of this layout. From then on it is updated and hears controls while it shows, and it is
    /// released with its owner.
    /// </summary>
    internal void Attach(TPUIObject panel, SceneObject root)
    {
        m_Panels.Add(panel);
        panel.Owner = this;
        panel.SetUIObject(root);
    }

    /// <summary>
    /// For loading screens: loads a popup's own layout with its pictures and letters, which then waits to be opened.
    /// </summary>
    protected void Prepare(Popup popup)
    {
        Load(popup, KOV.UI_MANAGER.UPPER_UI_ROOT);
        popup.SetActive(false);
        Canvas.WarmUp(popup.Root, Canvas.Of(popup.Root)!.Scale);
    }

    /// <summary>Loads a panel's own layout below a node, in place of the one it had.</summary>
    /// <param name="number">Which one, if it has several.</param>
    protected void Load(TPUIObject panel, SceneObject parent, int number = 0)
    {
        Detach(panel);
        if (HDATA.IF.LoadObject(LayoutAttribute.Of(panel.GetType(), number)!, parent) is { } root)
        {
            Attach(panel, root);
        }
    }

    /// <summary>Adds a panel that only a build for makers has.</summary>
    protected void LoadTool(TPUIObject panel)
    {
        if (KOV.OPTION_MANAGER.CHEET_MENU_ON)
        {
            Load(panel, Root);
        }
    }

    /// <summary>Takes a layout: fills the fields that name a place in it with <see cref="AtAttribute"/>.</summary>
    protected void Bind(SceneObject root)
    {
        Root = root;
        foreach (LayoutPart part in LayoutPart.Of(GetType()))
        {
            part.Fill(this);
        }
        OnBind();
    }

    /// <summary>The layout's parts have just been found, at each opening anew.</summary>
    protected virtual void OnBind() { }

    /// <summary>
    /// Asks the server, and holds the input until the answer is there. A success goes to <paramref name="onSuccess"/>. A
    /// refusal brings a box: the text that stands beside its result, or else one that names the packet. Nothing is called
    /// once this layout has been closed.
    /// </summary>
    protected void Ask<TAnswer>(
        ValueType request, Action<TAnswer> onSuccess, params (byte Result, TextId? Text)[] refusals) where TAnswer : notnull =>
        NetworkClient.Ask(this, request, onSuccess, onRefused: null, refusals);

    /// <param name="onRefused">
    /// Called with the result after the box; with <see cref="Result.AnyOther"/> when no answer can come any more.
    /// </param>
    protected void Ask<TAnswer>(
        ValueType request, Action<TAnswer> onSuccess, Action<byte> onRefused, params (byte Result, TextId? Text)[] refusals)
        where TAnswer : notnull => NetworkClient.Ask(this, request, onSuccess, onRefused, refusals);

    /// <summary>Once a frame while shown; a screen's panels follow it.</summary>
    protected virtual void OnUpdate() { }

    protected void UpdatePanels()
    {
        // An update may open and close others; one that is skipped for that has its turn in the next frame.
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
    /// <summary>
    /// The node (for <see cref="SceneObject"/>) or the component at a path. A missing one is an error that names it.
    /// </summary>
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
