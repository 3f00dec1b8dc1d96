using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>The boards of <c>content/battle/arenas.json</c>.</summary>
public sealed class Arenas
{
    private readonly List<Arena> _everyOne;

    public Arenas(CardCatalogue cards)
    {
        var file = Content.Load("battle/arenas.json");
        _everyOne = [.. file["arenas"].Items.Select(entry => new Arena(entry, file, cards))];
        All = _everyOne.FindAll(arena => !arena.IsForTwo);
        Crystal = file.Text("crystal");
        Towers = [.. file["towers"].Items.Select(tower => tower.AsText())];
        CampsOfTwo = [.. file["campsOfTwo"].Items.Select(camp => camp.Items.Select(place => place.AsText()).ToList())];
    }

    /// <summary>Those on which one fights one.</summary>
    public IReadOnlyList<Arena> All { get; }

    /// <summary>Where a team's crystal stands, seen from that team's side.</summary>
    public string Crystal { get; }

    /// <summary>Where its towers stand, the left one first.</summary>
    public IReadOnlyList<string> Towers { get; }

    /// <summary>The places of crystal and tower for the first and for the second of two allies.</summary>
    public IReadOnlyList<IReadOnlyList<string>> CampsOfTwo { get; }

    public Arena? Find(string id) => _everyOne.Find(arena => arena.Id == id);
}

/// <summary>One board, and what a battle's start record says of it.</summary>
public sealed class Arena
{
    /// <summary>
    /// How many cells of the grid lie along each side of a painted square, so that units stand close to where they are put.
    /// </summary>
    public const int CellsPerSquare = 2;

    private const string AllysCell = "8";

    private readonly MessageMap _map;
    private readonly string[][] _squares;

    internal Arena(Node entry, Node file, CardCatalogue cards)
    {
        Id = entry.Text("id");
        People = entry["people"].AsEnum<CardRace>();
        _map = new(file["map"].AsMap());
        foreach (var setting in entry["map"].Entries)
            _map[setting.Key] = _map.ContainsKey(setting.Key) ? setting.AsText() : throw setting.Error("is no key of a map");

        var grid = file["grids"][entry.Text("grid")];
        _squares = grid.Exists ? [.. grid.Items.Select(SquaresOf)] : throw entry["grid"].Error("names no grid");
        Waves = [.. entry["waves"].Items.Select(id => cards.Find(id.AsInt()) ?? throw id.Error("names no card"))];
        Dens = [.. entry["dens"].Items.Select(den =>
            new Den(den["road"].AsEnum<NeutralRoadType>(), den.Text("at"), den["wave"].AsInt(1, Waves.Count)))];
    }

    public string Id { get; }

    /// <summary>Its near camp is shared by two allies.</summary>
    public bool IsForTwo => _squares.Any(row => row.Contains(AllysCell));

    /// <summary>Whose colours it wears.</summary>
    public CardRace People { get; }

    /// <summary>The neutral monster of each wave, from the first on; empty where the battle needs no neutral player.</summary>
    public IReadOnlyList<CardDefinition> Waves { get; }

    /// <summary>The monsters that stand on the field when the battle begins.</summary>
    public IReadOnlyList<Den> Dens { get; }

    /// <summary>The start record's "battleMapConfig".</summary>
    public MessageMap MapConfig() => new(_map);

    /// <summary>The start record's "battleGridConfig".</summary>
    public List<object?> GridConfig() => [.. _squares.SelectMany(Split).Select(RowOfCells)];

    /// <summary>The neutral player's "neutralDatas".</summary>
    /// <param name="pridOfWave">The id that the battle has given to the card of a wave.</param>
    public List<object?> NeutralDatas(Func<int, string> pridOfWave) =>
    [
        .. Waves.Select((card, index) => new MessageMap
        {
            ["prid"] = pridOfWave(index + 1), ["factor"] = index + 1, ["cardType"] = (int)card.Type,
            ["aiType"] = (int)AiType.ExAINeutral, ["bornPos"] = "0;0;0",
            ["deathEffectType"] = "", ["deathEffect"] = "", ["deathEffectParameter"] = "",
        }),
    ];

    private static IEnumerable<T> Split<T>(T square) => Enumerable.Repeat(square, CellsPerSquare);

    private static MessageMap RowOfCells(string[] squares) =>
        new(squares.SelectMany(Split).Select((cell, column) => KeyValuePair.Create($"c{column}", (object?)cell)));

    private static string[] SquaresOf(Node row) =>
    [
        .. row.AsText().Select(sign => sign switch
        {
            'o' => "1",
            'a' => AllysCell,
            'b' => "16",
            '.' => "4",
            '#' => "4;17",
            'x' => "5",
            _ => throw row.Error($"holds the unknown square '{sign}'"),
        }),
    ];
}

/// <summary>A place where neutral monsters live, and the wave that is there first.</summary>
public sealed record Den(NeutralRoadType Road, string Position, int Wave)
{
    /// <summary>The extra parameters of its monster's row in "initArmyData".</summary>
    public string ExtParams => $$"""{"1":"{{Wave}},{{(int)Road}},False"}""";
}
