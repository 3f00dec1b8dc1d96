namespace Arvenhold.Engine;

// Tagged objects are listed by tag, so that one can be looked for in every frame.
public sealed partial class SceneObject
{
    private List<SceneObject>? _tagFellows;

    public string Tag
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _tagFellows?.TakeOut(this);
            _tagFellows = value == "" || IsDestroyed ? null : Tagged(value);
            _tagFellows?.Add(this);
        }
    } = "";

    /// <summary>
    /// The active object with that tag and, when one is given, that name; of several, the one that was tagged first.
    /// </summary>
    public static SceneObject? FindWithTag(string tag, string? name = null)
    {
        foreach (var candidate in Tagged(tag))
        {
            if ((name == null || candidate.Name == name) && candidate.IsActiveInTree)
                return candidate;
        }
        return null;
    }

    public static List<SceneObject> FindAllWithTag(string tag) => Tagged(tag).FindAll(candidate => candidate.IsActiveInTree);

    private static List<SceneObject> Tagged(string tag) =>
        World.Current.Tagged.TryGetValue(tag, out var objects) ? objects : World.Current.Tagged[tag] = [];
}
