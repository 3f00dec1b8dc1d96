/*
 * Builds the server's objects on demand and keeps them by type. Get returns a known instance or
 * has Create make one, which calls Get for each constructor parameter, so whatever a class needs
 * is finished before it. _underConstruction holds the path of types being made, to catch circles
 * and to name them in errors.
 */
using System.Reflection;

namespace Arvenhold.LocalServer;

/// <summary>
/// One instance of each class for the life of a server. Nothing is registered: a class is made when first needed,
/// and the parameters of its one public constructor are found the same way.
/// </summary>
internal sealed class Services(GameServer server, ServerOptions options, ServerClock clock, Database database, Events events)
{
    private readonly Dictionary<Type, object> _instances = new()
    {
        [typeof(GameServer)] = server,
        [typeof(ServerOptions)] = options,
        [typeof(TimeProvider)] = clock,
        [typeof(ServerClock)] = clock,
        [typeof(Database)] = database,
        [typeof(Events)] = events,
    };

    private readonly List<Type> _underConstruction = [];

    public object Get(Type type)
    {
        if (_instances.TryGetValue(type, out var instance))
            return instance;
        // If A needs B and B needs A, the second request for A finds it here and fails with "A > B
        // > A" instead of recursing without end.
        if (_underConstruction.Contains(type))
            throw new InvalidOperationException($"{type.Name} needs itself: {Chain()} > {type.Name}.");

        _underConstruction.Add(type);
        try
        {
            return _instances[type] = Create(type);
        }
        finally
        {
            _underConstruction.Remove(type);
        }
    }

    private object Create(Type type)
    {
        if (type.GetConstructors() is not [var constructor])
            throw new InvalidOperationException($"{type.Name} must have exactly one public constructor ({Chain()}).");
        var arguments = constructor.GetParameters().Select(parameter => Get(parameter.ParameterType)).ToArray();
        // Tables come before the constructor, which may already query them.
        foreach (var table in type.GetCustomAttributes<TableAttribute>())
            database.Migrate(table.Owner, table.Steps);
        var instance = constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
        events.Subscribe(instance);
        return instance;
    }

    private string Chain() => string.Join(" > ", _underConstruction.Select(type => type.Name));
}
