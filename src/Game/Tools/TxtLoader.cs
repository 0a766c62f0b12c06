namespace Longball.Game.Tools;

/// <summary>Reads a semicolon-separated text file line by line, for tools.</summary>
public sealed class TxtLoader : IDisposable
{
    private const char Separator = ';';

    private StreamReader? m_Reader;

    /// <summary>Returns false if the file does not exist or cannot be opened.</summary>
    public bool OpenStream(string path)
    {
        Close();
        try
        {
            m_Reader = File.Exists(path) ? File.OpenText(path) : null;
        }
        catch (Exception fault) when (Disk.IsFailure(fault))
        {
            KOV.EXCEPTION.SendClientLogError("OpenStream fs == null, path = " + path);
        }

        return m_Reader != null;
    }

    /// <summary>Opens a file of the data folder. Returns false if the path is outside it or the file cannot be opened.</summary>
    public bool OpenOnTool(string path)
    {
        string folder = Path.GetFullPath(App.DataFolder) + Path.DirectorySeparatorChar;
        string file = Path.GetFullPath(path, folder);
        return file.StartsWith(folder, StringComparison.Ordinal) && OpenStream(file);
    }

    /// <summary>Opens <c>Resources/{path}.txt</c> in the data folder.</summary>
    public bool OpenFastChange(string path) => OpenOnTool($"Resources/{path}.txt");

    /// <summary>The next line; null at the end.</summary>
    public string? ReadString() => m_Reader?.ReadLine();

    /// <summary>
    /// Replaces the list by the fields of the next line, empty ones included. Returns their number; 0 at the end.
    /// </summary>
    public int ReadLine(List<string> list)
    {
        list.Clear();
        list.AddRange(ReadString()?.Split(Separator) ?? []);
        return list.Count;
    }

    /// <summary>Replaces the list by all remaining lines, and returns their number.</summary>
    public int AddReadLine(List<string> list)
    {
        list.Clear();
        while (ReadString() is { } line)
        {
            list.Add(line);
        }

        return list.Count;
    }

    public void Close()
    {
        m_Reader?.Dispose();
        m_Reader = null;
    }

    public void Dispose() => Close();
}
