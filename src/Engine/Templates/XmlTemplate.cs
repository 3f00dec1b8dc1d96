/*
 * Turns an <object> tree into flat lists of objects and components with compiled setters, and
 * replays those lists for each instance. The constructor first numbers the whole tree through
 * Plan, then compiles the members against those numbers. Fill creates objects, then components,
 * and runs the setters last, relying on the same numbers as positions in its arrays.
 * XmlTemplateReader makes such templates from asset files and lists the templates that a file
 * names.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>A template file. Everything that can be wrong in it is found when it is read, not when it is used.</summary>
internal sealed class XmlTemplate : Template
{
    private readonly List<ObjectPlan> _objects = [];
    private readonly List<ComponentPlan> _components = [];
    /// <summary>
    /// A set, so that a picture named by several objects is requested once in LoadAhead.
    /// </summary>
    private readonly HashSet<(string Path, Type Type)> _assets = [];

    public XmlTemplate(XElement source)
    {
        // The comparison includes the XML namespace, so an <object> that has one is refused.
        if (source.Name != "object")
            throw new TemplateException(source, "A template is one <object>.");

        Source = source;
        var index = new TemplateIndex();
        Plan(new ObjectDescription(source), -1, index);
        foreach (var (objectIndex, plan) in _objects.Index())
        {
            var compiler = new MemberCompiler(plan.Description, index);
            foreach (var component in plan.Description.Components)
            {
                // Components are added object by object, in the order in which Plan numbered them,
                // so a position in this list equals the number in index.Components.
                _components.Add(new ComponentPlan(objectIndex, component.Type, [.. component.Members.Keys],
                    [.. component.Members.Select(entry => compiler.Compile(entry.Key, entry.Value))]));
            }
            _assets.UnionWith(compiler.Named);
        }
    }

    public XElement Source { get; }

    /// <summary>Loads in later frames what the template names, so that its first instance need not wait for pictures.</summary>
    public override void LoadAhead()
    {
        if (Graphics.Device == null)
            return;
        foreach (var (path, type) in _assets)
            Assets.LoadAsync(path, type).Completed += request => request.Asset?.LoadAhead();
    }

    protected override void Fill(SceneObject root)
    {
        var instance = new TemplateInstance(new SceneObject[_objects.Count], new Component[_components.Count]);
        for (int i = 0; i < _objects.Count; i++)
        {
            var plan = _objects[i];
            // Object 0 is the root that the caller made, so its parent index of -1 is never used.
            // A parent always precedes its children in the list, so its transform exists by now.
            instance.Objects[i] = i == 0
                ? root
                : new SceneObject(plan.Description.Name, instance.Objects[plan.ParentIndex].Transform);
            plan.ApplyTo(instance.Objects[i]);
        }
        for (int i = 0; i < _components.Count; i++)
            instance.Components[i] = instance.Objects[_components[i].ObjectIndex].Add(_components[i].Type);

        // Only now, so that links can point forward.
        for (int i = 0; i < _components.Count; i++)
        {
            instance.Components[i].TemplateMembers = _components[i].Members;
            foreach (var set in _components[i].Setters)
                set(instance.Components[i], instance);
        }
    }

    private void Plan(ObjectDescription description, int parentIndex, TemplateIndex index)
    {
        // The count before the Add is the new object's position. Parents come before children: a
        // root is 0, its first child 1, that child's own child 2 and the root's second child 3.
        int own = index.Objects[description] = _objects.Count;
        _objects.Add(new ObjectPlan(description, parentIndex));
        // The count is read before the entry is stored, so the first component gets 0.
        foreach (var component in description.Components)
            index.Components[component] = index.Components.Count;
        foreach (var child in description.Children)
            Plan(child, own, index);
    }

    private sealed record ComponentPlan(int ObjectIndex, Type Type, TemplateMember[] Members, MemberSetter[] Setters);
}

/// <summary>The objects and components of one instance, in the template's order.</summary>
internal readonly record struct TemplateInstance(SceneObject[] Objects, Component[] Components);

/// <summary>Where each description's result stands in a <see cref="TemplateInstance"/>.</summary>
internal sealed class TemplateIndex
{
    public Dictionary<ObjectDescription, int> Objects { get; } = [];
    public Dictionary<ComponentDescription, int> Components { get; } = [];
}

internal sealed partial class XmlTemplateReader : AssetReader
{
    public override Type AssetType => typeof(Template);

    public override string[] Endings { get; } = [".xml"];

    public override string[] Aliases { get; } = [".prefab", ".template"];

    public override IEnumerable<(string Path, Type Type)> PartsOf(AssetFile file) =>
        IncludedTemplate().Matches(file.ReadText()).Select(match => (match.Groups[1].Value, typeof(Template)));

    public override Asset Read(AssetFile file) => new XmlTemplate(file.ReadXml());

    /// <summary>
    /// Group 1 is the path: template = "ui/button" gives ui/button. An empty value does not match,
    /// and the word boundary keeps subtemplate="x" out.
    /// </summary>
    [GeneratedRegex("\\btemplate\\s*=\\s*\"([^\"]+)\"")]
    private static partial Regex IncludedTemplate();
}
