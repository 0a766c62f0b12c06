using System.Net;
using System.Net.Mail;

namespace Longball.Server;

/// <summary>
/// Sends e-mails through a mail server, encrypted unless that server runs on this machine. Without a mail server it sends none.
/// </summary>
internal sealed class Mailer(Uri? server)
{
    private const string ServerVariable = "LONGBALL_MAIL_SERVER";
    private const int StandardPort = 587;
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);

    public bool IsReady => server is not null;

    /// <summary>
    /// Reads the mail server from the environment: smtp://USER:PASSWORD@HOST:PORT/SENDER. Login and port are optional.
    /// </summary>
    public static Uri? ReadServer()
    {
        string words = Environment.GetEnvironmentVariable(ServerVariable) ?? "";
        if (Uri.TryCreate(words, UriKind.Absolute, out Uri? server) && server is { Scheme: "smtp", Host: not "" }
            && IsAddress(SenderOf(server)))
        {
            return server;
        }

        if (words != "")
        {
            // The value may contain a password, so it is not logged.
            Log.Warning($"Server: {ServerVariable} is not smtp://USER:PASSWORD@HOST:PORT/SENDER, so no e-mail can be sent.");
        }

        return null;
    }

    /// <summary>Whether the text is an e-mail address, without a name beside it.</summary>
    public static bool IsAddress(string text) =>
        text.Length <= 254 && MailAddress.TryCreate(text, out MailAddress? address) && address.Address == text;

    /// <summary>Sends an e-mail in the background: a delay would tell strangers which addresses are known.</summary>
    public void Send(string address, string subject, string text)
    {
        if (server is not null)
        {
            _ = Task.Run(() => Deliver(server, address, subject, text));
        }
    }

    private static string SenderOf(Uri server) => Uri.UnescapeDataString(server.AbsolutePath).TrimStart('/');

    private static async Task Deliver(Uri server, string address, string subject, string text)
    {
        using var client = new SmtpClient(server.Host, server.Port > 0 ? server.Port : StandardPort)
        {
            EnableSsl = !server.IsLoopback,
        };
        if (server.UserInfo.Split(':') is [var user, var password])
        {
            client.Credentials = new NetworkCredential(Uri.UnescapeDataString(user), Uri.UnescapeDataString(password));
        }

        using var letter = new MailMessage(SenderOf(server), address, subject, text);
        using var patience = new CancellationTokenSource(s_patience);
        try
        {
            await client.SendMailAsync(letter, patience.Token);
        }
        catch (Exception error) when (error is SmtpException or OperationCanceledException)
        {
            Log.Warning($"Server: an e-mail could not be sent: {error.GetBaseException().Message}");
        }
    }
}
