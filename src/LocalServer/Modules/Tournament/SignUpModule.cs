/*
 * Takes a player through the sign-up: Pay creates the entrant, ChoosePeoples gives it one empty
 * deck for each people, and Register stores the cards and closes it to further change. The stored
 * entrant shows how far the player has come, and Applicant, Unfinished and ChosenDecks refuse a
 * step whose predecessor is missing. The checks of a request are made here, since SignUps stores
 * what it is given. Beside these steps, Bids lists the bidders and Raise adds gold to a bid.
 */
namespace Arvenhold.LocalServer;

/// <summary>Signing up for the tournament, and bidding for a seat in it.</summary>
[Module("main.logic_knockoutGame")]
public sealed class SignUpModule(
    SignUps signUps, TournamentSeasons seasons, TournamentRules rules, Entrants entrants, TournamentDecks tournamentDecks,
    TournamentAwards awards, Players players, Peoples peoples, Decks decks, DeckEditingModule editing, CardCollection collection,
    StageBattles battles, Rewards rewards, ListedPlayers listed, Standings standings, Refusals refusals)
{
    /// <summary>Clients know the deck of the sign-up by this id.</summary>
    public const int SignUpDeck = 0;

    [Route("on_chooseRaceAndFlag")]
    public MessageMap OfferPeoples(Call call)
    {
        var player = players.Of(call);
        decks.GiveWhatIsDue(player.Id);
        // The entrant is created by paying, so its existence is the proof of payment.
        bool isFeePaid = entrants.Find(seasons.Current.Id, player.Id) != null;
        return new(peoples.ToMessage(player, call.Language)) { ["isFeePaid"] = isFeePaid };
    }

    [Route("on_signUpUseGolds")]
    public void Pay(Call call)
    {
        // All refusals come before the gold is taken. Paying again costs nothing, because
        // SignUps.Pay returns the entrant it finds.
        var player = Applicant(call);
        if (!battles.Find(TournamentRules.BattleId)!.IsOpenTo(player))
            throw refusals.Refuse(call, "battleClosed");
        decks.GiveWhatIsDue(player.Id);
        if (peoples.UnlockedBy(player.Id).Count < TournamentRules.PeoplesToBring)
            throw refusals.Refuse(call, "threePeoplesNeeded");
        signUps.Pay(player.Id);
    }

    [Route("on_createKnockoutgameCorps")]
    public MessageMap ChoosePeoples(Call call)
    {
        var (entrant, player) = (Unfinished(call), players.Of(call));
        var (races, skills) = (call.Data["races"].AsInts(), call.Data.Text("skills").Split(';'));
        // Races and skills are matched by position, so the counts must agree, and no people may
        // come twice.
        if (races.Count != TournamentRules.PeoplesToBring || races.Distinct().Count() != races.Count
            || skills.Length != races.Count)
            throw refusals.Refuse(call, "threePeoplesNeeded");

        // Each race must be one that the player has unlocked, and its skill must be found for that
        // people. The decks get the ids 1, 2 and so on in this order, which leaves 0 to
        // SignUpDeck.
        signUps.Choose(entrant, races.Zip(skills, (race, skill) =>
            peoples.UnlockedBy(player.Id).Find(each => (int)each.Race == race) is { } people
            && peoples.FindSkill(player, people, skill) is { } chosen
                ? (people, chosen.Id)
                : throw refusals.Refuse(call, "threePeoplesNeeded")));
        // Answers as for a player who comes back later to finish, from the decks just saved.
        return Continue(call);
    }

    /// <summary>The cards are saved all at once, so the deck is always empty here.</summary>
    [Route("on_createKnockoutgameCorpsContinue")]
    public MessageMap Continue(Call call)
    {
        var entrant = Unfinished(call);
        var chosen = ChosenDecks(entrant, call);
        // A deck made up for the client and not saved: it borrows the first people's looks but
        // takes the sign-up's rule. The raceList below names all the chosen peoples.
        var deck = chosen[0] with { Id = SignUpDeck, Rule = rules.SignUpRule };
        return new()
        {
            ["corpData"] = new MessageMap(deck.ToMessage(entrant.Pid, call.Language))
            {
                ["raceList"] = chosen.ConvertAll<object?>(each => (int)each.Race),
            },
            ["ruleData"] = deck.Rule.ToMessage(call.Language),
            ["allCardsData"] = new List<object?>(),
        };
    }

    [Route("on_saveMasterKnockoutgameCorps")]
    public string Register(Call call)
    {
        var entrant = Unfinished(call);
        var (chosen, cards) = (ChosenDecks(entrant, call), editing.Cards(players.Of(call), call));
        // Neutral cards count for each people. With 10 cards of one, 8 of another and 5 neutral,
        // 23 are registered, but the two peoples can use 15 and 13.
        var usable = chosen.ConvertAll(deck => SignUps.UsableBy(deck.Race, cards));
        // Three tests: the total is within the limit, no card is useless to all the chosen
        // peoples, and each people's usable part is lawful by itself.
        if (cards.Count > rules.SignUpRule.MostCards || cards.Except(usable.SelectMany(each => each)).Any()
            || !chosen.Zip(usable, (deck, own) => rules.SignUpRule.Allows(deck.Race, own)).All(isLawful => isLawful))
            throw new Refusal(Decks.Unlawful);
        // Copies are counted over the whole registration: three of a card are refused to a player
        // who owns two.
        if (cards.CountBy(card => card.Id).Any(copies => copies.Value > collection.Of(entrant.Pid, copies.Key).Copies))
            throw new Refusal(Decks.NotOwned);

        // What is registered can never be changed, so a people that cannot fill a deck now would never play.
        if (chosen.Zip(usable).FirstOrDefault(each => each.Second.Count < rules.DeckRule.FewestCards) is ({ } poor, var few))
            throw refusals.Refuse(call, "tooFewRegistered", poor.Name[call.Language], few.Count, rules.DeckRule.FewestCards);
        // Besides storing the cards, this fills the decks from them, which is why each people's
        // count had to be checked first.
        signUps.Register(entrant, cards);
        return ValueText.Of((int)PlyerSignUpStatus.CreatedCorps);
    }

    [Route("on_getPayRankData")]
    public MessageMap Bids(Call call)
    {
        var season = seasons.Current;
        var bidders = entrants.Bidders(season.Id);
        // The pool is worked out anew for each request. Beyond its fixed part it holds only what
        // seated persons bid above the fee.
        return new()
        {
            ["endTime"] = season.SignUpEndsAt,
            ["poolTotal"] = awards.Pool(season.Id),
            ["rankData"] = bidders.ConvertAll<object?>(bidder => new MessageMap(listed.Of(bidder.Pid, call.Language))
            {
                ["trophyCount"] = standings.Of(bidder.Pid).Trophies, ["price"] = bidder.Bid, ["signTime"] = bidder.SignedAt,
            }),
        };
    }

    [Route("on_addPrice")]
    public void Raise(Call call)
    {
        // Called only for its refusal when the sign-up is closed; the entrant itself comes from
        // the next line.
        Applicant(call);
        var entrant = tournamentDecks.EntrantOf(call);
        int raise = call.Data["nums"].AsInt(rules.Fee, rules.Fee);
        // The raise is added to what was bid before: a bid of 100 raised by 150 becomes 250. Only
        // the raise is charged now, as the rest was paid earlier. The whole bid is what PayBack
        // returns if it wins no seat.
        rewards.Spend(entrant.Pid, new Reward(ResType.Gold, raise));
        entrants.Save(entrant with { Bid = entrant.Bid + raise });
    }

    private PlayerRecord Applicant(Call call) => signUps.IsOpen ? players.Of(call) : throw refusals.Refuse(call, "signUpClosed");

    /// <summary>
    /// Lets through only those between payment and registration. The null case must be first, and
    /// the last case takes whoever is left.
    /// </summary>
    private Entrant Unfinished(Call call) => entrants.Find(seasons.Current.Id, Applicant(call).Id) switch
    {
        null => throw refusals.Refuse(call, "notInTournament"),
        { IsSignedUp: true } => throw refusals.Refuse(call, "signedUpAlready"),
        var entrant => entrant,
    };

    /// <summary>
    /// The pattern matches a list with at least one deck, so callers may rely on chosen[0]. An
    /// empty list means that the peoples were not chosen yet.
    /// </summary>
    private List<Deck> ChosenDecks(Entrant entrant, Call call) => entrants.DecksOf(entrant.Season, entrant.Pid) is [_, ..] chosen
        ? chosen
        : throw refusals.Refuse(call, "threePeoplesNeeded");
}
