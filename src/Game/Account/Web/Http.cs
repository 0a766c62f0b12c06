using System.Collections;

namespace Longball.Game.Account;

/// <summary>Web requests as routines: the game loop goes on, and hears the outcome once.</summary>
public static class Http
{
    private const int LongestAnswer = 1 << 20;

    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10);

    /// <summary>Calls back with the answer's text, or with null when the exchange failed.</summary>
    /// <param name="prepare">Makes more of the request than a plain GET.</param>
    public static IEnumerator Send(string address, Action<string?> done, Action<HttpRequestMessage>? prepare = null)
    {
        Task<string?> exchange = Task.Run(() => Exchange(address, prepare));
        while (!exchange.IsCompleted)
        {
            yield return null;
        }
        done(exchange.GetAwaiter().GetResult());
    }

    private static async Task<string?> Exchange(string address, Action<HttpRequestMessage>? prepare)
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
        prepare?.Invoke(request);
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
