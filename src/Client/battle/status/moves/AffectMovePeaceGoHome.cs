namespace BattleLogic;

/// <summary>
/// The unit lays down its arms and hurries to the boss of its own player, whichever side it fights for, and heals it; its card
/// goes back into that player's pile. The parameter is "heal,seconds without music".
/// </summary>
public sealed class AffectMovePeaceGoHome : AffectMoveBase
{
    private const string RailEffect = "BuildOut/Art/Effect_Q38/ef_rail_gongjjx_01";
    private const string SufferEffect = "BuildOut/Art/Effect_Q38/ef_buff_pingjgt";
    private const float RailSeconds = 0.8f;

    private ArmyBaseModel _selfBossModel = null!;
    private Vector3 _home;
    private float _speed;

    protected override bool Prepare() => (_selfBossModel = ArmyHelper.GetBossByPid(Unit.Pid)!) != null;

    protected override void Begin()
    {
        _home = _selfBossModel.Position.WithY(Unit.Position.Y);
        AddMoveSpeed(Unit.MoveSpeed);
        _speed = Unit.MoveSpeed;
        Play(ActionState.Move);
        if (AudioManager.enableBGM)
            AudioManager.MuteBGMFor(Parameter(1));
    }

    protected override void Step()
    {
        Unit.view.RotateToTargetImmediately(_home);
        if (IsTimeUp || Vector3.Distance(Unit.Position, _home) <= _speed * Clock.Step || Walk(_home, _speed))
            Finish();
    }

    protected override void End(string? removeParams)
    {
        // Its death ends the walk too. Then it has not come home, and may yet rise again.
        if (Unit.IsDead)
        {
            AddMoveSpeed(-_speed / 2);
            return;
        }

        if (!Unit.IsSummonUnit)
            BattleCardManager.inst.PutOneCardToStack(Unit);
        if (_selfBossModel != null && _selfBossModel.Race != CardRace.Undeads)
        {
            SkillController.ShowEffect(RailEffect, Unit.Position, RailSeconds)?.Transform.TweenPosition(_home, RailSeconds);
            Tween.After(RailSeconds, HealBoss).WithTarget(_selfBossModel);
        }
        Unit.ctrl.OnSyncForceDestroyArmy();
    }

    private void HealBoss()
    {
        if (_selfBossModel.IsDead)
            return;
        Request(ArmyStatus.CreateRecoverStatus(Status.casterData, (int)Parameter(0), _selfBossModel.Hp), on: _selfBossModel);
        SkillController.ShowEffect(SufferEffect, _selfBossModel.view.BuffFootAnchor.Position, 1);
    }
}
