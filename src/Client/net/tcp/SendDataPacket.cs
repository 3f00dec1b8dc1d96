namespace Arvenhold.Client.Net;

/// <summary>The outgoing packet that the older data service keeps; the transport does not use it.</summary>
public sealed class SendDataPacket
{
    private static int _validated;

    static SendDataPacket() => World.Ended += () => _validated = 0;

    public bool NeedResend { get; set; }
    public bool IsValide { get; private set; }
    public ushort CmdMain { get; private set; }
    public ushort CmdSub { get; private set; }
    public string Json { get; private set; } = "";

    /// <summary>How many packets have been validated so far: the same number for every packet.</summary>
    public int ID => _validated;

    public void ValideSendDataPacket(ushort cmdMain, ushort cmdSub, string json, bool needResend)
    {
        CmdMain = cmdMain;
        CmdSub = cmdSub;
        Json = json;
        NeedResend = needResend;
        IsValide = true;
        _validated++;
    }

    public void InvalideSendDataPacket() => IsValide = false;
}
