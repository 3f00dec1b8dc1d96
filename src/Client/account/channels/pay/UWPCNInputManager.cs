namespace Arvenhold.Client.Account;

/// <summary>The three services of the Chinese Windows store edition's host. Each call says whether there is a host.</summary>
public sealed class UWPCNInputManager : Component
{
    public enum InterOpCommand : byte { BuyAndFulfillProduct = 1, TextEntered = 2, ShowTextBox = 4,
        BuyAndFulfillProductByIap = 5 }

    private World _world = null!;
    private ZrCallBackString? _showInputCallBack;

    public static UWPCNInputManager Instance => InitInstance();

    public static UWPCNInputManager InitInstance() => Resident.Of<UWPCNInputManager>();

    public bool ZrPay(string payUrl) => InterOp.Request(InterOpCommand.BuyAndFulfillProduct, payUrl);

    public bool UWPIap(string payInfo) => InterOp.Request(InterOpCommand.BuyAndFulfillProductByIap, payInfo);

    /// <summary>For scripts only.</summary>
    /// <param name="callBack">Gets what was typed, once. It replaces that of an earlier box.</param>
    public bool ShowNativeTextBox(ZrCallBackString callBack)
    {
        _showInputCallBack = callBack;
        return InterOp.Request(InterOpCommand.ShowTextBox, null);
    }

    /// <summary>On any thread.</summary>
    public string? Fun_OnReceiveNativeMessage(int messageID, string? message)
    {
        _world.Post(() => Handle(messageID, message ?? ""));
        return null;
    }

    protected override void OnAwake()
    {
        _world = World.Current;
        InterOp.Init(Fun_OnReceiveNativeMessage);
    }

    private void Handle(int messageID, string message)
    {
        const int page = (int)InterOpCommand.BuyAndFulfillProduct, store = (int)InterOpCommand.BuyAndFulfillProductByIap;
        if (messageID == (int)InterOpCommand.TextEntered)
            Interlocked.Exchange(ref _showInputCallBack, null)?.Invoke(message);
        else if (messageID is page or store && message == ZrUwpIap.Failure)
            ZrUwpCNPay.inst.OnPayFailed(message);
        else if (messageID == page)
            ZrUwpCNPay.inst.OnPaySuccessed(message);
        else if (messageID == store)
            ZrUwpCNPay.inst.OnIapPaySuccessed(message);
    }
}

/// <summary>Puts the text of the host's box into the input field beside it. For scripts only.</summary>
public sealed class UWPCNInputCtrl : Component
{
    private InputField? _inputUI;

    public void ShowInput(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        if (_inputUI == null)
            Log.Error("没有InputField");
        else
            _inputUI.Value = text;
    }

    protected override void OnStart() => _inputUI = SceneObject.Get<InputField>();
}
