using System.Collections.Frozen;
using System.Reflection;

namespace Longball.Server;

/// <summary>Marks a handler that may be called before logging in.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class BeforeLoginAttribute : Attribute;

/// <summary>
/// The handler of a request: any public static method of this assembly that takes a <see cref="Call"/> and a packet record. It
/// returns the answer, if there is one.
/// </summary>
internal sealed record Route(PacketInfo Request, MethodInfo Handler)
{
    private static readonly FrozenDictionary<PACKET_TYPE, Route> s_all =
        (from type in typeof(Route).Assembly.GetTypes()
         from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
         let parameters = method.GetParameters()
         where parameters.Length == 2 && parameters[0].ParameterType == typeof(Call)
         where parameters[1].ParameterType.IsDefined(typeof(PacketAttribute))
         select new Route(PacketInfo.Of(parameters[1].ParameterType), method))
        .ToDictionary(route => route.Request.Type).ToFrozenDictionary();

    public static Route? For(PACKET_TYPE type) => s_all.GetValueOrDefault(type);

    public object? Run(Call call, object request)
    {
        Refusal.Unless(call.UserIndex != 0 || Handler.IsDefined(typeof(BeforeLoginAttribute)));
        return Handler.IsDefined(typeof(GameReportAttribute))
            ? Receipts.Settle(call.Player, request, () => Invoke(call, request)!)
            : Invoke(call, request);
    }

    /// <summary>
    /// Returns the answer to a refused request; null if it gets none. Copies the request's fields that the answer also has.
    /// </summary>
    public object? Refuse(object? request, byte result)
    {
        Type? record = Request.Answer?.Record;
        if (Handler.ReturnType == typeof(void) || record?.GetProperty("Result") is not { } resultField)
        {
            return null;
        }

        object answer = Activator.CreateInstance(record)!;
        foreach (PropertyInfo field in request?.GetType().GetProperties() ?? [])
        {
            if (record.GetProperty(field.Name) is { } echo && echo.PropertyType == field.PropertyType)
            {
                echo.SetValue(answer, field.GetValue(request));
            }
        }

        resultField.SetValue(answer, result);
        return answer;
    }

    private object? Invoke(Call call, object request) =>
        Handler.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [call, request], null);
}
