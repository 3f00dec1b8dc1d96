/*
 * Serves the chapters of the world map. Their states and progress are worked out at each call from
 * the player's journey and the gates; the table here holds only which awards were collected, one
 * row per player and mission. Chapters, Progress and Entrance just read, Unlock takes the price
 * and opens a chapter, and Collect records an award and then pays it out. Calls about a single
 * chapter find its gate through GateOf.
 */
namespace Arvenhold.LocalServer;

/// <summary>The chapters on the world map: their states, unlocking them, and their awards.</summary>
[Table("chapter_awards", "CREATE TABLE chapter_awards (pid TEXT, mission TEXT, PRIMARY KEY (pid, mission))")]
[Module("main.logic_paragraph")]
public sealed class ChapterModule(
    Database db, ChapterGates gates, Campaign campaign, StoryProgress story, StageStars stars, Players players,
    Rewards rewards, Wallet wallet, Chests chests, Refusals refusals)
{
    private const int Locked = 1, InProgress = 2, Finished = 3;

    [Route("on_getParagraphInfoInfosInMap")]
    public MessageMap Chapters(Call call)
    {
        string pid = players.Of(call).Id;
        var journey = story.Of(pid);
        var passes = stars.Of(pid);
        var collected = Collected(pid);
        var (chapters, conditions) = (new List<object?>(), new MessageMap());
        foreach (var gate in gates.All)
        {
            var chapter = gate.Chapter;
            // Finished is asked before open, so a chapter that is both shows as finished. The
            // award tip needs one award within the progress that is not yet collected: at progress
            // 3, with awards at 2 and 5, only the one at 2 can light it.
            chapters.Add(new MessageMap
            {
                ["paragraphId"] = chapter.Id,
                ["order"] = chapter.Order[call.Language],
                ["title"] = chapter.Title[call.Language],
                ["content"] = chapter.Summary[call.Language],
                ["posInMap"] = gate.Position,
                ["middleInMap"] = gate.Middle,
                ["state"] = journey.HasFinished(chapter) ? Finished : journey.IsOpen(chapter) ? InProgress : Locked,
                ["star"] = StageStars.Together(campaign.Battles.Where(mission => mission.Chapter == chapter), passes),
                ["progressTotalValue"] = gate.Steps.Count,
                ["isNeedGetAwardTip"] =
                    gate.Awards.Any(award => award.Value <= gate.ProgressOf(journey) && !collected.Contains(award.Mission.Id)),
            });
            // The tip is a format string that receives the value as {0}, so a literal brace in the
            // content has to be doubled.
            conditions[chapter.Id] = gate.Conditions.Select(condition => new MessageMap
            {
                ["unlockType"] = (int)condition.Kind,
                ["unlockParam"] = ValueText.Of(condition.Value),
                ["unlockTip"] = string.Format(condition.Tip[call.Language], condition.Value),
            }).ToList<object?>();
        }
        return new() { ["paragraphInfos"] = chapters, ["paragraphUnlockInfoDic"] = conditions };
    }

    [Route("on_getParagraphProgressInfos")]
    public MessageMap Progress(Call call)
    {
        var pid = players.Of(call).Id;
        var gate = GateOf(call);
        var language = call.Language;
        var collected = Collected(pid);
        // The "awardId" is the mission's id, the same that Collect looks for in "pointAwardId". An
        // award without a chest shows "Box_1" and an empty text for the odds; with odds of 0 and
        // 25 the text is "0;25%".
        return new()
        {
            ["curParagraphProgressValue"] = gate.ProgressOf(story.Of(pid)),
            ["paragraphPointInfos"] = gate.Awards.Select(award => new MessageMap
            {
                ["paragraphId"] = gate.Chapter.Id,
                ["paragraphMissionId"] = award.Mission.Id,
                ["pointAchieveValue"] = award.Value,
                ["mainOrder"] = gate.Chapter.Order[language],
                ["mainTitle"] = gate.Chapter.Title[language],
                ["subOrder"] = $"{gate.Chapter.Id}-{campaign.NumberInChapter(award.Mission)}",
                ["subTitle"] = award.Mission.Part.Title[language],
                ["missionTitle"] = award.Mission.Title[language],
                ["awardGetState"] = collected.Contains(award.Mission.Id) ? 1 : 0,
                ["pointAwardInfo"] = new MessageMap
                {
                    ["awardId"] = award.Mission.Id,
                    ["showIcon"] = "Box_" + ValueText.Of(award.Chest?.Id ?? 1),
                    ["fixedAwardList"] = rewards.Describe(pid, award.Rewards, language),
                    ["previewEtraBoxAwardDesc"] =
                        string.Join(';', award.Chest?.Odds.Select(odds => odds == 0 ? "0" : $"{odds}%") ?? []),
                },
            }).ToList<object?>(),
        };
    }

    /// <summary>
    /// The price is the content's, whatever the request says that it will pay. An open chapter costs nothing again.
    /// </summary>
    [Route("on_unlockParagraph")]
    public MessageMap Unlock(Call call)
    {
        var (player, gate) = (players.Of(call), GateOf(call));
        var journey = story.Of(player.Id);
        if (journey.IsOpen(gate.Chapter))
            return Outcome(isUnlocked: true, hasEnough: true);

        // Several prices add up: 500 and 300 make 800. Without any, the price is 0 and nothing is
        // spent below.
        int price = gate.Conditions.Where(condition => condition.Kind == UnlockKind.PayCoin).Sum(condition => condition.Value);
        bool hasEnough = wallet.Total(player.Id, ResType.Gold) >= price;
        // Everything is checked before gold is taken, so an unmet condition costs nothing. The
        // reply keeps the two answers apart: a player with enough gold but too low a level gets
        // "isEnoughRes" true and "isUnlockSuccess" false.
        if (!hasEnough || !gate.Conditions.All(IsMet))
            return Outcome(isUnlocked: false, hasEnough);
        if (price > 0)
            rewards.Spend(player.Id, new Reward(ResType.Gold, price));
        story.Open(player.Id, gate.Chapter);
        return Outcome(isUnlocked: true, hasEnough: true);

        // PayCoin falls to the last arm because the summed price has been compared already. The
        // chapter lookup finds one, since ChapterGates rejects a FinishChapter condition with an
        // unknown chapter when it loads.
        bool IsMet(UnlockCondition condition) => condition.Kind switch
        {
            UnlockKind.FinishChapter => journey.HasFinished(campaign.FindChapter(ValueText.Of(condition.Value))!),
            UnlockKind.PlayerLevel => player.Level >= condition.Value,
            _ => true,
        };

        static MessageMap Outcome(bool isUnlocked, bool hasEnough) =>
            new() { ["isUnlockSuccess"] = isUnlocked, ["isEnoughRes"] = hasEnough };
    }

    /// <summary>Where the chapter goes on: at its main mission, else at a side mission, else where it began.</summary>
    [Route("on_getEnterToLocation")]
    public MessageMap Entrance(Call call)
    {
        var (journey, chapter) = (story.Of(players.Of(call).Id), GateOf(call).Chapter);
        // Which line is preferred rests on the order of the MissionType values, so reordering them
        // changes where players land. With no mission running in the chapter, the result is null
        // and the chapter's start is sent.
        var next = journey.Running.Where(mission => mission.Chapter == chapter).MinBy(mission => mission.Line);
        return new() { ["targetStageId"] = next?.MeetingIn(journey.StateOf(next)).Where.Id ?? chapter.Start };
    }

    [Route("on_getParagraphPointAward")]
    public MessageMap Collect(Call call)
    {
        var (pid, gate) = (players.Of(call).Id, GateOf(call));
        var award = gate.Awards.FirstOrDefault(each => each.Mission.Id == call.Data.Text("pointAwardId"));
        // An award that the chapter does not have is refused just like one that lies beyond the
        // progress.
        if (award == null || award.Value > gate.ProgressOf(story.Of(pid)))
            throw refusals.Refuse(call, "chapterAwardNotReached");
        // The row is written before anything is granted. For a repeated request the primary key
        // makes the insert change 0 rows, and the call is refused with nothing paid twice.
        if (db.Execute($"INSERT OR IGNORE INTO chapter_awards VALUES ({pid}, {award.Mission.Id})") == 0)
            throw refusals.Refuse(call, "chapterAwardCollected");

        var granted = rewards.Grant(pid, award.Rewards, call.Language);
        // The chest's contents join the fixed rewards in one list, so the client shows both
        // together.
        if (award.Chest != null)
            granted.AddRange(chests.Open(pid, award.Chest.Id, call.Language).Contents);
        return new() { ["awardsGetForShow"] = granted };
    }

    private ChapterGate GateOf(Call call) => gates.At(call.Data["paragraphId"]);

    private List<string> Collected(string pid) =>
        db.Query($"SELECT mission FROM chapter_awards WHERE pid = {pid}", row => row.Text("mission"));
}
