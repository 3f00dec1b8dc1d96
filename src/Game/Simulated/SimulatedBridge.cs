namespace Arvenhold.Game;

/// <summary>
/// Stands for all native services of a channel's edition. It answers each call by its name from a script, logs the device's
/// one user in without a question, and asks the player wherever a real service would take money or time.
/// </summary>
public sealed partial class SimulatedBridge : INativeBridge
{
    private const string Nickname = "Wanderer";

    private readonly Dictionary<(string Service, string Method), Func<object?[], object?>> _script = [];
    private readonly string _channel;

    public SimulatedBridge(string channel)
    {
        _channel = channel;
        ScriptAndroid();
        ScriptUC();
        ScriptDesktopKits();
        ScriptStores();
        ScriptAdsAndSharing();
    }

    /// <summary>While set, every login fails and every question is answered with no.</summary>
    public bool Refuses { get; set; }

    /// <summary>The same for a data folder at every start, and another for each channel.</summary>
    public string Account => Simulation.AccountPrefix + Simulation.Md5(_channel + Device.Id)[..12];

    public string Token => Simulation.TokenOf(Account);

    private static ChannelKeys Keys => ChannelSettings.Current;

    private static SceneObject? Adapter => Startup.inst?.SceneObject;

    private static string Refusal => LangDicChannels.simulatedRefusal.value;

    public object? Call(string service, string method, params object?[] args) =>
        _script.GetValueOrDefault((service, method))?.Invoke(args);

    /// <summary>A simulated service's objects are its own name.</summary>
    public object? CallOn(object instance, string method, params object?[] args) => Call($"{instance}", method, args);

    /// <summary>
    /// Once the application object is there: says on screen what this is, and lets the local server play the web services.
    /// </summary>
    public void Show()
    {
        string server = "http://" + NetSettings.inst.VersionAddresses(AppBuildInfo.versionAddresses)[0];
        ChannelSettings.Current = Keys with { UCServer = server, UCTestServer = server };
        SimulationMark.Show(_channel, server);
        if (LogonBase.inst is LogonQQGame)
            ZrWebViewInterface.EmbeddedView = this;
    }

    private static void Answer(SceneObject? target, string operation, string message = "") =>
        World.Current.Post(() => NativeAnswers.Send(target, operation, message));

    /// <summary>What a service's own servers would tell the game's.</summary>
    private static void TellServer(string route, string key, string value) =>
        RpcClient.inst.RpcWithoutBack($"{Simulation.Module}.{route}", new MessageMap { [key] = value });

    private void Give(string service, string method, Func<object?[], object?> result) => _script[(service, method)] = result;

    private void On(string service, string method, Action<object?[]> work) => Give(service, method, args =>
    {
        work(args);
        return true;
    });

    private void Accept(string service, params string[] methods) =>
        Array.ForEach(methods, method => Give(service, method, _ => true));

    // Never inside the call, as no real service answers there.
    private void Ask(ZrLanguageKey<LangDicChannels> question, Action<bool> onAnswer) => World.Current.Post(() =>
    {
        if (Refuses)
            onAnswer(false);
        else
            AlertManager.ShowModal(question.value, () => onAnswer(true), () => onAnswer(false));
    });

    private void Sell(Action<bool> onAnswer) => Ask(LangDicChannels.simulatedPurchase, onAnswer);

    /// <summary>
    /// For a service that tells the game server of a payment, and the client no more than how it ended, if that.
    /// </summary>
    private void SellOrder(string orderId, Action<bool>? onAnswer = null) => Sell(isPaid =>
    {
        if (isPaid)
            TellServer("on_paid", "orderId", orderId);
        onAnswer?.Invoke(isPaid);
    });
}
