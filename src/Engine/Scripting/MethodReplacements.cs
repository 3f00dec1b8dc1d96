using System.Collections.Concurrent;
using System.Reflection;
using HarmonyLib;
using NLua;

namespace Arvenhold.Engine;

/// <summary>
/// Sends calls of compiled methods to script functions, by patching the methods' machine code. A caller that has already
/// been optimised with the old body inlined keeps it, which is why replacements belong at the start of the process.
/// </summary>
internal sealed class MethodReplacements : IDisposable
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    private static readonly ConcurrentDictionary<RuntimeMethodHandle, Replacement> Active = [];

    private readonly HashSet<MethodInfo> _patched = [];

    private Harmony Patcher => field ??= new Harmony(Guid.NewGuid().ToString());

    /// <summary>Replaces all overloads; without a body, restores them.</summary>
    /// <returns>Why nothing was replaced, or null.</returns>
    public string? Replace(Type type, string name, LuaFunction? body)
    {
        var methods = type.GetMember(name, Declared).OfType<MethodBase>().ToList();
        if (methods.Count == 0)
            return $"{type.Name} has no method {name}";
        if (methods.Select(Obstacle).FirstOrDefault(found => found != null) is { } obstacle)
            return $"{type.Name}.{name} cannot be replaced: {obstacle}";

        foreach (var method in methods.Cast<MethodInfo>())
        {
            if (body == null)
            {
                Active.TryRemove(method.MethodHandle, out _);
                continue;
            }

            var prefix = method.ReturnType == typeof(void) ? BeforeAction : (Delegate)BeforeFunction;
            if (_patched.Add(method))
                Patcher.Patch(method, new HarmonyMethod(prefix));
            Active[method.MethodHandle] = new Replacement(body, Environment.CurrentManagedThreadId);
        }
        return null;
    }

    public void Dispose()
    {
        foreach (var method in _patched)
        {
            Active.TryRemove(method.MethodHandle, out _);
            Patcher.Unpatch(method, HarmonyPatchType.Prefix, Patcher.Id);
        }
        _patched.Clear();
    }

    // Spans cannot be boxed for a script, and an open generic method has no machine code.
    private static string? Obstacle(MethodBase method) => method switch
    {
        ConstructorInfo => "it is a constructor",
        { IsAbstract: true } => "it has no body",
        { ContainsGenericParameters: true } => "it is generic",
        MethodInfo plain when plain.GetParameters().Append(plain.ReturnParameter).Any(each => each.ParameterType.IsByRefLike) =>
            "it takes or gives a span",
        _ => null,
    };

    // The patcher fills these parameters by their names. True lets the method's own body run.
    private static bool BeforeAction(MethodBase __originalMethod, object? __instance, object?[] __args)
    {
        object? unused = null;
        return BeforeFunction(__originalMethod, __instance, __args, ref unused);
    }

    private static bool BeforeFunction(MethodBase __originalMethod, object? __instance, object?[] __args, ref object? __result)
    {
        // A Lua state must not be entered from two threads, so callers on other threads keep the compiled body.
        if (!Active.TryGetValue(__originalMethod.MethodHandle, out var replacement)
            || replacement.Thread != Environment.CurrentManagedThreadId)
            return true;

        var method = (MethodInfo)__originalMethod;
        var results = new Queue<object?>(ScriptValues.Call(replacement.Body, method.IsStatic ? __args : [__instance, .. __args]));
        if (method.ReturnType != typeof(void))
            __result = Next(method.ReturnType);
        foreach (var parameter in method.GetParameters().Where(parameter => parameter.ParameterType.IsByRef && !parameter.IsIn))
        {
            if (results.Count > 0)
                __args[parameter.Position] = Next(parameter.ParameterType.GetElementType()!);
        }
        return false;

        object? Next(Type type) => ScriptValues.FromScript(results.TryDequeue(out var value) ? value : null, type);
    }

    private sealed record Replacement(LuaFunction Body, int Thread);
}
