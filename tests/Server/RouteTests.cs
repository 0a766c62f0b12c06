using System.Reflection;

namespace Longball.Server.Tests;

/// <summary>The server's request handlers, and the types of their answers.</summary>
public sealed class RouteTests
{
    /// <summary>All packet handlers, except for the few that return one of several packets.</summary>
    private static IEnumerable<MethodInfo> Handlers =>
        from type in typeof(LocalServer).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
        where method.GetParameters() is [{ ParameterType.Name: "Call" }, var request]
            && request.ParameterType.IsDefined(typeof(PacketAttribute)) && method.ReturnType != typeof(object)
        select method;

    [Fact]
    public void HandlersReturnAnAnswerTypeThatTheirRequestDeclares()
    {
        List<string> wrong = [];
        foreach (MethodInfo handler in Handlers)
        {
            var request = PacketInfo.Of(handler.GetParameters()[1].ParameterType);
            string[] named = [.. request.Answers.Select(answer => answer.Record.Name).DefaultIfEmpty(typeof(void).Name)];
            if (!named.Contains(handler.ReturnType.Name))
            {
                wrong.Add($"{request.Type} is answered by {handler.ReturnType.Name}, not by {string.Join(" or ", named)}");
            }
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Fact]
    public void EveryRequestThatTheGameSendsExceptPingsHasAHandler()
    {
        string unused = File.ReadAllText(Path.Combine(Assets.Home, "src/Shared/Net/Packets/UnusedPackets.cs"));
        IEnumerable<PACKET_TYPE> missing =
            from request in PacketInfo.All.Select(info => info.Type)
            where request.ToString().StartsWith("R_", StringComparison.Ordinal)
            where request is not (PACKET_TYPE.R_CLIENT_PING or PACKET_TYPE.R_BSERVER_CLIENT_PING)
            where Route.For(request) is null && !Contest.Takes(request)
            where !unused.Split(' ', '(', ';').Contains(request.ToString())
            select request;

        Assert.Empty(missing);
    }
}
