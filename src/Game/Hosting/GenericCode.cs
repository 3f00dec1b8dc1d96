using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Arvenhold.Game;

/// <summary>
/// Compiles the generic methods that other methods call, for the very types with which they do: a list of our own records has code
/// that no library brings along. What those call in turn is compiled too.
/// </summary>
internal sealed class GenericCode
{
    private static readonly Dictionary<short, OpCode> OpCodesByValue = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    private readonly HashSet<(nint Method, string Types)> _met = [];
    private readonly Stack<MethodBase> _unread = [];

    public void PrepareAllCalledBy(MethodBase method)
    {
        _unread.Push(method);
        while (_unread.TryPop(out var next))
        {
            foreach (var (called, isMaking) in CallsOf(next))
            {
                Meet(called);
                if (isMaking && called.DeclaringType is { IsGenericType: true } made)
                    Array.ForEach(made.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic), MeetVirtual);
            }
        }
    }

    private static Type[] ArgumentsOf(MethodBase method) =>
    [
        .. method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : [],
        .. method.IsGenericMethod ? method.GetGenericArguments() : [],
    ];

    /// <summary>Whoever makes an object may call these without naming them.</summary>
    private void MeetVirtual(MethodInfo method)
    {
        if (method.IsVirtual)
            Meet(method);
    }

    private void Meet(MethodBase method)
    {
        if (method.IsAbstract || method.ContainsGenericParameters || method.DeclaringType is { ContainsGenericParameters: true })
            return;

        // All classes share the code of one.
        var types = ArgumentsOf(method);
        if (types.Length == 0 || !_met.Add((method.MethodHandle.Value, string.Concat(types.Select(NameOf)))))
            return;
        try
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. types.Select(type => type.TypeHandle)]);
            _unread.Push(method);
        }
        catch (Exception)
        {
            // Compiled at its first call, if that ever comes.
        }

        static string NameOf(Type type) => type.IsValueType ? $"{type.TypeHandle.Value} " : "- ";
    }

    private static IEnumerable<(MethodBase Called, bool IsMaking)> CallsOf(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            yield break;
        var ofType = method.DeclaringType?.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            short value = code[at++];
            if (value == 0xFE)
                value = (short)(0xFE00 | code[at++]);
            var instruction = OpCodesByValue[value];
            if (instruction.OperandType == OperandType.InlineMethod
                && Resolve(method.Module, BitConverter.ToInt32(code, at), ofType, ofMethod) is { } called)
                yield return (called, instruction.Value == OpCodes.Newobj.Value);
            at += instruction.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }

    private static MethodBase? Resolve(Module module, int token, Type[]? ofType, Type[]? ofMethod)
    {
        // A plain method of the same module has no types of its own.
        const int definition = 0x06;
        if (token >> 24 == definition && ofType is null or [])
            return null;
        try
        {
            return module.ResolveMethod(token, ofType, ofMethod);
        }
        catch (Exception)
        {
            return null;
        }
    }
}
