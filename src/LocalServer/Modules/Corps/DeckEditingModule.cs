/*
 * Carries out the changes that players make to their own decks. Most routes resolve the caller and
 * the deck through Named, make an altered copy of the record and hand it to Decks, whose Save
 * checks the rule and the owned copies before it writes. Names take a separate way through Rename,
 * because Save does not store them. New decks come from AddEmpty, once Unlocked has confirmed the
 * people.
 */
namespace Arvenhold.LocalServer;

/// <summary>
/// Changes the caller's decks. Only the list of cards is taken from a save: the counts beside it are worked out here.
/// </summary>
[Module("main.logic_corps")]
public sealed class DeckEditingModule(Players players, Decks decks, DeckRules rules, Peoples peoples, CardCatalogue catalogue)
{
    public const int MostDecks = 10;
    public const string TooMany = "ERROR_TOO_MANY_CORPS", LastDeck = "ERROR_LAST_CORPS", BadName = "ERROR_BAD_CORPS_NAME";
    public const string Locked = "ERROR_NOT_UNLOCKED";

    /// <summary>
    /// The length is that of the trimmed name. NewDeck is the "corpsId" with which Cover is asked
    /// to make a deck instead of overwriting one.
    /// </summary>
    private const int LongestName = 20, NewDeck = -1;

    /// <summary>What the request leaves open is that of the first people.</summary>
    [Route("on_create")]
    public MessageMap Create(Call call)
    {
        var player = players.Of(call);
        var rule = rules.Find(call.Data.Text("corpsType", rules.Standard.Id));
        // The pattern fails on null too, so an unknown type and a rule with lent cards end in the
        // same error.
        if (rule is not { TakesOwnedCards: true })
            throw call.Data["corpsType"].Error("names no rule for a player's own decks");

        var people = Unlocked(player, call.Data["corpsRace"]);
        var deck = AddEmpty(player, rule, people, call);
        if (call.Data.Has("raceTalentSkill"))
            deck = decks.Save(player.Id, deck with { SkillId = Skill(player, people, call.Data["raceTalentSkill"]) });
        if (call.Data.Has("corpsName"))
            deck = decks.Rename(deck, Name(call.Data["corpsName"]));
        return deck.ToMessage(player.Id, call.Language);
    }

    [Route("on_delete")]
    public void Delete(Call call)
    {
        var (player, deck) = Named(call);
        // Counted for each rule apart: with three decks of one rule and one of another, that
        // single one cannot be deleted.
        if (decks.Of(player.Id).Count(other => other.Rule == deck.Rule) == 1)
            throw new Refusal(LastDeck);
        decks.Delete(player.Id, deck);
    }

    [Route("on_saveSelectedCorps")]
    public MessageMap Select(Call call)
    {
        var (player, deck) = Named(call);
        decks.Select(player.Id, deck);
        return new() { ["corpsId"] = deck.Id };
    }

    [Route("on_save")]
    public MessageMap Save(Call call)
    {
        var (player, deck) = Named(call);
        return decks.Save(player.Id, deck with { Cards = Cards(player, call) }).ToMessage(player.Id, call.Language);
    }

    [Route("on_removeCardInCorps")]
    public void Clear(Call call)
    {
        var (player, deck) = Named(call);
        // An empty list passes the check in Save, since DeckRule.Allows sets only upper limits.
        // The deck stays, but is incomplete until it is filled again.
        decks.Save(player.Id, deck with { Cards = [] });
    }

    [Route("on_updateCorpNameInfo")]
    public void Rename(Call call) => decks.Rename(Named(call).Deck, Name(call.Data["name"]));

    [Route("on_UpdateCorpRaceSkill")]
    public void ChooseSkill(Call call)
    {
        var (player, deck) = Named(call);
        decks.Save(player.Id, deck with { SkillId = Skill(player, peoples.Find(deck.Race)!, call.Data["skillIdLv"]) });
    }

    [Route("on_updateCorpFlag")]
    public void ChooseFlag(Call call)
    {
        var (player, deck) = Named(call);
        decks.Save(player.Id, deck with { FlagId = Flag(player, call) });
    }

    /// <summary>Copies a shared deck. Where its skill is not the caller's yet, the people's first stands in.</summary>
    [Route("on_coverOneCorpsData")]
    public MessageMap Cover(Call call)
    {
        var player = players.Of(call);
        var people = Unlocked(player, call.Data["baseRace"]);
        var deck = call.Data.Int("corpsId") == NewDeck ? AddEmpty(player, rules.Standard, people, call) : Named(call).Deck;
        var skill = peoples.FindSkill(player, people, call.Data.Text("raceSkill")) ?? people.Skills[0];
        // People, skill and cards change in one step, because Save checks the cards against the
        // deck's people. An existing deck keeps its rule and its flag.
        deck = deck with { Race = people.Race, SkillId = skill.Id, Cards = Cards(player, call) };
        // A deck that was never renamed has no stored name and is read with the name of its
        // people's first recommended deck. Storing the present name keeps it from changing along
        // with the people.
        return decks.Save(player.Id, decks.Rename(deck, deck.Name[call.Language])).ToMessage(player.Id, call.Language);
    }

    /// <summary>
    /// Requests use either key; "corpId" wins where both are sent.
    /// </summary>
    internal static int DeckIdIn(Call call) => call.Data.Int(call.Data.Has("corpId") ? "corpId" : "corpsId");

    internal static string Name(Node given) =>
        given.AsText().Trim() is { Length: > 0 and <= LongestName } name && !name.Any(char.IsControl)
            ? name
            : throw new Refusal(BadName);

    private (PlayerRecord Player, Deck Deck) Named(Call call)
    {
        var player = players.Of(call);
        return (player, decks.Get(player.Id, DeckIdIn(call)));
    }

    /// <summary>
    /// The limit counts the decks of all rules together: with nine a tenth is made, with ten the
    /// call is refused. The id 0 only fills the place until Decks.Add returns the row's own, and
    /// Rename comes after it because Add stores no name.
    /// </summary>
    private Deck AddEmpty(PlayerRecord player, DeckRule rule, People people, Call call)
    {
        if (decks.Of(player.Id).Count >= MostDecks)
            throw new Refusal(TooMany);
        var deck = decks.Add(player.Id, new Deck(0, rule, people.Name, people.Race, people.Skills[0].Id, people.FlagId, []));
        return decks.Rename(deck, people.Name[call.Language]);
    }

    private People Unlocked(PlayerRecord player, Node race)
    {
        // Must come before the lookup, or a people that the player's latest level brings would
        // still be refused as locked.
        decks.GiveWhatIsDue(player.Id);
        var wanted = race.Exists ? race.AsEnum<CardRace>() : peoples.All[0].Race;
        return peoples.UnlockedBy(player.Id).Find(people => people.Race == wanted) ?? throw new Refusal(Locked);
    }

    internal int Skill(PlayerRecord player, People people, Node idAndLevel) =>
        peoples.FindSkill(player, people, idAndLevel.AsText())?.Id ?? throw new Refusal(Locked);

    internal int Flag(PlayerRecord player, Call call) =>
        call.Data.Int("flagId") is var flag && peoples.FlagsOf(player.Id).Contains(flag) ? flag : throw new Refusal(Locked);

    /// <summary>
    /// Each item is one copy, so a repeated id stays repeated and the order is kept. Only the pid
    /// within the id is compared here; whether the player has that many copies is checked in
    /// Decks.Save.
    /// </summary>
    internal List<CardDefinition> Cards(PlayerRecord player, Call call) =>
    [
        .. call.Data.Text("cardList").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(CardRecords.ReadInstanceId)
            .Select(copy => copy.Pid == player.Id ? catalogue.Get(copy.CardId) : throw new Refusal(Decks.NotOwned)),
    ];
}
