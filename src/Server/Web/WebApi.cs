using System.Collections.Frozen;
using System.Net;
using System.Reflection;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>
/// Marks the handler of a web request: a public static method that takes a <see cref="Call"/> and the request's record, and
/// returns the answer.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class PostAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>Whether the request must be signed. Others need no proof, or carry their own, such as a player code.</summary>
    public bool Signed { get; init; }

    /// <summary>How often one address may send this request in each hour.</summary>
    public int MostAnHour { get; init; } = int.MaxValue;
}

/// <summary>The answer to an HTTP request.</summary>
internal readonly record struct WebAnswer(int Status, string Type, byte[] Body)
{
    public static readonly WebAnswer NotFound = new(StatusCodes.Status404NotFound, "text/plain", []);

    public static WebAnswer Text(string text, string type = "text/plain") =>
        new(StatusCodes.Status200OK, $"{type}; charset=utf-8", Encoding.UTF8.GetBytes(text));
}

/// <summary>Answers HTTP requests: the version file, pages, bundles, and the web API in JSON.</summary>
internal sealed class WebApi(Dispatcher dispatcher, Pages pages, string key, string bundleFolder)
{
    private const int GameId = 100;
    private const string Json = "application/json";
    private const string PageFolder = "/pages/";
    private const string BundleFolder = "/Bundles/";

    private static readonly FrozenDictionary<string, (PostAttribute Address, MethodInfo Handler)> s_posts =
        (from type in typeof(WebApi).Assembly.GetTypes()
         from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
         let address = method.GetCustomAttribute<PostAttribute>()
         where address is not null
         select (address, method)).ToFrozenDictionary(post => post.address.Path);

    /// <param name="gamePort">The port for games at the same address.</param>
    public async Task<WebAnswer> Answer(HttpRequest request, int gamePort)
    {
        string path = request.Path.Value ?? "";
        if (HttpMethods.IsPost(request.Method) && s_posts.TryGetValue(path, out (PostAttribute Address, MethodInfo Handler) post))
        {
            using var reader = new StreamReader(request.Body);
            string body = await reader.ReadToEndAsync(request.HttpContext.RequestAborted);
            return WebAnswer.Text(WebJson.Write(await AnswerPost(request, post.Address, post.Handler, body)), Json);
        }

        return HttpMethods.IsGet(request.Method) ? AnswerGet(request, path, gamePort) : WebAnswer.NotFound;
    }

    private WebAnswer AnswerGet(HttpRequest request, string path, int gamePort) => path switch
    {
        "/Vexil_Service_Connect.txt" or "/Vexil_Inside_Connect.txt" => WebAnswer.Text(
            LocalServer.VersionFile($"{request.HttpContext.Connection.LocalIpAddress?.MapToIPv4()}", gamePort)),
        _ when path.StartsWith(PageFolder, StringComparison.Ordinal) =>
            pages.Find(path[PageFolder.Length..], request.Query["lang"]),
        _ when path.StartsWith(BundleFolder, StringComparison.Ordinal) => Bundle(path[BundleFolder.Length..]),
        _ => WebAnswer.NotFound,
    };

    /// <summary>Returns a file of the bundle folder, and none outside it, whatever the path.</summary>
    private WebAnswer Bundle(string path)
    {
        string folder = Path.GetFullPath(bundleFolder) + Path.DirectorySeparatorChar;
        string file = Path.GetFullPath(Path.Combine(folder, path));
        return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file)
            ? new(StatusCodes.Status200OK, "application/octet-stream", File.ReadAllBytes(file))
            : WebAnswer.NotFound;
    }

    private async Task<Web_NormalResult> AnswerPost(HttpRequest request, PostAttribute address, MethodInfo handler, string body)
    {
        // Browsers add the origin of a request, so one that has it does not come from the game.
        bool sound = request.HasJsonContentType() && request.Headers.Origin.Count == 0
            && (!address.Signed || request.Headers["REQ_DATA"] == WebJson.Sign(body, key));
        if (!sound)
        {
            return Refuse(Code.INVALID_HEADER);
        }

        if (WebJson.Parse(body, handler.GetParameters()[1].ParameterType) is not WebRequestRecord record)
        {
            return Refuse(Code.INVALID_REQ);
        }

        if (record.gid != GameId)
        {
            return Refuse(Code.INVALID_GID);
        }

        ConnectionInfo line = request.HttpContext.Connection;
        IPAddress from = line.RemoteIpAddress!.MapToIPv4();
        if (!dispatcher.Limit.Allows(from, address.Path, address.MostAnHour))
        {
            return Refuse(Code.INVALID_ACCOUNT_STATUS);
        }

        try
        {
            return await dispatcher.Serve(
                new(line.LocalIpAddress!.MapToIPv4(), line.LocalPort), from,
                call => (Web_NormalResult)handler.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [call, record], null)!,
                request.HttpContext.RequestAborted);
        }
        catch (SqliteException error)
        {
            dispatcher.Limit.Warn(from, $"{address.Path} could not be saved: {error.Message}");
            return Refuse(Code.DB_QUERY_ERROR);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            dispatcher.Limit.Warn(from, $"{address.Path} failed.", error);
            return Refuse(Code.SERVER_ERROR);
        }
    }

    private static Web_NormalResult Refuse(Code code) => new() { state = Web_Result.Of(code) };
}
