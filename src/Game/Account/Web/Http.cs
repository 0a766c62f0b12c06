using System.Collections;
using System.Text;

namespace Longball.Game.Account;

/// <summary>Web requests as routines: the game loop goes on, and hears the outcome once.</summary>
public static class Http
{
    private const int LongestAnswer = 1 << 20;

    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    /// <summary>Calls back on the main thread with what other threads have worked out.</summary>
    public static IEnumerator Await<T>(Func<Task<T>> work, Action<T> done)
    {
        Task<T> task = Task.Run(work);
        while (!task.IsCompleted)
        {
            yield return null;
        }
        done(task.GetAwaiter().GetResult());
    }

    /// <summary>The answer's text, or null when the exchange failed.</summary>
    public static Task<string?> Get(string address) => Exchange(address, _ => { });

    /// <summary>Posts a JSON text, signed with the key.</summary>
    public static Task<string?> Post(string address, string json, string key) => Exchange(address, request =>
    {
        request.Method = HttpMethod.Post;
        request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(json));
        request.Content.Headers.ContentType = new("application/json");
        request.Headers.Add("Accept", "application/json");
        request.Headers.Add("REQ_DATA", WebJson.Sign(json, key));
    });

    private static async Task<string?> Exchange(string address, Action<HttpRequestMessage> prepare)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"{address}: Error: not a web address");
            return null;
        }

        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = !uri.IsLoopback });
        client.Timeout = s_patience;
        client.MaxResponseContentBufferSize = LongestAnswer;
        using var request = new HttpRequestMessage(HttpMethod.Get, uri);
        prepare(request);
        try
        {
            using HttpResponseMessage response = await client.SendAsync(request);
            return await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or InvalidOperationException)
        {
            Log.Warning($"{address}: Error: {error.Message}");
            return null;
        }
    }
}
