/*
 * Carries one animated property to and from its object, as a Vector4 whatever the property's type.
 * Bind finds the target through TargetOn and reads its rest value; Write then sets the property,
 * and Restore writes the rest value back. Bind has to come first, since without a target Write and
 * Restore do nothing.
 */
namespace Arvenhold.Engine;

/// <summary>One property of one child that clips move. While the child is missing, writing does nothing.</summary>
internal sealed class ClipChannel(string path, ClipProperty property)
{
    private EngineObject? _target;
    private Vector4 _rest;

    public void Bind(Transform root)
    {
        // Binding again keeps the rest value: read anew, it could be a pose that a clip has
        // already moved. A channel that found no target tries again at the next call.
        if (_target != null)
            return;

        Transform? child = path == "" ? root : root.Find(path);
        _target = child == null ? null : TargetOn(child);
        _rest = Read();
    }

    public void Restore() => Write(_rest);

    public void Write(Vector4 value)
    {
        if (_target == null)
            return;

        switch (_target, property)
        {
            case (Transform transform, ClipProperty.Position):
                transform.LocalPosition = value.AsVector3();
                break;
            case (Transform transform, ClipProperty.Rotation):
                transform.LocalRotation = value.AsQuaternion();
                break;
            case (Transform transform, ClipProperty.Angles):
                transform.LocalRotation = Quaternion.Euler(value.AsVector3());
                break;
            case (Transform transform, _):
                transform.LocalScale = value.AsVector3();
                break;
            // A switch held in a number: Read gives 1 or 0, and a value up to and including 0.5
            // switches the object off.
            case (SceneObject sceneObject, _):
                sceneObject.Active = value.X > 0.5f;
                break;
            case (UIRect rect, _):
                rect.AnchoredPosition = value.AsVector2();
                break;
            case (AlphaGroup group, _):
                group.Alpha = value.X;
                break;
            case (Image image, ClipProperty.Fill):
                image.FillAmount = value.X;
                break;
            // Alpha changes only the opacity and keeps the present colour; otherwise all four
            // parts are replaced.
            case (Graphic graphic, _):
                graphic.Color = property == ClipProperty.Alpha ? graphic.Color.WithAlpha(value.X) : Color.FromVector(value);
                break;
        }
    }

    /// <summary>
    /// Has to mirror Write case by case, or Restore would not bring back what stood before. The
    /// zero given without a target is not written anywhere.
    /// </summary>
    private Vector4 Read() => (_target, property) switch
    {
        (Transform transform, ClipProperty.Position) => new Vector4(transform.LocalPosition, 0),
        (Transform transform, ClipProperty.Rotation) => transform.LocalRotation.AsVector4(),
        (Transform transform, ClipProperty.Angles) => new Vector4(transform.LocalRotation.EulerAngles, 0),
        (Transform transform, _) => new Vector4(transform.LocalScale, 0),
        (SceneObject sceneObject, _) => new Vector4(sceneObject.Active ? 1 : 0),
        (UIRect rect, _) => new Vector4(rect.AnchoredPosition, 0, 0),
        (AlphaGroup group, _) => new Vector4(group.Alpha),
        (Image image, ClipProperty.Fill) => new Vector4(image.FillAmount),
        (Graphic graphic, _) => property == ClipProperty.Alpha ? new Vector4(graphic.Alpha) : graphic.Color.ToVector(),
        _ => default,
    };

    /// <summary>
    /// Null when the child lacks the component, which leaves the channel unbound. For alpha, a
    /// group is preferred to the child's own graphic.
    /// </summary>
    private EngineObject? TargetOn(Transform child) => property switch
    {
        ClipProperty.Active => child.SceneObject,
        ClipProperty.AnchoredPosition => child.SceneObject.Rect,
        ClipProperty.Alpha => child.SceneObject.Get<AlphaGroup>() ?? (Component?)child.SceneObject.Get<Graphic>(),
        ClipProperty.Color => child.SceneObject.Get<Graphic>(),
        ClipProperty.Fill => child.SceneObject.Get<Image>(),
        _ => child,
    };
}
