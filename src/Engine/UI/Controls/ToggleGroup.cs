namespace Arvenhold.Engine;

/// <summary>Keeps at most one of its toggles on.</summary>
public class ToggleGroup : Component
{
    /// <summary>Lets a click switch off the toggle that is on.</summary>
    public bool AllowNone;

    private readonly List<Toggle> _toggles = [];

    /// <summary>The toggle that is on.</summary>
    public Toggle? Current => _toggles.Find(static toggle => toggle != null && toggle.IsOn);

    internal void Join(Toggle toggle)
    {
        _toggles.RemoveAll(static member => member == null);
        _toggles.Add(toggle);
    }

    internal void Leave(Toggle toggle) => _toggles.Remove(toggle);

    internal void SwitchOthersOff(Toggle chosen, bool notify)
    {
        foreach (var child in Transform.Children)
            child.SceneObject.Get<Toggle>()?.JoinParentGroup();
        foreach (var toggle in _toggles.FindAll(member => member != null && member != chosen && member.IsOn))
            toggle.Set(false, notify);
    }
}
