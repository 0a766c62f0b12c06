namespace Longball.Game.Tools;

/// <summary>The first message with a given text, and how often that text has been logged.</summary>
public sealed class LogLine(LogEntry entry)
{
    public LogEntry Entry => entry;

    public int Count { get; set; } = 1;
}

/// <summary>Keeps the log's messages, up to a limit, and selects those to be shown.</summary>
public sealed class LogBook
{
    public const int MaxAllowedLog = 1000;

    private readonly List<LogLine> m_Logs = [];
    private readonly List<LogLine> m_CollapsedLogs = [];
    private readonly List<LogLine> m_CurrentLogs = [];
    private readonly Dictionary<string, LogLine> m_ByText = [];
    private readonly int[] m_Counts = new int[3];
    private readonly int[] m_CollapsedCounts = new int[3];
    private readonly bool[] m_Shown = [true, true, true];

    /// <summary>The kept messages in order of time, repeated ones included.</summary>
    public IReadOnlyList<LogLine> All => m_Logs;

    /// <summary>The messages to be shown.</summary>
    public IReadOnlyList<LogLine> Current => m_CurrentLogs;

    /// <summary>Whether each text is shown only once, with its count.</summary>
    public bool IsCollapsed
    {
        get;
        set
        {
            field = value;
            CalculateCurrentLog();
        }
    }

    public bool IsShown(LogLevel level) => m_Shown[(int)level];

    public void Show(LogLevel level, bool show)
    {
        m_Shown[(int)level] = show;
        CalculateCurrentLog();
    }

    public int CountOf(LogLevel level) => (IsCollapsed ? m_CollapsedCounts : m_Counts)[(int)level];

    public void Clear()
    {
        m_Logs.Clear();
        m_CollapsedLogs.Clear();
        m_CurrentLogs.Clear();
        m_ByText.Clear();
        Array.Clear(m_Counts);
        Array.Clear(m_CollapsedCounts);
    }

    public void CaptureLog(LogEntry entry)
    {
        bool isKnown = m_ByText.TryGetValue(entry.Message, out LogLine? line);
        if (isKnown)
        {
            line!.Count++;
        }
        else if (Take(m_CollapsedCounts, entry.Level))
        {
            line = m_ByText[entry.Message] = new LogLine(entry);
            m_CollapsedLogs.Add(line);
        }

        bool isKept = line is not null && Take(m_Counts, entry.Level);
        if (isKept)
        {
            m_Logs.Add(line!);
        }

        if (IsShown(entry.Level) && line is not null && (IsCollapsed ? !isKnown : isKept))
        {
            m_CurrentLogs.Add(line);
        }
    }

    /// <summary>Adds a line for display only: it is not counted, and disappears when filters change.</summary>
    public void AddConsoleLog(string text) => m_CurrentLogs.Add(new LogLine(new(LogLevel.Info, text)));

    private static bool Take(int[] counts, LogLevel level) => counts[(int)level] < MaxAllowedLog && counts[(int)level]++ >= 0;

    private void CalculateCurrentLog()
    {
        m_CurrentLogs.Clear();
        m_CurrentLogs.AddRange((IsCollapsed ? m_CollapsedLogs : m_Logs).Where(line => IsShown(line.Entry.Level)));
    }
}
