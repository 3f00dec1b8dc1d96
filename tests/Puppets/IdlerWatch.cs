namespace Arvenhold.Puppets;

/// <summary>
/// Notes every unit that neither walks nor strikes for ten seconds, with an enemy in reach or a road to march down.
/// </summary>
public sealed class IdlerWatch(List<string> faults)
{
    // Out of step with every attack, or it would see an even shooter only between its shots.
    private const float Glance = 0.43f, Forgiven = 10;

    /// <summary>Their cards say that they wait: for a patient, for prey, or at their post.</summary>
    private static readonly AiType[] Waiters =
    [
        AiType.ExAIRecover, AiType.ExAIStrike, AiType.ExAITactfulWithStrike, AiType.ExAIAmbush, AiType.ExAIDefend,
        AiType.ExAIBoss,
        AiType.ExAIDefendAtBornPosition, AiType.ExAIDefendAtLocalCamp, AiType.ExAIBossDefendForAWhile,
        AiType.ExAIFollowTargetAndDontAtk, AiType.ExAINeutral, AiType.ExAIDefendWithStand,
    ];

    private readonly Dictionary<ArmyBaseModel, (Vector3 Place, float Since)> _lastBusy = [];
    private float _nextGlance;

    public void Look()
    {
        // Each push puts off the next blow, and with the edge of the field behind, it is over within a frame.
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (unit.view.IsInEffectMove)
                _lastBusy[unit] = (unit.Position, Clock.Time);
        }
        if (Clock.Time < _nextGlance)
            return;

        _nextGlance = Clock.Time + Glance;
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (!_lastBusy.TryGetValue(unit, out var last) || Vector3.Distance(last.Place, unit.Position) > 1 || !IsIdling(unit))
                _lastBusy[unit] = (unit.Position, Clock.Time);
            else if (Clock.Time - last.Since >= Forgiven)
            {
                faults.Add($"{unit.Name} stands about at {unit.Position} in {unit.baseAI?.state} under "
                    + string.Join(", ", unit.StatusManager.LstStatusItems.Select(item => item.status.desc)));
                _lastBusy.Remove(unit);
            }
        }
    }

    private static bool IsIdling(ArmyBaseModel unit) =>
        unit is { IsDead: false, Agile: > 0, IsForbidAtk: false } && !unit.view.IsPlayingForState(ActionState.Attack)
        && ((unit.MoveSpeed > 0 && !Waiters.Contains(unit.TypeOfAi) && HasRoadAhead(unit)) || HasPrey(unit));

    private static bool HasRoadAhead(ArmyBaseModel unit) =>
        Vector3.Distance(unit.Position, ArmyBaseView.VerifyPosition(ArmyHelper.GetAssultTargetPosition(unit))) > 1;

    /// <summary>
    /// A sleeper has none, one who runs for the crystal passes all others by, and a camp's guard waits until they enter.
    /// </summary>
    private static bool HasPrey(ArmyBaseModel unit) =>
        (unit.TypeOfAi != AiType.ExAIBossDefendForAWhile || unit.IsBossCanAttack)
        && unit.TypeOfAi != AiType.ExAIOutflankAndToCityGate
        && unit is { Strength: > 0, ModeOfAttack: not (AttackMode.Recover or AttackMode.RecoverRange or AttackMode.NoAtk) }
        && ArmyHelper.GetEnemyInRange(unit.Faction, unit.Position, unit.AttackRange, true)
            .Any(enemy => enemy is { IsBorn: true, IsInvisible: false } && ArmyHelper.IsAbleToAttackWithService(unit, enemy)
                && (unit.TypeOfAi != AiType.ExAIBoss || BattleFieldController.inst!.GridManager.IsInCamp(
                    ArmyHelper.IsOwnSide(unit.Faction), enemy.Position)));
}
