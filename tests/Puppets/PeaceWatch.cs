namespace Arvenhold.Puppets;

/// <summary>
/// Notes who fights on after the end of the battle. Blows that are under way may still land, but then it is over.
/// </summary>
public sealed class PeaceWatch(List<string> faults)
{
    private const float LastBlows = 2;

    /// <summary>Seconds after the end from which everybody stands at ease.</summary>
    public const float AtEase = 5;

    private float? _end;
    private bool _listens;

    /// <summary>To be called in every frame.</summary>
    public void Look()
    {
        if (BattleFieldController.inst is not { IsBattleCompleted: true })
        {
            _end = null;
            Listen(false);
            return;
        }

        float age = Clock.Time - (_end ??= Clock.Time);
        if (age >= AtEase && _listens
            && ArmyFrameBuffer.GetAllAliveArmies()
                .Find(unit => !unit.IsDead && unit.view.IsPlayingForState(ActionState.Attack)) is { } fighter)
            faults.Add($"{fighter.Name} {fighter.Bid} fights on after the end.");
        Listen(age is >= LastBlows and < AtEase);
    }

    private void Listen(bool listens)
    {
        if (listens == _listens)
            return;
        _listens = listens;
        if (listens)
            ArmyBaseController.ArmyDamaged += OnDamaged;
        else
            ArmyBaseController.ArmyDamaged -= OnDamaged;
    }

    private void OnDamaged(ArmyBaseModel victim, NetCasterData attacker, float damage, DamageType type) =>
        faults.Add($"{victim.Name} loses {damage} to {attacker.prid} after the end.");
}
