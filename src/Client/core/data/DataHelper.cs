using Timer = System.Timers.Timer;

namespace Arvenhold.Client.Core;

/// <summary>The network state that keyboard shortcuts look at. Only scripts move it away from idle.</summary>
public sealed class DataHelper
{
    public static int send_id = 1;
    public static Action<int, int, MessageMap>? onRequestSuccess;
    public static Action? onRequestError;
    public static bool kickOut;
    public static MessageMap? dicRechargeSuccuss;

    public readonly SendDataPacket dataPacketToSend = new();
    public Action? onConnectedSuccess;
    public Timer? timerWaitResponse;
    public Timer? timerWaitConnect;

    static DataHelper() => World.Ended += () =>
    {
        send_id = 1;
        kickOut = false;
        netState = NetState.Idle;
        onRequestSuccess = null;
        onRequestError = null;
        dicRechargeSuccuss = null;
    };

    private DataHelper()
    {
    }

    public enum NetState { Idle, Connecting, ReConnecting, Sending, ConnectedError }

    public static NetState netState { get; internal set; }

    public static DataHelper GetInstance() => World.Single<DataHelper>();

    /// <summary>An error is reported once; the state is idle from then on.</summary>
    public static NetState GetNetState()
    {
        var state = netState;
        if (state == NetState.ConnectedError)
            netState = NetState.Idle;
        return state;
    }

    /// <summary>For scripts only.</summary>
    public void KickOut() => kickOut = true;

    /// <summary>For scripts only.</summary>
    public void RechargeSuccussPush(string sJson) => dicRechargeSuccuss = MessageJson.Read(sJson) as MessageMap;

    public void Clear()
    {
        onRequestSuccess = null;
        onRequestError = null;
        onConnectedSuccess = null;
        netState = NetState.Idle;
        dataPacketToSend.InvalideSendDataPacket();
        timerWaitResponse?.Close();
        timerWaitConnect?.Close();
    }

    /// <summary>For scripts only.</summary>
    public List<string> SplitOverLengthText(string text, int contentId, int cellLength) =>
        [.. text.Chunk(cellLength).Select(piece => new string(piece))];
}
