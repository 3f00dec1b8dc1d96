namespace Arvenhold.Client.Net;

public static class ZrNetDefine
{
    /// <summary>How the error text for an outdated client begins; '#'-separated fields follow.</summary>
    public const string ERROR_VERSION = "ERROR_VERSION";

    public const string RPC_GET_CONFIG = "main.util_main.on_getConfig";
    public const string RPC_GET_LANG = "main.util_lang_client.on_update_lang_client";
}
