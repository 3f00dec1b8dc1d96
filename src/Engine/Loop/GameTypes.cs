namespace Arvenhold.Engine;

/// <summary>The classes of the engine and of the assemblies that the world was given.</summary>
public sealed class GameTypes
{
    private readonly Type[] _all =
    [
        .. World.Current.Options.Assemblies.Prepend(typeof(World).Assembly).Distinct()
            .SelectMany(assembly => assembly.GetTypes()),
    ];

    private readonly ILookup<string, Type> _components;

    private GameTypes() => _components = Concrete(typeof(Component)).ToLookup(type => type.Name);

    /// <summary>Every class derived from the given one that can be made.</summary>
    public static IEnumerable<Type> DerivedFrom<T>() => World.Single<GameTypes>().Concrete(typeof(T));

    /// <summary>Null when there is no such component.</summary>
    public static Type? ComponentNamed(string name) => World.Single<GameTypes>()._components[name].FirstOrDefault();

    private IEnumerable<Type> Concrete(Type baseType) =>
        _all.Where(type => type.IsSubclassOf(baseType) && !type.IsAbstract && !type.ContainsGenericParameters);
}
