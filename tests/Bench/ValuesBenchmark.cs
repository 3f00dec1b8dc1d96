/*
 * Times three kinds of work on plain values: saving to the local store, writing and reading a
 * record as text, and evaluating a rule. The store is first filled with long chat texts, so that a
 * single save is measured on a large file. The short operations go through MicrosecondsEach, which
 * averages over many calls.
 */
namespace Arvenhold.Bench;

public sealed class ValuesBenchmark : Benchmark
{
    private const int Calls = 200_000;

    public override string Summary => "The local store, record texts and formulas.";

    protected override void Run()
    {
        Cookie.InitCookiesPublic();
        var chatLine = """{"from":"Ada","text":"再来一局？"},""";
        for (var i = 0; i < 20; i++)
            Cookie.SetPublic($"chat{i}", string.Concat(Enumerable.Repeat(chatLine, 2600)));
        Report("preferences", new FileInfo(Path.Combine(DataPath, Preferences.FileName)).Length / 1048576.0, "MB");
        var page = 0;
        // The number changes with each call, so no call stores a value that is already there.
        Measure("one store", 50, () => Cookie.SetPublic("lastPage", $"{page++}"));

        var record = SampleRecord.Filled();
        var text = record.Serialize();
        // A million microseconds divided by the time of one call: 4 µs make 250,000 a second.
        Report("records written", 1e6 / MicrosecondsEach(() => record.Serialize()), "a second");
        Report("records read", 1e6 / MicrosecondsEach(() => ZrStringBasedSerialize.Deserialize<SampleRecord>(text)), "a second");

        const string Rule = "E3>=2&&(E12<5||E210*1.5>E1)";
        // With these values the rule holds: 4 >= 2 is true, 7 < 5 is false, but 312.5 * 1.5 =
        // 468.75 is more than 40.
        var values = new Dictionary<int, string> { [3] = "4", [12] = "7", [210] = "312.5", [1] = "40" };
        var filled = LogicUtils.ReplaceEventValue(Rule, values);
        Report("formula parsed and evaluated", MicrosecondsEach(() => LogicUtils.GetResultOfExpression(filled)), "µs");
        Report("rule from placeholders to result", MicrosecondsEach(() =>
        {
            LogicUtils.ParsingEventConfig(Rule);
            LogicUtils.GetResultOfExpression(LogicUtils.ReplaceEventValue(Rule, values));
        }), "µs");
    }

    private static double MicrosecondsEach(Action work)
    {
        // The first pass is not timed and gets compilation out of the way. For the second, 500 ms
        // would give 500 * 1000 / 200,000 = 2.5 µs.
        Repeat();
        return Milliseconds(Repeat) * 1000 / Calls;

        void Repeat()
        {
            for (var i = 0; i < Calls; i++)
                work();
        }
    }
}
