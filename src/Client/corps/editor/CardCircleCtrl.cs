namespace Arvenhold.Client.Corps;

/// <summary>Keeps a card icon of a strip on an arc, so that the row reads as the top of a wheel.</summary>
public sealed class CardCircleCtrl : Component
{
    /// <summary>The share of the radius beyond which an icon is not drawn.</summary>
    private const float Reach = 0.6f;

    public Transform CircleCnter = null!;

    /// <summary>The strip's content: the arc's top is at its height.</summary>
    public Transform CardAnchor = null!;

    private SceneObject? _content;

    public void Hide(bool isHide) => (_content ??= SceneObject.Child("content"))?.Active = !isHide;

    /// <summary>Puts the icon where its place in the row belongs on the arc.</summary>
    public void Bend()
    {
        var (centre, position) = (CircleCnter.Position, Transform.Position);
        float radius = CardAnchor.Position.Y - centre.Y, aside = position.X - centre.X;
        bool isOut = Math.Abs(aside) >= Reach * radius;
        Hide(isOut);
        if (isOut)
        {
            Transform.LocalRotation = Quaternion.Identity;
            return;
        }

        var top = Transform.Parent!.PointToLocal(position with { Y = centre.Y + MathF.Sqrt(radius * radius - aside * aside) });
        Transform.LocalPosition = Transform.LocalPosition with { Y = MathF.Round(top.Y, 2) };
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Asin(aside / radius));
    }

    protected override void OnLateUpdate() => Bend();
}
