namespace Arvenhold.Client.UI;

/// <summary>
/// In Persian and Arabic, this object's children change sides with each other: a value comes after its label there too, and a
/// bullet before its text. A row is placed from right to left, as a grid is by itself, and a bar fills from its right end, be it
/// a child or this object. What lies deeper keeps its place.
/// </summary>
public sealed class RtlMirror : Component
{
    /// <summary>For pictures that point onward or back.</summary>
    public bool TurnsPictures;

    /// <summary>For what stands at one side of any parent: it changes sides too, even if the parent mirrors nothing.</summary>
    public bool MovesItself;

    /// <summary>For what stands at the same side in every language, as a close button: its parent's mirror leaves it there.</summary>
    public bool KeepsSide;

    /// <summary>Public so that a copy of a mirrored object gets it too, and is not turned back.</summary>
    public bool IsMirrored;

    protected override void OnAwake() => FitLanguage();

    /// <summary>The top bar, like the wait box, outlives a change of the language.</summary>
    protected override void OnEnabled() => FitLanguage();

    private void FitLanguage()
    {
        if (IsMirrored == ZrLanguage.isRightToLeft)
            return;
        IsMirrored = !IsMirrored;
        if (SceneObject.Get<HorizontalLayout>() is { } row)
            row.Reverse = !row.Reverse;
        TurnBar(SceneObject);
        if (MovesItself)
            ChangeSide(SceneObject.Rect!, isTurned: false);
        foreach (var child in Transform.Children)
        {
            if (child.SceneObject.Get<RtlMirror>() is { KeepsSide: true })
                continue;
            TurnBar(child.SceneObject);
            var label = child.SceneObject.Get<Text>();
            bool isTurned = TurnsPictures && label == null;
            if (child.SceneObject.Rect is not { } rect)
                child.LocalPosition *= new Vector3(-1, 1, 1);
            else if (child.SceneObject.Get<RtlMirror>() is not { MovesItself: true })
                ChangeSide(rect, isTurned);
            if (isTurned)
                child.LocalScale *= new Vector3(-1, 1, 1);

            // What leans, leans the other way. An arrow that is turned up or down points there as before.
            if (Math.Abs(MathF.IEEERemainder(child.LocalEulerAngles.Z, 360)) < 45)
                child.LocalEulerAngles *= new Vector3(1, 1, -1);

            // A label with an anchor of its own is told its side with each text.
            if (child.SceneObject.Get<RtlTextAnchor>() == null)
                label?.Align = Mirrored(label.Align);
            if (child.SceneObject.Get<LineLayout>() is { } group)
                group.Align = Mirrored(group.Align);
        }
    }

    private static void TurnBar(SceneObject holder)
    {
        if (holder.Get<Slider>() is not { Direction: TrackDirection.LeftToRight or TrackDirection.RightToLeft } bar)
            return;
        bar.Direction = bar.Direction == TrackDirection.LeftToRight ? TrackDirection.RightToLeft : TrackDirection.LeftToRight;
        bar.SetSilently(bar.Value);
    }

    private static void ChangeSide(UIRect rect, bool isTurned)
    {
        (rect.AnchorMin, rect.AnchorMax) =
            (rect.AnchorMin.WithX(1 - rect.AnchorMax.X), rect.AnchorMax.WithX(1 - rect.AnchorMin.X));
        if (!isTurned)
            rect.Pivot = rect.Pivot.WithX(1 - rect.Pivot.X);
        rect.AnchoredPosition *= new Vector2(-1, 1);
    }

    private static Alignment Mirrored(Alignment align) => align switch
    {
        Alignment.TopLeft => Alignment.TopRight,
        Alignment.Left => Alignment.Right,
        Alignment.BottomLeft => Alignment.BottomRight,
        Alignment.TopRight => Alignment.TopLeft,
        Alignment.Right => Alignment.Left,
        Alignment.BottomRight => Alignment.BottomLeft,
        _ => align,
    };
}
