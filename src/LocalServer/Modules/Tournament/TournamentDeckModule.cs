/*
 * Shows an entrant their tournament decks and stores the changes made to them. A change finds the
 * owner and the deck through Named, makes an altered copy of the deck and saves it under the
 * owner. Cards are measured against those registered on the entrant, not against the player's
 * collection. The everyday decks are only read here, as models to copy from.
 */
namespace Arvenhold.LocalServer;

/// <summary>An entrant's three decks, which are built of the registered cards and can be changed at any time.</summary>
[Module("main.logic_knockoutGame")]
public sealed class TournamentDeckModule(
    TournamentDecks tournamentDecks, TournamentSeasons seasons, TournamentRules rules, Entrants entrants, Players players,
    Peoples peoples, Decks decks, DeckEditingModule editing)
{
    [Route("on_loadCorps")]
    public MessageMap Load(Call call)
    {
        var entrant = tournamentDecks.EntrantOf(call);
        return new()
        {
            ["allCardsData"] = tournamentDecks.CardRecords(entrant.Pid, entrant.Cards, call.Language),
            ["corpsInfo"] = Records(entrants.DecksOf(entrant.Season, entrant.Pid), entrant.Pid, call),
            ["raceInfo"] = peoples.ToMessage(players.Of(call), call.Language),
            ["corpsRule"] = rules.DeckRule.ToMessage(call.Language),
        };
    }

    /// <summary>The caller's everyday decks of those peoples that the named one may hold.</summary>
    [Route("on_getSelfDeskCorpsInfo")]
    public MessageMap OfferOwnDecks(Call call)
    {
        var (pid, id) = (players.Of(call).Id, call.Data.Int("corpsId"));
        // The sign-up deck, id 0, stands for all the peoples brought, so it offers the everyday
        // decks of each. Any other id narrows this to one deck's people, and an unknown one leaves
        // both lists empty.
        var brought = entrants.DecksOf(seasons.Current.Id, pid).FindAll(deck => id == SignUpModule.SignUpDeck || deck.Id == id);
        var own = decks.Of(pid).FindAll(deck => brought.Exists(each => each.Race == deck.Race));
        // Decks may share cards, so each card is sent once.
        return new()
        {
            ["allCardsData"] = tournamentDecks.CardRecords(pid, own.SelectMany(deck => deck.Cards).Distinct(), call.Language),
            ["deskCorps"] = Records(own, pid, call),
        };
    }

    [Route("on_saveOneKnockoutgameCorp")]
    public void Save(Call call)
    {
        var ((owner, deck), cards) = (Named(call), editing.Cards(players.Of(call), call));
        if (!deck.Rule.Allows(deck.Race, cards))
            throw new Refusal(Decks.Unlawful);
        // ToList runs once, so all the calls to Remove take from the same copy and use it up. With
        // two copies registered, the third Remove finds none and returns false, and the save is
        // refused. The entrant's own list stays as it was.
        if (!cards.All(owner.Cards.ToList().Remove))
            throw new Refusal(Decks.NotOwned);
        entrants.Save(owner, deck with { Cards = cards });
    }

    /// <summary>
    /// Emptying skips the rule that Save applies, so a deck can be cleared and built anew.
    /// </summary>
    [Route("on_removeCardInCorp")]
    public void Clear(Call call) => Change(call, deck => deck with { Cards = [] });

    /// <summary>
    /// The skill is looked up for the people of the deck, which was fixed at sign-up and is not
    /// changed here.
    /// </summary>
    [Route("on_UpdateCorpRaceSkill")]
    public void ChooseSkill(Call call) => Change(call, deck =>
        deck with { SkillId = editing.Skill(players.Of(call), peoples.Find(deck.Race)!, call.Data["skillIdLv"]) });

    [Route("on_updateCorpFlag")]
    public void ChooseFlag(Call call) => Change(call, deck => deck with { FlagId = editing.Flag(players.Of(call), call) });

    [Route("on_updateCorpName")]
    public void Rename(Call call)
    {
        var (owner, deck) = Named(call);
        entrants.Rename(owner, deck, DeckEditingModule.Name(call.Data["name"]));
    }

    private static List<object?> Records(List<Deck> list, string pid, Call call) =>
        list.ConvertAll<object?>(deck => deck.ToMessage(pid, call.Language));

    private (Entrant Owner, Deck Deck) Named(Call call)
    {
        var owner = tournamentDecks.EntrantOf(call);
        // The deck is looked up through its owner, who is found from the call, so the id in the
        // request alone does not decide whose deck is meant.
        return (owner, tournamentDecks.DeckOf(owner, DeckEditingModule.DeckIdIn(call)));
    }

    /// <summary>
    /// The function receives the deck as stored and returns a copy, so what it does not set is
    /// kept. If it throws, nothing is saved.
    /// </summary>
    private void Change(Call call, Func<Deck, Deck> change)
    {
        var (owner, deck) = Named(call);
        entrants.Save(owner, change(deck));
    }
}
