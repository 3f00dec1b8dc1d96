/*
 * Translates the game's event names into those sent to Android and passes each on as one string,
 * the name and its JSON parameters parted by ";". Events that Translate does not list are dropped
 * without a log entry.
 */
namespace Arvenhold.Client.Account;

/// <summary>Hands events to the Android side, in place of <see cref="ZrAnalytics"/>. For scripts only.</summary>
public static class ZrAnalytics2Firebase
{
    public static void LogEvent(string eventStr, params object?[]? pars)
    {
        if (Translate(eventStr) is not var (name, keys))
            return;
        // Values are matched to keys by position: level_up with "A" and 12 gives character "A" and
        // level 12. Missing values become null and surplus ones are ignored.
        var parameters = new MessageMap(keys.Select((key, i) => KeyValuePair.Create(key, pars?.ElementAtOrDefault(i))));
        Listeners.Raise(() => ZrUtils.AndroidCall("FirebaseLogEvent", $"{name};{MessageJson.Write(parameters)}"));
    }

    private static (string Name, string[] Keys)? Translate(string eventStr) => eventStr switch
    {
        "zr_event_level_up" => ("level_up", ["character", "level"]),
        "zr_event_login" => ("login", ["sign_up_method"]),
        "zr_event_recharge" => ("add_payment_info", []),
        "zr_event_enter_game" or "zr_event_createPlayer" => (eventStr, ["character"]),
        "zr_event_open_shop" or "zr_event_cancel_purchase" or "zr_event_purchase_client_successed"
            or "zr_event_send_purchase_result_to_server_successed"
            or "zr_event_send_purchase_result_to_server_failed" => (eventStr, []),
        _ => null,
    };
}
