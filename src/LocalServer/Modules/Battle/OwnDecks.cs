namespace Arvenhold.LocalServer;

/// <summary>Seats a caller with one of the decks that they keep, for every mode that is played with those.</summary>
public sealed class OwnDecks(Players players, Decks decks, BattleContent content, Refusals refusals)
{
    public Seat SeatOf(Call call, StageBattle battle)
    {
        var player = players.Of(call);
        var deck = decks.Of(player.Id).Find(deck => deck.Id == call.Data.Int("corpsid", PlayerRecord.NoDeck))
            ?? decks.Selected(player.Id, battle.DeckRule.Id);
        if (deck is not { IsComplete: true } || !battle.DeckRule.Allows(deck.Race, deck.Cards))
            throw refusals.Refuse(call, "deckUnfit", battle.DeckRule.FewestCards);
        return Seat.Of(player, deck, content.Rules(battle.Rule));
    }
}
