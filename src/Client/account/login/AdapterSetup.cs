namespace Arvenhold.Client.Account;

/// <summary>Sees to it that the adapter is initialised once in a process, by whichever screen comes first.</summary>
internal static class AdapterSetup
{
    static AdapterSetup() => World.Ended += () => HasStarted = false;

    /// <summary>False again after a failure.</summary>
    public static bool HasStarted { get; private set; }

    /// <param name="onDone">Gets the error text, empty on success.</param>
    public static void Run(ZrCallBackString onDone)
    {
        if (HasStarted)
        {
            onDone("");
            return;
        }

        HasStarted = true;
        LogonBase.inst.InitSDK((error, _) =>
        {
            HasStarted = string.IsNullOrEmpty(error);
            onDone(error ?? "");
        });
    }
}
