namespace Arvenhold.LocalServer;

/// <summary>What the dialog before a story battle tells of it.</summary>
[Module("main.logic_stage_battle_info")]
public sealed class StageBriefingModule(
    Encounters encounters, Campaign campaign, StoryProgress progress, StageReplays replays, Robbers robbers, Players players,
    Refusals refusals)
{
    [Route("on_getStageInfo")]
    public MessageMap Describe(Call call)
    {
        var encounter = encounters.Find(call.Data.Text("stageBattleId")) ?? throw refusals.Refuse(call, "battleClosed");
        var (pid, id, language) = (players.Of(call).Id, encounter.Id, call.Language);
        return new()
        {
            ["battleName"] = encounter.Name[language],
            ["battleDesc"] =
                (robbers.Holds(pid, id) ? robbers.Notice(language) : Introduce(encounter, pid, language)) + "\n"
                + string.Concat(encounter.Stars.Select(goal => $"\n★ {goal.Text[language]}")),

            // Advice for those who have been beaten. At the first try it would come between a talk and its battle.
            ["battleAlert"] = encounter.Warning is { } warning && progress.HasLost(pid, id)
                ? $"{warning.RankLevel}#{warning.Text[language]}"
                : "",
            ["chapterInfo"] = campaign.MissionOfBattle(id) is not { } mission ? null : new MessageMap
            {
                ["mainOrderTitle"] = mission.Chapter.Order[language],
                ["mainTitle"] = mission.Chapter.Title[language],
                ["subOrderTitle"] = $"{mission.Chapter.Id}-{campaign.NumberInChapter(mission)} ",
                ["missionTitle"] = mission.Title[language],
            },
            ["stageBattlePassInfos"] = replays.List(call),
        };
    }

    /// <summary>The first line replies to the mission's offer, which is not heard again once the battle was fought.</summary>
    private string Introduce(Encounter encounter, string pid, Language language)
    {
        string words = encounter.Description[language];
        return progress.HasFought(pid, encounter.Id) ? words[(words.IndexOf('\n') + 1)..] : words;
    }
}

[Module("main.logic_stage_battle")]
public sealed class LineUpModule(Encounters encounters, CardRecords records)
{
    /// <summary>
    /// Each card of the foe once: the camp, then those that the script brings, then the deck from its dearest down.
    /// </summary>
    [Route("on_getCardsByStageBattleId")]
    public MessageMap List(Call call)
    {
        var foe = encounters.Find(call.Data.Text("stageBattleId"))?.Foe;
        List<Monster> lineUp = foe == null ? [] :
        [
            .. (foe.Camp ?? []).Select(post => post.Monster).Concat(foe.Reserve)
                .Concat(foe.Deck.Cards.OrderByDescending(card => card.Cost)
                    .Select(card => new Monster(card.Id, card, MonsterCardType.Common)))
                .Where(monster => monster.Role != MonsterCardType.None).DistinctBy(monster => monster.Id),
        ];
        return new()
        {
            ["cardList"] =
                lineUp.ConvertAll<object?>(monster => records.Of(monster.Card, monster, CardDetail.Simple, call.Language)),
            ["cardStageInfo"] = lineUp.ConvertAll<object?>(monster => $"{monster.Card.Id}_1_{monster.Id}_{(int)monster.Role}"),
        };
    }
}
