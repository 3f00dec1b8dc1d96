namespace Arvenhold.Engine;

/// <summary>What a <see cref="Pilot"/> can make out on the screen.</summary>
internal static class Sight
{
    private static readonly Rect WholeScreen = new(Vector2.Zero, Screen.Size);

    public static IEnumerable<Text> Labels() => SceneObject.FindAll<Text>().Where(label =>
        label.Enabled && label.Value.Length > 0 && label.Color.A > 0 && !IsFadedOut(label.SceneObject) &&
        WholeScreen.Overlaps(Grown(label.Rect.ScreenBounds())));

    /// <summary>Labels that say exactly a quoted text come before those that only contain it.</summary>
    public static IEnumerable<SceneObject> Find(string target)
    {
        if (target is not ['"', .. var text, '"'])
            return SceneObject.AllActive().Where(candidate => Matches(candidate, target));

        return from label in Labels()
               let plain = label.PlainValue
               where plain.Contains(text)
               orderby plain != text
               select label.SceneObject;
    }

    /// <summary>The object's middle, if a click there would land on it, a part of it, or the control that it labels.</summary>
    public static Vector2? PointOn(SceneObject target)
    {
        if (target.OrNull()?.Rect?.ScreenBounds().Center is not { } middle || HitTest.At(middle) is not { } hit)
            return null;

        var control = (target.GetInParents<IPointerClickHandler>() as Component)?.Transform ?? target.Transform;
        return hit.Transform.IsWithin(control) || target.Transform.IsWithin(hit.Transform) ? middle : null;
    }

    // "(Clone)" may be left out at every step of the path.
    private static bool Matches(SceneObject candidate, ReadOnlySpan<char> path)
    {
        int slash = path.LastIndexOf('/');
        var name = path[(slash + 1)..];
        return candidate.Name.AsSpan().StartsWith(name) && candidate.Name.AsSpan(name.Length) is "" or Template.InstanceSuffix &&
               (slash < 0 || (candidate.Parent is { } parent && Matches(parent, path[..slash])));
    }

    private static bool IsFadedOut(SceneObject? target) =>
        target is not null && (target.Get<AlphaGroup>() is { Enabled: true, Alpha: <= 0 } || IsFadedOut(target.Parent));

    // A label may overflow a rectangle that has no area at all.
    private static Rect Grown(Rect rect) => new(rect.Min - Vector2.One, rect.Size + new Vector2(2));
}
