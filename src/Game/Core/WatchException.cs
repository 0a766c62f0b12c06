namespace Longball.Game.Core;

public enum WATCH_EXCEPTION
{
    eWE_NONE,
    eWE_PLAY_SCENE_DETECT,
    eWE_CLIENT_ERROR_LOG,
}

/// <summary>
/// Reports errors and messages to the game server. Of all exceptions, reports only the first since the program started. Without a
/// connection, a report is lost.
/// </summary>
public sealed class WatchException
{
    private WATCH_EXCEPTION m_eException;
    private string m_strLog_510 = "";

    public string EXCEPT_254 { get; private set; } = "";

    public string EXCEPT_1022 { get; private set; } = "";

    public string EXCEPT_SOURCE { get; private set; } = "";

    public bool CheckHasException() => m_eException != WATCH_EXCEPTION.eWE_NONE;

    public void SetExceptionString(string strException) => EXCEPT_254 = strException;

    public void SetCallStatckString(string strCallStack) => EXCEPT_1022 = strCallStack;

    public void SetSourceString(string strSource) => EXCEPT_SOURCE = strSource;

    /// <param name="strLog">The screen or the type of packet that caused the exception.</param>
    public void SetException(WATCH_EXCEPTION eWEType, Exception ex, string? strLog = null)
    {
        if (CheckHasException() || eWEType == WATCH_EXCEPTION.eWE_NONE)
        {
            return;
        }

        m_eException = eWEType;
        (EXCEPT_254, EXCEPT_1022, EXCEPT_SOURCE) = (ex.Message, ex.StackTrace ?? "", "");
        m_strLog_510 = strLog ?? m_strLog_510;
        OnEnterException();
        SendPacket();
    }

    public void SendExceptionMesg(string strMemo)
    {
        (EXCEPT_254, EXCEPT_1022) = ("EXCEPT MSG!!!!,", strMemo);
        SendPacket();
    }

    /// <summary>Logs an error, such as a missing row or record, and reports it with the current account.</summary>
    public void SendClientLogError(string StackTrace_1022)
    {
        EXCEPT_1022 = StackTrace_1022;
        if (KOV.ACCOUNT?.m_AccountInfo is { } account)
        {
            EXCEPT_254 = $"{account.m_AccountType}";
            EXCEPT_SOURCE = $"{account.m_UserIndex} ( {account.m_TeamDBKey} ) ";
        }

        Log.Error(StackTrace_1022);
        SendPacket();
    }

    public void TestSend()
    {
        SetExceptionString("m_strException");
        SetCallStatckString("m_strCallStack");
        SetSourceString("m_strSource");
        SendPacket();
    }

    private static CountedText Cut(string text, int most) =>
        text.Length > most ? new(most, text[..most]) : new(text.Length, text);

    private void OnEnterException()
    {
        Log.Error($"Exception = {EXCEPT_254}");
        Log.Warning($"CallStack = {EXCEPT_1022}");
        Log.Warning($"Source = {EXCEPT_SOURCE}");
    }

    private void SendPacket() => NetworkClient.Send(new N_CLIENT_EXCEPTION_LOG(
        Cut(EXCEPT_254, 254), Cut(EXCEPT_1022, 1022), Cut(EXCEPT_SOURCE, 126), Cut(m_strLog_510, 510)));
}
