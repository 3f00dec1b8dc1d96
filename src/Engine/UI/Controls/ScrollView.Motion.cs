namespace Arvenhold.Engine;

public partial class ScrollView
{
    /// <summary>
    /// The wheel may push an elastic view this far over its end: recycling lists take that as the call for a new row.
    /// </summary>
    private const float WheelOvershoot = 16;

    private const float WheelEasing = 22;
    private const float VelocityEasing = 18;
    private const float Slack = 0.01f;

    private Vector2 _wheelAhead;

    /// <summary>What the content's end has cut off this frame's step of the wheel.</summary>
    private Vector2 _wheelBlocked;

    /// <summary>The pointer has pulled the content beyond its end, where a recycling list may be about to add a row.</summary>
    private bool _isHeldBack;

    private PointerEventData? _drag;
    private Vector2? _dragged;
    private Vector2? _draggedBefore;
    private (Rect Content, Rect View)? _reported;

    /// <summary>
    /// How the listeners have left it. Recycled rows let the content stand again and again where it was reported.
    /// </summary>
    private (Rect Content, Rect View)? _leftBehind;

    /// <summary>One frame: the wheel's way, inertia and the spring back, then the bars and the listeners.</summary>
    internal void Advance()
    {
        if (Content == null)
            return;

        // The item that passed a drag on may be gone before it can pass on the end.
        IsDragging &= _drag is not { dragging: false };
        float seconds = Clock.UnscaledDelta;
        if (IsDragging && _isHeldBack && _dragged is { } pointer)
            FollowPointer(pointer);

        if (IsDragging)
            MeasureVelocity(seconds);
        else if (_wheelAhead != Vector2.Zero)
            FollowWheel(seconds);
        else if (seconds > 0)
            Coast(Math.Min(seconds, 0.1f));

        _draggedBefore = _dragged = IsDragging ? _dragged : null;
        Report();
        KeepWheelGoing();
    }

    private void FollowPointer(Vector2 pointer)
    {
        var position = DragStartContent + pointer - DragStartPointer;
        var back = WayBack(position - Content.AnchoredPosition);
        _isHeldBack = back != Vector2.Zero;
        position += back;
        if (Movement == MovementType.Elastic)
            position -= new Vector2(Stretched(back.X, Rect.Size.X), Stretched(back.Y, Rect.Size.Y));
        MoveContent(position - Content.AnchoredPosition);
    }

    /// <summary>Taken from the pointer, not the content, which a recycling list shifts by whole rows.</summary>
    private void MeasureVelocity(float seconds)
    {
        if (!Inertia || seconds <= 0)
            return;

        var moved = (_dragged - (_draggedBefore ?? _dragged)) ?? Vector2.Zero;
        Velocity = Vector2.Lerp(Velocity, moved * Axes / seconds, Math.Min(seconds * VelocityEasing, 1));
    }

    private void FollowWheel(float seconds)
    {
        var step = _wheelAhead.Length() < 1 ? _wheelAhead : _wheelAhead * Math.Min(seconds * WheelEasing, 1);
        var back = WayBack(step);
        var allowed = Vector2.Min(Hidden(ContentBounds()), new Vector2(Movement == MovementType.Elastic ? WheelOvershoot : 0));
        var move = step + back - Vector2.Clamp(back, -allowed, allowed);
        MoveContent(move);
        _wheelAhead -= step;
        _wheelBlocked = step - move;
    }

    /// <summary>A recycling list has just added a row at the end that stopped the wheel, whose way goes on over it.</summary>
    private void KeepWheelGoing()
    {
        if (Vector2.Dot(_wheelBlocked, _wheelBlocked + WayBack(_wheelBlocked)) > 0)
            _wheelAhead += _wheelBlocked;
        _wheelBlocked = Vector2.Zero;
    }

    private void Coast(float seconds)
    {
        var (back, velocity, step) = (WayBack(Vector2.Zero), Velocity, Vector2.Zero);
        for (int axis = 0; axis < 2; axis++)
        {
            if (Movement == MovementType.Elastic && back[axis] != 0)
            {
                (step[axis], velocity[axis]) = Spring(back[axis], velocity[axis], seconds);
                continue;
            }

            velocity[axis] *= Inertia ? MathF.Pow(DecelerationRate, seconds) : 0;
            velocity[axis] = Math.Abs(velocity[axis]) < 1 ? 0 : velocity[axis];
            step[axis] = velocity[axis] * seconds;
        }

        if (Movement == MovementType.Clamped)
        {
            back = WayBack(step);
            step += back;
            velocity = new Vector2(back.X == 0 ? velocity.X : 0, back.Y == 0 ? velocity.Y : 0);
        }
        Velocity = velocity;
        MoveContent(step);
    }

    /// <summary>A critically damped spring towards a point at some distance.</summary>
    private (float Step, float Velocity) Spring(float distance, float velocity, float seconds)
    {
        float stiffness = 2 / Math.Max(Elasticity, 1e-3f);
        float decay = MathF.Exp(-stiffness * seconds);
        float drive = (velocity - stiffness * distance) * seconds;
        float left = (distance - drive) * decay;
        bool hasArrived = Math.Abs(left) < 0.1f || Math.Sign(left) != Math.Sign(distance);
        return hasArrived ? (distance, 0) : (distance - left, (velocity - stiffness * drive) * decay);
    }

    private void Report()
    {
        var now = (Content: ContentBounds(), View: Rect.Area);
        if (IsLike(now, _reported) && IsLike(now, _leftBehind))
            return;

        _reported = now;
        ShowOnBar(HorizontalBar, 0, now.Content);
        ShowOnBar(VerticalBar, 1, now.Content);
        ValueChanged.Raise(NormalizedPosition);
        _leftBehind = (ContentBounds(), Rect.Area);
    }

    private static bool IsLike((Rect Content, Rect View) now, (Rect Content, Rect View)? before) =>
        before is var (content, view) && view == now.View
        && Vector2.Distance(content.Min, now.Content.Min) < Slack && Vector2.Distance(content.Max, now.Content.Max) < Slack;

    private void ShowOnBar(Scrollbar? bar, int axis, Rect bounds)
    {
        if (bar == null)
            return;

        bar.SceneObject.Active = Hidden(bounds)[axis] > 0;
        bar.Size = bounds.Size[axis] > 0 ? Rect.Size[axis] / bounds.Size[axis] : 1;
        bar.SetSilently(PositionAlong(axis));
    }

    private float PositionAlong(int axis)
    {
        if (Content == null)
            return 0;

        var bounds = ContentBounds();
        float before = (Rect.Area.Min - bounds.Min)[axis], hidden = Hidden(bounds)[axis];
        if (hidden <= 0)
            return Math.Abs(before) < Slack ? axis : before > 0 ? 1 : 0;
        return Math.Abs(before) < Slack ? 0 : Math.Abs(before - hidden) < Slack ? 1 : before / hidden;
    }

    private void MoveAlong(int axis, float position)
    {
        if (Content == null)
            return;

        Layouts.Refresh(Content.SceneObject);
        var bounds = ContentBounds();
        var step = Vector2.Zero;
        step[axis] = (Rect.Area.Min - position * Hidden(bounds) - bounds.Min)[axis];
        if (Math.Abs(step[axis]) < Slack)
            return;

        Content.AnchoredPosition += step;
        StopMovement();
    }

    private void MoveContent(Vector2 step)
    {
        if (step * Axes != Vector2.Zero)
            Content.AnchoredPosition += step * Axes;
    }

    /// <summary>How much of the content does not fit into the view.</summary>
    private Vector2 Hidden(Rect bounds)
    {
        var hidden = bounds.Size - Rect.Size;
        return new Vector2(hidden.X < Slack ? 0 : hidden.X, hidden.Y < Slack ? 0 : hidden.Y);
    }

    /// <summary>The move that would close the gap between content and view, were the content first moved by a step.</summary>
    private Vector2 WayBack(Vector2 step)
    {
        if (Movement == MovementType.Unrestricted)
            return Vector2.Zero;

        var (bounds, view) = (ContentBounds(), Rect.Area);
        var back = Vector2.Min(view.Min - bounds.Min - step, Vector2.Zero)
            + Vector2.Max(view.Max - bounds.Max - step, Vector2.Zero);
        return new Vector2(Math.Abs(back.X) < Slack ? 0 : back.X, Math.Abs(back.Y) < Slack ? 0 : back.Y) * Axes;
    }

    /// <summary>The content in the view's space. One smaller than the view is padded to its size, around its pivot.</summary>
    private Rect ContentBounds()
    {
        // Built from local values: through the world, a dialog that is scaled to nothing would have no bounds at all.
        var toView = Matrix4x4.Identity;
        for (var at = Content.Transform; at != null && at != Transform; at = at.Parent)
            toView *= Matrix4x4.CreateScale(at.LocalScale) * Matrix4x4.CreateTranslation(at.LocalPosition);

        var bounds = RectTools.ScreenBounds(Content.Area, toView, null);
        var missing = Vector2.Max(Rect.Size - bounds.Size, Vector2.Zero);
        return Engine.Rect.FromMinMax(bounds.Min - missing * Content.Pivot, bounds.Max + missing * (Vector2.One - Content.Pivot));
    }
}

/// <summary>Advances the enabled scroll views after the late updates.</summary>
internal sealed class ScrollViews
{
    private readonly List<ScrollView> _enabled = [];
    private readonly List<ScrollView> _advancing = [];

    private ScrollViews() => World.Current.On(FrameStage.Scrolling, Advance);

    public static ScrollViews Current => World.Single<ScrollViews>();

    public void Add(ScrollView view) => _enabled.Add(view);

    public void Remove(ScrollView view) => _enabled.Remove(view);

    private void Advance()
    {
        _advancing.AddRange(_enabled);
        foreach (var view in _advancing)
        {
            if (view != null && view.IsActiveAndEnabled)
                view.Advance();
        }
        _advancing.Clear();
    }
}
