/*
 * Flattens an object's XML, with the template and styles it names, into one tree of attributes,
 * components and children. The constructor does all the work through Apply, which lays down the
 * template, then the styles, then the element's own attributes, components and children, so that
 * later layers overwrite earlier ones. Apply runs again on the same object for each template and
 * style, and on an inherited child that is written once more. The values stay XML nodes here;
 * ObjectPlan and MemberCompiler read them later, and the nodes still know their place for error
 * messages.
 */
using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>A component as written: each member is an attribute, or an element that holds records.</summary>
internal sealed class ComponentDescription(Type type)
{
    public Type Type { get; set; } = type;

    /// <summary>
    /// Keys are compared by reference. TemplateMember caches its objects and a derived class shares
    /// those of its base, so writing a member again replaces the earlier entry, which keeps its
    /// position.
    /// </summary>
    public OrderedDictionary<TemplateMember, XObject> Members { get; } = [];
}

/// <summary>
/// An object as written, laid over the template and the styles that it names: its own attributes win,
/// components merge by class and children by name.
/// </summary>
internal sealed class ObjectDescription
{
    private const int DeepestStyle = 32;

    public ObjectDescription(XElement element, ObjectDescription? parent = null, int depth = 0)
    {
        Parent = parent;
        // Taken from the element itself, and Apply skips "name", so a template or style cannot
        // rename the object that uses it.
        Name = element.Attribute("name")?.Value ?? "Object";
        Apply(element, depth);
    }

    public string Name { get; }
    public ObjectDescription? Parent { get; }
    public Dictionary<string, XAttribute> Attributes { get; } = [];
    public List<ComponentDescription> Components { get; } = [];
    public List<ObjectDescription> Children { get; } = [];

    /// <summary>A template that is no text, such as a model; it becomes the object's first child.</summary>
    public Template? Model { get; private set; }

    /// <summary>Follows a path of child names, "." and "..".</summary>
    public ObjectDescription? Find(string path) => path.Split('/').Aggregate((ObjectDescription?)this, (at, step) => step switch
    {
        "" or "." => at,
        ".." => at?.Parent,
        _ => at?.Children.Find(child => child.Name == step),
    });

    private void Apply(XElement element, int depth)
    {
        // Each nested style adds one to the depth: a chain of 32 passes and the next one throws.
        // Without this, a style that names itself would recurse until the stack overflows.
        if (depth > DeepestStyle)
            throw new TemplateException(element, "This style contains itself.");

        // Must come first, as everything after it overwrites what the template set.
        if (element.Attribute("template") is { } included)
            Include(included, depth);
        var components = element.Elements().Where(child => child.Name != "object").ToList();
        // The object's own styles come before those on its component elements. Either kind is laid
        // over the whole object, not just over the component that names it.
        foreach (var styles in components.Prepend(element).Attributes("style"))
            ApplyStyles(styles, depth);

        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is not ("name" or "style" or "template"))
                Attributes[attribute.Name.LocalName] = attribute;
        }

        // A snapshot of what came from the template and styles. Components added by the loop are
        // not in it, so two elements of one class stay two components instead of merging.
        var inherited = Components.ToList();
        foreach (var component in components)
            ApplyComponent(component, inherited);
        ApplyChildren(element, depth);
    }

    private void Include(XAttribute path, int depth)
    {
        var template = Assets.Load<Template>(path.Value) ??
                       throw new TemplateException(path, $"The template \"{path.Value}\" is missing or broken.");
        // A text template is merged into this object, so its root's settings become this object's
        // own. Another kind has no XML to merge and is kept to be instantiated later.
        if (template is XmlTemplate text)
            Apply(text.Source, depth);
        else
            Model = template;
    }

    private void ApplyStyles(XAttribute names, int depth)
    {
        // Names are applied from left to right, so with "button large" the settings of "large"
        // win.
        foreach (string name in names.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Apply(Theme.Style(name) ?? throw new TemplateException(names, $"The theme has no style \"{name}\"."), depth + 1);
    }

    private void ApplyChildren(XElement element, int depth)
    {
        var inherited = Children.ToList();
        foreach (var child in element.Elements("object"))
        {
            // A child written without a name matches nothing, not even an inherited one that is
            // called "Object" by default, and is added as a new child.
            if (inherited.Find(existing => existing.Name == child.Attribute("name")?.Value) is { } same)
            {
                // Each inherited child is matched once; a second element with the same name makes
                // a sibling.
                inherited.Remove(same);
                // The inherited child keeps its place among its siblings and gets just what is
                // written here laid over it.
                same.Apply(child, depth);
            }
            else
            {
                Children.Add(new ObjectDescription(child, this, depth));
            }
        }
    }

    // A derived class takes the place of the inherited one and keeps its settings.
    private void ApplyComponent(XElement element, List<ComponentDescription> inherited)
    {
        var type = GameTypes.ComponentNamed(element.Name.LocalName) ??
                   throw new TemplateException(element, $"There is no component class {element.Name}.");
        // The written class must be the inherited one or derived from it. Writing a base class
        // does not match an inherited derived one and adds a second component.
        var component = inherited.Find(existing => type.IsAssignableTo(existing.Type));
        if (component == null)
            Components.Add(component = new ComponentDescription(type));
        // Taken out so that the next element of this class goes to another component. For one just
        // added this does nothing.
        inherited.Remove(component);
        component.Type = type;

        foreach (var (member, written) in MembersOf(element, type))
            component.Members[member] = written;
    }

    /// <summary>The members that an element's attributes and child elements name.</summary>
    public static IEnumerable<(TemplateMember Member, XObject Written)> MembersOf(XElement element, Type type)
    {
        TemplateMember Find(XObject place, XName name) => TemplateMember.Find(type, name.LocalName) ??
            throw new TemplateException(place, $"{type.Name} has no field {name} that can be set.");

        // "style" is left out because Apply has dealt with it. Attributes come before elements, so
        // an element wins when both name the same member. Being an iterator, this throws for an
        // unknown name only once the caller reaches it.
        foreach (var attribute in element.Attributes().Where(attribute => attribute.Name != "style"))
            yield return (Find(attribute, attribute.Name), attribute);
        foreach (var child in element.Elements())
            yield return (Find(child, child.Name), child);
    }
}
