using System.Collections;
using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;

namespace Longball.Game.Tools;

/// <summary>
/// The developers' log console, over the game. F12 or a large circle drawn with the mouse opens it. It remembers its settings.
/// </summary>
public sealed class InGameConsole : Component, IListFiller
{
    private const string SettingsFile = "console.json";
    private const int SmallestLetters = 12;
    private const int ZoomStep = 8;

    /// <summary>Height of a row per unit of font size.</summary>
    private const float RowHeight = 1.5f;

    private static readonly Color[] s_colors = [Color.White, Color.Hex(0xFFC233), Color.Hex(0xFF7A66)];

    public SceneObject m_Window = null!;
    public RecyclingList m_List = null!;
    public Text m_Stack = null!;
    public Text m_Fps = null!;

    /// <summary>Frame rate, frame times and memory, which <see cref="m_AlwaysFps"/> shows while the console is closed.</summary>
    public SceneObject m_Figures = null!;
    public Text m_ClosedFps = null!;
    public Button m_Close = null!;
    public Button m_Clear = null!;
    public Button m_Csv = null!;
    public Button m_ZoomIn = null!;
    public Button m_ZoomOut = null!;
    public Toggle m_Collapse = null!;
    public Toggle m_AlwaysFps = null!;
    public Toggle m_ClearOnNewSceneLoaded = null!;

    /// <summary>Show or hide logs, warnings and errors, in this order.</summary>
    public List<Toggle> m_Filters = [];

    private readonly ConcurrentQueue<LogEntry> m_Arrived = new();
    private readonly CircleGesture m_Gesture = new();
    private readonly List<SceneObject> m_HideList = [];
    private int m_SelectedIndex = -1;
    private int m_LetterSize = 20;
    private int m_FramesSoFar;
    private double m_CountedAt;
    private TMatch? m_Match;

    public LogBook Book { get; } = new();

    public bool IsShow
    {
        get => m_Window.ActiveSelf;
        set => m_Window.SetActive(value);
    }

    private ScrollView View => m_List.Owner.Get<ScrollView>()!;

    public int GetItemCount() => Book.Current.Count;

    public SceneObject? GetListItem(int index, int itemType, SceneObject? row)
    {
        row ??= HDATA.IF.LoadObject("Tools/ConsoleRow");
        row?.Get<ConsoleRow>()?.Fill(this, Book.Current[index], index, m_LetterSize, m_LetterSize * RowHeight);
        return row;
    }

    public Color ColorOf(int index) => index == m_SelectedIndex ? Color.Hex(0x2D5BD0)
        : index % 2 == 0 ? Color.Hex(0x101B3C) : Color.Hex(0x16234B);

    public static Color LetterColorOf(LogLine line) => s_colors[(int)line.Entry.Level];

    public bool IsCollapsed => Book.IsCollapsed;

    /// <summary>Shows a whole message, with the stack trace if it reports an exception.</summary>
    public void Select(int index)
    {
        m_SelectedIndex = index;
        m_Stack.Value = $"{Book.Current.ElementAtOrDefault(index)?.Entry}";
        m_List.Refresh();
    }

    /// <summary>Writes all stored messages to a new file in the data folder.</summary>
    public void ExportCSV()
    {
        string name = Clock.Now.Text("yyyyMMddHHmmss") + ".csv";
        Log.Info(DataFiles.PathOf(name));
        string text = "Type,Message,Stack\n" + string.Concat(Book.All.Select(line => ToCSV(line.Entry) + "\n"));
        if (!DataFiles.Write(name, Encoding.UTF8.GetBytes(text)))
        {
            Log.Error("Exception During Export to: " + DataFiles.PathOf(name));
        }
    }

    public static string ToCSV(LogEntry entry)
    {
        string kind = entry.Exception is not null ? "Exception" : entry.Level == LogLevel.Info ? "Log" : $"{entry.Level}";
        return $"{kind},{Quote(entry.Message)},{Quote($"{entry.Exception}")}";
    }

    /// <summary>Writes every UTF-8 byte of a text in hexadecimal after a %. A byte below 16 has one digit.</summary>
    public static string GetUnicodeToUtf8(string text) =>
        string.Concat(Encoding.UTF8.GetBytes(text).Select(part => $"%{part:X}"));

    /// <summary>Repairs a UTF-8 text whose bytes were read as one letter each.</summary>
    public static string DecodeFromUtf8(string text) => Encoding.UTF8.GetString([.. text.Select(letter => (byte)letter)]);

    /// <summary>Hides the scene object of this name, or shows it again if it is hidden.</summary>
    public void HideObject(string name)
    {
        if (World.Find(name) is { } shown)
        {
            shown.SetActive(false);
            m_HideList.Add(shown);
        }
        else
        {
            ShowObject(name);
        }
    }

    public void ShowObject(string name)
    {
        if (m_HideList.Find(hidden => hidden.Name == name) is { } hidden)
        {
            m_HideList.Remove(hidden);
            hidden.Alive()?.SetActive(true);
        }
    }

    /// <summary>Waits for this many seconds, then starts the client's timer for connecting again.</summary>
    public IEnumerator WaitReconnect(float seconds)
    {
        Log.Info($"{Clock.Now}");
        yield return Wait.ClipSeconds(seconds);
        Log.Info($"{Clock.Now}");
        KOV.NET_CLIENT.CLIENT.CreateConnectTimer();
    }

    protected override void Created()
    {
        m_List.Filler = this;
        m_Close.Clicked += () => IsShow = false;
        m_Clear.Clicked += Clear;
        m_Csv.Clicked += ExportCSV;
        m_ZoomIn.Clicked += () => Zoom(ZoomStep);
        m_ZoomOut.Clicked += () => Zoom(-ZoomStep);
        m_Collapse.Changed += on =>
        {
            Book.IsCollapsed = on;
            Rearrange();
        };
        foreach ((int level, Toggle filter) in m_Filters.Index())
        {
            filter.Changed += on =>
            {
                Book.Show((LogLevel)level, on);
                Rearrange();
            };
        }

        ReadSettings();
        Log.Written += m_Arrived.Enqueue;
    }

    protected override void Update()
    {
        CountFrames();
        TakeArrived();
        NoticeMatch();
        if (Input.WasStruck(Keys.F12))
        {
            IsShow = !IsShow;
        }
        else if (!IsShow && m_Gesture.IsGestureDone(Input.PointerHeld ? Input.Pointer : null, Window.Size))
        {
            IsShow = true;
        }

        m_Figures.SetActive(!IsShow && m_AlwaysFps.IsOn);
    }

    protected override void Quit() => DataFiles.Write(SettingsFile, JsonSerializer.SerializeToUtf8Bytes(
        Settings().ToDictionary(setting => setting.Key, setting => setting.Get() ? 1 : 0)));

    protected override void Destroyed() => Log.Written -= m_Arrived.Enqueue;

    private static string Quote(string text) =>
        $"\"{text.Replace(',', ' ').Replace("\"", "\"\"", StringComparison.Ordinal)}\"";

    private IEnumerable<(string Key, Func<bool> Get, Action<bool> Set)> Settings() =>
    [
        ("InGameLogs_show", () => IsShow, on => IsShow = on),
        Setting("InGameLogs_collapse", m_Collapse),
        Setting("InGameLogs_clearOnNewSceneLoaded", m_ClearOnNewSceneLoaded),
        Setting("InGameLogs_showLog", m_Filters[0]),
        Setting("InGameLogs_showWarning", m_Filters[1]),
        Setting("InGameLogs_showError", m_Filters[2]),
        Setting("InGameLogs_alwaysShowFps", m_AlwaysFps),
    ];

    private static (string Key, Func<bool> Get, Action<bool> Set) Setting(string key, Toggle toggle) =>
        (key, () => toggle.IsOn, on => toggle.IsOn = on);

    private void ReadSettings()
    {
        Dictionary<string, int>? saved = null;
        try
        {
            saved = DataFiles.Read(SettingsFile) is { } bytes ? JsonSerializer.Deserialize<Dictionary<string, int>>(bytes) : null;
        }
        catch (JsonException error)
        {
            Log.Warning($"{SettingsFile} is damaged and begun anew: {error.Message}");
        }

        foreach ((string key, _, Action<bool> set) in Settings())
        {
            if (saved?.TryGetValue(key, out int on) == true)
            {
                set(on != 0);
            }
        }
    }

    /// <summary>
    /// Adds the new messages, which may come from any thread. The list scrolls with them only if it was at its end.
    /// </summary>
    private void TakeArrived()
    {
        if (m_Arrived.IsEmpty)
        {
            return;
        }

        bool isAtEnd = View.Offset.Y >= View.Range.Y - m_LetterSize * RowHeight;
        while (m_Arrived.TryDequeue(out LogEntry entry))
        {
            Book.CaptureLog(entry);
        }

        ShowCounts();
        if (IsShow)
        {
            m_List.Refresh();
            if (isAtEnd)
            {
                m_List.JumpTo(int.MaxValue);
            }
        }
    }

    /// <summary>Clears the log when a match begins, if that setting is on.</summary>
    private void NoticeMatch()
    {
        TMatch? match = KOV.TMATCH_MANAGER?.CURR_MATCH;
        if (match != m_Match && match is not null && m_ClearOnNewSceneLoaded.IsOn)
        {
            Clear();
        }

        m_Match = match;
    }

    private void Clear()
    {
        Book.Clear();
        Rearrange();
    }

    /// <summary>Updates the counts and clears the selection after the list has changed.</summary>
    private void Rearrange()
    {
        ShowCounts();
        Select(-1);
    }

    private void ShowCounts()
    {
        foreach ((int level, Toggle filter) in m_Filters.Index())
        {
            int count = Book.CountOf((LogLevel)level);
            filter.Owner.Require<Text>("Count").Value = $" {(count >= LogBook.MaxAllowedLog ? "+" : "")}{count}";
        }
    }

    private void Zoom(int step)
    {
        m_LetterSize = Math.Max(SmallestLetters, m_LetterSize + step);
        m_List.Rebuild();
    }

    private void CountFrames()
    {
        m_FramesSoFar++;
        if (Clock.RealTime >= m_CountedAt + 1)
        {
            m_Fps.Value = $"{m_FramesSoFar}";
            m_ClosedFps.Value = $"FPS : {m_FramesSoFar}";
            m_FramesSoFar = 0;
            m_CountedAt = Clock.RealTime;
        }
    }
}

/// <summary>A message in the console's list.</summary>
public sealed class ConsoleRow : Component
{
    public Image m_Back = null!;
    public Text m_Message = null!;
    public Text m_Count = null!;
    public Button m_Button = null!;

    private Action? m_Select;

    public void Fill(InGameConsole console, LogLine line, int index, int letterSize, float height)
    {
        ((RectTransform)Transform).Height = height;
        m_Back.Color = console.ColorOf(index);
        m_Message.Color = InGameConsole.LetterColorOf(line);
        m_Message.FontSize = m_Count.FontSize = letterSize;
        m_Message.Value = line.Entry.Message.ReplaceLineEndings(" ");
        m_Count.SetActive(console.IsCollapsed);
        m_Count.Value = $"{line.Count}";
        m_Select = () => console.Select(index);
    }

    protected override void Created() => m_Button.Clicked += () => m_Select?.Invoke();
}
