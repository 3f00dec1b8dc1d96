/*
 * Looks up a child by path and reads or changes it in one call. GetChild resolves the object, and
 * Find then takes the component that the text and colour helpers need. A miss is logged rather
 * than thrown: setters then do nothing, and GetText returns an empty string.
 */
namespace Arvenhold.Client.UI;

/// <summary>A base for helpers that address children by path. An empty or unknown path stands for the parent.</summary>
public class Controller : Component
{
    public static SceneObject GetChild(SceneObject goParent, string path)
    {
        var child = path == "" ? goParent : ZrObjectFinder.FindChild(goParent, path);
        if (child == null)
            Log.Error($"{goParent.Name} has no child \"{path}\".");
        return child ?? goParent;
    }

    /// <summary>
    /// Because of GetChild's fallback, an unknown path switches the parent itself.
    /// </summary>
    public static void SetActive(SceneObject goParent, string path, bool isActive) => GetChild(goParent, path).Active = isActive;

    public static void AddChild(SceneObject parent, string path, SceneObject child)
    {
        child.Transform.SetParent(GetChild(parent, path).Transform);
        // Reset after the parent is set, since local values count from it.
        child.Transform.LocalScale = Vector3.One;
        child.Transform.LocalPosition = Vector3.Zero;
    }

    public string GetText(SceneObject goParent, string path) => Find<Text>(goParent, path)?.Value ?? "";

    public void SetText(SceneObject goParent, string path, string text) => Find<Text>(goParent, path)?.SetText(text);

    public void SetText(SceneObject goParent, string path, int text) => SetText(goParent, path, text.ToString());

    public void SetSpriteColor(SceneObject goParent, string path, Color color) => Find<Image>(goParent, path)?.Color = color;

    /// <summary>
    /// An unknown path makes this search the parent, so one call can log two errors.
    /// </summary>
    private static T? Find<T>(SceneObject goParent, string path) where T : Component
    {
        var found = GetChild(goParent, path).Get<T>();
        if (found == null)
            Log.Error($"Can not Get Component [ {typeof(T).Name} ]");
        return found;
    }
}
