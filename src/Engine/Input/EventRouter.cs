/*
 * Routes interface events to the components of scene objects. SendUpward joins the two halves:
 * FindHandler climbs the parents to the first object with a willing component, and Send tells all
 * willing components of that one object. Both ask Handles, so search and delivery agree on who is
 * willing. A kind has to stand in both Implements and Call: without the first it reaches only
 * triggers, without the second it is dropped in silence.
 */
using System.Buffers;

namespace Arvenhold.Engine;

/// <summary>Finds the object that handles an event and tells its components.</summary>
public static class EventRouter
{
    /// <summary>The nearest object, from <paramref name="start"/> upward, that handles this kind.</summary>
    public static SceneObject? FindHandler(SceneObject? start, EventKind kind)
    {
        for (var at = start.OrNull()?.Transform; at != null; at = at.Parent)
        {
            foreach (var component in at.SceneObject.ComponentSpan)
            {
                if (Handles(component, kind))
                    return at.SceneObject;
            }
        }
        return null;
    }

    /// <summary>Tells every component of the object that handles this kind, attached triggers first, each guarded.</summary>
    public static void Send(SceneObject? target, EventKind kind, BaseEventData data)
    {
        // SendUpward counts on this when its search has found nobody.
        if (target == null)
            return;

        // Handlers add and remove components, so they are walked in a copy.
        int count = target.ComponentSpan.Length;
        // The rented array may be longer than asked for, so the walk below stops at count.
        var receivers = ArrayPool<Component>.Shared.Rent(count);
        target.ComponentSpan.CopyTo(receivers);
        // The same data may have served an earlier event, whose mark would silence this one.
        data.used = false;
        // Two passes give triggers the lead and otherwise keep the component order: Button,
        // EventTrigger, ScrollView are told as EventTrigger, Button, ScrollView.
        foreach (bool triggers in (ReadOnlySpan<bool>)[true, false])
        {
            foreach (var receiver in receivers.AsSpan(0, count))
            {
                // Checked again before each call, because an earlier receiver may have marked the
                // data as used, which ends the delivery, or disabled a later receiver.
                if (receiver is EventTrigger == triggers && !data.used && Handles(receiver, kind))
                    CallGuarded(receiver, kind, data);
            }
        }
        // Cleared so that the pool does not keep components alive. A handler that throws cannot
        // skip this, since CallGuarded catches its exception.
        ArrayPool<Component>.Shared.Return(receivers, clearArray: true);
    }

    /// <summary>Sends the event to the nearest object that handles it, and returns that object.</summary>
    public static SceneObject? SendUpward(SceneObject? start, EventKind kind, BaseEventData data)
    {
        var target = FindHandler(start, kind);
        Send(target, kind, data);
        return target;
    }

    /// <summary>
    /// A trigger answers by its listeners, other components by their interfaces. A display-only
    /// slider never counts, so FindHandler goes on past it to the parents, unless another component
    /// of its object handles the kind.
    /// </summary>
    private static bool Handles(Component component, EventKind kind) =>
        (component is EventTrigger trigger ? trigger.Handles(kind) : Implements(component, kind))
        && component is { IsActiveAndEnabled: true } and not Slider { IsDisplayOnly: true };

    /// <summary>
    /// Kinds can come as plain numbers from scripted screens; one outside the enum is handled by
    /// nobody.
    /// </summary>
    private static bool Implements(Component component, EventKind kind) => kind switch
    {
        EventKind.PointerEnter => component is IPointerEnterHandler,
        EventKind.PointerExit => component is IPointerExitHandler,
        EventKind.PointerDown => component is IPointerDownHandler,
        EventKind.PointerUp => component is IPointerUpHandler,
        EventKind.PointerClick => component is IPointerClickHandler,
        EventKind.Drag => component is IDragHandler,
        EventKind.Drop => component is IDropHandler,
        EventKind.Scroll => component is IScrollHandler,
        EventKind.UpdateSelected => component is IUpdateSelectedHandler,
        EventKind.Select => component is ISelectHandler,
        EventKind.Deselect => component is IDeselectHandler,
        EventKind.Move => component is IMoveHandler,
        EventKind.InitializePotentialDrag => component is IInitializePotentialDragHandler,
        EventKind.BeginDrag => component is IBeginDragHandler,
        EventKind.EndDrag => component is IEndDragHandler,
        EventKind.Submit => component is ISubmitHandler,
        EventKind.Cancel => component is ICancelHandler,
        _ => false,
    };

    /// <summary>
    /// Logs a failure and returns, so the remaining receivers are still told.
    /// </summary>
    private static void CallGuarded(Component receiver, EventKind kind, BaseEventData data)
    {
        try
        {
            // Triggers are reached only through Raise: a handler interface on a subclass of
            // EventTrigger would not be called.
            if (receiver is EventTrigger trigger)
                trigger.Raise(kind, data);
            else
                Call(receiver, kind, data);
        }
        catch (Exception error)
        {
            Log.Error($"{receiver.GetType().Name} failed in {kind}", error);
        }
    }

    /// <summary>
    /// Handles has already proved the interface casts. The data casts rest on the sender: Move
    /// needs AxisEventData, the pointer, drag, drop and scroll kinds need PointerEventData, and the
    /// rest take any data. A wrong type throws, and CallGuarded logs it.
    /// </summary>
    private static void Call(Component receiver, EventKind kind, BaseEventData data)
    {
        switch (kind)
        {
            case EventKind.PointerEnter: ((IPointerEnterHandler)receiver).OnPointerEnter((PointerEventData)data); break;
            case EventKind.PointerExit: ((IPointerExitHandler)receiver).OnPointerExit((PointerEventData)data); break;
            case EventKind.PointerDown: ((IPointerDownHandler)receiver).OnPointerDown((PointerEventData)data); break;
            case EventKind.PointerUp: ((IPointerUpHandler)receiver).OnPointerUp((PointerEventData)data); break;
            case EventKind.PointerClick: ((IPointerClickHandler)receiver).OnPointerClick((PointerEventData)data); break;
            case EventKind.Drag: ((IDragHandler)receiver).OnDrag((PointerEventData)data); break;
            case EventKind.Drop: ((IDropHandler)receiver).OnDrop((PointerEventData)data); break;
            case EventKind.Scroll: ((IScrollHandler)receiver).OnScroll((PointerEventData)data); break;
            case EventKind.UpdateSelected: ((IUpdateSelectedHandler)receiver).OnUpdateSelected(data); break;
            case EventKind.Select: ((ISelectHandler)receiver).OnSelect(data); break;
            case EventKind.Deselect: ((IDeselectHandler)receiver).OnDeselect(data); break;
            case EventKind.Move: ((IMoveHandler)receiver).OnMove((AxisEventData)data); break;
            case EventKind.InitializePotentialDrag:
                ((IInitializePotentialDragHandler)receiver).OnInitializePotentialDrag((PointerEventData)data);
                break;
            case EventKind.BeginDrag: ((IBeginDragHandler)receiver).OnBeginDrag((PointerEventData)data); break;
            case EventKind.EndDrag: ((IEndDragHandler)receiver).OnEndDrag((PointerEventData)data); break;
            case EventKind.Submit: ((ISubmitHandler)receiver).OnSubmit(data); break;
            case EventKind.Cancel: ((ICancelHandler)receiver).OnCancel(data); break;
        }
    }
}
