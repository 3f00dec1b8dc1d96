using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>How a battle's pace was for those who played it, in seconds and energy.</summary>
/// <param name="Wait">The mean of the stretches in which no card of a hand could be paid.</param>
/// <param name="LongestWait">The longest of each hand, on average.</param>
/// <param name="Lost">The energy that came to a full bar, a minute of one player.</param>
/// <param name="Cards">The cards that one player played in a minute.</param>
/// <param name="Empty">The seconds of a whole battle's minute in which we held no card at all.</param>
/// <param name="Pause">The longest stretch in which the other side held cards and played none.</param>
/// <param name="LeaderWon">Whether the side whose camp stood better after a minute won. Null when neither did.</param>
internal sealed record Pace(float Wait, float LongestWait, float Lost, float Cards, float Empty, float Pause, bool? LeaderWon);

/// <summary>Looks at both hands for a battle's first minute and a half, and at the camps after the first.</summary>
internal sealed class PaceWatch
{
    private const float Watched = 90, LeadAfter = 60;

    private readonly Dictionary<BattlePlayerCtrl, float> _greySince = [];
    private readonly List<(BattlePlayerCtrl Player, float Seconds)> _waits = [];
    private float _start = -1, _seconds, _lost, _empty, _pause, _longestPause;
    private int _theirCards;
    private float? _lead;

    public void Look()
    {
        if (_start < 0)
            _start = Clock.Time;
        float passed = Clock.Time - _start - _seconds;
        _seconds += passed;
        if (_seconds >= LeadAfter)
            _lead ??= LifeOfCamp(CardFaction.Local) - LifeOfCamp(CardFaction.Opponent);
        if (Sparring.Us.HandCards.Count == 0)
            _empty += passed;
        WatchForPauses(Sparring.Them.HandCards.Count, passed);
        Look(Sparring.Us, passed);
        Look(Sparring.Them, passed);
    }

    public Pace Report(RobotBattle battle)
    {
        float minutes = 2 * Math.Min(_seconds, Watched) / 60;
        return new Pace(_waits.Select(wait => wait.Seconds).DefaultIfEmpty().Average(),
            _waits.GroupBy(wait => wait.Player, wait => wait.Seconds).Select(hand => hand.Max()).DefaultIfEmpty().Average(),
            _lost / minutes,
            battle.Plays.Count(play => play.Second < Watched) / minutes, _empty / _seconds * 60, _longestPause,
            _lead is { } lead and not 0 ? lead > 0 == battle.IsWon : null);
    }

    private static float LifeOfCamp(CardFaction side) =>
        ArmyHelper.GetFriendBoss(side)!.Hp + ArmyManager.inst.GetAliveArmies(side, CardType.Tower).Sum(tower => tower.Hp);

    private void WatchForPauses(int cards, float passed)
    {
        _pause = cards == 0 || cards < _theirCards ? 0 : _pause + passed;
        _longestPause = Math.Max(_longestPause, _pause);
        _theirCards = cards;
    }

    /// <summary>A wait that begins within the time is counted to its end.</summary>
    private void Look(BattlePlayerCtrl player, float passed)
    {
        if (_seconds < Watched && player.CurrentCostNum >= player.MaxCostNum)
            _lost += player.CostRecoverPerSecond * passed;

        bool isGrey = !player.HandCards.Any(card => player.GetCardRealCost(card) <= player.CurrentCostNum);
        if (isGrey && _seconds < Watched)
            _greySince.TryAdd(player, _seconds);
        else if (!isGrey && _greySince.Remove(player, out float since))
            _waits.Add((player, _seconds - since));
    }
}
