using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Notes what is wrong in the running battle, whoever fights there and with whatever cards.</summary>
internal sealed class BattleInspector
{
    private const float Glance = 0.5f;

    /// <summary>Seconds that a change needs until everybody has taken it in.</summary>
    private const float Settling = 3;

    private readonly List<string> _faults;
    private readonly PrintedCards _printed = new();
    private readonly IdlerWatch _idlers;
    private readonly AftermathWatch _aftermath;
    private readonly Dictionary<ArmyBaseModel, float> _turncoats = [], _confused = [];
    private float _nextGlance;

    public BattleInspector(List<string> faults)
    {
        _faults = faults;
        _idlers = new IdlerWatch(faults);
        _aftermath = new AftermathWatch(faults);
        ArmyBaseController.ArmyAdmission += CheckSummoned;
        ArmyBaseController.ArmyChangedSides += unit => _turncoats[unit] = Clock.Time;
    }

    private static IEnumerable<ArmyBaseModel> Living => ArmyFrameBuffer.GetAllAliveArmies();

    /// <summary>To be called in every frame.</summary>
    public void Look()
    {
        _idlers.Look();
        if (Clock.Time < _nextGlance)
            return;
        _nextGlance = Clock.Time + Glance;
        Note(_printed.FirstChange);
        CheckBlows();
        CheckHoldings();
        CheckAuras();
        _aftermath.Look();
    }

    /// <summary>The battle has just ended.</summary>
    public void CheckPeace()
    {
        var peace = new PeaceWatch(_faults);
        float end = Clock.Time;
        World.Current.RunUntil(() =>
        {
            peace.Look();
            return Clock.Time > end + PeaceWatch.AtEase;
        }, 2 * PeaceWatch.AtEase);
    }

    private void Note(string? fault)
    {
        if (fault != null)
            _faults.Add(fault);
    }

    /// <summary>Every card is in one place, and no energy comes from nowhere.</summary>
    private void CheckHoldings()
    {
        var players = BattlePlayerManager.inst.GetAllBattlePlayerCtrls().Values;
        var twice = players.SelectMany(player => player.HandCards.Concat(player.StackCards).Concat(player.WasteCards))
            .GroupBy(card => card.PrId).FirstOrDefault(copies => copies.Count() > 1);
        Note(twice == null ? null : $"{twice.First().Name} ({twice.Key}) is in {twice.Count()} places.");

        // An exchange may bring somebody more than he could gather by himself.
        float most = players.Max(player => player.MaxCostNum);
        foreach (var player in players.Where(player => player.CurrentCostNum < 0 || player.CurrentCostNum > most))
            Note($"{player.Pid} has {player.CurrentCostNum} energy.");
    }

    /// <summary>Whoever is summoned fights beside the summoner.</summary>
    private void CheckSummoned(ArmyBaseModel unit)
    {
        if (!unit.IsSummonUnit || unit.SummonSign == "")
            return;
        var summoner = ArmyFrameBuffer.GetAllArmies()
            .Find(other => SkillController.SummonSignOf(other.Pid, other.PrId, other.Bid) == unit.SummonSign);
        if (summoner != null && HasSettledSides(summoner) && !ArmyHelper.AreAllies(summoner.Faction, unit.Faction))
            Note($"{unit.Name} {unit.Bid} does not fight for {summoner.Name} {summoner.Bid}, who has summoned it.");
    }

    /// <summary>Blows are for enemies and a healer's for friends, unless the mind is confused.</summary>
    private void CheckBlows()
    {
        foreach (var unit in Living)
        {
            if (unit.StatusManager.IsInEvent(AffectEventType.ChaoSAmry))
                _confused[unit] = Clock.Time;
            if (!unit.view.IsPlayingForState(ActionState.Attack) || unit.FirstAttackTarget is not { IsDestroyed: false } target
                || !HasSettledSides(unit) || !HasSettledSides(target) || IsRecent(_confused, unit))
                continue;
            bool heals = unit.ModeOfAttack is AttackMode.Recover or AttackMode.RecoverRange;
            if (heals != ArmyHelper.AreAllies(unit.Faction, target.Faction))
                Note($"{unit.Name} {unit.Bid} of {unit.Faction} {(heals ? "heals" : "strikes")} "
                    + $"{target.Name} {target.Bid} of {target.Faction}.");
        }
    }

    /// <summary>An aura serves the side on which its caster is now. He wears it himself when somebody turns it back.</summary>
    private void CheckAuras()
    {
        foreach (var unit in Living)
        {
            foreach (var item in unit.StatusManager.LstStatusItems)
            {
                var status = item.status;
                if (status.durationType != SkillDurationType.UntilOffTheCasterSkillRange || !HasSettledSides(unit)
                    || ArmyManager.inst.GetArmyWithBid(status.casterData.bid, onlyAlive: true) is not { } caster || caster == unit
                    || !HasSettledSides(caster))
                    continue;
                bool isForFriends = BattleCardManager.inst.GetSkillInfo(status.skillId, 1)?
                    .Base.SkillTargets.GetValueOrDefault(SkillTargets.FriendsOrEnmies) == "0";
                if (isForFriends != ArmyHelper.AreAllies(caster.Faction, unit.Faction))
                    Note($"{unit.Name} {unit.Bid} is under the aura {status.skillId} of {caster.Name} {caster.Bid}, from the wrong side.");
            }
        }
    }

    private bool HasSettledSides(ArmyBaseModel unit) => !IsRecent(_turncoats, unit);

    private static bool IsRecent(Dictionary<ArmyBaseModel, float> moments, ArmyBaseModel unit) =>
        Clock.Time - moments.GetValueOrDefault(unit, float.MinValue) <= Settling;
}
