using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Longball.Server;

/// <summary>The server's two ports at one address: one for games, and one for HTTP.</summary>
internal sealed class Ports : IHttpApplication<HttpContext>, IDisposable
{
    private const int LongestRequest = 64 * 1024;

    /// <summary>
    /// The minimum rate, in bytes per second, of a request that takes longer than <see cref="Limits.Patience"/>.
    /// </summary>
    private const int SlowestRequest = 8 * 1024;

    /// <summary>Bytes that may wait for a client that has stopped reading, for example because its machine is busy.</summary>
    private const int LongestBacklog = 1 << 20;
    private static readonly TimeSpan s_farewell = TimeSpan.FromSeconds(1);

    private readonly KestrelServer _server;
    private readonly Dispatcher _dispatcher;
    private readonly WebApi _web;
    private readonly ListenOptions[] _listening = new ListenOptions[2];

    /// <param name="game">0 takes a free port, as it does for <paramref name="http"/>.</param>
    public Ports(IPAddress address, int game, int http, Dispatcher dispatcher, WebApi web)
    {
        _dispatcher = dispatcher;
        _web = web;
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Limits.MaxRequestBodySize = LongestRequest;
        options.Limits.KeepAliveTimeout = options.Limits.RequestHeadersTimeout = Limits.Patience;
        options.Limits.MinRequestBodyDataRate = new(SlowestRequest, Limits.Patience);
        options.Listen(address, game, port => (_listening[0] = port)
            .Use(OpenSession).Use(new ConnectionShare(Limits.Connections).Guard)
            .Run(connection => connection.Features.Get<Session>()!.Run()));
        options.Listen(address, http, port => (_listening[1] = port).Use(new ConnectionShare(Limits.WebConnections).Guard));

        // Reads little at once, so that a client that sends without pause does not hold up the others.
        var buffers = new SocketTransportOptions
        {
            MaxReadBufferSize = FrameCodec.MaxRequestSize, MaxWriteBufferSize = LongestBacklog,
        };
        var sockets = new SocketTransportFactory(Options.Create(buffers), NullLoggerFactory.Instance);
        _server = new KestrelServer(Options.Create(options), sockets, NullLoggerFactory.Instance);
        try
        {
            _server.StartAsync(this, CancellationToken.None).GetAwaiter().GetResult();
        }
        catch
        {
            _server.Dispose();
            throw;
        }
    }

    public int Game => _listening[0].IPEndPoint!.Port;

    public int Http => _listening[1].IPEndPoint!.Port;

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public async Task ProcessRequestAsync(HttpContext context)
    {
        WebAnswer answer = await _web.Answer(context.Request, Game);
        context.Response.StatusCode = answer.Status;
        context.Response.ContentType = answer.Type;
        context.Response.ContentLength = answer.Body.Length;
        await context.Response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }

    public void DisposeContext(HttpContext context, Exception? exception)
    {
        if (exception is not (null or OperationCanceledException or IOException))
        {
            _dispatcher.Limit.Warn(context.Connection.RemoteIpAddress!.MapToIPv4(), "a web request failed.", exception);
        }
    }

    /// <summary>Stops listening, and cuts connections that have not ended after a second.</summary>
    public void Dispose()
    {
        using var patience = new CancellationTokenSource(s_farewell);
        _server.StopAsync(patience.Token).GetAwaiter().GetResult();
        _server.Dispose();
    }

    private ConnectionDelegate OpenSession(ConnectionDelegate next) => connection =>
    {
        connection.Features.Set(new Session(connection, _dispatcher));
        return next(connection);
    };
}
