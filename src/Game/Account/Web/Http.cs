using System.Collections;
using System.Net.Sockets;
using System.Text;

namespace Longball.Game.Account;

/// <summary>Web requests that run in the background.</summary>
public static class Http
{
    private const int LongestAnswer = 1 << 20;

    /// <summary>
    /// A request fails if no part of the answer's body arrives for this long. A slow connection may need more than ten seconds to
    /// resend lost data.
    /// </summary>
    private static readonly TimeSpan s_timeout = TimeSpan.FromSeconds(20);

    /// <summary>Runs work on other threads, and calls back on the main thread with its result.</summary>
    public static IEnumerator Await<T>(Func<Task<T>> work, Action<T> done)
    {
        Task<T> task = Task.Run(work);
        while (!task.IsCompleted)
        {
            yield return null;
        }

        done(task.GetAwaiter().GetResult());
    }

    /// <summary>Returns the answer's text, or null if the request failed.</summary>
    public static Task<string?> Get(string address) => Exchange(address, _ => { }, ReadText);

    /// <summary>Posts a JSON text, signed with the key.</summary>
    public static Task<string?> Post(string address, string json, string key) => Exchange(address, request =>
    {
        request.Method = HttpMethod.Post;
        request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(json));
        request.Content.Headers.ContentType = new("application/json");
        request.Headers.Add("Accept", "application/json");
        request.Headers.Add("REQ_DATA", WebJson.Sign(json, key));
    }, ReadText);

    /// <summary>
    /// Returns a file of at most <paramref name="size"/> bytes, or null if the request failed. Reports the progress as a share of
    /// this size.
    /// </summary>
    public static Task<byte[]?> Download(string address, int size, Action<float> arrived) =>
        Exchange(address, _ => { }, (stream, timeout) => ReadFile(stream, size, arrived, timeout));

    /// <summary>Sends a request, and reads the answer while it arrives. Every part of its body restarts the timeout.</summary>
    private static async Task<T?> Exchange<T>(
        string address, Action<HttpRequestMessage> prepare, Func<Stream, CancellationTokenSource, Task<T?>> read) where T : class
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"{address}: Error: not a web address");
            return null;
        }

        // A friend's server is given by its IP address, in a network that no proxy leads to.
        bool mayNeedProxy = uri is { HostNameType: UriHostNameType.Dns, IsLoopback: false };
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = mayNeedProxy });
        using var timeout = new CancellationTokenSource(s_timeout);
        using var request = new HttpRequestMessage(HttpMethod.Get, uri);
        prepare(request);
        try
        {
            using HttpResponseMessage response =
                await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timeout.Token);
            return await read(await response.EnsureSuccessStatusCode().Content.ReadAsStreamAsync(timeout.Token), timeout);
        }
        catch (Exception error) when (
            error is HttpRequestException or IOException or OperationCanceledException
            or SocketException) // The client does not wrap this one if the server ends right after accepting the call.
        {
            Log.Warning($"{address}: Error: {error.Message}");
            return null;
        }
    }

    private static async Task<string?> ReadText(Stream stream, CancellationTokenSource timeout) =>
        await ReadFile(stream, LongestAnswer, _ => { }, timeout) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    private static async Task<byte[]?> ReadFile(
        Stream stream, int maxBytes, Action<float> arrived, CancellationTokenSource timeout)
    {
        var file = new MemoryStream();
        byte[] buffer = new byte[1 << 16];
        while (await stream.ReadAsync(buffer, timeout.Token) is > 0 and int count)
        {
            file.Write(buffer, 0, count);
            if (file.Length > maxBytes)
            {
                throw new IOException($"more than {maxBytes} bytes");
            }

            arrived((float)file.Length / maxBytes);
            timeout.CancelAfter(s_timeout);
        }

        return file.ToArray();
    }
}
