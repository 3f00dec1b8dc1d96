using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    /// <summary>How screens make their rows, items and dialogs: a copy of a template, and its T (added when missing).</summary>
    /// <inheritdoc cref="AddSceneObjectChild"/>
    public static T? AddChild<T>(
        SceneObject? parent, string path, int siblingIndex = -1, string goName = "", bool isSetSizeZero = false)
        where T : Component =>
        AddSceneObjectChild(parent, path, siblingIndex, goName, isSetSizeZero).OrNull()?.GetOrAdd<T>();

    /// <summary>Makes a copy of a template at the parent's origin with scale 1.</summary>
    /// <param name="parent">None means the top level.</param>
    /// <param name="path">With ".prefab", ".template" or no ending.</param>
    /// <param name="siblingIndex">-1 leaves the copy last.</param>
    /// <param name="goName">Empty keeps the copy's own name.</param>
    /// <param name="isSetSizeZero">Zeroes the size delta, so that a stretched copy fills its parent.</param>
    /// <returns>Null, and an error log, when there is no such template.</returns>
    public static SceneObject? AddSceneObjectChild(
        SceneObject? parent, string path, int siblingIndex = -1, string goName = "", bool isSetSizeZero = false)
    {
        if (!path.EndsWith(".prefab", StringComparison.Ordinal) && !path.EndsWith(".template", StringComparison.Ordinal))
            path += ".prefab";
        if (ZrResources.Load<Template>(path) is not { } template)
            return Failed<SceneObject?>("没有找到此预置：" + path, null);

        var copy = template.Instantiate(parent.OrNull()?.Transform);
        if (copy.Rect == null)
            copy.Transform.Rotation = Quaternion.Identity;
        TransformHelper.Place(copy, siblingIndex, goName, isSetSizeZero);
        return copy;
    }

    public static void SetParent(SceneObject child, SceneObject parent)
    {
        child.Transform.SetParent(parent.Transform);
        child.Transform.NormalizeLocal();
    }

    /// <summary>Takes the game's own components off the object, leaving the engine's, and adds a new one.</summary>
    public static T DestroyOldScriptsAndAddNew<T>(SceneObject go) where T : Component
    {
        foreach (var component in go.Components.ToArray())
        {
            if (component.GetType().Assembly != typeof(Component).Assembly)
                component.Remove();
        }

        return go.Add<T>();
    }

    /// <summary>Unless they go at once, the old children are still counted until the end of the frame.</summary>
    public static void ClearAllOldContents(Transform contentAnchor, bool clearImmedatia = false, params string[] exceptGoNames)
    {
        if (contentAnchor.Children.Count == 0)
            return;
        Log.Info("还有旧的内容，现在把它们去掉");
        foreach (var child in contentAnchor.Children.ToArray())
        {
            if (!exceptGoNames.Contains(child.SceneObject.Name))
                TransformHelper.Destroy(child.SceneObject, clearImmedatia);
        }
    }

    public static bool IsNull([NotNullWhen(false)] Component? component) => component == null || component.SceneObject == null;

    public static bool IsNull([NotNullWhen(false)] SceneObject? go) => go == null;

    /// <summary>An empty hook: a channel's script replaces it to report the event.</summary>
    public static void SetCustEvent(int custEventNum)
    {
    }

    /// <summary>Whether no request is under way.</summary>
    public static bool noNet() => DataHelper.GetNetState() == DataHelper.NetState.Idle;

    /// <summary>Only a script can open a dialog of that name.</summary>
    public static bool hasStoryGuideDialog() => SceneObject.Find("StoryGuideDialog(Clone)") != null;
}
