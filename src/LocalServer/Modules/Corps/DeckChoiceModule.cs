namespace Arvenhold.LocalServer;

/// <summary>What the panel with the chosen deck needs, on the ranked screen and in a room.</summary>
[Module("main.logic_rank_list")]
public sealed class DeckChoiceModule(Players players, Decks decks, DeckRules rules, Peoples peoples, CardRecords records)
{
    /// <summary>
    /// The "corpsSimple" of a reply: these players' standard decks. The peoples are as the first of them has unlocked them.
    /// </summary>
    public MessageMap Choices(IReadOnlyList<string> pids, Language language)
    {
        var (selected, list) = (new MessageMap(), new List<object?>());
        foreach (string pid in pids)
        {
            selected[pid] = ValueText.Of(decks.Selected(pid, rules.Standard.Id)!.Id);
            list.AddRange(decks.Of(pid).Where(deck => deck.Rule == rules.Standard).Select(deck => new MessageMap
            {
                ["pid"] = pid, ["corpName"] = deck.Name[language], ["corpId"] = ValueText.Of(deck.Id), ["race"] = (int)deck.Race,
                ["usingSkill"] = RaceSkills.IdAndLevel(deck.SkillId),
            }));
        }

        return new()
        {
            ["raceInfo"] = peoples.ToMessage(players.Find(pids[0])!, language),
            ["corpsSimple"] = new MessageMap { ["selectedCorp"] = selected, ["corpSimpleList"] = list },
        };
    }

    /// <summary>One of the caller's decks with its cards, for the editor.</summary>
    [Route("on_getPlayerCorpDetail")]
    public MessageMap Detail(Call call)
    {
        var player = players.Of(call);
        var deck = decks.Get(player.Id, call.Data.Int("selectedCorpsId"));
        return new()
        {
            ["corpInfo"] = deck.ToMessage(player.Id, call.Language),
            ["raceInfo"] = peoples.ToMessage(player, call.Language, first: deck.Race),
            ["cardsData"] = deck.Entries.Select(object? (entry) =>
                new MessageMap(records.Of(entry.Card, player.Id, CardDetail.Simple, call.Language))
                {
                    ["count"] = entry.Copies,
                }).ToList(),
        };
    }
}
