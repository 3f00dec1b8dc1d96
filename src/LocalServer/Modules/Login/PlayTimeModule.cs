/*
 * Tells the client a user's age group, time online and next notice. Users without an entry from
 * the console are adults who have been online for 0 seconds at each call. Entries are held in
 * memory by user id and end with the process.
 */
using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>This server checks nobody's age: everybody is an adult, unless the console says otherwise.</summary>
[Module("main.logic_fatigueSys")]
public sealed class PlayTimeModule(Players players, TimeProvider time)
{
    private enum Age { Unknown, Minor, Adult }

    private const long Hour = 3600;

    private readonly Dictionary<string, (Age Age, DateTimeOffset OnlineSince)> _limited = [];

    [Route("on_checkPlayerOnlineTime")]
    public MessageMap Check(Call call)
    {
        var now = time.GetUtcNow();
        var (age, since) = _limited.GetValueOrDefault(call.Uid, (Age.Adult, now));
        var online = (long)(now - since).TotalSeconds;
        // Notices fall on full hours, and from three hours on, on half hours. At 4000 seconds
        // online the next is 3600 - 400 = 3200 seconds away; at 11000 it is 1800 - 200 = 1600.
        var interval = online < 3 * Hour ? Hour : Hour / 2;
        return new()
        {
            ["type"] = (int)age,
            ["totalOnline"] = online,
            ["nextTipTime"] = now.ToUnixTimeSeconds() + interval - online % interval,
        };
    }

    [ConsoleCommand("playtime PLAYER unknown|minor|adult HOURS", "gives a player an age and a play time, for the notices")]
    public string Set(string arguments)
    {
        if (arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var pid, var ageText, var hoursText]
            || !Enum.TryParse(ageText, ignoreCase: true, out Age age)
            || !double.TryParse(hoursText, CultureInfo.InvariantCulture, out var hours) || hours is not (>= 0 and <= 24))
        {
            throw new Refusal("Give a player's id, an age and up to 24 hours.");
        }

        var player = players.Find(pid) ?? throw new Refusal($"There is no player {pid}.");
        // Keeps a start set back by the hours, not the hours themselves, so the play time goes on
        // growing between calls.
        _limited[player.Uid] = (age, time.GetUtcNow().AddHours(-hours));
        return "Done. Clients ask only while the switch IsOpenFatigueSys lists their product.";
    }
}
