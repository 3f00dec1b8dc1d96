namespace BattleLogic;

/// <summary>A seed thrown onto a free cell, where the skill's units appear. Its ballistic parameter is "speed;gravity".</summary>
public sealed class ChooseGridAsTarget : FlyingSkill
{
    private Vector3 _originalPosition, _targetPosition;
    private float _flightTime, _gravity, _timeEslaped;

    /// <summary>The authority draws the cell, where it will play the units.</summary>
    internal static void DrawCell(NetCasterData issue, ArmyBaseModel caster)
    {
        var cell = BattleFieldController.inst!.GridManager.GetOneGridWorldPos(caster.Faction);
        if (!float.IsInfinity(cell.X))
            issue.SetCustomData(CasterExtParamType.ForLeap, LogicUtils.Vector3ToString(cell));
    }

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        if (issue.GetCustomData(CasterExtParamType.ForLeap) is not { } cell)
        {
            Log.Info("没有找到适合的格子");
            End(0);
            return;
        }

        var ballistic = new ParameterFields(Skill.SkillBallisticParameter, ';');
        _targetPosition = ReadDrawn(issue, cell);
        Position = _originalPosition = caster.view.AttackAnchor.Position.WithY(_targetPosition.Y);
        _flightTime = Vector3.Distance(_originalPosition, _targetPosition) / ballistic.Number(0);
        _gravity = ballistic.Number(1);
        _isReady = true;
    }

    protected override void ProcessUpdate()
    {
        _timeEslaped += Clock.Step;
        if (_timeEslaped <= _flightTime)
        {
            ProcessParabolaAttack();
            return;
        }

        Position = _targetPosition;
        if (!IsCatchingUp)
            TriggerSkill();
        End();
    }

    private void TriggerSkill() =>
        SkillController.RequestSummonUnitSkill(_casterData, _skillInfo, _targetPosition, Vector3.Zero);

    private void ProcessParabolaAttack()
    {
        float height = _gravity / 2 * _timeEslaped * (_flightTime - _timeEslaped);
        var next = Vector3.Lerp(_originalPosition, _targetPosition, _timeEslaped / _flightTime) + Vector3.UnitY * height;
        Transform.LookAt(next);
        Position = next;
    }
}
