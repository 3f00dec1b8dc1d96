using System.Collections.Concurrent;
using System.Reflection;

namespace Arvenhold.Engine;

/// <summary>Finds and calls a component's methods by name, private and inherited ones included.</summary>
internal static class Methods
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<(Type, string), Overload[]> Known = new();

    /// <summary>A method with at most one parameter.</summary>
    public readonly record struct Overload(MethodInfo Method, Type? Parameter);

    /// <summary>The most derived class's overloads come first.</summary>
    public static Overload[] Named(Type type, string name) => Known.GetOrAdd((type, name), static key =>
    {
        var overloads = new List<Overload>();
        for (var level = key.Item1; level != null; level = level.BaseType)
        {
            overloads.AddRange(
                from method in level.GetMethods(Own)
                where method.Name == key.Item2 && !method.IsGenericMethod && method.GetParameters().Length <= 1
                select new Overload(method, method.GetParameters().FirstOrDefault()?.ParameterType));
        }
        return [.. overloads];
    });

    /// <summary>The overload that takes such an argument, else the one that takes none.</summary>
    public static MethodInfo? Find(Type type, string name, Type? argument = null)
    {
        MethodInfo? plain = null;
        foreach (var (method, parameter) in Named(type, name))
        {
            if (parameter == null)
                plain ??= method;
            else if (parameter.IsAssignableFrom(argument))
                return method;
        }
        return plain;
    }

    /// <summary>The argument is passed only when the method takes one.</summary>
    public static object? Call(Component target, MethodInfo method, object? argument) => method.Invoke(
        target, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? null : [argument], null);

    public static void CallGuarded(Component target, MethodInfo method, object? argument = null)
    {
        try
        {
            Call(target, method, argument);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, target);
        }
    }
}
