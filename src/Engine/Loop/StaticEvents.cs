using System.Collections.Concurrent;
using System.Reflection;

namespace Arvenhold.Engine;

/// <summary>Class-wide events of the game are emptied with each world, so that no listener outlives its own.</summary>
internal static class StaticEvents
{
    private const BindingFlags Own =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Assembly, FieldInfo[]> Known = new();

    public static void Empty(IEnumerable<Assembly> assemblies)
    {
        foreach (var listeners in assemblies.SelectMany(assembly => Known.GetOrAdd(assembly, Find)))
            listeners.SetValue(null, null);
    }

    // An event that the compiler fills in keeps its listeners in a field of its own name.
    private static FieldInfo[] Find(Assembly assembly) =>
    [
        .. from type in assembly.GetTypes()
           where !type.ContainsGenericParameters
           from happening in type.GetEvents(Own)
           let listeners = type.GetField(happening.Name, Own)
           where listeners != null
           select listeners,
    ];
}
