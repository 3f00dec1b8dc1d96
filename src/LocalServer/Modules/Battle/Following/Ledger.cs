using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>
/// Validates a battle's result: follows the commands far enough to say whose crystal has fallen, and what anybody can have done.
/// </summary>
internal sealed class Ledger
{
    private const string OfUnit = "1";
    private const int MostRepetitions = 100;

    /// <summary>By battle id.</summary>
    private readonly Dictionary<string, Boss> _bosses;
    private readonly Dictionary<string, FairPlay> _players;
    private readonly Dictionary<string, int> _unitsOf = [];

    /// <param name="monsters">How many stand on the field from the start.</param>
    public Ledger(IReadOnlyCollection<Commander> commanders, int monsters)
    {
        _players = commanders.ToDictionary(commander => commander.Pid, commander => new FairPlay(commander));
        _bosses = commanders.SelectMany(commander => commander.Camp).Where(unit => unit.IsBoss)
            .ToDictionary(unit => ValueText.Of(unit.Bid), unit => new Boss(unit.Card.Scaled(unit.Card.Card.Life)));
        _unitsOf[StartData.NeutralPid] = monsters;
        foreach (var commander in commanders)
            _unitsOf[commander.Pid] = commander.Camp.Count;
    }

    public FairPlay FairPlayOf(string pid) => _players[pid];

    /// <summary>Whether the commander's boss has been seen to fall.</summary>
    public bool HasFallen(Commander commander) =>
        !commander.Camp.Any(unit => unit.IsBoss && _bosses[ValueText.Of(unit.Bid)].Life >= 1);

    /// <summary>When the last of the commander's bosses fell, in the fight's milliseconds. Only for one that has fallen.</summary>
    public long FellAt(Commander commander) =>
        commander.Camp.Where(unit => unit.IsBoss).Max(unit => _bosses[ValueText.Of(unit.Bid)].FellAt ?? 0);

    /// <summary>The share of their life that the commander's bosses have left.</summary>
    public double LifeLeft(Commander commander) =>
        commander.Camp.Where(unit => unit.IsBoss).Max(unit => _bosses[ValueText.Of(unit.Bid)].LifeLeft);

    /// <summary>The boss that would die of the command, if there is one.</summary>
    public string? VictimOf(SyncCommand cmd, string[] fields)
    {
        try
        {
            return (cmd, fields) switch
            {
                (SyncCommand.AddStatus, [OfUnit, var bid, var text, ..]) when _bosses.TryGetValue(bid, out var boss)
                    && boss.DiesOf(RelayedStatus.Parse(text)) => bid,
                (SyncCommand.ChangeAttributeByStatus, [OfUnit, var bid, var id, var count]) when _bosses.TryGetValue(
                    bid, out var boss)
                    && boss.DiesOf(int.Parse(id), Math.Min(int.Parse(count), MostRepetitions)) => bid,
                _ => null,
            };
        }
        catch (Exception flaw) when (flaw is FormatException or OverflowException)
        {
            return null;
        }
    }

    /// <summary>How many units have stood on the field that were not that player's.</summary>
    public int FoesOf(string pid) => _unitsOf.Values.Sum() - _unitsOf.GetValueOrDefault(pid);

    public void Follow(PlayOrder play)
    {
        _unitsOf[play.Pid] = _unitsOf.GetValueOrDefault(play.Pid) + play.Amount;
        if (play.IsFromHand || play.IsFromPile)
            _players.GetValueOrDefault(play.Pid)?.NotePlay(play);
    }

    /// <summary>Follows any command but a play. What cannot be read is passed over, as the clients do.</summary>
    /// <param name="fought">How long the fight has run, in milliseconds.</param>
    public void Follow(SyncCommand cmd, string[] fields, long fought)
    {
        try
        {
            Read(cmd, fields);
            foreach (var boss in _bosses.Values)
                boss.NoteFall(fought);
        }
        catch (Exception flaw) when (flaw is FormatException or OverflowException)
        {
        }
    }

    private void Read(SyncCommand cmd, string[] fields)
    {
        switch (cmd, fields)
        {
            case (SyncCommand.BossSkill, [_, _, _, var pid]):
                _players.GetValueOrDefault(pid)?.NoteSkill();
                break;
            case (SyncCommand.AddStatus, [OfUnit, var bid, var text, ..]) when _bosses.TryGetValue(bid, out var boss):
                boss.Suffer(RelayedStatus.Parse(text));
                break;
            case (SyncCommand.ChangeAttributeByStatus, [OfUnit, var bid, var id, var count]):
                _bosses.GetValueOrDefault(bid)?.SufferAgain(int.Parse(id), Math.Min(int.Parse(count), MostRepetitions));
                break;
        }
    }

    private sealed class Boss(double firstLife)
    {
        private readonly Dictionary<int, RelayedStatus> _lasting = [];
        private readonly double _firstLife = firstLife;

        /// <summary>By the blows alone, whatever life each of them says to have found.</summary>
        private double _reckonedLife = firstLife;
        private bool _hasGivenUp;

        /// <summary>No healing goes beyond the first life.</summary>
        public double Life { get; private set => field = Math.Min(value, _firstLife); } = firstLife;

        public double LifeLeft => Life / _firstLife;

        public long? FellAt { get; private set; }

        public void NoteFall(long fought) => FellAt = Life >= 1 ? null : FellAt ?? fought;

        public bool DiesOf(RelayedStatus status, int times = 1)
        {
            double life = _reckonedLife;
            for (; times > 0 && status.Attribute == AttributeType.Hp; times--)
                life = status.Applied(life, _firstLife);
            return life < 1;
        }

        public bool DiesOf(int id, int times) => _lasting.TryGetValue(id, out var status) && DiesOf(status, times);

        /// <summary>
        /// Each status of life says how much there was, so what the server cannot work out is right again at the next. But a
        /// blow that the leading client has sent before it heard of a surrender still found life, and must not give it back.
        /// </summary>
        public void Suffer(RelayedStatus status)
        {
            if (status.Attribute != AttributeType.Hp || (_hasGivenUp && status.Damage != DamageType.Revive))
                return;
            if (status.Duration != 0)
                _lasting[status.Id] = status;
            Life = status.Applied(status.LifeBefore >= 0 ? status.LifeBefore : Life, _firstLife);
            _hasGivenUp = Life < 1 && status is { Change: AttributeChangeType.Set, Damage: DamageType.None };
            Reckon(status);
        }

        public void SufferAgain(int id, int count)
        {
            for (; count > 0 && !_hasGivenUp && _lasting.TryGetValue(id, out var status); count--)
            {
                Life = status.Applied(Life, _firstLife);
                Reckon(status);
            }
        }

        private void Reckon(RelayedStatus status) =>
            _reckonedLife = Math.Min(status.Applied(_reckonedLife, _firstLife), _firstLife);
    }
}
