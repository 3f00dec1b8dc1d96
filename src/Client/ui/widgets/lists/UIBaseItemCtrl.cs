namespace Arvenhold.Client.UI;

/// <summary>The base of a <see cref="ZrGridLayoutGroup"/>'s items. Overrides of its hooks must call the base.</summary>
public class UIBaseItemCtrl : Component
{
    public object? Data { get; set; }

    public bool IsFixed { get; set; }

    /// <summary>The index of the item's row in its grid.</summary>
    public int DataIndex { get; set; } = -1;

    public virtual void RefreshItemUIByData(object? data) { }

    public virtual void Hilighted() { }

    public virtual void DeHilighted() { }

    public virtual void SetName(string name) => SceneObject.Name = name;

    public virtual void InitWithData(object? data) => Data = data;

    protected override void OnEnabled() => ZrGridLayoutGroup.TweenFinished += HandleTweenFinished;

    protected override void OnDisabled() => ZrGridLayoutGroup.TweenFinished -= HandleTweenFinished;

    private void HandleTweenFinished(SceneObject? selectedChild)
    {
        if (selectedChild == SceneObject)
            Hilighted();
        else
            DeHilighted();
    }
}
