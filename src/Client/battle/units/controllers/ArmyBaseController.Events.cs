namespace BattleLogic;

// The events are class-wide and are raised on every client. A listener that throws does not keep the others from hearing.
public partial class ArmyBaseController
{
    public delegate void OnArmyBorn(ArmyBaseModel armyModel);

    public delegate void OnArmyAdmissionEventHandler(ArmyBaseModel armyModel);

    public delegate void OnArmyDamagedEventHandler(
        ArmyBaseModel victimModel, NetCasterData casterData, float damage, DamageType type);

    public delegate void OnArmyRecoverEventHandler(
        NetCasterData casterData, ArmyBaseModel target, float healthPoint, AffectType affectType);

    public delegate void OnArmyDeadEventHandler(ArmyBaseModel victimModel, NetCasterData casterData, DamageType damageType);

    public delegate void OnArmyForceDestroyEventHandler(ArmyBaseModel model);

    public delegate void OnArmyContinuousAttackSameTargetHandler(
        ArmyBaseModel victimModel, ArmyBaseModel attackerModel, int continuousCount);

    public delegate void OnArmyGetFlagEventHandler(ArmyBaseModel army, ArmyBaseView armyView, int currentFlagCount, int bid);

    public delegate void OnArmyDestroyImmune(
        ArmyBaseModel? attackerModel, ArmyBaseModel sufferModel, List<ArmyBaseModel> allFriends, List<ArmyBaseModel> allEnemies);

    /// <summary>The AI tells of a birth, so only the authority hears of it.</summary>
    public static event OnArmyBorn? ArmyBorn;

    public static event OnArmyAdmissionEventHandler? ArmyAdmission;

    public static event OnArmyDamagedEventHandler? ArmyDamaged;

    public static event OnArmyRecoverEventHandler? ArmyRecover;

    /// <summary>Not for the death that ends the battle.</summary>
    public static event OnArmyDeadEventHandler? ArmyDead;

    /// <summary>A unit leaves the field without dying.</summary>
    public static event OnArmyForceDestroyEventHandler? ArmyForceDestroy;

    /// <summary>The unit is on its new side already.</summary>
    public static event Action<ArmyBaseModel>? ArmyChangedSides;

    /// <summary>The count is 0 for the first attack on a target. Buildings do not count.</summary>
    public static event OnArmyContinuousAttackSameTargetHandler? ArmyContinuousAttackSameTarget;

    public static event OnArmyGetFlagEventHandler? ArmyGetFlag;

    /// <summary>A hit lands on a unit that is immune to everything.</summary>
    public static event OnArmyDestroyImmune? ArmyDestroyImmune;

    public void RaiseOnBorn() => Listeners.Each(ArmyBorn, _model, static (listener, model) => listener(model));

    public void RaiseOnChangedSides() => Listeners.Each(ArmyChangedSides, _model, static (listener, model) => listener(model));

    public void RaiseOnDamaged(NetCasterData casterData, float damage, DamageType type)
    {
        _ai.OrNull()?.OnAttacked();
        _view.OnArmyDamaged(casterData, damage, type);
        Listeners.Each(ArmyDamaged, (_model, casterData, damage, type),
            static (listener, hit) => listener(hit._model, hit.casterData, hit.damage, hit.type));
    }

    public void RaiseOnRecover(NetCasterData casterData, int healthPoint, AffectType affectType) =>
        Listeners.Each(ArmyRecover, (casterData, _model, healthPoint, affectType),
            static (listener, cure) => listener(cure.casterData, cure._model, cure.healthPoint, cure.affectType));

    public void RaiseOnGetFlag(int count, int bid) =>
        Listeners.Each(ArmyGetFlag, (_model, count, bid),
            static (listener, flags) => listener(flags._model, flags._model.view, flags.count, flags.bid));

    private static void RaiseOnContinuousAttackSameTarget(ArmyBaseModel victim, ArmyBaseModel attacker, int count) =>
        Listeners.Each(ArmyContinuousAttackSameTarget, (victim, attacker, count),
            static (listener, attack) => listener(attack.victim, attack.attacker, attack.count));

    private void RaiseOnDestroyImmune(ArmyBaseModel? attacker)
    {
        var friends = ArmyHelper.ToList(ArmyHelper.GetFriends(_model.Faction, onlyAlive: true));
        var enemies = ArmyHelper.ToList(ArmyHelper.GetEnemies(_model.Faction, includeNeutral: true));
        Listeners.Each(ArmyDestroyImmune, 0, (listener, _) => listener(attacker, _model, friends, enemies));
    }
}
