/*
 * Joins the battles of "stages/battles.json" with the story and hall encounters in one list, built
 * once in the constructor and searched by id. LobbyContent checks its items against that list and
 * sends it with each battle's lock state. The two routes describe battles to the client through
 * ToMessage, and One can also put a robber in the place of the usual foe.
 */
namespace Arvenhold.LocalServer;

/// <param name="Enemy">The number of its battle mode.</param>
/// <param name="Level">The player level from which it is open.</param>
public sealed record StageBattle(string Id, int Enemy, LocalText Name, int Level, string Map, string Rule, DeckRule DeckRule)
{
    /// <summary>Who is fought, where that is known beforehand.</summary>
    public Robot? Foe { get; init; }

    /// <summary>
    /// The level itself is enough. Encounters all have level 1 here, so for a hall battle the
    /// legend's own level is checked in Legends.Admit instead.
    /// </summary>
    public bool IsOpenTo(PlayerRecord player) => player.Level >= Level;

    /// <summary>
    /// Without a known foe, the flag and head are "0" and the name is empty. Both sides get the
    /// same battle rule.
    /// </summary>
    public MessageMap ToMessage(Language language) => new()
    {
        ["stageBattle"] = new MessageMap
        {
            ["id"] = Id,
            ["enemy_type"] = ValueText.Of(Enemy),
            ["battle_name"] = Name[language],
            ["battle_map_id"] = Map,
            ["battle_rule_id"] = Rule,
            ["enemy_battle_rule_id"] = Rule,
            ["need_cards_count"] = DeckRule.FewestCards,
            ["flag_id"] = ValueText.Of(Foe?.Deck.FlagId ?? 0),
            ["enemy_name"] = Foe?.Name[language] ?? "",
            ["enemy_head"] = ValueText.Of(Foe?.FaceId ?? 0),
        },
        ["CorpsRule"] = DeckRule.ToMessage(language),
    };
}

/// <summary>The battles that are entered by id.</summary>
[Module("main.logic_stage_battle")]
public sealed class StageBattles
{
    private readonly Robbers _robbers;

    public StageBattles(DeckRules deckRules, Encounters encounters, Robbers robbers)
    {
        _robbers = robbers;
        var content = Content.Load("stages/battles.json");
        // The file's battles come first, then story, then hall. Find takes the first match, so a
        // battle from the file would hide an encounter with the same id. An unknown deck rule
        // stops construction.
        All =
        [
            .. content["battles"].Items.Select(battle => new StageBattle(
                battle.Text("id"), battle.Int("enemy"), battle.LocalText("name"), battle.Int("level", 1), battle.Text("map"),
                battle.Text("rule"),
                deckRules.Find(battle.Text("deckRule")) ?? throw battle["deckRule"].Error("names no deck rule"))),
            .. encounters.OfStory.Concat(encounters.OfHall).Select(encounter => new StageBattle(
                encounter.Id, (int)(encounter.Arena.IsForTwo ? BattleMode.FB2V1 : BattleMode.Stage), encounter.Name, 1,
                encounter.Arena.Id, Encounter.PlayersRules, deckRules.Standard)
            {
                Foe = encounter.Foe.Robot,
            }),
        ];
    }

    public IReadOnlyList<StageBattle> All { get; }

    public StageBattle? Find(string id) => All.FirstOrDefault(battle => battle.Id == id);

    [Route("on_getMainSceneBattleInfo")]
    public List<object?> Several(Call call) =>
    [
        .. call.Data["mainSceneBattleId"].Items.Select(id => Find(id.AsText())).OfType<StageBattle>().Distinct()
            .Select(battle => battle.ToMessage(call.Language)),
    ];

    [Route("on_getStageBattleById")]
    public MessageMap? One(Call call)
    {
        string id = call.Data.Text("stageBattleId");
        var battle = Find(Robbers.BattleOf(id));
        // An id that differs from its battle's own stands for that battle held by a robber. The
        // copy takes the requested id and the robber's name and face, but keeps the foe's deck and
        // thus its flag. Since "with" copies the records, the shared ones in All stay as they are.
        if (battle is { Foe: { } foe } && battle.Id != id)
            battle = battle with { Id = id, Foe = foe with { Name = _robbers.Who.Name, FaceId = _robbers.FaceId } };
        return battle?.ToMessage(call.Language);
    }
}
