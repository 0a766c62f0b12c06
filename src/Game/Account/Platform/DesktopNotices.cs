using System.Text.Json;

namespace Longball.Game.Account;

/// <summary>
/// Notices scheduled for later. A phone would show them at any time; here they wait until the player has logged in, and run
/// across the notice banner.
/// </summary>
public sealed class DesktopNotices
{
    private const int NightBegins = 21;
    private const int NightEnds = 8;

    private readonly List<Notice> m_Waiting = Load();

    private static string FileName => DataFiles.OfServer("notices.json");

    public int Count => m_Waiting.Count;

    public void Reserve(DateTime moment, string title, string message)
    {
        m_Waiting.Add(new(moment, title, message));
        Save();
    }

    public void Clear()
    {
        m_Waiting.Clear();
        Save();
    }

    /// <summary>Shows due notices, if wanted. Called every frame, so it allocates nothing if none is due.</summary>
    public void ShowDue()
    {
        DateTime now = Clock.Now;
        foreach (Notice notice in m_Waiting)
        {
            if (notice.Moment <= now)
            {
                ShowUntil(now);
                return;
            }
        }
    }

    private static bool IsWanted(Notice notice) =>
        GAME_OPTION_MANAGER.PUSH_ON
        && (GAME_OPTION_MANAGER.NIGHT_PUSH_ON || notice.Moment.Hour is >= NightEnds and < NightBegins);

    private static List<Notice> Load()
    {
        try
        {
            return JsonSerializer.Deserialize<List<Notice>>(DataFiles.Read(FileName) ?? "[]"u8.ToArray()) ?? [];
        }
        catch (JsonException)
        {
            DataFiles.SetAside(FileName);
            return [];
        }
    }

    /// <summary>Removes all notices up to this time, and shows those that the player wants.</summary>
    private void ShowUntil(DateTime now)
    {
        foreach (Notice notice in m_Waiting
            .Where(notice => notice.Moment <= now && IsWanted(notice)).OrderBy(notice => notice.Moment))
        {
            KOV.NOTICE.AddBroadCast(new HBroadCastUnit
            {
                eType = E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_SYSTEM,
                strMessage = Texts.Labelled.Format(notice.Title, notice.Message).WithoutTags(),
            });
        }

        m_Waiting.RemoveAll(notice => notice.Moment <= now);
        Save();
    }

    private void Save() => DataFiles.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(m_Waiting));

    private sealed record Notice(DateTime Moment, string Title, string Message);
}
