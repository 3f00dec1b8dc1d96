/*
 * Runs the unit to a place fixed when the status is requested, so the charge does not follow a
 * goal that moves. OnRequesterInit finds the goal and writes its position, Prepare reads it, and
 * Step speeds up until Walk reports arrival. End then takes back the added speed, completes a
 * change of boss and issues the skills.
 */
namespace BattleLogic;

/// <summary>
/// The unit runs ever faster at a boss or a structure, and may cast skills on arrival. The parameter is "goal,replaces": a charge
/// at the own boss with 1 in second place makes the unit the new boss.
/// </summary>
public sealed class AffectMoveInCharge : AffectMoveBase
{
    private const string OwnBoss = "0", EnemyBoss = "1", NearestStructure = "2";
    private const float TopSpeed = 150;
    private const float Acceleration = 100;

    private Vector3 _destPosition;
    private float _chargeSpeed;
    /// <summary>
    /// The sum of what Step has added to the attribute, so that End can subtract exactly that.
    /// </summary>
    private float _addedMoveSpeed;
    private ArmyBaseModel? _bossToReplace;

    public static string OnRequesterInit(ArmyStatus status, ArmyBaseModel target)
    {
        // The goal is chosen from the caster's side, and from the target's own only when the
        // caster has no commander.
        var faction = status.casterData.Commander?.Faction ?? target.Faction;
        var goal = status.affectParam.Split(',')[0] switch
        {
            OwnBoss => ArmyHelper.GetFriendBoss(faction),
            EnemyBoss => ArmyHelper.GetEnemyBoss(faction),
            NearestStructure => NearestEnemyStructure(target) ?? ArmyHelper.GetEnemyBoss(faction),
            _ => Misconfigured(status),
        };
        return goal == null ? "" : PlaceText(goal.Position);
    }

    protected override bool Prepare() => TryReadPlace(StatusExtParamType.ForEffectMove, out _destPosition);

    protected override void Begin()
    {
        Play(ActionState.Move);
        // The place is brought to the unit's own height, so turning towards it does not tilt the
        // unit.
        _destPosition.Y = Unit.Position.Y;
        _chargeSpeed = Unit.MoveSpeed;
        if (Status.affectParam.Split(',') is not [OwnBoss, "1", ..])
            return;
        _bossToReplace = ArmyHelper.GetFriendBoss(Unit.Faction);
        // The sign changes at the start of the run, while the old boss keeps its own until
        // Replace.
        if (_bossToReplace != null)
            Unit.SetSignType(ArmySignType.Boss);
    }

    protected override void Step()
    {
        Unit.view.RotateToTargetImmediately(_destPosition);
        // The cap applies to the step, not to the stored speed. From 10, growing by 100 a second,
        // the unit reaches 150 after 1.4 seconds.
        if (Walk(_destPosition, Math.Min(_chargeSpeed, TopSpeed)))
        {
            Finish();
            return;
        }

        // The attribute only makes the legs go faster.
        _chargeSpeed += Acceleration * Clock.Step;
        _addedMoveSpeed++;
        AddMoveSpeed(1);
    }

    /// <summary>
    /// Also runs when the status is removed before arrival. A unit that died on the way does not
    /// replace the boss.
    /// </summary>
    protected override void End(string? removeParams)
    {
        AddMoveSpeed(-_addedMoveSpeed);
        if (_bossToReplace != null && _bossToReplace != Unit && !Unit.IsDead)
            Replace(_bossToReplace);
        // "0" stands for no skills; "101,102" issues 101 and then 102.
        if (Status.statusExtParam != "0")
            LogicUtils.ExplodeStringToInt(Status.statusExtParam, ",").ForEach(id => SkillController.IssueById(Unit, id));
    }

    private static ArmyBaseModel? NearestEnemyStructure(ArmyBaseModel unit)
    {
        // The list is released on return, so the closest structure is picked before that.
        using var enemies = Sightings.Enemies(unit, includeNeutral: false);
        enemies.Items.RemoveAll(static enemy => !enemy.IsStructure);
        return ArmyHelper.FindClosestArmy(unit, enemies.Items);
    }

    private static ArmyBaseModel? Misconfigured(ArmyStatus status)
    {
        Log.Error("配置错误:" + status.affectParam);
        return null;
    }

    private void Replace(ArmyBaseModel oldBoss)
    {
        // The old boss loses its sign and skills first, so that only the new one is marked as boss
        // when the last line sets the old one's health to 0.
        oldBoss.SetSignType(ArmySignType.Nomal);
        oldBoss.skillHandler.CelarSkill();

        Unit.SetBornPos(_destPosition);
        Unit.SetAIType(AiType.ExAIBoss);
        Unit.ctrl.RestartAI();
        Unit.view.RefreshHp();
        Unit.skillHandler.AddRaceSkill();
        Request(ArmyStatus.CreateSetAttriStatus(Unit.ConvertToCasterData(), AttributeType.Hp, 0, oldBoss.Hp), on: oldBoss);
    }
}
