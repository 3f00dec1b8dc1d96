/*
 * Carries named values for a channel's kit in a plain dictionary, with the key names kept together
 * as constants so that callers spell them alike.
 */
namespace Arvenhold.Client.Account;

/// <summary>The values of one call to a channel's kit, by the names in <see cref="SDKParamKey"/>.</summary>
public sealed class SDKParams : Dictionary<string, object?>;

/// <summary>
/// Keys are compared by exact case, so "roleId" and "roleID" would be two entries.
/// </summary>
public static class SDKParamKey
{
    public const string ROLE_ID = "roleId", ROLE_NAME = "roleName", ROLE_LEVEL = "roleLevel", ROLE_CTIME = "roleCTime";
    public const string ZONE_ID = "zoneId", ZONE_NAME = "zoneName", GRADE = "grade";
    public const string CALLBACK_INFO = "callbackInfo", AMOUNT = "amount", SERVER_ID = "serverId", NOTIFY_URL = "notifyUrl";
    public const string CP_ORDER_ID = "cpOrderId", ACCOUNT_ID = "accountId", SIGN_TYPE = "signType", SIGN = "sign";
    public const string DEBUG_MODE = "debugMode", GAME_PARAMS = "gameParams", GAME_ID = "gameId";
    public const string ENABLE_PAY_HISTORY = "enablePayHistory", ENABLE_USER_CHARGE = "enableUserCharge";
    public const string ORIENTATION = "orientation";
    /// <summary>
    /// These prefixed names are aliases, not further keys: STRING_ROLE_ID and ROLE_ID are both
    /// "roleId", so assigning through one overwrites the value set through the other.
    /// </summary>
    public const string STRING_ROLE_ID = ROLE_ID, STRING_ROLE_NAME = ROLE_NAME;
    public const string LONG_ROLE_LEVEL = ROLE_LEVEL, LONG_ROLE_CTIME = ROLE_CTIME;
    public const string STRING_ZONE_ID = ZONE_ID, STRING_ZONE_NAME = ZONE_NAME;
    public const string INFO = "info", USE_SANDBOX = "useSandBox";
}
