/*
 * Holds the announcements in memory and brings them to players in two ways. Announce pushes a new
 * one to the sessions that are online, and Running answers clients that ask, leaving out those
 * past their stop time. Both send the same message, in which state 1 means rolling and 0 stopped.
 */
namespace Arvenhold.LocalServer;

/// <summary>The announcements that scroll across the top of every player's screen.</summary>
[Module("logon.logic_notice")]
public sealed class RollNoticeModule(Sessions sessions, TimeProvider clock)
{
    private const int SecondsBetweenRolls = 60;
    private const int SecondsOfLife = 600;

    private readonly List<Notice> _notices = [];

    private long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    [Route("on_getRollNotice")]
    public List<object?> Running() =>
        [.. _notices.Where(notice => notice.StopTime > Now).Select(notice => notice.ToMessage(state: 1))];

    [ConsoleCommand("notice [TEXT]", "rolls the text over every screen for ten minutes; without a text, stops all notices")]
    public string Announce(string text)
    {
        if (text == "")
        {
            // The stop messages carry the ids of the notices, so they must go out before the list
            // is cleared.
            _notices.ForEach(notice => Push(notice, state: 0));
            _notices.Clear();
            return "The notices stop.";
        }

        // The stop time is in Unix seconds, like Now, with which Running compares it.
        _notices.Add(new Notice(Guid.NewGuid().ToString(), text, Now + SecondsOfLife));
        Push(_notices[^1], state: 1);
        return "The notice is rolling.";
    }

    private void Push(Notice notice, int state)
    {
        foreach (var session in sessions.Online)
            session.Push("BROADCAST_ROLL_NOTICE_EX", notice.ToMessage(state));
    }

    private sealed record Notice(string Id, string Text, long StopTime)
    {
        public MessageMap ToMessage(int state) => new()
        {
            ["content"] = Text,
            ["stopTime"] = StopTime,
            ["interval"] = SecondsBetweenRolls,
            ["uuid"] = Id,
            ["state"] = state,
        };
    }
}
