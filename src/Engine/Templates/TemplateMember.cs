/*
 * Gives fields and properties one face for templates to set by reflection. AllOf gathers the
 * settable members and signals of a class and its bases, and Find picks one by name. Both cache
 * their results for as long as the process runs, so a member is represented by the same object
 * each time, which ObjectDescription relies on when it uses members as keys.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Arvenhold.Engine;

/// <summary>A field or property that a template can set, or an event that it can bind.</summary>
internal sealed class TemplateMember
{
    /// <summary>
    /// DeclaredOnly because AllOf walks up the base classes itself; reflection would otherwise
    /// leave out their private fields.
    /// </summary>
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, TemplateMember[]> Known = new();
    /// <summary>
    /// Names that were not found are remembered too, as null.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type, string), TemplateMember?> Named = new();

    private TemplateMember(FieldInfo field)
    {
        Info = field;
        Type = field.FieldType;
        IsPublic = field.IsPublic;
        CanRead = true;
        CanWrite = !field.IsInitOnly;
    }

    private TemplateMember(PropertyInfo property)
    {
        Info = property;
        Type = property.PropertyType;
        // Judged by the setter: a public property with a private setter does not count as public.
        IsPublic = property.SetMethod?.IsPublic ?? false;
        CanRead = property.CanRead;
        CanWrite = property.CanWrite;
    }

    public MemberInfo Info { get; }
    public Type Type { get; }
    public bool IsPublic { get; }
    public bool CanRead { get; }
    public bool IsSignal => Type.IsSubclassOf(typeof(SignalBase));

    private bool CanWrite { get; }

    /// <summary>Those of base classes first, each class's in the order of declaration.</summary>
    public static TemplateMember[] AllOf(Type type) => Known.GetOrAdd(type, static type =>
    {
        // Names that start with '<' belong to the backing fields of automatic properties, which
        // are listed as properties already.
        var fields = type.GetFields(Own).Where(field => !field.Name.StartsWith('<')).Select(field => new TemplateMember(field));
        var properties = type.GetProperties(Own)
            .Where(property => property.GetIndexParameters().Length == 0)
            .Select(property => new TemplateMember(property));
        // A signal needs no setter, since binding replaces its listeners and not the signal.
        var own = fields.Concat(properties).Where(member => member.CanWrite || member.IsSignal);
        // The base's members are the very objects cached for the base class, so settings written
        // for a base component stay valid when a derived class takes its place.
        return [.. type.BaseType == null ? [] : AllOf(type.BaseType), .. own];
    });

    /// <summary>The exact name wins over one that differs in case, and a derived class over its base.</summary>
    public static TemplateMember? Find(Type type, string name) => Named.GetOrAdd((type, name), static key =>
        Array.FindLast(AllOf(key.Item1), member => member.Info.Name == key.Item2) ??
        Array.FindLast(AllOf(key.Item1), member => member.Info.Name.Equals(key.Item2, StringComparison.OrdinalIgnoreCase)));

    public object? Get(object target) => Info is FieldInfo field ? field.GetValue(target) : ((PropertyInfo)Info).GetValue(target);

    public void Set(object target, object? value)
    {
        if (Info is FieldInfo field)
            field.SetValue(target, value);
        else
            ((PropertyInfo)Info).SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
