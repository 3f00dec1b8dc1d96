/*
 * Separates asset users from the place assets come from, with a default that passes each call to
 * ZrResources. Loads come in three forms: at once, asynchronous and batched, each with or without
 * an asset type. With the default, an asynchronous callback can run before the call returns if the
 * asset is cached, while a batched one waits its turn even then.
 */
namespace Arvenhold.Client.Res;

/// <summary>Where a <see cref="ZrResourcesSource{T}"/> gets its assets. Callbacks get null for a failed load.</summary>
public abstract class ZrResourcesDelegator
{
    public abstract Asset? OnLoad(string path);
    public abstract Asset? OnLoad(string path, Type type);
    public abstract void OnLoadAsync(string path, Action<Asset?>? callback);
    public abstract void OnLoadAsync(string path, Type type, Action<Asset?>? callback);
    public abstract void OnLoadBatched(string path, bool async, Action<Asset?>? callback);
    public abstract void OnLoadBatched(string path, Type type, bool async, Action<Asset?>? callback);
}

public sealed class ZrResourcesDefaultDelegator : ZrResourcesDelegator
{
    public override Asset? OnLoad(string path) => ZrResources.Load(path);

    public override Asset? OnLoad(string path, Type type) => ZrResources.Load(path, type);

    public override void OnLoadAsync(string path, Action<Asset?>? callback) =>
        ZrResources.LoadAsync(path, ConvertCallback(callback));

    public override void OnLoadAsync(string path, Type type, Action<Asset?>? callback) =>
        ZrResources.LoadAsync(path, type, ConvertCallback(callback));

    public override void OnLoadBatched(string path, bool async, Action<Asset?>? callback) =>
        ZrResources.LoadBatched(path, async, ConvertCallback(callback));

    public override void OnLoadBatched(string path, Type type, bool async, Action<Asset?>? callback) =>
        ZrResources.LoadBatched(path, type, async, ConvertCallback(callback));

    /// <summary>
    /// ZrResources has its own delegate type, so the callback is wrapped. The wrapper is never
    /// null, and a null callback simply drops the result.
    /// </summary>
    private static ZrResources.OnFinishLoad ConvertCallback(Action<Asset?>? callback) => asset => callback?.Invoke(asset);
}
