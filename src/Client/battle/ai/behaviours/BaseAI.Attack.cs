namespace BattleLogic;

public abstract partial class BaseAI
{
    private bool _isAttackReady;
    private float _attackTimer;
    private bool _isAfterAttack;

    public List<ArmyBaseModel> AttackTargets { get; } = [];

    /// <summary>A blow that throws the unit back makes it wait a full cooldown for its next attack.</summary>
    public void OnKnocked()
    {
        _isAttackReady = false;
        _attackTimer = 0;
    }

    protected void GotoStateAttack(ReadOnlySpan<ArmyBaseModel> targets)
    {
        AttackTargets.Clear();
        AttackTargets.AddRange(targets);
        _isAfterAttack = false;
        GotoState(AIMachineState.Attack);
    }

    protected virtual void AIAttack()
    {
        if (MustRetreat())
            ExitAttackState();
        else if (_model.ModeOfAttack == AttackMode.NoAtk)
            return;
        else if (GetBetterTargetInAttackState() is { } better && !AttackTargets.Contains(better))
            GotoStateMoving(better);
        else
            _isAfterAttack |= KeepAttacking();
    }

    protected virtual ArmyBaseModel? GetBetterTargetInAttackState() => null;

    /// <summary>Strikes when ready, and leaves the state when no target is left within reach. True when it struck.</summary>
    protected bool KeepAttacking()
    {
        using var valid = GetTargetsValide(AttackTargets);
        using var near = GetTargetsInAttackRange(valid.Items);
        bool isInReach = TakeFirstStep() || near.Items.Count > 0;
        bool canStrike = _isAttackReady && !_model.IsForbidAtk && _model.Agile > 0;
        if (valid.Items.Count == 0 || (!isInReach && (canStrike || !_model.view.IsPlayingForState(ActionState.Attack))))
        {
            ExitAttackState();
            return false;
        }

        if (canStrike)
        {
            _vainAdvances = 0;
            BeginAttack(valid.Items);
        }
        return canStrike;
    }

    /// <summary>The command hurts nobody: the blow leaves when the attack clip comes to it.</summary>
    protected virtual void BeginAttack(List<ArmyBaseModel> targets)
    {
        _isAttackReady = false;
        _attackTimer = 0;
        BattleNet.RequestAttack(_model, targets);
    }

    private void ExitAttackState() => GotoStateSearchTarget(_isAfterAttack);

    private void RunCooldown()
    {
        float cooldown = _model.GetAttackCooldown();
        if (cooldown < 0)
            return;
        if (_attackTimer < cooldown)
            _attackTimer += Clock.Step;

        // Fifty steps of 0.02 add up to a hair under one second.
        _isAttackReady |= _attackTimer >= cooldown - Clock.Step / 100;
    }
}
