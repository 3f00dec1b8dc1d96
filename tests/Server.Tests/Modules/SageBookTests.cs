/*
 * Checks how cards are made, split, counted and marked as new, through the calls of Ann's client.
 * Grant puts goods straight into her holdings, a route then spends or changes them, and Held and
 * Essence read the result from the server rather than from the reply. Ann begins with 100 essence
 * and some cards, and several expected sums rest on that.
 */
namespace Arvenhold.Server.Tests;

public class SageBookTests : ServerTest
{
    private const string Deal = "main.logic_sageBook.on_splitOrMakeCard", Spares = "main.logic_sageBook.on_oneKeySplitCard";
    private const string Collection = "main.logic_collection.";

    private readonly TestClient _ann;
    private readonly string _pid;

    public SageBookTests()
    {
        _ann = LogIn("ann");
        _pid = Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1).Id);
    }

    private int Essence => Server.Run(() => Server.Get<Wallet>().Total(_pid, ResType.CrystalEssence));

    [Fact]
    public void Making_and_splitting_any_card_loses_essence_whatever_the_caller_claims()
    {
        // Enough essence for the whole loop, since each round of making and splitting loses some.
        Grant(ResType.CrystalEssence, 1_000_000);
        foreach (var card in Server.Get<CardCatalogue>().All.Where(card => card.Handbook == CardInHandBookState.ShowAndCanMake))
        {
            var (essence, copies) = (Essence, Held(card.Id).Copies);

            // The rarity and edition sent here are the same for all cards and differ from those
            // sent for the split. The price must come from the catalogue's card alone.
            _ann.Call(Deal, new() { ["cardId"] = card.Id, ["splitOrMake"] = 1, ["cardRarity"] = 0, ["isFlash"] = false });
            Assert.Equal((essence - card.EssencePrice, copies + 1), (Essence, Held(card.Id).Copies));
            _ann.Call(Deal, new() { ["cardId"] = card.Id, ["splitOrMake"] = 0, ["cardRarity"] = 3, ["isFlash"] = true });

            // Splitting must give something back, but less than was paid. At a price of 40, Ann
            // ends between 1 and 39 essence short, so making and splitting in turn can never pay.
            Assert.InRange(Essence, essence - card.EssencePrice + 1, essence - 1);
            Assert.Equal(copies, Held(card.Id).Copies);
        }
    }

    [Fact]
    public void Nothing_is_made_without_its_price_and_nothing_split_without_a_copy()
    {
        // With 80 pieces, card 107 fails for want of coin, while 101, of which she has no pieces,
        // fails for want of pieces.
        Grant(ResType.CardPiece, 80, 107);

        Assert.Equal("ERROR_NO_ENOUGH_RES", _ann.Refused(Deal, new() { ["cardId"] = 107, ["splitOrMake"] = 1 }));
        Assert.Equal("NO", _ann.Call(Deal, new() { ["cardId"] = 107, ["splitOrMake"] = 0 }).AsText());
        Assert.Equal("Not Enough Coin", _ann.Refused(Collection + "on_makeCardByPiece", new() { ["cardId"] = 107 }));
        Assert.Equal("Not Enough Piece", _ann.Refused(Collection + "on_makeCardByPiece", new() { ["cardId"] = 101 }));
        // The refused calls took nothing: the 100 essence and the 80 pieces are still there.
        Assert.Equal((100, 0, 80), (Essence, Held(107).Copies, Held(107).Pieces));
    }

    [Theory]
    [InlineData(Collection + "on_makeCardByPiece")]
    [InlineData(Deal)]
    public void A_card_counts_as_crafted_whatever_it_is_made_of(string route)
    {
        // Both routes get the same request, so the grants cover either one: essence for Deal,
        // pieces and gold for the other.
        Grant(ResType.CrystalEssence, 5000);
        Grant(ResType.CardPiece, 80, 101);
        Grant(ResType.Gold, 5000);

        _ann.Call(route, new() { ["cardId"] = 101, ["splitOrMake"] = 1 });

        Assert.Equal(1, Server.Run(() => Server.Get<Achievements>().TimesDone(_pid, Deed.CardCrafted)));
    }

    [Fact]
    public void Spares_are_split_once_each_and_never_below_the_least_to_keep()
    {
        Grant(ResType.Card, 4, 101);
        Grant(ResType.Card, 4, 102);
        Grant(ResType.Card, 9, 8000101);

        // Keeping 0 copies is refused outright, so the holdings are untouched when the next call
        // is made.
        _ann.Refused(Spares, Request(keep: 0, "101"));
        // The list names 101 twice, a foil card while isFlash is false, and 77, which brings
        // nothing. Single also demands that the gain comes as one entry.
        var gained = _ann.Call(Spares, Request(keep: 4, "101,101,103,8000101,77"))["resForShow"].Items.Single();

        // Card 101 drops to the 4 to keep, and its surplus brings the 30 essence. 102 was not
        // named and keeps its 3 first copies and the 4 granted. 103 has 3, fewer than the limit,
        // and the 9 foils stay.
        Assert.Equal((30, 130), (gained.Int("resNum"), Essence));
        Assert.Equal([4, 7, 3, 9], ((int[])[101, 102, 103, 8000101]).Select(id => Held(id).Copies));
    }

    [Fact]
    public void Naming_another_player_touches_none_of_their_cards()
    {
        var bob = LogIn("bob");
        Server.Run(() => Server.Get<Players>().Create("bob", "2", "Bob", faceId: 1));
        Grant(ResType.Card, 5, 107);

        // Bob has no copy of 107. Were the pId in the request believed, one of Ann's would be
        // split.
        Assert.Equal("NO", bob.Call(Deal, new() { ["cardId"] = 107, ["splitOrMake"] = 0, ["pId"] = _pid }).AsText());
        // Send is used because only Ann's holding matters here, whether or not the call is
        // refused.
        bob.Send(Spares, new MessageMap(Request(keep: 3, "107")) { ["pId"] = _pid });

        Assert.Equal(5, Held(107).Copies);
    }

    [Fact]
    public void Pieces_are_new_until_they_have_been_seen()
    {
        Grant(ResType.CardPiece, 3, 407);
        var news = _ann.Call(Collection + "on_getReadPointInfo");
        Assert.Equal([407], news["newPieceIdList"].AsInts());
        Assert.Equal((int)CardRace.Demons, news["cardRaceDic"].Int("407"));

        // Seeing the pieces clears only their mark. The count of 3 must stay.
        _ann.Call(Collection + "on_setNewPieceFalse", new() { ["cardIds"] = new List<object?> { 407 } });

        var pieces = _ann.Call(Collection + "on_getSageHandBookCardPieceInfo")["cardDatas"]["407"];
        Assert.Equal((3, false), (pieces.Int("count"), pieces.Bool("isNew")));
    }

    [Fact]
    public void A_card_counts_as_collected_once_in_either_edition()
    {
        // Ann already owns 101 in plain, so its foil adds nothing. She has no 107, so that foil
        // adds one card.
        Grant(ResType.Card, 1, 8000101);
        Grant(ResType.Card, 1, 8000107);

        var overview = _ann.Call("main.logic_sageBook.on_geSageBookHandBookCardCollectionInfo");

        var all = new CardCatalogue().All.Where(card => card is { IsCollectible: true, IsFoil: false }).ToList();
        Assert.Equal((11, all.Count(card => card.Race == CardRace.Terrans)),
            (overview["hadCardCount_KeyRace"].Int("0"), overview["cardCount_KeyRace"].Int("0")));
        // Integer division rounds the percentage down: 30 cards of 400 would give 7, not 7.5.
        Assert.Equal(30 * 100 / all.Count,
            _ann.Call(Collection + "on_SageBookHandBookCardCollectionInfo").AsInt());
    }

    [Fact]
    public void An_id_repeated_in_a_request_does_not_multiply_the_reply()
    {
        // One route answers 4,000 repeats with a single entry, and the other refuses the request
        // as bad.
        var ids = Enumerable.Repeat<object?>(101, 4_000).ToList();

        var simple = _ann.Call("main.logic_card.on_getStaticCardsSimpleInfo", new() { ["cardId"] = ids });
        string refusal = _ann.Refused("main.logic_card.on_getDetails", new() { ["Ids"] = ids, ["isCardId"] = true });

        Assert.Single(simple["cardInfoList"].Items);
        Assert.StartsWith(Refusal.BadRequest, refusal);
    }

    private static MessageMap Request(int keep, string ids) =>
        new() { ["splitKeepCardCount"] = keep, ["selectedCardIdsStr"] = ids, ["isFlash"] = false };

    private CardHolding Held(int cardId) => Server.Run(() => Server.Get<CardCollection>().Of(_pid, cardId));

    /// <summary>
    /// The default id of 1 serves goods that are only counted, such as gold and essence. For cards
    /// and pieces the id names the card.
    /// </summary>
    private void Grant(ResType type, int count, int id = 1) =>
        Server.Run(() => Server.Get<Rewards>().Grant(_pid, [new Reward(type, count, id)], Language.en));
}
