/*
 * Runs Kestrel without the ASP.NET Core host and answers requests through one delegate. The
 * constructor starts listening before it returns, so the delegate must be ready by then. For a
 * request, Kestrel calls CreateContext, ProcessRequestAsync and DisposeContext in that order, and
 * hands the last one whatever the delegate or the write threw.
 */
using System.Net;
using System.Text;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Longball.Server;

/// <summary>What a web request is answered with.</summary>
internal readonly record struct WebAnswer(int Status, string Type, byte[] Body)
{
    public static readonly WebAnswer NotFound = new(StatusCodes.Status404NotFound, "text/plain", []);

    public static WebAnswer Text(string text, string type = "text/plain") =>
        new(StatusCodes.Status200OK, $"{type}; charset=utf-8", Encoding.UTF8.GetBytes(text));
}

/// <summary>The server's HTTP port.</summary>
internal sealed class WebPort : IHttpApplication<HttpContext>, IDisposable
{
    private const int LongestRequest = 64 * 1024;

    /// <summary>Bytes a second, once the patience with a request is over.</summary>
    private const int SlowestRequest = 8 * 1024;
    private static readonly TimeSpan s_farewell = TimeSpan.FromSeconds(1);

    private readonly KestrelServer _server;
    /// <summary>
    /// Requests on different connections run at the same time, so this has to stand parallel calls.
    /// </summary>
    private readonly Func<HttpRequest, Task<WebAnswer>> _answer;
    private readonly HourlyLimit _limit;

    /// <param name="address">Port 0 takes a free one.</param>
    public WebPort(IPEndPoint address, Func<HttpRequest, Task<WebAnswer>> answer, HourlyLimit limit)
    {
        _answer = answer;
        _limit = limit;
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Limits.MaxRequestBodySize = LongestRequest;
        options.Limits.KeepAliveTimeout = options.Limits.RequestHeadersTimeout = Limits.Patience;
        // At the slowest rate, the largest body of 65,536 bytes takes 8 seconds.
        options.Limits.MinRequestBodyDataRate = new(SlowestRequest, Limits.Patience);
        // Runs per connection, before any HTTP is parsed. The port's connections share one
        // LineShare.
        options.Listen(address, port => port.Use(new LineShare(Limits.WebLines).Guard));
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        _server = new KestrelServer(Options.Create(options), sockets, NullLoggerFactory.Instance);
        try
        {
            _server.StartAsync(this, CancellationToken.None).GetAwaiter().GetResult();
        }
        catch
        {
            // A failed start, as on a port already in use, leaves the caller no object to dispose.
            _server.Dispose();
            throw;
        }

        // Kestrel puts the port it really bound into this address, so a requested 0 becomes, say,
        // 51234. Single holds because Listen is called once.
        Port = new Uri(_server.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.Single()).Port;
    }

    public int Port { get; }

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public async Task ProcessRequestAsync(HttpContext context)
    {
        WebAnswer answer = await _answer(context.Request);
        context.Response.StatusCode = answer.Status;
        context.Response.ContentType = answer.Type;
        // Has to be set before the first write, which sends the headers.
        context.Response.ContentLength = answer.Body.Length;
        await context.Response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }

    public void DisposeContext(HttpContext context, Exception? exception)
    {
        // A client that hangs up ends in one of these exceptions. So does a body over the limit,
        // as BadHttpRequestException is an IOException.
        if (exception is not (null or OperationCanceledException or IOException))
        {
            _limit.Warn(context.Connection.RemoteIpAddress!.MapToIPv4(), "a web request failed.", exception);
        }
    }

    public void Dispose()
    {
        using var patience = new CancellationTokenSource(s_farewell);
        // Takes no new connections and lets running requests finish until the token fires, then
        // aborts the rest.
        _server.StopAsync(patience.Token).GetAwaiter().GetResult();
        _server.Dispose();
    }
}
