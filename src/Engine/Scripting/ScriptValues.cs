using System.Linq.Expressions;
using NLua;
using NLua.Exceptions;

namespace Arvenhold.Engine;

/// <summary>Carries values and calls across the border, where Lua knows only two kinds of number and no delegates.</summary>
internal static class ScriptValues
{
    public static object? ToScript(object? value) => value is ScriptTable table ? table.Table : value;

    public static object? FromScript(object? value, Type type)
    {
        var plain = Nullable.GetUnderlyingType(type) ?? type;
        return value switch
        {
            _ when type == typeof(void) => null,
            null => type.IsValueType ? Activator.CreateInstance(type) : null,
            LuaTable table => new ScriptTable(table),
            LuaFunction function when type.IsSubclassOf(typeof(MulticastDelegate)) => ToDelegate(function, type),
            _ when plain.IsInstanceOfType(value) => value,
            long number when plain.IsEnum => Enum.ToObject(plain, number),
            _ => Convert.ChangeType(value, plain),
        };
    }

    /// <exception cref="ScriptException"></exception>
    public static object?[] Call(LuaFunction function, IEnumerable<object?> arguments)
    {
        try
        {
            return function.Call([.. arguments.Select(ToScript)]) ?? [];
        }
        catch (LuaException error)
        {
            throw new ScriptException(error.GetBaseException().Message, error);
        }
    }

    private static Delegate ToDelegate(LuaFunction function, Type type)
    {
        var shape = type.GetMethod(nameof(Action.Invoke))!;
        Func<object?[], object?> call = arguments => FromScript(Call(function, arguments).FirstOrDefault(), shape.ReturnType);

        var parameters = shape.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType)).ToList();
        var boxed = Expression.NewArrayInit(typeof(object), parameters.Select(each => Expression.Convert(each, typeof(object))));
        Expression body = Expression.Invoke(Expression.Constant(call), boxed);
        if (shape.ReturnType != typeof(void))
            body = Expression.Convert(body, shape.ReturnType);
        return Expression.Lambda(type, body, parameters).Compile();
    }
}
