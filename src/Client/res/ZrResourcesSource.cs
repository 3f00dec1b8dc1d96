using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Res;

/// <summary>
/// Lets a library load assets without knowing from where. It derives its own source, with itself as
/// <typeparamref name="T"/>, and so has a delegator of its own.
/// </summary>
public class ZrResourcesSource<T>
{
    private static ZrResourcesDelegator? _delegator;

    static ZrResourcesSource() => World.Ended += () => _delegator = null;

    public static void SetDelegator(ZrResourcesDelegator? delegator) => _delegator = delegator;

    [MemberNotNullWhen(true, nameof(_delegator))]
    public static bool CheckInstance() => _delegator != null;

    public static Asset? Load(string path) => Delegator(null)?.OnLoad(path);

    public static Asset? Load(string path, Type type) => Delegator(null)?.OnLoad(path, type);

    public static U? Load<U>(string path) where U : Asset => Load(path, typeof(U)) as U;

    public static void LoadAsync(string path, Action<Asset?>? callback) => Delegator(callback)?.OnLoadAsync(path, callback);

    public static void LoadAsync(string path, Type type, Action<Asset?>? callback) =>
        Delegator(callback)?.OnLoadAsync(path, type, callback);

    public static void LoadAsync<U>(string path, Action<Asset?>? callback) where U : Asset =>
        LoadAsync(path, typeof(U), callback);

    public static void LoadBatched(string path, bool async, Action<Asset?>? callback) =>
        Delegator(callback)?.OnLoadBatched(path, async, callback);

    public static void LoadBatched(string path, Type type, bool async, Action<Asset?>? callback) =>
        Delegator(callback)?.OnLoadBatched(path, type, async, callback);

    public static void LoadBatched<U>(string path, bool async, Action<Asset?>? callback) where U : Asset =>
        LoadBatched(path, typeof(U), async, callback);

    /// <summary>The delegator; without one, the load fails here and now.</summary>
    private static ZrResourcesDelegator? Delegator(Action<Asset?>? callback)
    {
        if (CheckInstance())
            return _delegator;
        Log.Error("delegator is null, please SetInstance() first");
        callback?.Invoke(null);
        return null;
    }
}
