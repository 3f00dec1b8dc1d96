namespace Arvenhold.Engine;

/// <summary>
/// The one selected object: the input field being edited, or the box that closes when the player clicks elsewhere.
/// </summary>
public sealed class Selection
{
    private readonly BaseEventData _data = new();
    private readonly AxisEventData _move = new();
    private SceneObject? _selected;

    private Selection() { }

    /// <summary>Setting it tells the old object that it has lost the selection, then the new one that it has it.</summary>
    public static SceneObject? Current
    {
        get => Instance._selected.OrNull();
        set => Instance.Select(value.OrNull());
    }

    private static Selection Instance => World.Single<Selection>();

    /// <summary>Selects the nearest selectable from a pressed object upward, or nothing.</summary>
    internal static void SelectAt(SceneObject? hit)
    {
        var at = hit?.Transform;
        while (at != null && !TakesSelection(at.SceneObject))
            at = at.Parent;
        Current = at?.SceneObject;
    }

    internal static void Update()
    {
        if (Current is { IsActiveInTree: false })
            Current = null;
        EventRouter.Send(Current, EventKind.UpdateSelected, Instance._data);
    }

    internal static void TakeKey(KeyCode key)
    {
        switch (key)
        {
            case KeyCode.Return or KeyCode.KeypadEnter: EventRouter.Send(Current, EventKind.Submit, Instance._data); break;
            case KeyCode.Escape: EventRouter.Send(Current, EventKind.Cancel, Instance._data); break;
            case KeyCode.Left: Move(-Vector2.UnitX); break;
            case KeyCode.Right: Move(Vector2.UnitX); break;
            case KeyCode.Up: Move(Vector2.UnitY); break;
            case KeyCode.Down: Move(-Vector2.UnitY); break;
        }
    }

    private static void Move(Vector2 direction)
    {
        Instance._move.moveVector = direction;
        EventRouter.Send(Current, EventKind.Move, Instance._move);
    }

    private static bool TakesSelection(SceneObject sceneObject) =>
        sceneObject.Get<Selectable>() is { } selectable
            ? selectable is { TakesSelection: true, IsUsable: true }
            : EventRouter.FindHandler(sceneObject, EventKind.Select) == sceneObject;

    private void Select(SceneObject? next)
    {
        var previous = _selected.OrNull();
        if (previous == next)
            return;

        _selected = next;
        EventRouter.Send(previous, EventKind.Deselect, new BaseEventData());
        if (_selected == next)
            EventRouter.Send(next, EventKind.Select, new BaseEventData());
    }
}
