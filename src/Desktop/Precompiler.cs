using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Longball.Desktop;

/// <summary>
/// Compiles the game in the background while the title is shown. If methods were compiled at their first call, the first swing
/// would hold up a frame.
/// </summary>
public static class Precompiler
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Assembly[] s_ours =
        [typeof(Log).Assembly, typeof(App).Assembly, typeof(TBL2).Assembly, typeof(KOV).Assembly];

    private static readonly Dictionary<short, OpCode> s_opCodes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    public static void Start() =>
        new Thread(TryAll) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = nameof(Precompiler) }.Start();

    public static void CompileAll()
    {
        MethodBase[] methods =
        [
            .. s_ours.SelectMany(assembly => assembly.GetTypes())
                .SelectMany(type => type.GetMembers(Declared))
                .OfType<MethodBase>()
                .Where(method => !method.ContainsGenericParameters
                    && method.DeclaringType is { ContainsGenericParameters: false })
                .Where(method => method.GetMethodBody() is not null),
        ];
        foreach (MethodBase method in methods)
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }

        CompileGenerics(methods);
        RehearsePackets();
    }

    /// <summary>Catches every error, since the game works without this too.</summary>
    private static void TryAll()
    {
        try
        {
            CompileAll();
        }
        catch (Exception error)
        {
            Log.Warning($"Not everything could be compiled in advance: {error}");
        }
    }

    /// <summary>
    /// Reads and writes every packet at least twice: .NET compiles reflection code for a member only at its second use.
    /// </summary>
    private static void RehearsePackets()
    {
        foreach (PacketInfo packet in PacketInfo.All)
        {
            object empty = WireLayout.Of(packet.Record).Empty;
            PacketWriter.Encode(PacketReader.Decode(packet.Record, PacketWriter.Encode(empty)));
            PacketReader.Decode(packet.Record, PacketWriter.Encode(empty));
        }
    }

    /// <summary>
    /// Compiles the generic methods that the game's methods call, and those that these call in turn. Leaves out library methods
    /// whose type arguments are all reference types: these are already compiled.
    /// </summary>
    private static void CompileGenerics(MethodBase[] callers)
    {
        var known = new HashSet<(Module, int, string)>();
        var waiting = new Queue<MethodBase>(callers);
        while (waiting.TryDequeue(out MethodBase? caller))
        {
            foreach (MethodBase method in CallsOf(caller))
            {
                Type[] arguments = [.. ArgumentsOf(method.DeclaringType!), .. ArgumentsOf(method)];
                bool isCompiled = !s_ours.Contains(method.Module.Assembly) && !Array.Exists(arguments, type => type.IsValueType);
                string values = string.Join(',', arguments.Select(type => type.IsValueType ? $"{type}" : ""));
                if (arguments.Length > 0 && !isCompiled && method.GetMethodBody() is not null
                    && known.Add((method.Module, method.MetadataToken, values)))
                {
                    RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(arguments, type => type.TypeHandle));
                    waiting.Enqueue(method);
                }
            }
        }
    }

    private static Type[] ArgumentsOf(MemberInfo member) => member switch
    {
        Type type => type.GetGenericArguments(),
        MethodInfo method => method.GetGenericArguments(),
        _ => [],
    };

    /// <summary>Finds the methods that a method's code refers to.</summary>
    private static IEnumerable<MethodBase> CallsOf(MethodBase method)
    {
        byte[] code = method.GetMethodBody()!.GetILAsByteArray()!;
        for (int i = 0; i < code.Length;)
        {
            bool isLong = code[i] == OpCodes.Prefix1.Value;
            OpCode operation = s_opCodes[isLong ? (short)((code[i] << 8) | code[i + 1]) : code[i]];
            i += operation.Size;
            if (operation.OperandType == OperandType.InlineMethod)
            {
                int token = BitConverter.ToInt32(code, i);
                yield return method.Module.ResolveMethod(token, ArgumentsOf(method.DeclaringType!), ArgumentsOf(method))!;
            }

            i += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + (4 * BitConverter.ToInt32(code, i)),
                _ => 4,
            };
        }
    }
}
