namespace Arvenhold.Engine;

/// <summary>
/// An object that can be the <see cref="Selection"/>: a press on it or below it selects it, a press elsewhere takes the
/// selection away. It shows nothing, so a box can use it to close when the player clicks beside it.
/// </summary>
public class Selectable : UIComponent, ISelectHandler, IDeselectHandler
{
    public Signal Selected { get; } = new();

    public Signal Deselected { get; } = new();

    /// <summary>Off: the control still catches the pointer, but does nothing and looks disabled.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>
    /// Locks the control while what it began is under way, and leaves <see cref="Interactable"/> to its screen.
    /// </summary>
    [NotCopied]
    public bool IsHeld { get; set; }

    /// <summary>Whether it is active and interactable, and no <see cref="AlphaGroup"/> above it locks it.</summary>
    public bool IsUsable
    {
        get
        {
            for (var at = Transform; at != null; at = at.Parent)
            {
                if (at.SceneObject.Get<AlphaGroup>() is { Enabled: true, Interactable: false })
                    return false;
            }
            return Interactable && !IsHeld && IsActiveAndEnabled;
        }
    }

    public bool IsSelected => Selection.Current == SceneObject;

    /// <summary>False for controls that a press passes over on its way up, such as the rows inside a box.</summary>
    internal virtual bool TakesSelection => true;

    public void Select() => Selection.Current = SceneObject;

    public virtual void OnSelect(BaseEventData eventData) => Selected.Raise();

    public virtual void OnDeselect(BaseEventData eventData) => Deselected.Raise();
}
