namespace Arvenhold.LocalServer;

/// <summary>A commander's cards and energy as the authority has told of them last, and what was played since.</summary>
internal sealed class FollowedHand(Commander commander)
{
    private readonly List<(long Units, string PrId, bool IsFromHand, long Fought)> _plays = [];
    private string _holdings = MessageJson.Write(new MessageMap
    {
        ["StackOrder"] = commander.Pile.Except(commander.OpeningHand).Select(card => card.PrId).ToList(),
        ["HandCards"] = commander.OpeningHand.Select(card => card.PrId).ToList(),
    });
    private long _toldAt;
    private (string Boss, string Skill) _wantedSkill;

    /// <summary>How long the fight had run.</summary>
    private long? _raceSkillUsed;

    public FairPlay FairPlay { get; } = new(commander);

    /// <summary>The player wants the crystal to cast its race skill, which finds a target or not.</summary>
    public void AskForSkill(string boss, string skill) => _wantedSkill = (boss, skill);

    public void NoteCast(string caster, string skill, long fought)
    {
        if (_wantedSkill == (caster, skill))
            _raceSkillUsed = fought;
    }

    /// <param name="holdings">The clients alone read the most of it.</param>
    public void Tell(string holdings, Node record, Moment moment)
    {
        _holdings = holdings;
        _toldAt = moment.Fought - Math.Max(0, moment.Now - record.Long("Time", moment.Now));
        long lastPlay = record.Long("LastPlay", 0);
        _plays.RemoveAll(play => play.Units <= lastPlay);
    }

    /// <param name="units">The id of its last unit. Ids grow from play to play.</param>
    /// <param name="isFromHand">And not by a skill from the pile.</param>
    public void Play(long units, string prId, bool isFromHand, Moment moment) =>
        _plays.Add((units, prId, isFromHand, moment.Fought));

    /// <summary>Times are told as if the fight had never stood still, like the fight's own beginning.</summary>
    public MessageMap State(Moment moment) => new()
    {
        ["playerCardsOrderAndHandCard"] = _holdings,
        ["playerPlayedCard"] = _plays.ConvertAll(play => play.PrId),
        ["playerPlays"] = _plays.ConvertAll(play =>
            $"{play.Units}*{(play.IsFromHand ? 1 : 0)}*{moment.Now - moment.Fought + play.Fought}"),
        ["toldTime"] = moment.Now - moment.Fought + _toldAt,
        ["beginBossSkillTime"] = _raceSkillUsed is { } used ? moment.Now - moment.Fought + used : 0,
    };
}
