/*
 * Builds every Encounter once, in the constructor, from the content files, so an entry that breaks
 * a rule throws there and not when a player asks for the battle. Read musters both sides, runs the
 * script over them and then seats the foe, whose deck and rules come from ReadFoe and RulesOf.
 * Find serves story and hall battles alike, and takes a robbed battle's id for the plain one.
 */
namespace Arvenhold.LocalServer;

/// <summary>
/// The battles of "content/story/battles": one for each mission that is won by a fight, and the exhibition. The hall's legends
/// are written in the same way.
/// </summary>
public sealed class Encounters
{
    private const string FoePid = "foe";
    /// <summary>
    /// The foe's offset is 0, so card 120 is monster 120 there and 10120 on our side. The foe's
    /// hourglasses count up from 9001, below this.
    /// </summary>
    private const int OurMonstersFrom = 10_000;

    private readonly Node _common = Content.Load("story/stages.json");
    private readonly Campaign _campaign;
    private readonly CardCatalogue _catalogue;
    private readonly Arenas _arenas;
    private readonly BattleContent _battleContent;
    private readonly DeckRules _deckRules;
    private readonly Peoples _peoples;

    public Encounters(
        Campaign campaign, CardCatalogue catalogue, Arenas arenas, BattleContent battleContent, DeckRules deckRules,
        Peoples peoples)
    {
        _campaign = campaign;
        _catalogue = catalogue;
        _arenas = arenas;
        _battleContent = battleContent;
        _deckRules = deckRules;
        _peoples = peoples;
        // Read uses the fields set above, and Find goes through both All and OfHall, so these
        // assignments must keep their order.
        All = [.. Content.LoadFolder("story/battles").SelectMany(file => file.Items).Select(Read)];
        OfHall = [.. Content.Load("hall/legends.json")["legends"].Items.Select(Read)];
        // Missions without a battle have a null id, which OfType drops. An id that Find does not
        // know stops the loading.
        OfStory =
        [
            .. campaign.Missions.Select(mission => mission.BattleId).OfType<string>()
                .Select(id => Find(id) ?? throw new ContentException($"content/story/battles: there is no battle {id}")),
        ];
    }

    public IReadOnlyList<Encounter> All { get; }

    /// <summary>In the order of their missions.</summary>
    public IReadOnlyList<Encounter> OfStory { get; }

    /// <summary>In the order of their file. They are not among <see cref="All"/>.</summary>
    public IReadOnlyList<Encounter> OfHall { get; }

    /// <param name="id">Of the battle, whether or not the robber holds it.</param>
    public Encounter? Find(string id) =>
        All.Concat(OfHall).FirstOrDefault(encounter => encounter.Id == Robbers.BattleOf(id));

    private Encounter Read(Node entry)
    {
        string id = entry.Text("id");
        var ours = new Muster(entry["ours"], OurMonstersFrom, _catalogue, _arenas);
        var theirs = new Muster(entry["foe"], 0, _catalogue, _arenas);
        // Enlists monsters in both musters, so it must come before the foe's seat takes
        // Hourglasses and Reserve below. Reserve is a list made at the moment it is read, and
        // would lack whatever the script brought later.
        var script = new BattleScript(id, ours, theirs).Read(entry["script"]);
        // A mission's title takes the place of the entry's own name. Battles without a mission
        // keep theirs.
        var mission = _campaign.MissionOfBattle(id);
        // The first post of our camp is its boss, and its card's name goes into the star goals.
        // Without a camp of our own the crystal stands there, so a camp that is given needs at
        // least one post.
        var ward = ours.Camp?[0].Monster.Card.Name ?? _common.LocalText("crystal");
        return new(
            id, mission?.Title ?? entry.LocalText("name"), entry.LocalText(entry.Has("description") ? "description" : "name"),
            entry.Has("warning") ? new(entry["warning"].Int("belowRank"), entry["warning"].LocalText("text")) : null,
            _arenas.Find(entry.Text("arena")) ?? throw entry["arena"].Error("names no arena"),
            ReadFoe(entry["foe"]) with { Camp = theirs.Camp, Bystanders = theirs.Hourglasses, Reserve = theirs.Reserve },
            ours, script,
            [.. entry["stars"].Entries.Select(goal => StarGoal.Read(goal, _common["goals"], ward))],
            Reward.ListOf(entry["spoils"]));
    }

    private Seat ReadFoe(Node foe)
    {
        var race = foe["people"].AsEnum<CardRace>();
        var people = _peoples.Find(race);
        int skill = foe.Int("skill", 0);
        // Skill 0 means none. Where the people is null the comparison with true fails as well, so
        // a skill without a people is refused.
        if (skill != 0 && people?.Skills.Any(each => each.Id == skill) != true)
            throw foe["skill"].Error("is no skill of this people");
        // A null camp stands for the people's usual one, which has to exist then.
        if (people == null && !foe.Has("camp"))
            throw foe.Error("needs a camp, since its people has none");

        var name = foe.Has("who") ? _campaign.CharacterAt(foe["who"]).Name : foe.LocalText("name");
        // The key is a card's id and the value its number of copies: "120": 3 puts card 120 into
        // the deck three times.
        var deck = new Deck(0, _deckRules.Standard, name, race, skill, people?.FlagId ?? _peoples.CommonFlag,
            [.. foe["cards"].Entries.SelectMany(copies => Enumerable.Repeat(Card(copies), copies.AsInt(min: 1)))]);
        var robot = new Robot(FoePid, name, RobotGrade.Fair, foe.Int("level"), Trophies: 0, foe.Int("face"), FaceFrameId: 1,
            CardBackId: 1, deck, PlayRule: 0, PlaysByStatistics: false);
        return Seat.Of(robot, RulesOf(foe["energy"]));

        // A key that is no number and an id that the catalogue lacks end in the same error.
        CardDefinition Card(Node copies) =>
            (int.TryParse(copies.Key, out int id) ? _catalogue.Find(id) : null) ?? throw copies.Error("names no card");
    }

    /// <summary>
    /// Later writes win: the player's rules come first, then "foesRules" for all foes, then this
    /// foe's own energy, which "foesRules" therefore cannot override.
    /// </summary>
    private MessageMap RulesOf(Node energy)
    {
        var rules = _battleContent.Rules(Encounter.PlayersRules);
        foreach (var (key, value) in _common["foesRules"].AsMap())
            rules[key] = value;
        rules["initCostNum"] = energy.Int("first");
        rules["maxCostNum"] = energy.Int("most");
        rules["cost_recovery_cycle"] = energy.Number("every");
        return rules;
    }
}
