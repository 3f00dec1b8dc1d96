namespace Arvenhold.Server.Tests;

public class DeckTests : ServerTest
{
    private const string Corps = "main.logic_corps.";

    private readonly TestClient _ann;
    private readonly string _pid;

    public DeckTests()
    {
        _ann = LogIn("ann");
        _pid = Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1).Id);
    }

    private Decks Decks => Server.Get<Decks>();

    private Deck Selected => Server.Run(() => Decks.Selected(_pid, "2")!);

    [Fact]
    public void A_player_without_decks_enters_with_a_full_selected_one_even_after_giving_its_cards_away()
    {
        Server.Run(() => Server.Get<Rewards>().Spend(_pid, new Reward(ResType.Card, 3, 101)));

        var role = _ann.Call("main.logic_player.on_enter")["roleData"];
        _ann.Call("main.logic_player.on_enter");

        var deck = Assert.Single(_ann.Call(Corps + "on_getInfo").Items);
        Assert.Equal((30, 0, 1), (deck.Int("totalCount"), deck.Int("baseRace"), deck.Int("isFinish")));
        Assert.Equal(deck.Int("corpsId"), role["playerInfo"].Int("selectedCorpsId"));
        Assert.Equal(3, Copies(101));
    }

    [Theory]
    [InlineData("101,101,101,101", Decks.Unlawful)]
    [InlineData("101,101,101,8000101", Decks.Unlawful)]
    [InlineData("105,105", Decks.Unlawful)]
    [InlineData("201", Decks.Unlawful)]
    [InlineData("900", Decks.Unlawful)]
    [InlineData("104,104,104", Decks.NotOwned)]
    [InlineData("7", CardCatalogue.NoSuchCard)]
    public void A_save_is_checked_against_the_rule_and_the_collection(string cards, string refusal)
    {
        Assert.Equal(InWords(refusal), _ann.Refused(Corps + "on_save", Save(Selected.Id, cards)));
        Assert.Equal(30, Selected.Cards.Count);
    }

    [Fact]
    public void A_deck_is_counted_by_the_server_and_is_all_there_after_a_restart()
    {
        int id = Create(CardRace.Terrans).Int("corpsId");
        var saved = _ann.Call(Corps + "on_save", new MessageMap(Save(id, "103,101,101,110")) { ["totalCount"] = "30" });
        _ann.Call(Corps + "on_updateCorpNameInfo", new() { ["corpsId"] = $"{id}", ["name"] = "Vanguard" });
        _ann.Call(Corps + "on_updateCorpFlag", new() { ["corpId"] = id, ["flagId"] = "80006" });
        _ann.Call(Corps + "on_saveSelectedCorps", new() { ["corpsId"] = id });
        Restart();

        Assert.Equal((4, 3, 1, 0), (saved.Int("totalCount"), saved.Int("pawnCount"), saved.Int("skillCount"),
            saved.Int("isFinish")));
        Assert.Equal(("Vanguard", 80006), (Selected.Name[Language.cn], Selected.FlagId));
        Assert.Equal([103, 101, 101, 110], Selected.Cards.Select(card => card.Id));
    }

    [Fact]
    public void Nobody_changes_another_players_deck_or_saves_another_players_cards()
    {
        var bob = LogIn("bob");
        string bobsId = Server.Run(() => Server.Get<Players>().Create("bob", "1", "Bob", faceId: 1).Id);

        foreach (string route in (string[])["on_delete", "on_removeCardInCorps", "on_saveSelectedCorps", "on_save"])
            Assert.Equal(InWords(Decks.NoSuchDeck), bob.Refused(Corps + route, Save(Selected.Id, "101")));
        Assert.Equal(InWords(Decks.NotOwned), _ann.Refused(Corps + "on_save",
            new() { ["corpsId"] = Selected.Id, ["cardList"] = $"{bobsId}c101" }));
    }

    [Fact]
    public void A_people_its_flag_and_a_second_skill_must_be_unlocked_first()
    {
        string second = RaceSkills.IdAndLevel(Server.Get<RaceSkills>().Of(CardRace.Terrans)[1].Id);
        (string Route, MessageMap Request)[] calls =
        [
            ("on_create", new() { ["corpsRace"] = 1 }),
            ("on_updateCorpFlag", new() { ["corpId"] = Selected.Id, ["flagId"] = "80002" }),
            ("on_UpdateCorpRaceSkill", new() { ["corpsId"] = Selected.Id, ["skillIdLv"] = second }),
        ];
        Assert.All(
            calls, call => Assert.Equal(InWords(DeckEditingModule.Locked), _ann.Refused(Corps + call.Route, call.Request)));

        Assert.Equal((true, false), Server.Run(() =>
            (Decks.Unlock(_pid, CardRace.Protoss), Decks.Unlock(_pid, CardRace.Protoss))));
        Server.Run(() => Server.Get<Players>().Save(Server.Get<Players>().Find(_pid)! with { Level = 8 }));

        Assert.All(calls, call => _ann.Call(Corps + call.Route, call.Request));
        Assert.Equal([CardRace.Terrans, CardRace.Protoss, CardRace.Thousands],
            Server.Run(() => Decks.Of(_pid)).Where(deck => deck.IsComplete).Select(deck => deck.Race));
    }

    [Fact]
    public void There_is_a_most_and_a_last_deck_and_always_a_selected_one()
    {
        int first = Selected.Id;
        Assert.Equal(InWords(DeckEditingModule.LastDeck), _ann.Refused(Corps + "on_delete", new() { ["corpsId"] = first }));
        var made = Enumerable.Range(1, DeckEditingModule.MostDecks - 1).Select(_ => Create(CardRace.Terrans).Int("corpsId"))
            .ToList();
        Assert.Equal(InWords(DeckEditingModule.TooMany), _ann.Refused(Corps + "on_create", new()));

        _ann.Call(Corps + "on_delete", new() { ["corpsId"] = first });

        Assert.Equal(made[0], Selected.Id);
    }

    [Fact]
    public void Dismantling_is_warned_of_and_takes_only_the_missing_copy_out_of_the_deck()
    {
        int copies = Selected.Cards.Count(card => card.Id == 605);
        var use =
            _ann.Call("main.logic_sageBook.on_getSplitMakeExtraData", new() { ["cardId"] = 605, ["flashCardId"] = 8000605 });
        Assert.Equal([("605", copies)], use.Entries.Select(entry => (entry.Key, entry.AsInt())));

        while (Copies(605) >= copies)
        {
            Assert.True(Selected.IsComplete);
            _ann.Call("main.logic_sageBook.on_splitOrMakeCard", new() { ["cardId"] = 605, ["splitOrMake"] = 0 });
        }

        Assert.Equal((29, copies - 1), (Selected.Cards.Count, Selected.Cards.Count(card => card.Id == 605)));
    }

    [Fact]
    public void Every_people_has_recommended_decks_and_texts_in_all_languages()
    {
        foreach (var people in Server.Get<Peoples>().All)
        {
            var decks = Server.Get<RecommendedDecks>().Of(people.Race).ToList();
            LocalText[] texts = [people.Name, people.Description, people.UnlockTip,
                .. decks.SelectMany(each => new[] { each.Idea, each.Deck.Name })];
            Assert.InRange(decks.Count, 2, 3);
            Assert.All(texts, text => Assert.All(Enum.GetValues<Language>(),
                language => Assert.True(text.Has(language), text[Language.en])));
        }
    }

    private int Copies(int cardId) => Server.Run(() => Server.Get<CardCollection>().Of(_pid, cardId).Copies);

    private Node Create(CardRace race) => _ann.Call(Corps + "on_create",
        new() { ["corpsName"] = "New", ["corpsRace"] = (int)race });

    private MessageMap Save(int deckId, string cardIds) =>
        new() { ["corpsId"] = deckId, ["cardList"] = string.Join(',', cardIds.Split(',').Select(id => $"{_pid}c{id}")) };
}
