namespace Arvenhold.LocalServer;

/// <summary>One battle of <c>content/lessons/lessons.json</c>, in which both sides play borrowed cards in a set order.</summary>
public sealed class Lesson
{
    private readonly Node _entry;
    private readonly Arena _arena;
    private readonly (Deck Deck, MessageMap Rules) _pupil;
    private readonly Seat _opponent;

    internal Lesson(
        Node entry, Node file, BattleContent content, CardCatalogue cards, RecommendedDecks decks, Arenas arenas, Guides guides)
    {
        _entry = entry;
        BattleId = entry.Text("battle");
        Name = entry.LocalText("name");
        _arena = arenas.Find(entry.Text("arena")) ?? throw entry["arena"].Error("names no arena");
        Guides = [.. entry["guides"].Items.Select(id => guides.Find(id.AsInt()) ?? throw id.Error("names no guide"))];
        _pupil = Side("pupil");

        var (other, (deck, rules)) = (entry["opponent"], Side("opponent"));
        var robot = new Robot(
            "lesson" + BattleId, other.LocalText("name"), RobotGrade.Careless, Level: 1, Trophies: 0, other.Int("face"),
            FaceFrameId: 1, CardBackId: 1, deck, PlayRule: 1, PlaysByStatistics: false);
        _opponent =
            Seat.Of(robot, rules) with { IsUnshuffled = true, HasPlainCamp = true, CampStrength = other.Number("campStrength") };

        (Deck, MessageMap) Side(string key)
        {
            var (side, rules) = (entry[key], content.Rules(file.Text("ruleSet")));
            foreach (var rule in file["rules"][key].Entries.Concat(side["rules"].Entries))
                rules[rule.Key] = rules.ContainsKey(rule.Key) ? rule.Value : throw rule.Error("is no rule");
            var usual = decks.Of(side["people"].AsEnum<CardRace>()).First().Deck;
            return (usual with
            {
                SkillId = side.Int("skill", usual.SkillId),
                Cards = [.. side["cards"].Items.Select(id => cards.Find(id.AsInt()) ?? throw id.Error("names no card"))],
            }, rules);
        }
    }

    public string BattleId { get; }

    public LocalText Name { get; }

    /// <summary>They are due while it is being fought.</summary>
    public IReadOnlyList<Guide> Guides { get; }

    public MessageMap ToMessage(int place) => new()
    {
        ["id"] = ValueText.Of(place), ["icon"] = _entry.Text("icon"), ["bg"] = _entry.Text("bg"), ["battle_id"] = BattleId,
    };

    public BattlePlan PlanFor(PlayerRecord player) => BattlePlan.Duel(
        BattleMode.GuideTrain, BattleId, _arena, Seat.Of(player, _pupil.Deck, _pupil.Rules) with { IsUnshuffled = true },
        _opponent);
}
