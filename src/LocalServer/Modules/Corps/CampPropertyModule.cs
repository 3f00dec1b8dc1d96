/*
 * Looks up one deck of the named player and reports the figures of the crystal and tower cards
 * that belong to its people. An unknown deck id gives an empty reply.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_player_information")]
public sealed class CampPropertyModule(Decks decks, CardCatalogue catalogue)
{
    /// <summary>The crystal and tower of a deck's people. Clients show the time between shots, and invert the tower's.</summary>
    [Route("on_getTowerProperty")]
    public MessageMap GetProperties(Call call)
    {
        if (decks.Of(call.Data.Text("playerId")).Find(each => each.Id == call.Data.Int("corpsId")) is not { } deck)
            return [];

        var reply = new MessageMap();
        foreach (var (name, type) in ((string, CardType)[])[("crystal", CardType.Crystal), ("tower", CardType.Tower)])
        {
            var info = catalogue.All.First(card => card.Type == type && card.Race == deck.Race)
                .Info(call.Language, isSimple: false, hasStory: false);
            double shotsPerSecond = Convert.ToDouble(info["agile"]);
            reply[$"{name}Hp"] = info["hp"];
            reply[$"{name}Atk"] = info["atk"];
            reply[$"{name}Range"] = info["atk_range"];
            // With an "agile" of 0.5 the crystal's value is 1 / 0.5 = 2 seconds between shots; the
            // tower's goes out as 0.5, because clients do that division themselves.
            reply[$"{name}AtkSpeed"] = type == CardType.Crystal ? 1 / shotsPerSecond : shotsPerSecond;
        }
        return reply;
    }
}
