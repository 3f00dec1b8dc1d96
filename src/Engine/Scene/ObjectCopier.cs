/*
 * Duplicates a live object tree in two passes. The first builds all objects and components under a
 * held root and notes which copy belongs to which original; the second carries member values over,
 * turning references into the tree towards the copies and leaving references to outside objects as
 * they are. Only then is the root released, so awake hooks already see the copied values. The
 * notes are not cleared, so each copier serves a single copy.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Arvenhold.Engine;

/// <summary>
/// Copying a live object takes along every public property of an engine component that can be read and written.
/// This marks those that follow from others or describe a passing state.
/// </summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>Makes one copy of a live tree.</summary>
internal sealed class ObjectCopier
{
    private static readonly ConcurrentDictionary<Type, TemplateMember[]> AlwaysCopied = new();

    /// <summary>
    /// Keys compare by reference, since EngineObject seals Equals and GetHashCode that way.
    /// </summary>
    private readonly Dictionary<EngineObject, EngineObject> _copies = [];
    private readonly List<(Component Original, Component Copy)> _components = [];

    public SceneObject Copy(SceneObject original, Transform? parent)
    {
        var root = new SceneObject(original.Name + Template.InstanceSuffix, parent, isHeld: true);
        CopyTree(original, root, root);
        foreach (var (from, to) in _components)
            CopyMembers(from, to);
        SceneObject.Release(root);
        return root;
    }

    private void CopyTree(SceneObject from, SceneObject to, SceneObject root)
    {
        _copies[from] = to;
        _copies[from.Transform] = to.Transform;
        // Takes the object's own switch, not its activity in the tree; being held, the copy runs
        // no hooks here.
        to.Active = from.Active;
        to.Layer = from.Layer;
        to.Tag = from.Tag;
        to.Transform.LocalPosition = from.Transform.LocalPosition;
        to.Transform.LocalRotation = from.Transform.LocalRotation;
        to.Transform.LocalScale = from.Transform.LocalScale;

        foreach (var component in from.Components)
        {
            var copy = to.Add(component.GetType());
            _copies[component] = copy;
            _components.Add((component, copy));
        }

        // The copy may be growing inside the very tree that is being copied.
        foreach (var child in from.Transform.Children)
        {
            if (child != root.Transform)
                CopyTree(child.SceneObject, new SceneObject(child.SceneObject.Name, to.Transform), root);
        }
    }

    private void CopyMembers(Component from, Component to)
    {
        // Handed on so that copying the copy treats the same members as template-set.
        to.TemplateMembers = from.TemplateMembers;
        foreach (var member in AlwaysCopied.GetOrAdd(from.GetType(), FindAlwaysCopied))
        {
            // Members the template set are left to the loop below, which clones plain objects
            // where this one would share them.
            if (!from.TemplateMembers.Contains(member))
                member.Set(to, Remap(member.Get(from), isRecord: false));
        }
        foreach (var member in from.TemplateMembers)
            CopyMember(member, from, to);
    }

    private void CopyMember(TemplateMember member, object from, object to)
    {
        // The copy keeps its own signal object and gets a new listener array, in which targets
        // inside the tree become their copies.
        if (member.IsSignal)
        {
            ((SignalBase)member.Get(to)!).TemplateListeners = Array.ConvertAll(((SignalBase)member.Get(from)!).TemplateListeners,
                handler => handler with { Target = (Component)_copies.GetValueOrDefault(handler.Target, handler.Target) });
        }
        else if (member.CanRead)
        {
            member.Set(to, Remap(member.Get(from), isRecord: true));
        }
    }

    /// <summary>Lists, maps and the records that a template wrote are copied; other plain objects are shared.</summary>
    private object? Remap(object? value, bool isRecord)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject linked:
                return _copies.GetValueOrDefault(linked, linked);
            case IList list when TemplateLists.ItemType(value.GetType()) != null:
                return TemplateLists.Make(value.GetType(), [.. list.Cast<object?>().Select(item => Remap(item, isRecord))]);
            // Keys are never cloned as records: a plain object used as key stays the same
            // instance, while a copied component becomes its copy.
            case IDictionary map when value.GetType().GetConstructor([]) != null:
                var ownMap = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry entry in map)
                    ownMap[Remap(entry.Key, isRecord: false)!] = Remap(entry.Value, isRecord);
                return ownMap;
            // An int or other struct that declares no parameterless constructor yields null here
            // and passes on by value below.
            case not null when isRecord && value.GetType().GetConstructor([]) != null:
                object record = Activator.CreateInstance(value.GetType())!;
                foreach (var member in TemplateMember.AllOf(value.GetType()).Where(member => member.IsPublic))
                    CopyMember(member, value, record);
                return record;
            default:
                return value;
        }
    }

    /// <summary>
    /// Public fields count whichever class declares them, properties only if declared in the
    /// engine's assembly; another assembly's property is thus copied only when the template set it.
    /// </summary>
    private static TemplateMember[] FindAlwaysCopied(Type type) =>
    [
        .. from member in TemplateMember.AllOf(type)
           where member.IsPublic && member.CanRead && !member.IsSignal && !member.Type.IsSubclassOf(typeof(Delegate))
           where member.Info is FieldInfo || member.Info.DeclaringType!.Assembly == typeof(Component).Assembly
           where !member.Info.IsDefined(typeof(NotCopiedAttribute))
           select member,
    ];
}
