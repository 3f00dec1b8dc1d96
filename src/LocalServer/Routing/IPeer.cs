namespace Arvenhold.LocalServer;

/// <summary>A client that the server can speak to unasked.</summary>
public interface IPeer
{
    bool IsOpen { get; }

    /// <summary>Queues the frame without waiting. False when it is too long to send.</summary>
    bool Send(Frame frame);
}

internal static class PeerMessages
{
    public static Frame Push(string name, object? data) => new(TcpDefine.TCP_MAIN_CMD_KN, TcpDefine.TCP_BROAD_CAST,
        MessageJson.Write(new MessageMap { ["cmd"] = name, ["data"] = data }));

    public static Frame Request(string sendId, string name, object? data) => new(TcpDefine.TCP_MAIN_CMD_KN,
        TcpDefine.TCP_REQUEST_CLIENT, MessageJson.Write(new MessageMap { ["sendId"] = sendId, ["cmd"] = name, ["data"] = data }));

    public static Frame Reply(Reply reply) => new(TCP_CLIENT_RPC_CMD.MAIN_CMD, TCP_CLIENT_RPC_CMD.SUB_COMMON_CMD, reply.ToJson());
}
