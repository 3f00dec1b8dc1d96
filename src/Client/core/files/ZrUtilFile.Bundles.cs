namespace Arvenhold.Client.Core;

public static partial class ZrUtilFile
{
    public delegate void CallBackReadBundle(string? error, AssetBundle? bundle);

    /// <summary>A task that loads a bundle file of the application's folder or the data folder. For scripts only.</summary>
    public static IEnumerator ReadAssetBundle(
        string fullFilePath, CallBackReadBundle callbackFinish, ZrCallBackFloat? callbackProcess)
    {
        var request = BundleCache.Current.LoadFile(fullFilePath);
        while (!request.IsDone)
        {
            callbackProcess?.Invoke(request.Progress);
            yield return null;
        }
        callbackFinish(request.Bundle == null ? "加载文件失败：" + fullFilePath : null, request.Bundle);
    }
}
