namespace Arvenhold.Client.Net;

/// <summary>
/// The way to the game servers. A call ends with exactly one of its callbacks, on the main thread: the reply's data, or an
/// error text that is either the server's "errmsg" or the client's own.
/// </summary>
public sealed partial class RpcClient : Component
{
    /// <summary>Shows a wait box, a plain one for a null or empty text, and returns its id.</summary>
    public delegate string? CallBackShowUI(string? sValue);

    public delegate void CallBackHideUI(string? uiUUID);

    public const string SESSION_EXPIRED = "SESSION_EXPIRED";
    public const string SIGN_ERROR = "SIGN_ERROR";

    private string _uid = "";
    private string _token = "";
    private string _language = "";
    private int _checkInterval = 1;
    private int _checkTimeout = 8;
    private CallBackShowUI? _onShowInfo;
    private CallBackHideUI? _onHideInfo;
    private float _testDelay;
    private QvTcpClientManager? _tcpM;

    public static RpcClient inst => Resident.Of<RpcClient>();

    /// <summary>The connection was lost, or an attempt to make it failed. It is tried again by itself.</summary>
    public event ZrCallBackVoid? OnDisconnected;

    public event ZrCallBackVoid? OnReconnected;

    /// <summary>A reply said <see cref="SESSION_EXPIRED"/> or <see cref="SIGN_ERROR"/>.</summary>
    public event RpcCommon.CallBackSpecialError? OnSpecialError;

    /// <summary>Start-up has reached a connector, so calls may be made.</summary>
    public bool IsInitSuccuss { get; private set; }

    public bool isConnected => _tcpM is { IsConnected: true };

    internal bool HasFallenSilent => _tcpM is { HasFallenSilent: true };

    /// <summary>There is a session to sign calls with.</summary>
    public bool IsVerified => _token != "";

    public int TimeZoneOffset { get; private set; }

    /// <summary>The connector's clock, kept by its heartbeats; 0 before the first.</summary>
    public long ServerTimeMS => _tcpM?.ServerTime ?? 0;

    public long ServerTime => ServerTimeMS / 1000;

    /// <summary>The main server's clock. The application object polls and advances it.</summary>
    public long MainServerTimeMS { get; set; }

    public long MainServerTime => MainServerTimeMS / 1000;

    /// <summary>For debugging: seconds by which replies and pushes are put off. Like a slow line, it ignores a pause.</summary>
    public float TestDelay
    {
        set => _testDelay = value;
    }

    internal int Logouts { get; private set; }

    /// <summary>The call under way for each owner and topic that allows only one.</summary>
    internal Dictionary<(object Owner, string Topic), OwnedCall> OwnedCalls { get; } = [];

    /// <summary>
    /// How screens and systems call and listen, so that nothing reaches them late or goes out twice, and a lost line only delays
    /// it. See <see cref="GameSession"/>.
    /// </summary>
    /// <param name="owner">A component or scene object, or any other object that stands for a system.</param>
    public static Caller For(object owner) => new(owner);

    /// <summary>Takes the login reply's session. The interval of the time-out sweep and the time-out are in seconds.</summary>
    public void SetupUid(string? uid, string? token, int checkInterval, int checkTimeout, int timeZoneOffset)
    {
        _uid = uid ?? "";
        _token = token ?? "";
        _checkInterval = checkInterval;
        _checkTimeout = checkTimeout;
        TimeZoneOffset = timeZoneOffset;
    }

    public bool HasUid => _uid != "";

    public void ClearUid()
    {
        _uid = "";
        _token = "";
    }

    /// <summary>Forgets the session, and with it all calls that were made through <see cref="For"/>.</summary>
    public void LogOut()
    {
        ClearUid();
        Logouts++;
        OwnedCalls.Clear();
        GameSession.inst.End();
    }

    public void SetupWaitUI(CallBackShowUI? onShowInfo, CallBackHideUI? onHideInfo)
    {
        _onShowInfo = onShowInfo;
        _onHideInfo = onHideInfo;
    }

    public void SetLanguage(ZrLanguage.Language language) => _language = language.ToString();

    /// <summary>Ends a call: hides its wait box, then reports the error if there is a callback for it.</summary>
    public void ProcessResult(string rpcCmd, string? internelWaitUUID, ZrCallBackString? cbError = null, string cbErrorMsg = "")
    {
        if (internelWaitUUID != null)
            _onHideInfo?.Invoke(internelWaitUUID);
        try
        {
            cbError?.Invoke(cbErrorMsg);
        }
        catch (Exception error)
        {
            Log.Error($"【ERROR】请检查此命令的失败逻辑处理：{rpcCmd}，失败回调的逻辑处理出错", error);
        }
    }

    /// <summary>Raises <see cref="OnSpecialError"/> if the text is one of its two codes.</summary>
    public void ProcessSpecialError(string errmsg)
    {
        // A screen that fades out after a logout may still call, which must not log the player in again.
        if (errmsg is not (SESSION_EXPIRED or SIGN_ERROR) || (Logouts > 0 && !IsVerified))
            return;
        Log.Error(errmsg);
        var text = RpcCommon.BuiltinText(
            errmsg == SIGN_ERROR ? "LOGIN_FAIL_OR_ELSEWHERE_LOGIN" : "CONNECT_FAIL_OUT_OF_RETRY_TIMES");
        Listeners.Each(OnSpecialError, (errmsg, text), static (listener, error) => listener(error.errmsg, error.text));
    }

    private bool RefuseBeforeInit(string rpcCmd, ZrCallBackString? cbError)
    {
        if (IsInitSuccuss)
            return false;
        Log.Error("还没有初始化完成，不能发起请求！请求命令：" + rpcCmd);
        cbError?.Invoke("ERROR: HAVE NOT INIT");
        return true;
    }

    private void judgeTestDelay<T>(Action<T> handle, T message)
    {
        if (_testDelay > 0)
            StartTask(Later(Wait.RealSeconds(_testDelay), handle, message));
        else
            handle(message);
    }

    internal void After(float seconds, Action action) =>
        StartTask(Later(Wait.RealSeconds(seconds), static action => action(), action));

    private static IEnumerator Later<T>(Wait wait, Action<T> action, T argument)
    {
        yield return wait;
        action(argument);
    }
}
