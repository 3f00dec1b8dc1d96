namespace Arvenhold.Client.Account;

/// <summary>Leads the Tab key through a panel's fields and buttons. Enter presses the button that it has reached.</summary>
public sealed class ZrSDKTabOperation : Component
{
    private SceneObject? rootObj;

    /// <summary>
    /// As of the last frame: a field with the focus moves it on by itself, before this component hears the key.
    /// </summary>
    private SceneObject? selectedObj;

    public void ResetItems(SceneObject root) => rootObj = root;

    public void SelectObj(SceneObject? control)
    {
        selectedObj.OrNull()?.Get<Button>()?.Chosen = false;
        Selection.Current = selectedObj = control;
        control?.Get<Button>()?.Chosen = true;
    }

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(KeyCode.Tab) && rootObj is { IsActiveInTree: true } panel)
            MoveOn(panel, Keyboard.Shift ? -1 : 1);
        else if (Selection.Current != selectedObj)
            SelectObj(Selection.Current);
        else if (Keyboard.WentDown(KeyCode.Return) || Keyboard.WentDown(KeyCode.KeypadEnter))
            selectedObj.OrNull()?.Get<Button>()?.Press();
    }

    // Listed at each press, since a view hides some of its controls only once it is shown.
    private void MoveOn(SceneObject panel, int step)
    {
        var lstObj = panel.GetAllInChildren<Control>()
            .Where(control => control is Button or InputField { Interactable: true })
            .Select(control => control.SceneObject)
            .ToList();
        if (lstObj.Count == 0)
            return;
        int index = lstObj.IndexOf(selectedObj!);
        SelectObj(lstObj[index < 0 ? 0 : (index + step + lstObj.Count) % lstObj.Count]);
    }
}
