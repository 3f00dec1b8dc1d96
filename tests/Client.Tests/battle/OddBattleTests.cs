using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>
/// Robots fight with decks that nobody would build, and what holds for any battle is checked all along. See docs/steps.md for the
/// long hunt.
/// </summary>
public sealed class OddBattleTests : BattleTest
{
    private const float Glance = 0.5f, LongestSeconds = 900;

    private static readonly CardRace[] Peoples =
        [.. Enum.GetValues<CardRace>().Where(race => new RaceSkills().Of(race).Count > 0)];

    private readonly List<string> _faults = [];
    private readonly Dictionary<ArmyBaseModel, float> _turncoats = [], _confused = [];

    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [1, 2, 3, 4, 5]];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_in_the_decks_a_battle_is_right_to_its_end(int seed)
    {
        var dice = new Random(seed);
        var (ourRace, theirRace) = (Draw(dice, Peoples), Draw(dice, Peoples));
        var sparring = new Sparring
        {
            Robot = RobotGrade.Fair, Ours = OddDecks.Of(seed, isOurs: true), Theirs = OddDecks.Of(seed, isOurs: false),
            OurRace = ourRace, TheirRace = theirRace,
            OurSkill = Draw(dice, new RaceSkills().Of(ourRace)).Id, TheirSkill = Draw(dice, new RaceSkills().Of(theirRace)).Id,
        };
        (BattleSetting.NeedShowEffect, BattleSetting.NeedShowTips) = (seed / 5 % 2 == 0, false);

        Fight(sparring);
        Watch();

        Assert.True(_faults.Count == 0 && Faults.Count == 0,
            $"After {BattleFieldController.DurationTime} s, {ourRace} {sparring.OurSkill} with {Tell(sparring.Ours)} "
            + $"against {theirRace} {sparring.TheirSkill} with {Tell(sparring.Theirs)}:\n{string.Join('\n', _faults.Concat(Faults).Distinct())}");

        static string Tell(int[] deck) => string.Join(' ', deck.Distinct().Order());
    }

    private static T Draw<T>(Random dice, IReadOnlyList<T> choice) => choice[dice.Next(choice.Count)];

    private void Watch()
    {
        BattlePlayerManager.inst.LetRobotPlayForViewer();
        var (printed, idlers, nextGlance) = (new PrintedCards(), new IdlerWatch(_faults), 0f);
        ArmyBaseController.ArmyAdmission += CheckSummoned;
        ArmyBaseController.ArmyChangedSides += unit => _turncoats[unit] = Clock.Time;

        bool hasEnded = World.RunUntil(() =>
        {
            idlers.Look();
            if (Clock.Time >= nextGlance)
            {
                nextGlance = Clock.Time + Glance;
                Note(printed.FirstChange);
                CheckBlows();
                CheckHoldings();
                CheckAuras();
            }
            return Field.IsBattleCompleted || _faults.Count + Faults.Count > 0;
        }, LongestSeconds);
        Note(hasEnded ? null : "The battle does not end.");
        if (Field.IsBattleCompleted)
            CheckPeace();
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
        foreach (var player in players.Where(player => player.CurrentCostNum < 0 || player.CurrentCostNum > player.MaxCostNum))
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
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (unit.StatusManager.IsInEvent(AffectEventType.ChaoSAmry))
                _confused[unit] = Clock.Time;
            if (!unit.view.IsPlayingForState(ActionState.Attack) || unit.FirstAttackTarget is not { IsDestroyed: false } target || !HasSettledSides(unit)
                || !HasSettledSides(target) || Clock.Time - _confused.GetValueOrDefault(unit, float.MinValue) < 3)
                continue;
            bool heals = unit.ModeOfAttack is AttackMode.Recover or AttackMode.RecoverRange;
            if (heals != ArmyHelper.AreAllies(unit.Faction, target.Faction))
                Note($"{unit.Name} {unit.Bid} of {unit.Faction} {(heals ? "heals" : "strikes")} {target.Name} of {target.Faction}.");
        }
    }

    /// <summary>An aura serves the side on which its caster is now. He wears it himself when somebody turns it back.</summary>
    private void CheckAuras()
    {
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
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

    private bool HasSettledSides(ArmyBaseModel unit) => Clock.Time - _turncoats.GetValueOrDefault(unit, float.MinValue) > 3;

    /// <summary>Blows that are under way may still land, but then it is over.</summary>
    private void CheckPeace()
    {
        World.RunSeconds(2);
        ArmyBaseController.ArmyDamaged += (victim, attacker, damage, _) =>
            Note($"{victim.Name} loses {damage} to {attacker.prid} after the end.");
        World.RunSeconds(3);
        var fighter = ArmyFrameBuffer.GetAllAliveArmies().Find(unit => !unit.IsDead && unit.view.IsPlayingForState(ActionState.Attack));
        Note(fighter == null ? null : $"{fighter.Name} {fighter.Bid} fights on after the end.");
    }
}
