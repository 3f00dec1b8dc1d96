using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>The "corpsSimple" of a reply: the decks of one or more players, and which each of them has chosen.</summary>
public sealed class DeckChoices
{
    private readonly RecordReader _selected;
    private readonly List<SimpleCorpData> _inOrder;

    /// <exception cref="FormatException">It is malformed.</exception>
    public DeckChoices(object? data) : this(
        ByRace(CorpsSystem.GetInstance().GetRaceSimpleInfo(RecordReader.Of(data, "corpsSimple")["raceInfo"])),
        new RecordReader(data).Record("corpsSimple"))
    {
    }

    /// <summary>For a reply that leaves the peoples out.</summary>
    /// <exception cref="FormatException">It is malformed.</exception>
    public DeckChoices(Dictionary<CardRace, RaceSimpleInfo> races, RecordReader decks)
    {
        Races = races;
        _selected = decks.Record("selectedCorp");
        _inOrder = [.. RecordList.Read(decks["corpSimpleList"], "deck", Read).DistinctBy(deck => deck.CorpId)];
        ById = _inOrder.ToDictionary(deck => deck.CorpId);
    }

    public Dictionary<CardRace, RaceSimpleInfo> Races { get; }

    public Dictionary<string, SimpleCorpData> ById { get; }

    public static Dictionary<CardRace, RaceSimpleInfo> ByRace(IEnumerable<RaceSimpleInfo> races) =>
        races.DistinctBy(race => race.Race).ToDictionary(race => race.Race);

    public List<string> IdsOf(string pid) => [.. _inOrder.Where(deck => deck.Pid == pid).Select(deck => deck.CorpId)];

    /// <summary>Empty for a player without a choice.</summary>
    public string SelectedBy(string pid) => ValueText.Of(_selected[pid]);

    private SimpleCorpData Read(RecordReader deck) => new()
    {
        Pid = deck.Text("pid"),
        Name = deck.Text("corpName"),
        CorpId = deck.Text("corpId"),
        Race = (CardRace)deck.Int("race"),
        SkllAndLevel = deck.Text("usingSkill"),
        RaceInfo = Races.TryGetValue((CardRace)deck.Int("race"), out var race)
            ? race
            : throw new FormatException("its people is unknown"),
    };
}
