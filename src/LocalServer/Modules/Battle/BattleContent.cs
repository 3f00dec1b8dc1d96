namespace Arvenhold.LocalServer;

public sealed record Camp(CardDefinition Crystal, CardDefinition Tower);

/// <summary>The rule sets and camps of "content/battle/rules.json".</summary>
public sealed class BattleContent
{
    private readonly Dictionary<string, Node> _ruleSets;
    private readonly Dictionary<CardRace, Camp> _camps, _plainCamps;

    public BattleContent(CardCatalogue catalogue)
    {
        _ruleSets = File["ruleSets"].Items.ToDictionary(rules => rules.Text("id"));
        _plainCamps = File["camps"].Entries.ToDictionary(
            camp => Enum.Parse<CardRace>(camp.Key), camp => new Camp(Card(camp["crystal"]), Card(camp["tower"])));
        var gifts = File["campsHave"];
        _camps = _plainCamps.ToDictionary(
            camp => camp.Key,
            camp => new Camp(camp.Value.Crystal.Equipped(gifts["crystal"]), camp.Value.Tower.Equipped(gifts["tower"])));

        CardDefinition Card(Node id) => catalogue.Find(id.AsInt()) ?? throw id.Error("names no card");
    }

    public Node File { get; } = Content.Load("battle/rules.json");

    /// <summary>A copy, which a mode may change.</summary>
    public MessageMap Rules(string id) => new(_ruleSets[id].AsMap());

    /// <param name="isPlain">The bare cards, for a battle that is no even match.</param>
    public Camp CampOf(CardRace race, bool isPlain) => (isPlain ? _plainCamps : _camps)[race];
}
