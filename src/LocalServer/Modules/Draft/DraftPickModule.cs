/*
 * Moves a run through its card picks. Pick checks that the request is about the player's current
 * run, and Take checks the chosen cards against the stored offer, adds them to the deck and has
 * DraftOffers deal again. The result is saved before the reply is built from it. When the deck is
 * full the run goes on to RaceFlag.
 */
namespace Arvenhold.LocalServer;

/// <summary>Takes the picks of one offer and answers with the next.</summary>
[Module("main.logic_gouzhu_card")]
public sealed class DraftPickModule(
    DraftRuns runs, DraftRules rules, DraftOffers offers, Players players, CardRecords records, Refusals refusals)
{
    /// <summary>Without "cards" it only tells how the run stands.</summary>
    [Route("on_getGouzhuRandomCard")]
    public MessageMap Pick(Call call)
    {
        if (runs.Current(players.Of(call).Id) is not { } run || run.Id != call.Data.Int("gouZhuId"))
            throw refusals.Refuse(call, "draftMovedOn");

        // A resuming client gets the whole deck in full records; after a pick it gets just the
        // ids.
        bool isResuming = !call.Data.Has("cards");
        if (!isResuming)
            run = runs.Save(Take(run, call));
        return new()
        {
            ["randCards"] = Records(run.Offer),
            ["selectedCards"] = Records(isResuming ? run.Cards : []),
            ["cardIds"] = run.Cards.Select(object? (card) => ValueText.Of(card.Id)).ToList(),
            ["finish"] = run.Step == DraftStep.ChooseCard ? "0" : "1",
        };

        List<object?> Records(IEnumerable<CardDefinition> cards) =>
            [.. cards.Select(card => records.Of(card, "", CardDetail.Simple, call.Language))];
    }

    private DraftRun Take(DraftRun run, Call call)
    {
        var ids = call.Data["cards"].AsInts();
        // Filtering the offer, not the request, makes a repeated id fail: 5 and 5 are two ids but
        // match one card, so the counts differ and the call is refused.
        var picks = run.Offer.Where(card => ids.Contains(card.Id)).ToList();
        if (ids.Count != DraftOffers.PicksPerOffer || picks.Count != ids.Count)
            throw refusals.Refuse(call, "draftNotOnOffer");

        // The cards passed over count as seen too, so Deal prefers others next time.
        List<CardDefinition> deck = [.. run.Cards, .. picks], seen = [.. run.Seen, .. run.Offer];
        return deck.Count < rules.DeckRule.MostCards
            ? run with { Cards = deck, Offer = offers.Deal(deck, seen), Seen = seen }
            : run with { Cards = deck, Offer = [], Step = DraftStep.RaceFlag };
    }
}
