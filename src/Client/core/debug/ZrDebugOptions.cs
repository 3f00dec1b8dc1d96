using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Core;

/// <summary>
/// A set of debug switches, as public fields of a component. A debug build keeps the first one that wakes for the whole run; a
/// release build has the class defaults, unless the current scene carries a component of the set.
/// </summary>
public abstract class ZrDebugOptions<T> : Component where T : ZrDebugOptions<T>, new()
{
    private static T? _debugInstance;
    private static T? _defaultInstance;

    public static bool IsInDebugMode => AppBuildInfo.buildType == ZrBuildType.Debug;

    /// <summary>Never null: without a component in the scenes one is made, in a debug build from the settings file.</summary>
    public static T instance => (IsInDebugMode ? _debugInstance : _defaultInstance).OrNull() ?? CreateDefaultInstance();

    public static T CreateDefaultInstance()
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.KeepAcrossScenes();
        var options = holder.Add<T>();
        if (IsInDebugMode)
            DebugSettings.Fill(options);
        return options;
    }

    protected override void OnAwake()
    {
        if (!IsInDebugMode)
        {
            _defaultInstance = (T)this;
        }
        else if (_debugInstance != null && _debugInstance != this)
        {
            SceneObject.Destroy();
        }
        else
        {
            _debugInstance = (T)this;
            SceneObject.KeepAcrossScenes();
        }
    }
}
