using System.Reflection;
using System.Runtime.CompilerServices;

namespace Longball.Desktop;

/// <summary>
/// Compiles the game while the player looks at the title. Left to their first call, the methods of the first swing alone would
/// hold up a frame.
/// </summary>
public static class Precompiler
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Start() =>
        new Thread(CompileAll) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = nameof(Precompiler) }.Start();

    public static void CompileAll()
    {
        var methods = new[] { typeof(App).Assembly, typeof(KOV).Assembly }
            .SelectMany(assembly => assembly.GetTypes())
            .SelectMany(type => type.GetMembers(Declared))
            .OfType<MethodBase>()
            .Where(method => !method.ContainsGenericParameters && method.DeclaringType is { ContainsGenericParameters: false })
            .Where(method => method.GetMethodBody() is not null);
        foreach (MethodBase method in methods)
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
