namespace BattleLogic;

/// <summary>
/// What a player holds at one moment. Skills move cards and energy in more ways than anybody could work out who has not been there,
/// so the authority tells the server each time, which keeps the last for whoever comes later. Cards are prIds.
/// </summary>
/// <param name="Pile">Top first. Drawn cards lie in it until they arrive.</param>
/// <param name="Arriving">Those, in the order of drawing, and for how many seconds they have been on their way.</param>
public sealed record Holdings(List<string> Hand, List<string> Pile, List<(string PrId, float Seconds)> Arriving)
{
    /// <summary>Null in the order that each player tells when the fight begins.</summary>
    public TimerReading? Timers { get; init; }

    /// <summary>By card, what skills have added to its own cost.</summary>
    public Dictionary<string, float> Prices { get; init; } = [];

    /// <summary>The cards that were drawn free of cost, and how many more the next draw brings.</summary>
    public List<string> FreeCards { get; init; } = [];

    public int FreeDraws { get; init; }

    /// <summary>How many cards the hand takes.</summary>
    public int Room { get; init; }

    /// <summary>The cards that the teller has played, and paid for, but whose plays the server had not passed on yet.</summary>
    public List<string> Sent { get; init; } = [];

    /// <summary>The cards that lie beside the field, as "prId;cardId".</summary>
    public List<string> Beside { get; init; } = [];

    /// <summary>What the player's cards have done, for the result.</summary>
    public List<Dictionary<int, int>> Deeds { get; init; } = [];

    /// <summary>The most units that have fallen within moments, and the most life that a crystal has lost so: the score counts it.</summary>
    public (int Deaths, int Damage) Bursts { get; init; }

    /// <summary>By unit that goes by it, how often who has struck it.</summary>
    public Dictionary<int, Dictionary<int, int>> Grudges { get; init; } = [];

    /// <summary>By card, the kills that notices tell of.</summary>
    public Dictionary<string, int> Kills { get; init; } = [];

    /// <summary>By unit, what it has been through.</summary>
    public Dictionary<int, int[]> Pasts { get; init; } = [];

    /// <summary>Where those units stand that cannot walk now, whatever their last order was; as team One sees the field.</summary>
    public Dictionary<int, Vector3> Held { get; init; } = [];

    /// <summary>Every unit that lives, on either side. Told only to whoever is back, who may have missed how another fell.</summary>
    public List<int> Living { get; init; } = [];

    /// <summary>The bombs that the empty pile has given.</summary>
    public int Bombs { get; init; }

    /// <summary>The newest unit of the last play that had run. Later plays are still to be taken off.</summary>
    public long LastPlay { get; init; }

    /// <summary>In the server's milliseconds.</summary>
    public long Time { get; init; }

    /// <exception cref="FormatException">A key is missing or does not fit.</exception>
    public static Holdings Parse(RecordReader record)
    {
        var held = new Holdings(Texts("HandCards"), Texts("StackOrder"), []);
        return !record.HasValue("Timers") ? held : held with
        {
            Arriving = [.. Numbers("Arriving").Select(card => (card.Key, card.Value))],
            Timers = record.List("Timers").ConvertAll(value => RecordReader.ParseFloat(value, "Timers")) is
                [var cost, var maxCost, var costCycle, var drawCycle, var sinceRefill, var sinceDraw]
                ? new(cost, maxCost, costCycle, drawCycle, sinceRefill, sinceDraw)
                : throw new FormatException("\"Timers\" must have six numbers."),
            Prices = Numbers("Prices").ToDictionary(),
            FreeCards = Texts("FreeCards"), FreeDraws = record.Int("FreeDraws"), Room = record.Int("Room"),
            Sent = Texts("Sent"), Beside = Texts("Beside"),
            LastPlay = record.Long("LastPlay"), Time = record.Long("Time"),
            Deeds = record.List("Deeds").ConvertAll(column => Figures(column, "Deeds")),
            Bursts = record.List("Bursts").ConvertAll(burst => RecordReader.ParseInt(burst, "Bursts")) is [var deaths, var damage]
                ? (deaths, damage)
                : throw new FormatException("\"Bursts\" must have two numbers."),
            Grudges = record.Record("Grudges").Map.ToDictionary(
                unit => RecordReader.ParseInt(unit.Key, "Grudges"), unit => Figures(unit.Value, "Grudges")),
            Kills = record.Record("Kills").Map.ToDictionary(card => card.Key, card => RecordReader.ParseInt(card.Value, "Kills")),
            Pasts = record.Record("Pasts").Map.ToDictionary(unit => RecordReader.ParseInt(unit.Key, "Pasts"), PastOf),
            Held = record.Record("Held").Map.ToDictionary(
                unit => RecordReader.ParseInt(unit.Key, "Held"), unit => LogicUtils.StringToVector3(ValueText.Of(unit.Value))),
            Living = record.List("Living").ConvertAll(unit => RecordReader.ParseInt(unit, "Living")),
            Bombs = record.Int("Bombs"),
        };

        static Dictionary<int, int> Figures(object? column, string key) => RecordReader.Of(column, key).Map.ToDictionary(
            figure => RecordReader.ParseInt(figure.Key, key), figure => RecordReader.ParseInt(figure.Value, key));

        static int[] PastOf(KeyValuePair<string, object?> unit) =>
            unit.Value is List<object?> { Count: ArmyBaseModel.PastLength } past
                ? [.. past.Select(count => RecordReader.ParseInt(count, "Pasts"))]
                : throw new FormatException($"\"Pasts\" must have {ArmyBaseModel.PastLength} numbers for each unit.");

        List<string> Texts(string key) => record.List(key).ConvertAll(ValueText.Of);

        IEnumerable<KeyValuePair<string, float>> Numbers(string key) =>
            record.Record(key).Map.Select(entry => KeyValuePair.Create(entry.Key, RecordReader.ParseFloat(entry.Value, key)));
    }

    public MessageMap Write()
    {
        var record = new MessageMap { ["StackOrder"] = List(Pile), ["HandCards"] = List(Hand) };
        if (Timers is not { } timers)
            return record;
        record["Arriving"] = new MessageMap(Arriving.Select(card => KeyValuePair.Create(card.PrId, (object?)card.Seconds)));
        record["Timers"] = new List<object?>
        {
            timers.Cost, timers.MaxCost, timers.CostCycle, timers.DrawCycle, timers.SinceRefill, timers.SinceDraw,
        };
        record["Prices"] = new MessageMap(Prices.Select(price => KeyValuePair.Create(price.Key, (object?)price.Value)));
        record["FreeCards"] = List(FreeCards);
        record["FreeDraws"] = FreeDraws;
        record["Room"] = Room;
        record["Sent"] = List(Sent);
        record["Beside"] = List(Beside);
        record["LastPlay"] = LastPlay;
        record["Time"] = Time;
        record["Deeds"] = Deeds.ConvertAll<object?>(Figures);
        record["Bursts"] = new List<object?> { Bursts.Deaths, Bursts.Damage };
        record["Grudges"] = new MessageMap(
            Grudges.Select(unit => KeyValuePair.Create(ValueText.Of(unit.Key), (object?)Figures(unit.Value))));
        record["Kills"] = new MessageMap(Kills.Select(card => KeyValuePair.Create(card.Key, (object?)card.Value)));
        record["Pasts"] = new MessageMap(Pasts.Select(unit =>
            KeyValuePair.Create(ValueText.Of(unit.Key), (object?)Array.ConvertAll(unit.Value, object? (count) => count).ToList())));
        record["Held"] = new MessageMap(
            Held.Select(unit => KeyValuePair.Create(ValueText.Of(unit.Key), (object?)LogicUtils.Vector3ToString(unit.Value))));
        record["Living"] = Living.ConvertAll<object?>(unit => unit);
        record["Bombs"] = Bombs;
        return record;

        static MessageMap Figures(Dictionary<int, int> figures) =>
            new(figures.Select(figure => KeyValuePair.Create(ValueText.Of(figure.Key), (object?)figure.Value)));

        static List<object?> List(List<string> texts) => texts.ConvertAll<object?>(text => text);
    }
}
