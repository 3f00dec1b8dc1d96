namespace Arvenhold.Client.Net;

/// <summary>One received message.</summary>
/// <param name="data">The decoded body; null when it could not be inflated.</param>
/// <param name="recvTick"><see cref="ZrUtils.Tick"/> when its last bytes came in.</param>
public sealed record TcpReadData(ushort mainCmd, ushort subCmd, string? data, int recvTick);

/// <summary>The connector line in use. A port of 0 means that the line has no such service.</summary>
public sealed record ConnData(string connHost, int connTcpPort, int connHttpPort, int connHttpsPort);

/// <summary>A message to pass around. For scripts only.</summary>
public sealed class SystemMessage
{
    public enum msgType { lt = 1, qc = 2 }

    public string msg = "";
    public int msg_s;
    public int msg_b;
}
