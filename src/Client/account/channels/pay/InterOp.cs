namespace Arvenhold.Client.Account;

/// <summary>Numbered messages to and from the application that hosts the Windows store editions.</summary>
public static class InterOp
{
    public delegate string? MessageOpData(int messageID, string? message);

    private static MessageOpData? _nativeDelegate;

    static InterOp() => World.Ended += () => _nativeDelegate = OnReceivedMessage = null;

    /// <summary>The host's entry, which it gives in return for the game's. Null without a host.</summary>
    public static MessageOpData? NativeDelegate => _nativeDelegate ??=
        ZrUtils.Native.Call(NativeService.WindowsHost, "Register", new MessageOpData(Fun_CallBack)) as MessageOpData;

    /// <summary>The host calls it on any thread.</summary>
    public static MessageOpData? OnReceivedMessage { get; private set; }

    public static void Init(MessageOpData onReceivedMessage) => OnReceivedMessage = onReceivedMessage;

    public static string? SendMessageToNative(int messageID, string? message)
    {
        if (NativeDelegate is { } host)
            return host(messageID, message);
        Log.Warning("The registration entry point of the library \"InterOp\" was not found.");
        return null;
    }

    public static string? Fun_CallBack(int messageID, string? message) => OnReceivedMessage?.Invoke(messageID, message);

    /// <summary>Sends, logs the immediate answer, and says whether there is a host from which the real one can come.</summary>
    internal static bool Request(UWPCNInputManager.InterOpCommand command, string? message)
    {
        Log.Info($"{command}: {SendMessageToNative((int)command, message)}");
        return _nativeDelegate != null;
    }
}
