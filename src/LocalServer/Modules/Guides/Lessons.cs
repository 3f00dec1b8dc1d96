namespace Arvenhold.LocalServer;

/// <summary>The lessons that a new player fights in turn, their award, and the quiz that spares a veteran all that.</summary>
[Module("main.logic_guideTrain")]
public sealed class Lessons
{
    private readonly Node _file = Content.Load("lessons/lessons.json"), _quiz = Content.Load("lessons/quiz.json");
    private readonly List<Lesson> _all;
    private readonly IReadOnlyList<Reward> _award;
    private readonly Players _players;
    private readonly Recruits _recruits;
    private readonly Guides _guides;
    private readonly Rewards _rewards;
    private readonly CardCollection _collection;
    private readonly Refusals _refusals;

    public Lessons(
        Players players, Recruits recruits, Guides guides, Rewards rewards, CardCollection collection, Refusals refusals,
        MatchMaking matches, BattleContent content, CardCatalogue cards, RecommendedDecks decks, Arenas arenas)
    {
        _players = players;
        _recruits = recruits;
        _guides = guides;
        _rewards = rewards;
        _collection = collection;
        _refusals = refusals;
        _all = [.. _file["lessons"].Items.Select(entry => new Lesson(entry, _file, content, cards, decks, arenas, guides))];
        _award = Reward.ListOf(_file["award"]);
        foreach (var question in _quiz["questions"].Items)
            question["right"].AsInt(0, question["answers"].Items.Count - 1);
        matches.OfferStages(BattleMode.GuideTrain, Begin);
        ForgetBrokenOff();
    }

    [Route("on_enterGuideTrain")]
    public MessageMap Enter(Call call) => new()
    {
        ["config"] = new MessageMap { ["count"] = _all.Count },
        ["stageInfo"] = _all.Select((lesson, place) => lesson.ToMessage(place)).ToList(),
        ["stageName"] = new MessageMap(
            _all.Select(lesson => KeyValuePair.Create(lesson.BattleId, (object?)lesson.Name[call.Language]))),
        ["playerTrainInfo"] = _recruits.Find(_players.Of(call).Id) is not { } recruit ? null : new MessageMap
        {
            ["currentId"] = ValueText.Of(recruit.LessonsWon),
            ["isAllFinish"] = recruit.LessonsWon >= _all.Count,
            ["isGetAward"] = recruit.HasGraduated,
            ["finishIdArr"] = Enumerable.Range(0, recruit.LessonsWon).Select(place => ValueText.Of(place)).ToList(),
        },
    };

    /// <returns>The number of cards; 0 when the award is not due.</returns>
    [Route("on_getGuideTrainAward")]
    public int Award(Call call)
    {
        string pid = _players.Of(call).Id;
        if (_recruits.Find(pid) is not { HasGraduated: false } recruit || recruit.LessonsWon < _all.Count)
            return 0;

        // So that the award's cards are the ones that stand out, and the decks' guide points at one of them.
        foreach (var held in _collection.Of(pid))
            _collection.SetNew(pid, held.CardId, isNew: false);
        _rewards.Grant(pid, _award, call.Language);
        _recruits.Graduate(pid);
        return _award.Where(reward => reward.Type == ResType.Card).Sum(reward => reward.Count);
    }

    [Route("on_getOldPlayerTest")]
    public List<object?> Quiz(Call call) =>
    [
        .. _quiz["questions"].Items.Select(question => new MessageMap
        {
            ["question"] = question.LocalText("question")[call.Language],
            ["right_answer"] = question.Int("right"),
            ["answer"] = string.Join(';', question["answers"].Items.Select(answer => answer.AsLocalText()[call.Language])),
        }),
    ];

    private BattlePlan Begin(Call call)
    {
        var player = _players.Of(call);
        int place = _all.FindIndex(lesson => lesson.BattleId == call.Data.Text("stagebattleId"));
        if (place < 0 || place > _recruits.Find(player.Id)?.LessonsWon)
            throw _refusals.Refuse(call, "battleClosed");
        _guides.Give(player.Id, _all[place].Guides);
        return _all[place].PlanFor(player);
    }

    [On]
    private void OnSettled(BattleSettled battle)
    {
        if (battle is not { Room.Plan.Mode: BattleMode.GuideTrain, Outcomes: [var pupil] }
            || _all.FindIndex(lesson => lesson.BattleId == battle.Room.Plan.StageBattleId) is not (>= 0 and var place))
            return;

        // Only a newcomer is sure to try again. For anybody else, what stayed due would turn up in the story's battles.
        if (pupil.Result == BattleResult.Victory)
            _recruits.NoteWin(pupil.Seat.Pid, place);
        else if (_recruits.IsNewPlayer(pupil.Seat.Pid))
            return;
        foreach (var guide in _all[place].Guides)
            _guides.Withdraw(pupil.Seat.Pid, guide.Id);
    }

    /// <summary>The last server may have ended in the midst of a lesson, which then counts as lost.</summary>
    private void ForgetBrokenOff()
    {
        foreach (var guide in _all.SelectMany(lesson => lesson.Guides))
        foreach (string pid in _guides.HoldersOf(guide.Id).Where(pid => !_recruits.IsNewPlayer(pid)))
            _guides.Withdraw(pid, guide.Id);
    }
}
