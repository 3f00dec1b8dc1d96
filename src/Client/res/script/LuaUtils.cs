namespace Arvenhold.Client.Res;

/// <summary>Does what takes a cast, or a generic or extension method, none of which a script has. For scripts only.</summary>
public static class LuaUtils
{
    /// <summary>An empty map for nothing, and none for what is no map.</summary>
    public static MessageMap? ObjectToLuaDic(object? obj) => obj == null ? [] : obj as MessageMap;

    /// <summary>An empty list for nothing, and none for what is no list.</summary>
    public static List<object?>? ObjectToLuaList(object? obj) => obj == null ? [] : obj as List<object?>;

    /// <summary>The entries whose keys are texts.</summary>
    public static MessageMap LuaTableToDic(object table)
    {
        var map = new MessageMap();
        foreach (var (key, value) in ScriptTable.EntriesOf(table))
        {
            if (key is string name)
                map[name] = value;
        }
        return map;
    }

    /// <summary>The values whose keys are whole numbers.</summary>
    public static List<object?> LuaTableToList(object table) =>
        [.. ScriptTable.EntriesOf(table).Where(entry => entry.Key is long).Select(entry => entry.Value)];

    public static Component? GetComponent(SceneObject target, Type type) =>
        target.Components.FirstOrDefault(type.IsInstanceOfType);

    public static void SetVector3Position(SceneObject target, float x, float y, float z) =>
        target.Transform.LocalPosition = new Vector3(x, y, z);

    public static void SetSceneObjectScale(SceneObject target, float scale) =>
        target.Transform.LocalScale = new Vector3(scale, scale, 1);

    public static void ShowTweenLocalMoveXAnimation(SceneObject target, float endValue, float time) =>
        target.Transform.TweenLocalPosition(Axis.X, endValue, time);

    public static string StrFormat(string format, string first, string second = "", string third = "", string fourth = "") =>
        string.Format(format, first, second, third, fourth);

    /// <summary>From min up to, but without, max.</summary>
    public static int LuaRandomInt(int min, int max) => Chance.Range(min, max);
}
