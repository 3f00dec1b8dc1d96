namespace Arvenhold.LocalServer;

[Module("main.logic_player")]
public sealed class OwnedCardsModule(Players players, CardCollection collection)
{
    /// <summary>The caller's, whichever player the request names. Clients fetch the details by these ids.</summary>
    [Route("on_getOwnedCards")]
    public List<object?> GetOwnedCards(Call call) => collection.Owned(players.Of(call).Id)
        .ConvertAll<object?>(owned => new MessageMap { ["cardId"] = owned.Card.Id, ["cardType"] = (int)owned.Card.Type });
}
