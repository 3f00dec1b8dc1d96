/*
 * Copies a scene object's state into input widgets and writes edits back to it. Initialize must
 * run before the first RefreshWithObject, which looks up the tag and layer among the lists'
 * options. RefreshWithObject sets the target, and the edit handlers change it through Modify,
 * which then raises onModified.
 */
using System.Globalization;

namespace Arvenhold.Client.Core;

/// <summary>Shows one scene object, and edits its name, active flag, tag, layer and placement.</summary>
public sealed class ZrDebugInspectorPanel : Component
{
    private const string NoTag = "Untagged";

    public Toggle activeToggle = null!;
    public InputField nameInputFiled = null!;
    public Dropdown tagDropdown = null!;
    public Dropdown layerDropdown = null!;

    /// <summary>
    /// Each has the fields for x, y and z. Position and rotation are the world's, the scale is the object's own.
    /// </summary>
    public InputField[] positionFields = [], rotationFields = [], scaleFields = [];

    /// <summary>
    /// The order matters: OnTagChanged uses the list's index to look up the tag here.
    /// </summary>
    public string[] tags = [];

    /// <summary>By number, from 0.</summary>
    public string[] layers = [];

    public Action<SceneObject>? onModified;
    public Action<SceneObject>? onWillChangeTarget;

    private SceneObject? _obj;

    public void Initialize()
    {
        tagDropdown.Options = tags;
        layerDropdown.Options = layers;
    }

    public void RefreshWithObject(SceneObject obj)
    {
        // Raised while _obj is still the old target; the argument is the new one.
        onWillChangeTarget?.Invoke(obj);
        _obj = obj;
        // Set silently, as the lists are below, so that showing an object does not count as
        // editing it.
        activeToggle.SetSilently(obj.Active);
        nameInputFiled.Value = obj.Name;
        // An empty tag is shown as "Untagged", and OnTagChanged turns that back into the empty
        // text.
        SetDropdownIndex(tagDropdown, obj.Tag == "" ? NoTag : obj.Tag);
        SetDropdownIndex(layerDropdown, layers.ElementAtOrDefault(obj.Layer));
        UpdateTransform(obj.Transform);
    }

    private void UpdateTransform(Transform shown)
    {
        Show(positionFields, shown.Position);
        Show(rotationFields, shown.EulerAngles);
        Show(scaleFields, shown.LocalScale);
    }

    private static void SetDropdownIndex(Dropdown list, string? text)
    {
        // IndexOf gives -1 for a text that is not listed, such as the null from a layer number
        // beyond the names; the selection then stays untouched.
        if (Array.IndexOf(list.Options, text) is >= 0 and int index)
            list.SetSilently(index);
    }

    private static void Show(InputField[] fields, Vector3 vector)
    {
        for (int i = 0; i < fields.Length; i++)
            fields[i].Value = vector[i].ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Reads all three fields, whichever was edited. With "1.5", "abc" and "2" over a current y of
    /// 4, the result is (1.5, 4, 2) and the second field shows 4 again.
    /// </summary>
    private static Vector3 Read(InputField[] fields, Vector3 current) => new(
        HandleInputNumber(fields[0], current.X), HandleInputNumber(fields[1], current.Y),
        HandleInputNumber(fields[2], current.Z));

    private static float HandleInputNumber(InputField field, float fallback)
    {
        // TryParse also accepts NaN and infinity, which must not get into a transform, hence the
        // second test.
        if (float.TryParse(field.Value, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number))
            return number;
        field.Value = fallback.ToString(CultureInfo.InvariantCulture);
        return fallback;
    }

    /// <summary>
    /// Only hides the panel; the target is kept.
    /// </summary>
    private void OnClickClose() => SceneObject.Active = false;

    private void OnActiveToggle(bool isOn) => Modify(obj => obj.Active = isOn);

    private void OnNameEndEdit(string name)
    {
        // An empty name is refused, and the field returns to the object's present name.
        if (name == "")
            nameInputFiled.Value = _obj.OrNull()?.Name ?? "";
        else
            Modify(obj => obj.Name = name);
    }

    private void OnTagChanged(int index) => Modify(obj => obj.Tag = tags[index] == NoTag ? "" : tags[index]);

    private void OnLayerChanged(int index) => Modify(obj => obj.Layer = index);

    private void OnPositionEndEdit() => Modify(obj => obj.Transform.Position = Read(positionFields, obj.Transform.Position));

    private void OnRotationEndEdit() =>
        Modify(obj => obj.Transform.EulerAngles = Read(rotationFields, obj.Transform.EulerAngles));

    private void OnScaleEndEdit() => Modify(obj => obj.Transform.LocalScale = Read(scaleFields, obj.Transform.LocalScale));

    private void Modify(Action<SceneObject> edit)
    {
        if (_obj == null)
            return;
        // Edits before notifying, so that listeners find the new state on the object.
        edit(_obj);
        onModified?.Invoke(_obj);
    }
}
