namespace Arvenhold.Engine;

// An event goes to the nearest object, from the hit upward, with an enabled component that implements its interface.

/// <summary>Told when the pointer comes over the object or anything below it, during drags too.</summary>
public interface IPointerEnterHandler { void OnPointerEnter(PointerEventData eventData); }

public interface IPointerExitHandler { void OnPointerExit(PointerEventData eventData); }

public interface IPointerDownHandler { void OnPointerDown(PointerEventData eventData); }

/// <summary>Told only on the object that took the press, wherever the pointer is by then.</summary>
public interface IPointerUpHandler { void OnPointerUp(PointerEventData eventData); }

public interface IPointerClickHandler { void OnPointerClick(PointerEventData eventData); }

/// <summary>Told at the press, on the object that would take a drag.</summary>
public interface IInitializePotentialDragHandler { void OnInitializePotentialDrag(PointerEventData eventData); }

public interface IBeginDragHandler { void OnBeginDrag(PointerEventData eventData); }

/// <summary>Makes its object the one that takes drags; the beginning and the end are told to that same object.</summary>
public interface IDragHandler { void OnDrag(PointerEventData eventData); }

public interface IEndDragHandler { void OnEndDrag(PointerEventData eventData); }

public interface IDropHandler { void OnDrop(PointerEventData eventData); }

public interface IScrollHandler { void OnScroll(PointerEventData eventData); }

public interface ISelectHandler { void OnSelect(BaseEventData eventData); }

public interface IDeselectHandler { void OnDeselect(BaseEventData eventData); }

/// <summary>Told every frame while the object is selected.</summary>
public interface IUpdateSelectedHandler { void OnUpdateSelected(BaseEventData eventData); }

/// <summary>An arrow key, while the object is selected.</summary>
public interface IMoveHandler { void OnMove(AxisEventData eventData); }

/// <summary>Enter, while the object is selected.</summary>
public interface ISubmitHandler { void OnSubmit(BaseEventData eventData); }

/// <summary>Escape, while the object is selected.</summary>
public interface ICancelHandler { void OnCancel(BaseEventData eventData); }

/// <summary>Told every frame while the pointer rests on the object's collider, as the main camera sees it.</summary>
public interface IMouseOverHandler { void OnMouseOver(); }

/// <summary>
/// Answering false takes the object and everything below it out of the hit test: the pointer reaches what is behind.
/// </summary>
public interface IHitFilter { bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera); }
