namespace Arvenhold.LocalServer;

/// <summary>The battle that is shown from the login screen. Both decks are the server's own, and it pays nothing.</summary>
[Module]
public sealed class Exhibition
{
    private const int CardHint = 998;

    private readonly Guides _guides;

    public Exhibition(
        MatchMaking matches, Encounters encounters, RecommendedDecks decks, BattleContent content, Players players, Guides guides)
    {
        _guides = guides;
        guides.HoldersOf(CardHint).ForEach(TakeHintBack); // The last server may have ended in the midst of one.
        var switches = Content.Load("config.json");
        var (battleId, deckId) = (switches["StageIdForBattleShow"], switches["SelfCorpsIdForBattleShow"]);
        var encounter = encounters.Find(battleId.AsText()) ?? throw battleId.Error("names no battle");
        var deck = decks.All.FirstOrDefault(each => each.Deck.Id == deckId.AsInt())?.Deck ?? throw deckId.Error("names no deck");
        matches.OfferStages(BattleMode.ExhibitionMatch, call =>
        {
            var viewer = players.Of(call);
            guides.Give(viewer.Id, [guides.Find(CardHint)!]);
            return encounter.PlanFor(Seat.Of(viewer, deck, content.Rules(Encounter.PlayersRules)), BattleMode.ExhibitionMatch);
        });
    }

    private void TakeHintBack(string pid) => _guides.Withdraw(pid, CardHint);

    /// <summary>Whoever leaves before the hint has come would see it in the lessons.</summary>
    private void End(BattleRoom room)
    {
        if (room.Plan.Mode == BattleMode.ExhibitionMatch)
            TakeHintBack(room.Plan.Seats.First(seat => seat.Uid != null).Pid);
    }

    [On]
    private void Hear(BattleSettled settled) => End(settled.Room);

    [On]
    private void Hear(BattleCalledOff calledOff) => End(calledOff.Room);
}
