namespace Arvenhold.Client.Account;

/// <summary>What shows pages in place of the system's browser, where the host has such a thing.</summary>
public interface IEmbeddedWebView
{
    /// <param name="url">The first page.</param>
    /// <param name="headers">To be sent with it.</param>
    /// <param name="onPageStarted">To be told the address of every page that begins to load.</param>
    void Load(string url, IReadOnlyDictionary<string, string> headers, ZrCallBackString onPageStarted);
}

/// <summary>
/// Shows a web page of an outside service. The desktop has no web view, so the page opens in the system's browser, and a small
/// panel waits in the game until it is closed. What goes on in that browser, the game never learns.
/// </summary>
public sealed class ZrWebViewInterface : Component
{
    public delegate void ZrWebViewPageStartedDelegate(string url);

    public delegate void ZrWebViewClosedDelegate();

    private static ZrWebViewInterface? _inst;

    public SceneObject canvas = null!;
    public UIRect panel = null!;
    public Text Title = null!;
    public Text Hint = null!;

    private readonly Dictionary<string, string> _headers = [];
    private ZrWebViewPageStartedDelegate? onZrWebViewPageStarted;
    private ZrWebViewClosedDelegate? onZrWebViewClosed;

    static ZrWebViewInterface() => World.Ended += () => EmbeddedView = null;

    public static IEmbeddedWebView? EmbeddedView { get; set; }

    /// <summary>Makes the panel when there is none. It lasts until it is closed, and its callbacks with it.</summary>
    public static ZrWebViewInterface inst
    {
        get
        {
            if (Existing == null)
            {
                _inst = Assets.Load<Template>("ZrPrefabs/ZrWebView")!.Instantiate().GetInChildren<ZrWebViewInterface>()!;
                _inst.Init();
            }
            return _inst!;
        }
    }

    public static ZrWebViewInterface? Existing => _inst.OrNull();

    /// <summary>Hands an address such as a wallet's to its application; false when there is none for it.</summary>
    public static bool OpenApplicationUrl(string appUrl)
    {
        Log.Info("open app url:" + appUrl);
        return ZrUtils.Native.Call("com.qelo.zrsdkopenapp.ZrSDKOpenApp", "openApp", appUrl) is true;
    }

    public void Init()
    {
        canvas.KeepAcrossScenes();
        SetTitle("");
    }

    /// <summary>The page area never gets smaller than the panel's own words need.</summary>
    public ZrWebViewInterface Open(string url, int w = -1, int h = -1)
    {
        if (w >= 0 && h >= 0)
            panel.SizeDelta = Vector2.Max(panel.SizeDelta, new Vector2(w, h));
        canvas.Transform.SetAsLastSibling();
        if (EmbeddedView is { } view)
            view.Load(url, _headers, OnPageStarted);
        else
            Hint.SetText(Application.OpenAddress(url) ? LangDicAccount.pageInBrowser : LangDicAccount.noBrowser);
        return this;
    }

    public void Close()
    {
        if (Existing != this || this == null)
            return;
        _inst = null;
        canvas.Destroy();
        onZrWebViewClosed?.Invoke();
    }

    public void OnClickClose() => Close();

    public void SetTitle(string text) => Title.SetText(text == "" ? LangDicAccount.webPage.value : text);

    public void OnZrWebViewPageStarted(ZrWebViewPageStartedDelegate? callback) => onZrWebViewPageStarted = callback;

    public void OnZrWebViewClosed(ZrWebViewClosedDelegate? callback) => onZrWebViewClosed = callback;

    public void OnPageStarted(string url)
    {
        if (this != null && Existing == this)
            onZrWebViewPageStarted?.Invoke(url);
    }

    /// <summary>The system's browser takes no headers.</summary>
    public void SetHeaderField(string key, string value)
    {
        if (EmbeddedView == null)
            Log.Info("can not call SetHeaderField");
        else
            _headers[key] = value;
    }
}
