namespace Arvenhold.Client.Net;

public static class ZrNetDefine
{
    /// <summary>How the error text for an outdated client begins; '#'-separated fields follow.</summary>
    public const string ERROR_VERSION = "ERROR_VERSION";

    /// <summary>The disk has not taken what a call has done.</summary>
    public const string ERROR_DISK_FULL = "ERROR_DISK_FULL";

    /// <summary>The server's saves were damaged while it ran.</summary>
    public const string ERROR_SAVES_DAMAGED = "ERROR_SAVES_DAMAGED";

    public const string RPC_GET_CONFIG = "main.util_main.on_getConfig";
    public const string RPC_GET_LANG = "main.util_lang_client.on_update_lang_client";
}
