namespace Longball.Game.Core;

/// <summary>Reports failures to the game server: the first exception of a run, and every memo and error line.</summary>
public sealed class WatchException
{
    private string m_strException_254 = "";
    private string m_strCallStack_1022 = "";
    private string m_strSource_126 = "";
    private string m_strLog_510 = "";
    private bool m_bHasException;

    public bool CheckHasException() => m_bHasException;

    public void SetException(Exception ex, string? strLog = null)
    {
        if (m_bHasException)
        {
            return;
        }
        m_bHasException = true;
        m_strException_254 = ex.Message;
        m_strCallStack_1022 = ex.StackTrace ?? "";
        m_strSource_126 = "";
        m_strLog_510 = strLog ?? m_strLog_510;
        Log.Error($"Exception = {ex.Message}", ex);
        SendPacket();
    }

    public void SendExceptionMesg(string strMemo)
    {
        m_strException_254 = "EXCEPT MSG!!!!,";
        m_strCallStack_1022 = strMemo;
        SendPacket();
    }

    /// <summary>Reports a missing row or record, with the account it happened to.</summary>
    public void SendClientLogError(string StackTrace_1022)
    {
        m_strCallStack_1022 = StackTrace_1022;
        if (KOV.ACCOUNT?.m_AccountInfo is { } account)
        {
            m_strException_254 = $"{account.m_AccountType}";
            m_strSource_126 = $"{account.m_UserIndex} ( {account.m_TeamDBKey} ) ";
        }
        Log.Error(StackTrace_1022);
        SendPacket();
    }

    private void SendPacket() => NetworkClient.Send(new N_CLIENT_EXCEPTION_LOG(
        Cut(m_strException_254, 254), Cut(m_strCallStack_1022, 1022), Cut(m_strSource_126, 126), Cut(m_strLog_510, 510)));

    private static CountedText Cut(string text, int most) =>
        text.Length > most ? new(most, text[..most]) : new(text.Length, text);
}
