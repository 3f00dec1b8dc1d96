namespace Arvenhold.Client.Account;

public enum ShareState { Success, Fail, Cancel }

/// <param name="result">Has "msg" and "stack" after a failure.</param>
public delegate void ShareKitHandler(int requestId, ShareState state, int platform, MessageMap? result);

/// <summary>One picture, by its address or its path, with the list of platforms that the player chooses from.</summary>
public sealed record ShareContent(string? ImageUrl = null, string? ImagePath = null)
{
    private const int Image = 2, WeChat = 22, WeChatMoments = 23;

    public string Text => "Arvenhold";

    public string Title => "Arvenhold";

    public int ContentType => Image;

    public int[] Platforms => [WeChat, WeChatMoments];

    public Vector2 ListPosition => new(100, 100);
}

/// <summary>
/// Hands a picture to the edition's share kit. A screenshot is saved in any case, and the player is told where.
/// </summary>
public sealed class ZrShareSDK : Component
{
    private const string Folder = "screenshots";

    /// <summary>The kit's results that nobody waits for, and what is logged when they are good.</summary>
    private static readonly (string Handler, string Success)[] OtherResults =
    [
        ("authHandler", "authorize success !Platform :"),
        ("showUserHandler", "Get userInfo success !Platform :"),
        ("getFriendsHandler", "get friend list result :"),
        ("followFriendHandler", "Follow friend successfully !"),
    ];

    private ZrCallBackBool? finishCallBack;

    /// <summary>Without one, every share answers false.</summary>
    public bool HasKit { get; private set; }

    public void ShareToWeChat(ZrCallBackBool? finishCallBack)
    {
        this.finishCallBack = finishCallBack;
        if (int.TryParse(ConfigSystem.GetInstance().GetValueByKey("ShareTextureCount"), out int count) && count > 0)
            OnShareURL($"{ChannelSettings.Current.PictureHost}/NetPicture/DLC_{Chance.Range(0, count)}.jpg");
        else
            Finish(false);
    }

    /// <param name="finishScreenCaptureCallBack">The picture is taken, or could not be.</param>
    public void ShareToWeChatByScreenShot(ZrCallBackBool? finishCallBack, ZrCallBackVoid? finishScreenCaptureCallBack)
    {
        this.finishCallBack = finishCallBack;
        StartTask(Capture($"{Folder}/{Guid.NewGuid()}.png", OnCaptured));

        void OnCaptured(string? path)
        {
            finishScreenCaptureCallBack?.Invoke();
            if (path == null)
            {
                AlertManager.ShowMini(LangDicChannels.pictureNotSaved.value);
                Finish(false);
                return;
            }
            TellWhere(path);
            ScanFile(path);
            OnShare(path);
        }
    }

    /// <summary>Saves this frame into the data folder, under the name that it returns. For scripts only.</summary>
    public string ScreenShot()
    {
        string name = $"{Guid.NewGuid()}.png";
        StartTask(Capture(name, null));
        return name;
    }

    public void OnShareURL(string url) => Offer(new ShareContent(ImageUrl: url));

    public void OnShare(string path) => Offer(new ShareContent(ImagePath: path));

    /// <summary>Makes the files show in a phone's gallery.</summary>
    public void ScanFile(params string[] paths) =>
        ZrUtils.AndroidCallStatic("android.media.MediaScannerConnection", "scanFile", NativeService.Activity, paths, null, null);

    protected override void OnStart()
    {
        HasKit = Listen("shareHandler", (_, state, _, result) =>
        {
            LogResult(state, "share successfully - share result :" + MessageJson.Write(result), result);
            Finish(state == ShareState.Success);
        });
        foreach (var (handler, success) in HasKit ? OtherResults : [])
            Listen(handler, (_, state, platform, result) => LogResult(state, success + platform, result));
    }

    private static bool Listen(string name, ShareKitHandler handler) =>
        ZrUtils.Native.Call(NativeService.Share, name, handler) != null;

    private static void LogResult(ShareState state, string success, MessageMap? result) => Log.Info(state switch
    {
        ShareState.Success => success,
        ShareState.Cancel => "cancel !",
        _ => $"fail! throwable stack = {result?.TextOf("stack")}; error msg = {result?.TextOf("msg")}",
    });

    /// <param name="onSaved">Gets the file's path, or null when it could not be written.</param>
    private static IEnumerator Capture(string name, Action<string?>? onSaved)
    {
        yield return TaskWaits.EndOfFrame;
        var picture = ScreenGrab.Take();
        yield return null;
        string? path = Save(picture, name);
        picture.Destroy();
        onSaved?.Invoke(path);
    }

    private static string? Save(Texture picture, string name)
    {
        try
        {
            string path = DataFolder.PathOf(name);
            picture.SavePng(path);
            Log.Info("已截屏，图片保存地址：" + path);
            return path;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error("The screenshot could not be saved: " + failure.Message);
            return null;
        }
    }

    // Without a kit the folder is all that the player gets, so it stays until it has been read.
    private void TellWhere(string path)
    {
        string words = LangDicChannels.pictureSaved.Format(Path.GetDirectoryName(path));
        if (HasKit)
            AlertManager.ShowMini(words);
        else
            AlertManager.Show(words);
    }

    private void Offer(ShareContent content)
    {
        if (ZrUtils.Native.Call(NativeService.Share, "ShowPlatformList", content) == null)
            Finish(false);
    }

    private void Finish(bool hasSucceeded) => Interlocked.Exchange(ref finishCallBack, null)?.Invoke(hasSucceeded);
}
