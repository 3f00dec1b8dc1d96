/*
 * Replays a step file with one value in one server message damaged, and checks that the player can
 * still get home afterwards. A first run leaves the messages alone and lists every path and kind
 * as a Change; a selection of these is then tried, each in a run of its own. Only the message
 * number ties the runs together, so a replay has to send its messages in the same order for a
 * change to hit its target.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>Plays a step file with one value of one reply or push changed. See docs/steps.md for the long hunt.</summary>
public sealed class TamperingTests : GameTest
{
    private sealed record Change(int Message, string[] Path, string Kind)
    {
        public override string ToString() => $"message {Message}: {string.Join('/', Path)} {Kind}";
    }

    private const int UsualCount = 6;
    private const string Missing = "missing";

    /// <summary>
    /// Missing is listed so that Kinds.Keys includes it; Apply removes the value without calling
    /// its function.
    /// </summary>
    private static readonly Dictionary<string, Func<object?, object?>> Kinds = new()
    {
        [Missing] = _ => null,
        ["null"] = _ => null,
        ["of the wrong type"] = value => value is MessageMap or List<object?> ? "text" : new List<object?> { 1 },
        ["huge"] = value => value is string ? new string('9', 2000) : long.MaxValue,
        ["empty"] = value => value switch { MessageMap => new MessageMap(), List<object?> => new List<object?>(), string => "", _ => -1 },
    };

    [Fact]
    public void No_bad_value_from_the_server_strands_the_player()
    {
        AllowError("");
        string steps = Environment.GetEnvironmentVariable("TAMPER_STEPS") ?? "new-player";
        var changes = new List<Change>();
        // With the data {a: 1, b: [{c: 2}, {c: 3}]} the paths are data, data/a, data/b, data/b/0
        // and data/b/0/c, which in five kinds make 25 changes.
        Play(steps, (number, message) => changes.AddRange(
            from path in PathsIn(message["data"], ["data"]) from kind in Kinds.Keys select new Change(number, path, kind)));

        // ToList makes each replay run once; a lazy query would play them again for the message.
        var stranded = Chosen(changes).Select(change => (change, Failure: Try(steps, change))).Where(each => each.Failure != null).ToList();
        Assert.True(stranded.Count == 0, string.Join('\n', stranded));
    }

    private static IEnumerable<Change> Chosen(List<Change> changes)
    {
        Change[] shuffled = [.. changes];
        // The fixed seed picks the same changes every time, as long as the first run lists the
        // same ones.
        new Random(1).Shuffle(shuffled);
        string? asked = Environment.GetEnvironmentVariable("TAMPER");
        return asked == "all" ? changes : shuffled.Take(int.TryParse(asked, out int count) ? count : UsualCount);
    }

    // Of a list only the first item: the others are read by the same code.
    private static IEnumerable<string[]> PathsIn(object? value, string[] path) => value switch
    {
        MessageMap map => map.SelectMany(entry => PathsIn(entry.Value, [.. path, entry.Key])).Prepend(path),
        List<object?> and [var first, ..] => PathsIn(first, [.. path, "0"]).Prepend(path),
        _ => [path],
    };

    /// <summary>
    /// Follows the path down to its last step and changes the value there. A null holder, or a
    /// shape without that path, matches no case and stays as it is.
    /// </summary>
    private static void Apply(object? holder, ReadOnlySpan<string> path, string kind)
    {
        switch (holder, path.Length)
        {
            case (MessageMap map, 1) when kind == Missing: map.Remove(path[0]); break;
            case (MessageMap map, 1): map[path[0]] = Kinds[kind](map.GetValueOrDefault(path[0])); break;
            case (MessageMap map, _): Apply(map.GetValueOrDefault(path[0]), path[1..], kind); break;
            case (List<object?> { Count: > 0 } list, 1) when kind == Missing: list.RemoveAt(0); break;
            case (List<object?> { Count: > 0 } list, 1): list[0] = Kinds[kind](list[0]); break;
            case (List<object?> { Count: > 0 } list, _): Apply(list[0], path[1..], kind); break;
        }
    }

    private void Play(string steps, Action<int, MessageMap> onMessage)
    {
        StartOver();
        int count = 0;
        Server.Get<Switches>().Tamper = json =>
        {
            var message = (MessageMap)MessageJson.Read(json)!;
            onMessage(count++, message);
            return MessageJson.Write(message);
        };
        Launch();
        PlaySteps(steps);
    }

    /// <summary>
    /// Returns null if the player gets home, otherwise the reason why not.
    /// </summary>
    private string? Try(string steps, Change change)
    {
        try
        {
            Play(steps, (number, message) => Apply(number == change.Message ? message : null, change.Path, change.Kind));
        }
        catch (PilotException)
        {
            // The steps may well fail; what counts is that the player can go on.
        }
        return Record.Exception(() => new WayHome(Pilot).Go(after: "the steps"))?.Message;
    }
}
