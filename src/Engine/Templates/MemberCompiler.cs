/*
 * Compiles written members in two phases. Compile runs once for each member of a template: it
 * reads the text, looks up linked objects and methods, and throws a TemplateException where
 * something does not fit. The delegate it returns runs for each instance and only picks objects
 * and components by their index, loads assets and sets the member. FromText and FromElement
 * produce the values, and FromElement comes back to Compile for the members of a nested record.
 * The TemplateIndex must already hold the objects and components that are linked to, because their
 * positions are looked up while compiling.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Arvenhold.Engine;

internal delegate void MemberSetter(object target, TemplateInstance instance);

/// <summary>Turns what a template says of the members of one object's components into setters for each instance.</summary>
internal sealed partial class MemberCompiler(ObjectDescription owner, TemplateIndex index)
{
    /// <summary>
    /// Yields the value for one instance. Whatever is the same for all instances is worked out
    /// beforehand and captured.
    /// </summary>
    private delegate object? Value(TemplateInstance instance);

    /// <summary>The assets that the members are given.</summary>
    public List<(string Path, Type Type)> Named { get; } = [];

    public MemberSetter Compile(TemplateMember member, XObject written)
    {
        if (member.IsSignal && written is XAttribute handlers)
        {
            // Null when the signal's type has no generic argument; Methods.Find then gets no value
            // type to match.
            var valueType = member.Type.GenericTypeArguments.FirstOrDefault();
            var makers = Items(handlers.Value).Select(handler => Handler(handlers, handler, valueType)).ToArray();
            // The signal itself is fetched and kept, so a signal without a setter can be bound
            // too. The whole listener array is replaced, with one new handler for each item in the
            // text.
            return (target, instance) =>
                ((SignalBase)member.Get(target)!).TemplateListeners = Array.ConvertAll(makers, make => make(instance));
        }

        // Text is converted here, outside the try below, so a badly written value stops the
        // compilation instead of being logged with every instance.
        var value = written is XAttribute attribute
            ? FromText(attribute, attribute.Value, member.Type)
            : FromElement((XElement)written, member.Type);
        return (target, instance) =>
        {
            // A property may refuse its value; the rest of the instance is made all the same.
            try
            {
                // The value is made inside the try as well: an asset that fails to load or a
                // record whose constructor throws costs just this member.
                member.Set(target, value(instance));
            }
            catch (Exception exception)
            {
                Log.Exception(exception, written.Place);
            }
        };
    }

    /// <summary>
    /// "Open; Close;" gives "Open" and "Close". Empty text gives no items, hence an empty list and
    /// not null.
    /// </summary>
    private static string[] Items(string text) =>
        text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Constructors that are not public count too, in line with the nonPublic argument that
    /// FromElement passes to the Activator.
    /// </summary>
    private static bool HasPlainConstructor(Type type) =>
        type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null;

    /// <summary>
    /// The list is built anew in each run, so that instances do not share one and change it for
    /// each other.
    /// </summary>
    private static Value ListOf(Type type, Value[] items) =>
        instance => TemplateLists.Make(type, Array.ConvertAll(items, item => item(instance)));

    // The asset is loaded with each instance, so that a template does not keep it in memory and may name itself.
    private Value AssetAt(XAttribute attribute, string path, Type type)
    {
        // A missing asset is logged and not thrown, so the rest of the template still compiles and
        // the load is tried again with each instance.
        if (!Assets.Exists(path, type, countStandIns: true))
            Log.Error($"{attribute.Place}: There is no {type.Name} \"{path}\".");
        Named.Add((path, type));
        return _ => Assets.Load(path, type);
    }

    /// <summary>
    /// "@../Door.Set(1.5)" gives the object "../Door", the method "Set" and the argument "1.5".
    /// "Show()" has an argument, the empty text, while "Show" has none.
    /// </summary>
    [GeneratedRegex(@"^(?:@(?<object>.*)\.)?(?<method>\w+)(?:\((?<argument>.*)\))?$")]
    private static partial Regex HandlerForm();

    /// <summary>
    /// The order of the tests matters. Lists come first, so that empty text makes an empty list and
    /// each item passes through all the tests itself. A string is exempt from the tests for "" and
    /// "@", and keeps such text as its value.
    /// </summary>
    private Value FromText(XAttribute attribute, string text, Type type)
    {
        if (TemplateLists.ItemType(type) is { } itemType)
            return ListOf(type, [.. Items(text).Select(item => FromText(attribute, item, itemType))]);
        if (text == "" && !type.IsValueType && type != typeof(string))
            return _ => null;
        if (text.StartsWith('@') && type != typeof(string))
            return Link(attribute, text[1..], type);
        // An asset class that has a public Parse(string) is read from the text itself further
        // down; for the others the text is a path.
        if (type.IsAssignableTo(typeof(Asset)) && type.GetMethod("Parse", [typeof(string)]) == null)
            return AssetAt(attribute, text, type);

        // Parsed once; when the result is a reference type, all instances receive the same object.
        object constant = TemplateValues.Read(attribute, text, type);
        return _ => constant;
    }

    private Value FromElement(XElement element, Type type)
    {
        if (TemplateLists.ItemType(type) is { } itemType)
            return ListOf(type, [.. element.Elements().Select(item => FromElement(item, itemType))]);

        // Records are structs, or concrete classes that can be made without arguments. Engine
        // objects are refused because a template links to them or loads them by path.
        if (!type.IsValueType && (type.IsAbstract || type.IsAssignableTo(typeof(EngineObject)) || !HasPlainConstructor(type)))
            throw new TemplateException(element, $"A {type.Name} is no record: write it as an attribute.");

        // Each setter from Compile catches its own failure, so one refused member leaves the rest
        // of the record filled.
        var setters = ObjectDescription.MembersOf(element, type).Select(entry => Compile(entry.Member, entry.Written)).ToArray();
        return instance =>
        {
            // A struct stays boxed in this variable. The setters write into that box by
            // reflection; unboxing it before they are done would lose their changes.
            object record = Activator.CreateInstance(type, nonPublic: true)!;
            foreach (var set in setters)
                set(record, instance);
            return record;
        };
    }

    /// <summary>
    /// Paths start at the object that owns the members, not at the root.
    /// </summary>
    private ObjectDescription Find(XAttribute attribute, string path) =>
        owner.Find(path) ?? throw new TemplateException(attribute, $"There is no object \"{path}\" seen from \"{owner.Name}\".");

    private Value Link(XAttribute attribute, string path, Type type)
    {
        var target = Find(attribute, path);
        int objectIndex = index.Objects[target];
        // Any base type of SceneObject lands here too, so a member of type object receives the
        // scene object and not a component.
        if (type.IsAssignableFrom(typeof(SceneObject)))
            return instance => instance.Objects[objectIndex];
        if (type == typeof(Transform))
            return instance => instance.Objects[objectIndex].Transform;
        // ObjectPlan adds this rectangle without it being among the written components, so the
        // search below would not find it.
        if (type == typeof(UIRect) && ObjectPlan.HasRect(target))
            return instance => instance.Objects[objectIndex].Rect;

        // The first component that fits wins, in the order of the description.
        var component = target.Components.Find(candidate => candidate.Type.IsAssignableTo(type)) ??
                        throw new TemplateException(attribute, $"\"{target.Name}\" has no {type.Name}.");
        int componentIndex = index.Components[component];
        return instance => instance.Components[componentIndex];
    }

    private Func<TemplateInstance, NamedHandler> Handler(XAttribute attribute, string text, Type? valueType)
    {
        var form = HandlerForm().Match(text).Groups;
        string name = form["method"].Value;
        string? argument = form["argument"].Success ? form["argument"].Value : null;
        bool namesObject = form["object"].Success;
        var first = namesObject ? Find(attribute, form["object"].Value) : owner;

        for (var at = first; at != null; at = namesObject ? null : at.Parent)
        {
            foreach (var component in at.Components)
            {
                // Without a written argument the method has to suit the signal's value type. With
                // one, the first overload that takes a parameter is used, and that parameter's
                // type decides how the argument is read: "Open(3)" on Open(int) passes the number
                // 3.
                var method = argument == null
                    ? Methods.Find(component.Type, name, valueType)
                    : Array.Find(Methods.Named(component.Type, name), overload => overload.Parameter != null).Method;
                if (method == null)
                    continue;

                object? fixedArgument =
                    argument == null ? null : TemplateValues.Read(attribute, argument, method.GetParameters()[0].ParameterType);
                int componentIndex = index.Components[component];
                return instance => new NamedHandler(instance.Components[componentIndex], method, fixedArgument);
            }
        }
        throw new TemplateException(attribute, $"No component has a method that fits \"{text}\".");
    }
}
