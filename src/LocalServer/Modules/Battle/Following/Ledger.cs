using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>Follows a battle's commands far enough to rebuild it for a player who comes back, or for a spectator.</summary>
internal sealed class Ledger
{
    private const string OfUnit = "1";

    /// <summary>By then nothing is still at work on the field but auras, in the fight's milliseconds.</summary>
    private const long LongestSpell = 10_000;

    /// <summary>A status that a rebuilt battle needs again, with the parameters of the command that brought it.</summary>
    private sealed record Carried(string Owner, RelayedStatus Status, string Parameters, long Since)
    {
        public int Repetitions { get; set; }

        /// <summary>It has ended, but what a rebuilt battle makes of it still matters.</summary>
        public bool IsOver { get; set; }

        public StatusTrace Trace { get; set; }

        /// <summary>A status that another has ousted is never removed by a command.</summary>
        public bool HasLapsed(Moment moment) => !IsOver && Status.Duration > 0 && moment.Fought - Since > (Status.Duration + 1) * 1000;

        public bool SharesAttributeWith(Carried other) => Owner == other.Owner && Status.Attribute == other.Status.Attribute;
    }

    private readonly OrderedDictionary<string, FollowedUnit> _units = [];
    private readonly Dictionary<string, FollowedHand> _hands;
    private readonly List<Carried> _statuses = [];
    private readonly List<string> _addedCards = [];
    private readonly List<(BattleTeam Team, string Play, long Since)> _spells = [];

    /// <summary>The last time that each unit cast each of its skills.</summary>
    private readonly Dictionary<(string Bid, string Skill), (BattleTeam Team, string Issue, long Since)> _casts = [];
    private readonly Dictionary<string, int> _unitsOf = [];

    /// <param name="camps">The rows of the start record's "initArmyData".</param>
    public Ledger(IEnumerable<Commander> commanders, IEnumerable<object?> camps)
    {
        _hands = commanders.ToDictionary(commander => commander.Pid, commander => new FollowedHand(commander));
        foreach (var row in camps.Cast<List<object?>>().Select(row => row.ConvertAll(ValueText.Of)))
            Add((BattleTeam)int.Parse(row[0]), row[1], row[2], row[3], row[4], row[5], row[6], row[7], int.Parse(row[8]), played: 0);
    }

    /// <summary>The id of its last unit.</summary>
    public long LastPlay { get; private set; }

    public FollowedHand HandOf(string pid) => _hands[pid];

    /// <summary>Whether the commander's boss has been seen to fall.</summary>
    public bool HasFallen(Commander commander) =>
        !commander.Camp.Any(unit => unit.IsBoss && _units.GetValueOrDefault(ValueText.Of(unit.Bid)) is { IsAlive: true });

    /// <summary>How many units have stood on the field that were not that player's.</summary>
    public int FoesOf(string pid) => _unitsOf.Values.Sum() - _unitsOf.GetValueOrDefault(pid);

    /// <summary>What cannot be read is passed over, as the clients do.</summary>
    public void Follow(BattleTeam team, SyncCommand cmd, string parameters, Moment moment)
    {
        try
        {
            Follow(team, cmd, parameters.Split('*'), parameters, moment);
        }
        catch (Exception flaw) when (flaw is FormatException or OverflowException or Refusal)
        {
        }
    }

    /// <summary>The "armyStatus" of a state record: the living units by owner, and what no unit's text can hold.</summary>
    public MessageMap Field(Moment moment) => new()
    {
        ["curTime"] = moment.Now,
        ["status"] = ByOwner(unit => unit.IsAlive, moment),
        ["rising"] = ByOwner(unit => unit.IsRising(moment), moment),
        ["monsters"] = _units.Values.Where(unit => unit.Pid == StartData.NeutralPid).Select(unit => Past(unit, moment)).ToList(),
        ["addedCards"] = _addedCards.ToList(),
        ["statuses"] = _statuses.Where(carried => !carried.HasLapsed(moment) && !IsOfFallen(carried))
            .Select(carried => $"{carried.Parameters}*{carried.Repetitions}*{carried.Trace:D}*{moment.Fought - carried.Since}").ToList(),
        ["spells"] = _spells.Where(spell => moment.Fought - spell.Since < LongestSpell)
            .Select(spell => $"{(int)spell.Team}*{moment.Fought - spell.Since}*{spell.Play}").ToList(),
        ["casts"] = _casts.Where(cast => _units.GetValueOrDefault(cast.Key.Bid) is { IsAlive: true })
            .Select(cast => $"{cast.Key.Bid},{cast.Key.Skill},{moment.Fought - cast.Value.Since}").ToList(),
        ["issues"] = _casts.Values.Where(cast => moment.Fought - cast.Since < LongestSpell)
            .Select(cast => $"{(int)cast.Team}*{moment.Fought - cast.Since}*{cast.Issue}").ToList(),
    };

    /// <summary>The dens are manned again by it.</summary>
    private static MessageMap Past(FollowedUnit monster, Moment moment) => new()
    {
        ["unit"] = monster.State(moment),
        ["played"] = monster.MillisecondsSincePlayed(moment),
        ["fell"] = monster.IsAlive ? null : moment.Fought - monster.Fell,
        ["killer"] = monster.Killer,
    };

    private MessageMap ByOwner(Func<FollowedUnit, bool> isMeant, Moment moment) => new(
        _units.Values.Where(isMeant).GroupBy(unit => unit.Pid, unit => unit.State(moment))
            .Select(army => KeyValuePair.Create(army.Key, (object?)army.ToList())));

    private void Follow(BattleTeam team, SyncCommand cmd, string[] fields, string parameters, Moment moment)
    {
        switch (cmd, fields)
        {
            case (SyncCommand.PlayCard, { Length: >= 11 }):
                Play(team, fields, moment);
                break;
            case (SyncCommand.MoveToPosition, [var bid, var from, var begin, var to, var end]):
                _units.GetValueOrDefault(bid)?.Walk(
                    team, from, long.Parse(begin) - moment.StoodStill, to, long.Parse(end) - moment.StoodStill);
                break;
            case (SyncCommand.Attack or SyncCommand.Idle, [var bid, .., var place]):
                _units.GetValueOrDefault(bid)?.Stand(team, place);
                break;
            case (SyncCommand.AddStatus, [var kind, var owner, var text, ..]):
                Give(kind, owner, RelayedStatus.Parse(text), parameters, moment);
                break;
            case (SyncCommand.RemoveStatus, [_, _, var entries]):
                Array.ForEach(entries.Split(';'), entry => Remove(int.Parse(entry.Split(',')[0])));
                break;
            case (SyncCommand.ChangeAttributeByStatus, [OfUnit, var bid, var id, var count]):
                Repeat(bid, int.Parse(id), Math.Min(int.Parse(count), 100), moment);
                break;
            case (SyncCommand.AddCard2Player, [var pid, _, var prId, ..]):
                _addedCards.Add(parameters);
                _hands.GetValueOrDefault(pid)?.FairPlay.Make(prId);
                break;
            case (SyncCommand.BossSkill, [var boss, var skill, _, var pid]):
                _hands.GetValueOrDefault(pid)?.AskForSkill(boss, skill);
                _hands.GetValueOrDefault(pid)?.FairPlay.NoteSkill();
                break;
            case (SyncCommand.IssueSkill, [var caster, var skill, ..]):
                string castBy = ValueText.Of(RelayedStatus.BidOfCaster(caster));
                _units.GetValueOrDefault(castBy)?.Arrive();
                _casts[(castBy, skill)] = (team, parameters, moment.Fought);
                foreach (var hand in _hands.Values)
                {
                    hand.NoteCast(castBy, skill, moment.Fought);
                    hand.FairPlay.NoteCast(caster, skill, moment.Fought);
                }
                break;
            case (SyncCommand.StackCardsOrder, [var pid, var holdings]) when MessageJson.TryRead(holdings, out object? record)
                && Node.OfRequest(record) is var told && !told.Has("Energy"): // The authority, which has heard it too, soon tells it all.
                _hands.GetValueOrDefault(pid)?.Tell(holdings, told, moment);
                break;
        }
    }

    private void Play(BattleTeam team, string[] play, Moment moment)
    {
        var last = int.Parse(play[0]);
        var amount = int.Parse(play[1]);
        var pid = play[4];
        var prId = play[5];
        var life = int.Parse(play[9]);
        LastPlay = last;
        if (play[3] == "1" || play[10] == "1")
        {
            _hands.GetValueOrDefault(pid)?.Play(last, prId, isFromHand: play[3] == "1", moment);
            _hands.GetValueOrDefault(pid)?.FairPlay.Note(prId, isPaid: play[3] == "1", moment.Fought);
        }

        // A spell has no life.
        if (life == 0)
        {
            _spells.RemoveAll(spell => moment.Fought - spell.Since >= LongestSpell);
            _spells.Add((team, string.Join('*', play), moment.Fought));
        }
        for (int bid = last - amount + 1; bid <= last && life > 0; bid++)
            Add(team, ValueText.Of(bid), play[2], pid, prId, play[6], play[7], play[8], life, moment.Running);
    }

    private void Add(BattleTeam team, string bid, string ext, string pid, string prId, string place, string sign, string extras,
        int life, long played)
    {
        _units[bid] = new FollowedUnit(pid, team, string.Join('#', bid, ext, prId, sign, extras), place, played, life);
        _unitsOf[pid] = _unitsOf.GetValueOrDefault(pid) + 1;
    }

    private void Give(string kind, string owner, RelayedStatus status, string parameters, Moment moment)
    {
        var unit = kind == OfUnit ? _units.GetValueOrDefault(owner) : null;
        if (kind == OfUnit && unit == null)
            return;
        NoteGifts(owner, unit, status);
        var ousted = _statuses.FindAll(carried => carried.Owner == $"{kind}/{owner}" && status.Ousts(carried.Status));
        if (status.Move == AffectMoveType.AffectMoveDeploy)
            unit?.Arrive();

        // What a status did once to life is in the life itself, and an event that is over has left its own commands.
        if (!IsOfEndedAura(status) && (status.Lasts
            || status.Event is AffectEventType.Betray or AffectEventType.AfterTimeDestroySelf or AffectEventType.ExchangeCrystalSkill
            || status.Attribute is not (AttributeType.None or AttributeType.Hp)))
            _statuses.Add(new Carried($"{kind}/{owner}", status, parameters, moment.Fought));
        ousted.ForEach(End);
        if (status.Event == AffectEventType.Betray)
            EndAllThatServedTheOldSide(owner);
        if (status.Event is AffectEventType.ForceDestroy or AffectEventType.ForceDestoryArmy2HandCards
            or AffectEventType.Transfiguration or AffectEventType.TransfigurationToCasterFaction)
            TakeOff(owner);
        unit?.Suffer(status);
        if (unit != null && status.Attribute == AttributeType.Hp)
            EndStatusesAfterBlow(owner, unit, status, moment);
    }

    // What a skill does to hands, piles and energy, as far as it lets somebody play more than the clock does.
    private void NoteGifts(string owner, FollowedUnit? unit, RelayedStatus status)
    {
        switch (status.Event)
        {
            case AffectEventType.ChangeCost:
                _hands.GetValueOrDefault(owner)?.FairPlay.Gain(int.Parse(status.Parameter.Split(',')[0]));
                break;
            case AffectEventType.ChangeCardCost:
                _hands.GetValueOrDefault(owner)?.FairPlay.MakeCheaper(-int.Parse(status.Parameter.Split(',')[^1]));
                break;
            case AffectEventType.ExchangeBothCost or AffectEventType.GetArmyCostAndReduceAtkAndHp or AffectEventType.ChangeCostCDToZero
                or AffectEventType.GetSomeNextCardAtNextGet:
                ForAll(hand => hand.ForgetCost());
                break;
            case AffectEventType.ExchangeCrystalSkill when _hands.Values.ToList() is [var one, var other]:
                FairPlay.ExchangeSkills(one.FairPlay, other.FairPlay);
                break;
            case AffectEventType.ForceDestoryArmy2HandCards or AffectEventType.OblationSelfOnDead when unit != null:
                ForAll(hand => hand.TakeBack(unit.PrId));
                break;
        }
        if (status.Event is AffectEventType.GetNextCard or AffectEventType.PriorHelpCardIds or AffectEventType.RandomGetEnemyStackCard
            or AffectEventType.DamageAndGetCardIfKill or AffectEventType.ForceBothPlayersGetSomeCards
            or AffectEventType.OblationHeroCardOnDead or AffectEventType.GetSomeNextCardAtNextGet
            or AffectEventType.UseHandCardsToClearBattle
            or (>= AffectEventType.RandomStackCard and not AffectEventType.ChangeCardCost and not AffectEventType.SubCostByArmyCount
                and not AffectEventType.ChangeCost))
            ForAll(hand => hand.ForgetOrder());

        void ForAll(Action<FairPlay> action)
        {
            foreach (var hand in _hands.Values)
                action(hand.FairPlay);
        }
    }

    private void Repeat(string bid, int id, int count, Moment moment)
    {
        if (_units.GetValueOrDefault(bid) is not { } unit || _statuses.Find(carried => carried.Status.Id == id) is not { } carried)
            return;
        carried.Repetitions += count;
        for (; count > 0; count--)
            unit.Suffer(carried.Status, isRepetition: true);
        EndStatusesAfterBlow(bid, unit, carried.Status, moment);
    }

    private void Remove(int id)
    {
        if (_statuses.Find(carried => carried.Status.Id == id) is not { } ended)
            return;
        End(ended);
        if (ended.Status.IsShield && !_statuses.Exists(other => other.Owner == ended.Owner
            && other.Status.Lasts && other.Status.Attribute == ended.Status.Attribute))
            _statuses.RemoveAll(left => left.Owner == ended.Owner && left.Status.Attribute == ended.Status.Attribute);
        if (ended.Status.Move == AffectMoveType.AffectMovePeaceGoHome)
            TakeOff(ended.Owner.Split('/')[1]);
    }

    private void EndAll(Predicate<Carried> selects) => _statuses.FindAll(selects).ForEach(End);

    /// <summary>
    /// What a repeating status has done stays. Any other is undone, which after a later setting of the attribute is more than if the
    /// status had never been.
    /// </summary>
    private void End(Carried ended)
    {
        if (ended.IsOver)
            return;
        if (ended.Status.Attribute is AttributeType.None or AttributeType.Hp || ended.Status.IsShield)
            _statuses.Remove(ended);
        else if (ended.Repetitions > 0)
            (ended.IsOver, ended.Trace) = (true, StatusTrace.Stays);
        else if (_statuses.Skip(_statuses.IndexOf(ended) + 1).Any(later => later.Status.Sets && later.SharesAttributeWith(ended)))
        {
            ended.IsOver = true;
            _statuses.Add(ended with { Trace = StatusTrace.Undone });
        }
        else
        {
            _statuses.Remove(ended);
            if (!_statuses.Exists(other => other.Status.Sets && other.SharesAttributeWith(ended)))
                _statuses.RemoveAll(other => other.IsOver && other.Trace != StatusTrace.Stays && other.SharesAttributeWith(ended));
        }
    }

    private void TakeOff(string bid)
    {
        _units.Remove(bid);
        EndStatusesOf(bid, isGone: true);
    }

    /// <summary>Auras begin anew for whoever has changed sides, and what he did for his player by living is over.</summary>
    private void EndAllThatServedTheOldSide(string bid) => EndAll(carried => carried.Status.IsOfAura
        ? carried.Owner == $"{OfUnit}/{bid}" || carried.Status.HangsOn(bid)
        : !carried.Owner.StartsWith($"{OfUnit}/") && carried.Status.HangsOn(bid));

    /// <summary>
    /// One that was on its way when the aura's caster fell is taken back at once by every client, and a storm is over before anybody
    /// is back.
    /// </summary>
    private bool IsOfEndedAura(RelayedStatus status) => status.IsOfAura && (status.Move == AffectMoveType.AffectMoveStorm
        || (status.CasterBid > 0 && _units.GetValueOrDefault(ValueText.Of(status.CasterBid)) is not { IsAlive: true }));

    // No command tells of these endings: every client sees them for itself.
    private void EndStatusesAfterBlow(string bid, FollowedUnit unit, RelayedStatus blow, Moment moment)
    {
        string owner = $"{OfUnit}/{bid}";
        if (!unit.IsAlive)
        {
            if (unit.Fell == null)
                unit.Fall(blow.Caster, Has(AttributeType.IsWithRevice) && !Has(AttributeType.IsForbidRecovered), moment);
            EndStatusesOf(bid, isGone: false);
        }
        else if (blow.Damage is DamageType.AttackDamage or DamageType.SkillDamage or DamageType.BeatBackDamage or DamageType.Bleeding)
            EndAll(carried => carried.Owner == owner && carried.Status.LastsUntil(SkillDurationType.UntilBeDamaged));

        bool Has(AttributeType attribute) => _statuses.Exists(carried => carried.Owner == owner && carried.Status.Attribute == attribute);
    }

    private void EndStatusesOf(string bid, bool isGone)
    {
        if (isGone)
            _statuses.RemoveAll(carried => carried.Owner == $"{OfUnit}/{bid}");
        EndAll(carried => (carried.Owner == $"{OfUnit}/{bid}" && carried.Status.Lasts) || carried.Status.HangsOn(bid));
    }

    /// <summary>Who falls keeps what was changed for good, and has it still if he rises.</summary>
    private bool IsOfFallen(Carried carried) =>
        carried.Owner.Split('/') is [OfUnit, var bid] && _units.GetValueOrDefault(bid) is not { IsAlive: true };
}
