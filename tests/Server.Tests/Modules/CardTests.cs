using System.Text;
using System.Text.RegularExpressions;

namespace Arvenhold.Server.Tests;

public class CardTests : ServerTest
{
    private const string Make = "main.logic_corps.on_getMakeOneCardConsume";

    private readonly TestClient _ann;
    private readonly string _pid;

    public CardTests()
    {
        _ann = LogIn("ann");
        _pid = Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1).Id);
    }

    /// <summary>Else it would let an enemy come nearer than it has to.</summary>
    [Fact]
    public void Nobody_shoots_further_than_he_sees() =>
        Assert.All(
            Server.Get<CardCatalogue>().All.Select(card => card.Info(Language.en, isSimple: false, hasStory: false)), info =>
            Assert.InRange(Number(info, "atk_range"), 0, Number(info, "sight_range")));

    private static double Number(MessageMap info, string key) =>
        double.Parse(ValueText.Of(info.GetValueOrDefault(key) ?? 0), System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Missions hand out some cards, and chapters on the way some more, but no foil.</summary>
    [Theory]
    [InlineData(101, "In chests|Crafted")]
    [InlineData(113, "In chests|A reward of the mission “Wolves at the Mill”.|Crafted")]
    [InlineData(612, "In chests|A reward of the mission “Somebody Woke the Bear”.|Crafted")]
    [InlineData(326, "In chests|From Mother Vesper|Crafted")]
    [InlineData(8000113, "In chests|Crafted")]
    [InlineData(925, "Met only in battle")]
    public void Every_way_to_a_card_has_a_line(int cardId, string expected)
    {
        var texts = _ann.Call("main.logic_cardInfo.on_getMethods");
        var keys = Server.Get<CardCatalogue>().Get(cardId).Info(Language.en, isSimple: true, hasStory: false)["get_methods"]!;

        var lines = ((string)keys).Split(';').Where(texts.Has).Select(key => texts.Text(key)).ToList();

        Assert.All(expected.Split('|').Zip(lines), line => Assert.StartsWith(line.First, line.Second));
        Assert.Equal(expected.Split('|').Length, lines.Count);
    }

    [Theory]
    [InlineData("'like': 'troup'", "names no parent")]
    [InlineData("'like': 'hero', 'model': 'odo', 'hp': 1, 'amount': 2", "no parent defines")]
    [InlineData("'like': 'hero', 'model': 'odo', 'hp': 1, 'armor': 'thick'", "must be a number")]
    [InlineData("'like': 'hero', 'model': 'odo', 'hp': 1, 'rarity': 'Pink'", "one of White")]
    [InlineData("'like': 'hero', 'hp': 1", "model")]
    [InlineData("'like': 'spell'", "exactly one skill")]
    [InlineData("'like': 'spell', 'skills': [{'like': 'spell', 'desc': '{2.amount}', 'does': [{'like': 'heal'}]}]",
        "no value for")]
    [InlineData("'like': 'spell', 'skills': [{'like': 'spell', 'desc': '', 'does': [{'like': 'stun'}]}]", "must last")]
    [InlineData("'like': 'spell', 'skills': [{'like': ['spell', 'summons'], 'desc': '', 'does': "
        + "[{'like': 'affect', 'summons': 5, 'amount': 1}]}]", "must name a unit")]
    public void A_mistake_in_a_card_is_reported_with_its_file_and_line(string card, string problem)
    {
        string json = $"{{'race': 'Demons', 'cards': [\n{{'id': 1, 'name': 'X', 'cost': 1, {card}}}]}}".Replace('\'', '"');

        var error =
            Assert.Throws<ContentException>(() => CardCatalogue.Read([Content.Parse("set.json", Encoding.UTF8.GetBytes(json))]));

        Assert.StartsWith("set.json:2:", error.Message);
        Assert.Contains(problem, error.Message);
    }

    [Fact]
    public void Every_card_has_its_name_its_story_and_its_whole_tip_in_five_languages() =>
        Assert.All(Server.Get<CardCatalogue>().All, card =>
        {
            Assert.All(Enum.GetValues<Language>(), language => Assert.True(card.Name.Has(language)));
            Assert.All([Language.cn, Language.tw, Language.fa, Language.ar], language =>
                Assert.DoesNotMatch("[a-z{]", Regex.Replace(Tip(card, language), "<.*?>", "")
                    + card.Info(language, isSimple: true, hasStory: true)["story"]));
        });

    [Theory]
    [InlineData(608, "Melee attackers take 12 damage.\nStands for 20 s.")]
    [InlineData(109, "ground and air.\nStands for 40 s.")]
    [InlineData(302, "poison for 16 damage a second over 4 s.")]
    public void A_tip_takes_its_numbers_from_the_record(int cardId, string ending) =>
        Assert.EndsWith(ending, Tip(Server.Get<CardCatalogue>().Get(cardId), Language.en));

    [Fact]
    public void A_new_player_owns_enough_for_a_deck_of_one_people()
    {
        var catalogue = Server.Get<CardCatalogue>();

        int usable = Server.Run(() => Server.Get<CardCollection>().Of(_pid))
            .Where(held => catalogue.Get(held.CardId).Race is CardRace.Terrans or CardRace.Neutral).Sum(held => held.Copies);

        Assert.True(usable >= Content.Load("config.json").Int("MaxCardCountInCorps"));
    }

    [Fact]
    public void Making_a_card_costs_its_own_price_and_lasts()
    {
        Assert.Equal(100, _ann.Call(Make, Order(509, "0")).AsInt());
        Assert.Equal(0, Owned(509).Int("count"));

        var made = _ann.Call(Make, Order(509, "1"));
        Assert.True(made["newCardInfo"].Items.Single().Bool("isNewCard"));
        Assert.Equal(InWords(Rewards.NotEnough), _ann.Refused(Make, Order(509, "1")));
        Assert.Equal(CardMakingModule.NotCraftable, _ann.Refused(Make, Order(900, "1")));
        Restart();

        Assert.Equal((1, true), (Owned(509).Int("count"), Owned(509).Bool("isNew")));
    }

    [Fact]
    public void A_further_copy_is_reported_as_one_and_does_not_make_a_seen_card_new_again()
    {
        _ann.Call("main.logic_card.on_setCardNewTag", new() { ["cardIds"] = "101,102", ["isNew"] = false });

        var made = _ann.Call(Make, Order(101, "1"));

        Assert.Equal(1, made["newCardData"].Items.Single().Int("count"));
        Assert.Equal((4, false, true), (Owned(101).Int("count"), Owned(101).Bool("isNew"), Owned(103).Bool("isNew")));
    }

    [Fact]
    public void Pieces_are_kept_apart_from_copies()
    {
        var rewards = Server.Get<Rewards>();
        Server.Run(() => rewards.Grant(_pid, [new Reward(ResType.CardPiece, 30, 407)], Language.en));
        Server.Run(() => rewards.Spend(_pid, new Reward(ResType.CardPiece, 10, 407)));

        Assert.Throws<Refusal>(() => Server.Run(() => rewards.Spend(_pid, new Reward(ResType.Card, 1, 407))));
        Assert.Equal(new CardHolding(407, 0, 20, false, true), Server.Run(() => Server.Get<CardCollection>().Of(_pid, 407)));
    }

    [Fact]
    public void A_summoner_brings_the_card_that_it_summons()
    {
        var card = _ann.Call("main.logic_card.on_getCardsInfoWithoutPlayerId", new() { ["cardId"] = "308" });

        var summoned = card["skillInfo"].Items[1].Items[0]["exCards"].Items.Single();
        Assert.Equal((301, "c301"), (summoned["cardInfo"].Int("id"), summoned.Text("prId")));
    }

    [Fact]
    public void No_line_of_a_tip_is_empty() => Assert.All(Enum.GetValues<Language>(), language =>
        Assert.All(Server.Get<CardCatalogue>().All, card => Assert.DoesNotMatch(@"(^|\n)(<[^>]*>)*[:：]", Tip(card, language))));

    [Fact]
    public void A_tip_says_once_what_a_skill_tells()
    {
        var knights = Server.Get<CardCatalogue>().Get(314);
        Assert.Equal(
            ("Two knights.", 2), (Tip(knights, Language.en).Split('\n')[0], Tip(knights, Language.en).Split('\n').Length));
    }

    private static string Tip(CardDefinition card, Language language) =>
        (string)card.Info(language, isSimple: true, hasStory: false)["skill_desc"]!;

    private static MessageMap Order(int cardId, string type) =>
        new() { ["rarity"] = 0, ["isFlash"] = 0, ["cardId"] = cardId, ["type"] = type };

    private Node Owned(int cardId) => _ann.Call("main.logic_card.on_getDetails",
        new() { ["Ids"] = new List<object?> { CardRecords.InstanceId(_pid, cardId) }, ["isSimple"] = 1 }).Items.Single();
}
