/*
 * Reads an object's attributes into typed fields once, so that making an instance parses no text.
 * The constructor rejects unknown or unreadable attributes with a TemplateException, and ApplyTo
 * writes the fields to a new SceneObject. HasRect decides whether the object gets a UIRect by
 * looking at the object, up through its parents and down through its children. MemberCompiler asks
 * HasRect as well when it links to a UIRect, so both must go by the same rule.
 */
namespace Arvenhold.Engine;

/// <summary>One object of a template with its attributes read, ready to be made many times.</summary>
internal sealed class ObjectPlan
{
    /// <summary>
    /// Serves both as the list of what is allowed and as the text of the error message.
    /// </summary>
    private static readonly string[] AttributeNames =
        ["active", "layer", "tag", "position", "rotation", "scale", .. RectPlacement.AttributeNames];

    private readonly bool _isActive;
    /// <summary>
    /// Null when no layer is written; the target then keeps the layer it already has.
    /// </summary>
    private readonly int? _layer;
    private readonly string _tag;
    private readonly Vector3 _position;
    private readonly Quaternion _rotation;
    private readonly Vector3 _scale;
    private readonly RectPlacement? _rect;

    public ObjectPlan(ObjectDescription description, int parentIndex)
    {
        var attributes = description.Attributes;
        T Value<T>(string name, T otherwise) => attributes.TryGetValue(name, out var found) ? found.Read<T>() : otherwise;

        // Checked before anything is read, so that a misspelt attribute is reported instead of
        // being passed over.
        if (attributes.Values.FirstOrDefault(attribute => !AttributeNames.Contains(attribute.Name.LocalName)) is { } unknown)
            throw new TemplateException(unknown, $"An object has no {unknown.Name}, only {string.Join(", ", AttributeNames)}.");

        Description = description;
        ParentIndex = parentIndex;
        _isActive = Value("active", true);
        _tag = Value("tag", "");
        _position = Value("position", Vector3.Zero);
        _rotation = Value("rotation", Quaternion.Identity);
        _scale = Value("scale", Vector3.One);
        _rect = HasRect(description) ? RectPlacement.Read(attributes) : null;
        // A known layer name is tried first. Other text must be a number: "7" gives layer 7, and a
        // misspelt name throws while being read.
        if (attributes.TryGetValue("layer", out var layer))
            _layer = Layers.ByName(layer.Value) is >= 0 and var named ? named : layer.Read<int>();
        // Null matches neither test, so this throws only when a layer was written, and the
        // attribute is there to point at.
        if (_layer is < 0 or > 31)
            throw new TemplateException(layer!, "Layers run from 0 to 31.");
    }

    public ObjectDescription Description { get; }

    /// <summary>-1 for the root.</summary>
    public int ParentIndex { get; }

    /// <summary>
    /// Everything below a rectangle has one too, and so has an object that something below it needs to anchor to,
    /// unless it is given a position in space.
    /// </summary>
    public static bool HasRect(ObjectDescription description) =>
        AsksForRect(description) ||
        (!HasPosition(description) &&
         ((description.Parent is { } parent && HasRect(parent)) || description.Children.Exists(AnchorsToParent)));

    private static bool HasPosition(ObjectDescription description) => description.Attributes.ContainsKey("position");

    /// <summary>
    /// What the object itself calls for: a written rectangle attribute, or a component derived from
    /// UIComponent. Parents and children are left to HasRect.
    /// </summary>
    private static bool AsksForRect(ObjectDescription description) =>
        RectPlacement.AttributeNames.Any(description.Attributes.ContainsKey) ||
        description.Components.Exists(component => component.Type.IsSubclassOf(typeof(UIComponent)));

    /// <summary>
    /// A child that asks for a rectangle needs one on its parent, unless it carries a Canvas. A
    /// child that does not ask passes on the need from below, unless it has a position. So in
    /// Panel/Group/Label, where only Label has a UIComponent, both Group and Panel get rectangles;
    /// a position on Group gives neither of them one on Label's account.
    /// </summary>
    private static bool AnchorsToParent(ObjectDescription child) => AsksForRect(child)
        ? !child.Components.Exists(component => component.Type == typeof(Canvas))
        : !HasPosition(child) && child.Children.Exists(AnchorsToParent);

    public void ApplyTo(SceneObject target)
    {
        target.Active = _isActive;
        target.Tag = _tag;
        target.Layer = _layer ?? target.Layer;
        var transform = target.Transform;
        transform.LocalPosition = _position;
        transform.LocalRotation = _rotation;
        transform.LocalScale = _scale;
        _rect?.ApplyTo(target.Add<UIRect>());
        // For the model to be the first child, this has to run before other children are put under
        // the target.
        Description.Model?.Instantiate(transform);
    }
}
