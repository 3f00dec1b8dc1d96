using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>Watches every unit of a battle between two robots for what would look foolish.</summary>
public sealed class WholeBattleConductTests : BattleTest
{
    private const float Glance = 0.1f;

    /// <summary>A path may brush past a building's edge, which lies nearer to its middle than its corners.</summary>
    private const float EdgeOfBody = 0.7f;

    /// <summary>The others wait, guard or slip past on purpose; the benchmark "balance" watches those.</summary>
    private static readonly AiType[] Eager =
    [
        AiType.BaseAI, AiType.ExAIProp, AiType.ExAIRecover, AiType.ExAISearchWeak, AiType.ExAISearchBacking,
        AiType.ExAISearchBackRow,
        AiType.ExAISearchPropAndBoss, AiType.ExAIFightSeperately,
    ];

    private readonly Dictionary<(ArmyBaseModel, string), float> _lasting = [];
    private readonly List<string> _follies = [];

    [Theory]
    [InlineData(CardRace.Terrans)]
    [InlineData(CardRace.Undeads)]
    public void Nobody_dawdles_or_walks_through_a_building(CardRace race)
    {
        Fight(new Sparring { OurRace = race, Robot = RobotGrade.Sharp });
        BattlePlayerManager.inst.LetRobotPlayForViewer();

        for (float time = 0; time < 200 && Field.IsFighting; time += Glance)
        {
            var before = ArmyFrameBuffer.GetAllAliveArmies().ToDictionary(unit => unit, unit => unit.Position);
            World.RunSeconds(Glance);
            foreach (var (unit, place) in before)
            {
                if (unit is { IsDestroyed: false, IsDead: false, IsFinishWait: true }
                    && Field.IsFighting && Eager.Contains(unit.TypeOfAi))
                    Watch(unit, hasMoved: Vector3.Distance(place, unit.Position) > unit.MoveSpeed * Glance / 4);
            }
        }

        Assert.True(_follies.Count == 0, string.Join('\n', _follies));
    }

    private void Watch(ArmyBaseModel unit, bool hasMoved)
    {
        bool isFree = !unit.view.IsInEffectMove && !unit.view.IsPlayingForState(ActionState.Issue);
        bool isStill = isFree && !hasMoved && !unit.view.IsPlayingForState(ActionState.Attack) && unit.Agile > 0
            && unit.ModeOfAttack != AttackMode.Recover;
        bool hasPrey = ArmyHelper.GetEnemyInRange(unit.Faction, unit.Position, unit.AttackRange, true)
            .Any(enemy => enemy.IsBorn && ArmyHelper.IsAbleToAttackWithService(unit, enemy));
        bool isWalker = unit.MoveSpeed > 0 && unit.Faction != CardFaction.Neutral;

        Note(unit, "spares an enemy in reach", isStill && hasPrey, unit.GetAttackCooldown() + 0.3f);
        Note(unit, "stands about", isStill && !hasPrey && isWalker, 2.5f);
        Note(unit, "walks through a building", isFree && hasMoved && ArmyFrameBuffer.GetAllAliveArmies().Any(other =>
            other.MoveSpeed == 0 && !other.IsDead
                && Vector3.Distance(other.Position, unit.Position) < other.BodyRadius * EdgeOfBody), 1f);
    }

    private void Note(ArmyBaseModel unit, string folly, bool isNow, float forgivenSeconds)
    {
        float seconds = _lasting[(unit, folly)] = isNow ? _lasting.GetValueOrDefault((unit, folly)) + Glance : 0;
        if (seconds > forgivenSeconds && seconds <= forgivenSeconds + Glance)
            _follies.Add($"{unit.Name} {unit.Bid} {folly} at {unit.Position} in {unit.baseAI?.state}");
    }
}
