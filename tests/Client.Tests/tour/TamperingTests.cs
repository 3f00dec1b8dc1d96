using System.Collections.Concurrent;
using Arvenhold.LocalServer;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Arvenhold.Client.Tests;

/// <summary>
/// Plays a step file, or the way to a stop of the tour, with one value of one reply or push changed.
/// See docs/steps.md for the long hunt.
/// </summary>
public sealed class TamperingTests(ITestOutputHelper output) : GameTest
{
    /// <param name="Name">The route that is answered, or the push.</param>
    /// <param name="Number">Counts the messages of that name.</param>
    private sealed record Message(string Name, int Number);

    private sealed record Change(Message Message, string[] Path, string Kind)
    {
        public override string ToString() => $"{Message.Name} #{Message.Number}: {string.Join('/', Path)} {Kind}";
    }

    private const int UsualCount = 8, ChangesPerRun = 8, DeedsAtStop = 30;
    private const string Missing = "missing", Refused = "refused", Twice = "comes twice", StepFile = ".steps";

    private static readonly Dictionary<string, Func<object?, object?>> Kinds = new()
    {
        [Missing] = _ => null,
        ["null"] = value => value is List<object?> ? new List<object?> { null } : null,
        ["of the wrong type"] = value => value is MessageMap or List<object?> ? "text" : new List<object?> { 1 },
        ["huge"] = value => value is string ? new string('9', 2000) : long.MaxValue,
        ["empty"] = value => value switch
        {
            MessageMap => new MessageMap(), List<object?> => new List<object?>(), string => "", _ => -1,
        },
    };

    private static readonly Dictionary<string, int> TriesOfHunt = [];

    public static TheoryData<string> Ways => Environment.GetEnvironmentVariable("TAMPER_WAYS") switch
    {
        null => ["new-player.steps", "mall", "training battle"],
        "tour" => [.. GrandTour.StopsOfHunt],
        var some => [.. some.Split(',')],
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void No_bad_value_from_the_server_strands_the_player(string way)
    {
        // A reader that refuses a bad value rightly logs it.
        AllowError("");
        var changes = new List<Change>();
        Play(way, (message, content) => changes.AddRange(ChangesOf(message, content)));
        Server.Get<Switches>().Tamper = null;
        changes = [.. changes.DistinctBy(change => (change.Message.Name, string.Join('/', change.Path), change.Kind))];

        var chosen = Chosen(changes);
        var faults = TryAll(way, [.. chosen]).ToList();
        output.WriteLine($"{way}: tried {chosen.Count} of {changes.Count} changes.");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static List<Change> Chosen(List<Change> changes)
    {
        string? asked = Environment.GetEnvironmentVariable("TAMPER");
        if (asked == "all")
            return changes;
        if (asked != null && !int.TryParse(asked, out _))
            return changes.FindAll(change => change.ToString().Contains(asked));

        Change[] shuffled = [.. changes];
        new Random(changes.Count).Shuffle(shuffled);
        if (asked == null)
            return [.. shuffled.Take(UsualCount)];

        // The messages take turns, or a long record, or one that comes on every way, would get all the attention.
        List<Change> chosen =
        [
            .. shuffled.GroupBy(change => change.Message.Name).SelectMany(group => group.Index())
                .OrderBy(each => each.Index + TriesOfHunt.GetValueOrDefault(each.Item.Message.Name))
                .Select(each => each.Item).Take(int.Parse(asked)),
        ];
        chosen.ForEach(change => TriesOfHunt[change.Message.Name] = TriesOfHunt.GetValueOrDefault(change.Message.Name) + 1);
        return chosen;
    }

    private static IEnumerable<Change> ChangesOf(Message message, MessageMap content)
    {
        var ofData =
            from path in PathsIn(content["data"], ["data"]) from kind in Kinds.Keys select new Change(message, path, kind);
        return ofData.Append(content.ContainsKey("errmsg") ? new(message, ["errmsg"], Refused) : new(message, ["push"], Twice));
    }

    // Of a list, or of a table by ids, only the first item: the others are read by the same code.
    private static IEnumerable<string[]> PathsIn(object? value, string[] path) => value switch
    {
        MessageMap map => map.DistinctBy(entry => entry.Key is [>= '0' and <= '9', ..] ? "" : entry.Key)
            .SelectMany(entry => PathsIn(entry.Value, [.. path, entry.Key])).Prepend(path),
        List<object?> and [var first, ..] => PathsIn(first, [.. path, "0"]).Prepend(path),
        _ => [path],
    };

    private static void Apply(object? holder, ReadOnlySpan<string> path, string kind)
    {
        switch (holder, path.Length)
        {
            case (MessageMap map, 1) when kind == Missing: map.Remove(path[0]); break;
            case (MessageMap map, 1) when kind == Refused: map[path[0]] = "SERVER_ERROR";
            map["data"] = null; break;
            case (MessageMap map, 1): map[path[0]] = Kinds[kind](map.GetValueOrDefault(path[0])); break;
            case (MessageMap map, _): Apply(map.GetValueOrDefault(path[0]), path[1..], kind); break;
            case (List<object?> { Count: > 0 } list, 1) when kind == Missing: list.RemoveAt(0); break;
            case (List<object?> { Count: > 0 } list, 1): list[0] = Kinds[kind](list[0]); break;
            case (List<object?> { Count: > 0 } list, _): Apply(list[0], path[1..], kind); break;
        }
    }

    private static void Intercept(Action<Message, MessageMap> onMessage)
    {
        var (routes, counts) = (new ConcurrentDictionary<string, string>(), new ConcurrentDictionary<string, int>());
        Server.Get<Switches>().ReplyGate = call =>
        {
            routes[call.SendId] = call.Route;
            return Task.CompletedTask;
        };
        Server.Get<Switches>().Tamper = json =>
        {
            var content = (MessageMap)MessageJson.Read(json)!;
            string name = content.GetValueOrDefault("cmd") as string
                ?? routes.GetValueOrDefault(ValueText.Of(content.GetValueOrDefault("sendId")), "a reply");
            lock (counts)
                onMessage(new Message(name, counts[name] = counts.GetValueOrDefault(name) + 1), content);
            return MessageJson.Write(content);
        };
    }

    private void Play(string way, Action<Message, MessageMap> onMessage)
    {
        StartOver();
        if (way.EndsWith(StepFile))
        {
            Intercept(onMessage);
            Launch();
            PlaySteps(way[..^StepFile.Length], isTampered: true);
            return;
        }

        var (tour, monkey) = (new GrandTour(Pilot), new Monkey(Pilot, seed: 1));
        StartGame();
        tour.Begin();
        Intercept(onMessage);
        tour.GoTo(way);
        for (int deed = 0; deed < DeedsAtStop; deed++)
            monkey.Act();
    }

    /// <summary>For speed a run takes changes of several messages. Only when it goes wrong are they tried one by one.</summary>
    private IEnumerable<string> TryAll(string way, List<Change> waiting)
    {
        while (waiting.Count > 0)
        {
            List<Change> batch = [.. waiting.DistinctBy(change => change.Message).Take(ChangesPerRun)], made = [];
            string? fault = Try(way, batch, made);

            // What an earlier change has kept from coming waits for the next run.
            waiting.RemoveAll((made.Count > 0 ? made : batch).Contains);
            if (fault == null)
                continue;
            string? ofOne = made.Count < 2
                ? null : made.Select(change => Try(way, [change], [])).FirstOrDefault(text => text != null);
            yield return ofOne ?? fault;
        }
    }

    /// <param name="made">Gets the changes whose messages did come.</param>
    /// <returns>What went wrong, if anything did.</returns>
    private string? Try(string way, List<Change> changes, List<Change> made)
    {
        string? crash = null;
        Log.Written += NoteCrash;
        try
        {
            Play(way, (message, content) =>
            {
                if (changes.Find(change => change.Message == message) is not { } change)
                    return;
                if (change.Kind == Twice)
                    Server.Get<Connections>().PushToAll(message.Name, content["data"]);
                else
                    Apply(content, change.Path, change.Kind);
                made.Add(change);
            });
        }
        catch (Exception failure) when (failure is PilotException or XunitException)
        {
            // The way may well fail, or meet a stand-in; what counts is that the player can go on.
        }
        string? stranded = Record.Exception(() => new WayHome(Pilot).Go(after: "the way"))?.Message;
        Log.Written -= NoteCrash;
        Server.Get<Switches>().Tamper = null;
        return (stranded ?? crash) == null ? null : $"{string.Join(", ", made)}\n    {crash}\n    {stranded}";

        // Of a hook, a task or a click, that is: long after the reply was taken for good.
        void NoteCrash(LogEntry entry)
        {
            if (entry.Exception != null && !entry.Message.Contains("逻辑处理失败") && entry.Exception is not FormatException)
                crash ??= entry.ToString();
        }
    }
}
