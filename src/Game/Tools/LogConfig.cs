using System.Runtime.CompilerServices;

namespace Longball.Game.Tools;

/// <summary>Writes lines to the log, inside a rich-text tag if a colour is given.</summary>
public static class LogConfig
{
    public static void Log(string strLog) => Engine.Log.Info(strLog);

    public static void Log(COLOR_TYPE eType, string strLog) => Engine.Log.Info(GameUtil.ColorString(eType, strLog));

    public static void LogWarning(COLOR_TYPE eType, string strLog) => Engine.Log.Warning(GameUtil.ColorString(eType, strLog));

    public static void LogError(COLOR_TYPE eType, string strLog) => Engine.Log.Error(GameUtil.ColorString(eType, strLog));
}

/// <summary>Adds the caller's file and line number to a message.</summary>
public static class StackHelper
{
    public static string ReportError(string Message, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        $"Error: {Message}, File: {Path.GetFileName(file)}, nLine: {line}";
}
