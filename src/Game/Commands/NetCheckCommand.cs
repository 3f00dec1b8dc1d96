/*
 * Connects to the server as a client would, but without a window, and prints each step with the
 * seconds since the start. Run first waits in Connect, then fetches the server's switches once in
 * full and afterwards about once a second as a count. All waiting goes through RunUntil, which
 * runs the world's frames so that callbacks can arrive. The exit code is 0 if the connection stood
 * and the last call was answered.
 */
using System.Diagnostics;
using System.Text;

namespace Arvenhold.Game;

public sealed class NetCheckCommand : Command
{
    private const int VersionRequests = 5;
    private const double SecondsToConnect = 120;

    private readonly Stopwatch _watch = new();

    public override string Usage => "--net-check [SECONDS]";

    public override string Summary =>
        "Connects, prints every step and the server's switches; then calls once a second for that long.";

    public override int Run(Arguments arguments)
    {
        // Number would throw on a switch without a word, so the count is checked first; 0 seconds
        // skips the loop below.
        double seconds = arguments.Values("--net-check").Count > 0 ? arguments.Number("--net-check")!.Value : 0;
        using var world = GameWorld.Start(arguments);
        ZrLanguage.language = ZrLanguage.Language.en;
        _watch.Start();
        if (!Connect())
            return 1;

        bool isAnswered = FetchSwitches(data => MessageJson.Write(data));
        // Each round overwrites isAnswered, so an early failure is forgiven when the last call
        // succeeds.
        for (double end = Clock.RealTime + seconds; Clock.RealTime < end;)
        {
            RunUntil(() => false, 1);
            isAnswered = FetchSwitches(data => $"{(data as MessageMap)?.Count} switches");
        }
        return isAnswered ? 0 : 1;
    }

    private bool Connect()
    {
        var client = RpcClient.inst;
        bool hasGivenUp = false;
        AppBuildInfo.inst.InitBuildInfo();
        // Subscribed before Init, so that events during the connection are printed too.
        client.OnDisconnected += () => Print("Disconnected.");
        client.OnReconnected += () => Print("Reconnected.");
        client.Init(NetSettings.inst.VersionAddresses(AppBuildInfo.versionAddresses), AppBuildInfo.version, "en", VersionRequests,
            ShowProgress, ShowScript, null, GiveUp);
        // Ends on success, on giving up or after 120 seconds. The client's own flag then tells
        // success from the other two.
        RunUntil(() => client.IsInitSuccuss || hasGivenUp, SecondsToConnect);

        if (client is { IsInitSuccuss: true, GateData: { } line })
            Print($"Line: {line.connHost}, TCP {line.connTcpPort}, HTTP {line.connHttpPort}");
        return client.IsInitSuccuss;

        void ShowProgress(float progress, string text)
        {
            Print($"{progress:0.00} {text}");
            hasGivenUp |= progress >= 1; // Only maintenance fills the bar, and start-up ends there.
        }

        // The signature changes just the printed line: proceed is called either way.
        void ShowScript(string script, string signature, ZrCallBackVoid proceed)
        {
            bool isSigned = NetSettings.inst.IsSigned(Encoding.UTF8.GetBytes(script), signature);
            Print(script == "" ? "No start-up script."
                : $"A{(isSigned ? " signed" : "n unsigned")} start-up script of {script.Length} characters.");
            proceed();
        }

        void GiveUp(string error)
        {
            Print(error);
            hasGivenUp = true;
        }
    }

    /// <summary>
    /// The callbacks fill outcome, and describe runs for a successful answer alone.
    /// </summary>
    private bool FetchSwitches(Func<object?, string> describe)
    {
        (bool IsAnswer, string Text)? outcome = null;
        var request = RpcClient.inst.Rpc(
            ZrNetDefine.RPC_GET_CONFIG, null, data => outcome = (true, describe(data)), error => outcome = (false, error));
        // No time limit applies here: the wait ends when one of the two callbacks has run.
        RunUntil(() => outcome != null, double.MaxValue);

        var (isAnswer, text) = outcome!.Value;
        Print(isAnswer
            ? $"on_getConfig after {request!.__recvTime - request.__sendTime} ms: {text}"
            : $"on_getConfig failed: {text}");
        return isAnswer;
    }

    // On the wall clock although there is no window: the times that it prints and compares must be real ones.
    private void RunUntil(Func<bool> isDone, double seconds)
    {
        // isDone is tested before each frame, so a condition that already holds runs none.
        for (double end = Clock.RealTime + seconds; !isDone() && Clock.RealTime < end;)
        {
            Thread.Sleep(2);
            // The frame lasts as long as the world's clock lags behind the stopwatch, so delays do
            // not add up: at 3.010 s against 3.007 s it is 0.003 s.
            World.Current.RunFrame(_watch.Elapsed.TotalSeconds - Clock.RealTime);
        }
    }

    private void Print(string line) => Console.WriteLine($"{_watch.Elapsed.TotalSeconds,7:0.000} s  {line}");
}
