namespace Arvenhold.Protocol;

/// <summary>The constants of the TCP transport.</summary>
public static class TcpDefine
{
    public enum CRYPTOTYPE : byte { NONE, CUSTOM_SYM_1, CUSTOM_SYM_2 }

    public const byte TCP_NET_VER = 102;
    public const uint TCP_HEADSIZE = 16;

    /// <summary>The largest frame in either direction, header included.</summary>
    public const uint TCP_PACKAGE_SIZE = 81920;

    /// <summary>
    /// Milliseconds. Heartbeats are the server's business; the client answers, and hangs up when they stay away.
    /// </summary>
    public const int TCP_HEART_INTERVAL = 8000, TCP_HEART_TIMEOUT = 25000;

    /// <summary>The main command of heartbeats, pushes and server requests.</summary>
    public const ushort TCP_MAIN_CMD_KN = 0;

    public const ushort TCP_CMD_HEART = 1, TCP_BROAD_CAST = 2, TCP_REQUEST_CLIENT = 3;

    public const byte COMPRESSTYPE_NONE = 0, COMPRESSTYPE_ZIP = 1;

    /// <summary>Texts of more UTF-16 units than this are compressed.</summary>
    public const int COMPRESS_SIZE = 1024;
}

/// <summary>The commands under which remote calls and their replies travel.</summary>
public static class TCP_CLIENT_RPC_CMD
{
    public const ushort MAIN_CMD = 10, SUB_COMMON_CMD = 11;
}
