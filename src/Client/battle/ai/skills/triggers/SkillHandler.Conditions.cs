using Arvenhold.Client.Cards;

namespace BattleLogic;

// The tests of the triggers. A parameter that cannot be read is logged once, and its skill never fires.
public sealed partial class SkillHandler
{
    private const string SoulMark = "BuildOut/Art/Effect_Q38/ef_buff_hunl_01";
    private const float DyingShare = 0.3f;
    private const int Any = -1;

    /// <summary>Whoever is still arriving can neither hurt nor be hurt, and nobody should spend a skill on the sight.</summary>
    private static readonly ArmyFilterDelegate[] Born = [ArmyFilter.SelectBorn()];

    private HashSet<int>? _reportedSkills;

    // The counters belong to the unit: two of its skills with the same trigger both advance them.
    private int _beAttackedCount, _beAttackedBySkill, _beAttackedByAttack, _beAttackedByMeleeCount, _beAttackedByRemoteCount;
    private int _attackDamageCount;
    private int _triggerEveryLoseXBloodCount = 1;

    /// <summary>How often the trigger <see cref="SkillTrigger.OnBeDamaged"/> has been tested on this unit.</summary>
    public int BeAttackedTotalCount { get; private set; }

    /// <summary>
    /// All these counters. For a unit that this client has found in a running battle, they are restored.
    /// </summary>
    internal int[] Counters
    {
        get =>
        [
            _beAttackedCount, _beAttackedBySkill, _beAttackedByAttack, _beAttackedByMeleeCount, _beAttackedByRemoteCount,
            _attackDamageCount, _triggerEveryLoseXBloodCount - 1, BeAttackedTotalCount,
        ];
        set
        {
            _beAttackedCount = value[0];
            _beAttackedBySkill = value[1];
            _beAttackedByAttack = value[2];
            _beAttackedByMeleeCount = value[3];
            _beAttackedByRemoteCount = value[4];
            _attackDamageCount = value[5];
            _triggerEveryLoseXBloodCount = value[6] + 1;
            BeAttackedTotalCount = value[7];
        }
    }

    /// <summary>Whether there are enough living units of a kind, besides this one.</summary>
    /// <param name="armyModel">The unit that is not counted.</param>
    /// <param name="castrtFaction">Whose friends or enemies are meant.</param>
    /// <param name="param">"card,side,race,service,subType:count"; side 0 is friends, 1 enemies, any other all.</param>
    /// <exception cref="FormatException">The parameter has another form.</exception>
    public static bool JudgeSkillCondition_47(ArmyBaseModel armyModel, CardFaction castrtFaction, string param)
    {
        var parts = new ParameterFields(param, ':');
        var kind = new ParameterFields(parts[0], ',', StringSplitOptions.RemoveEmptyEntries);
        int sides = kind[1] switch
        {
            "0" => ArmyHelper.GetTeammateFactionMask(castrtFaction),
            "1" => ArmyHelper.GetOpponentFactionMask(castrtFaction, false),
            _ => ArmyHelper.kMaskAll,
        };
        return ArmyManager.inst.GetArmiesByRaceServiceAndFaction(
            armyModel, kind[0], sides, (CardRace)kind.Whole(2), (ArmyServices)kind.Whole(3), (CardSubType)kind.Whole(4))
            .Count >= parts.Whole(1);
    }

    private static bool IsSkillDamage(DamageType type) => type is DamageType.SkillDamage or DamageType.Bleeding;

    private static bool IsTriggeredOnCD(SkillBase skill) => skill is { SkillTrigger: SkillTrigger.ByCD, MaxCoolDownTime: > 0 };

    private static bool IsTriggerOnSufferSkill(SkillInfo sufferSkill) =>
        sufferSkill.SkillAffects.Any(static affect => affect.isNegative);

    private bool IsTriggeredOnDamaged(SkillBase skill, NetCasterData caster, DamageType type)
    {
        if (skill.SkillTrigger == SkillTrigger.OnBeDamaged)
            BeAttackedTotalCount++;
        return skill.SkillTrigger switch
        {
            SkillTrigger.OnBeDamaged => Count(skill, ref _beAttackedCount),
            SkillTrigger.OnBeDamagedBySkill => IsSkillDamage(type) && Count(skill, ref _beAttackedBySkill),
            SkillTrigger.OnBeDamagedByAttack => type == DamageType.AttackDamage && Count(skill, ref _beAttackedByAttack),
            SkillTrigger.OnDying => _armyModel.Hp <= _armyModel.MaxHp * DyingShare,
            SkillTrigger.OnBeDamagedByAirMan => Attacker()?.armyServices == ArmyServices.Airman,
            SkillTrigger.OnBeDamagedByBuilding => Attacker()?.armyServices == ArmyServices.Buiding,
            SkillTrigger.OnHasBeDamagedBloodRatio => _armyModel.Hp <= _armyModel.MaxHp * Number(skill) / 100,
            SkillTrigger.OnDamagedByMelee =>
                Count(skill, ref _beAttackedByMeleeCount, Attacker() is { Ballistic: AttackBallistic.Melee }),
            SkillTrigger.OnDamagedByRemote =>
                Count(skill, ref _beAttackedByRemoteCount, Attacker() is { Ballistic: not AttackBallistic.Melee }),
            SkillTrigger.OnEveryLoseXBlood => HasLostAnotherShare(skill),
            _ => false,
        };

        ArmyBaseModel? Attacker() => ArmyManager.inst.GetArmyWithBid(caster.bid, false);
    }

    private bool IsTriggeredOnIssueDamaged(SkillBase skill, ArmyBaseModel victim, DamageType type)
    {
        bool isBlow = type == DamageType.AttackDamage;
        return skill.SkillTrigger switch
        {
            SkillTrigger.OnAttacked or SkillTrigger.OnAttackedMoreThanTimes => isBlow && IsNth(skill, ++_attackDamageCount),
            SkillTrigger.OnAttackedWithSkill => IsSkillDamage(type),
            SkillTrigger.OnAttackedAirman => isBlow && victim.armyServices == ArmyServices.Airman,
            SkillTrigger.OnAttackedBuilding => isBlow && victim.armyServices == ArmyServices.Buiding,
            SkillTrigger.OnDisTanceToDamagedTargetLessThanParam => DistanceTo(victim) < Number(skill),
            _ => false,
        };
    }

    private bool IsTriggeredOnEnemyDamaged(SkillBase skill, ArmyBaseModel victim) =>
        skill.SkillTrigger == SkillTrigger.OnEnmiesInRangeBeDamaged &&
        !victim.IsStructure &&
        (ArmyHelper.GetOpponentFactionMask(_armyModel.Faction, true) & ArmyHelper.GetCardFactionMask(victim.Faction)) != 0 &&
        DistanceTo(victim) < Number(skill);

    private bool IsTriggeredOnCheck(SkillBase skill) => skill.SkillTrigger switch
    {
        SkillTrigger.PerSecond => true,
        SkillTrigger.OnEnmiesCountInSightRange => EnemiesWithin(_armyModel.SightRange) >= Number(skill),
        SkillTrigger.OnEnmiesCountInSkillAtkRange => EnemiesWithin(skill.RangeLimit + _armyModel.BodyRadius) >= Number(skill),
        SkillTrigger.OnSpeedUpperLimit => _armyModel.MoveSpeed >= Number(skill),
        _ => false,
    };

    private bool IsTriggeredOnBorn(SkillBase skill, ArmyBaseModel born) => skill.SkillTrigger switch
    {
        SkillTrigger.OnAnyOtherBorn => true,
        SkillTrigger.OnArmyHasSomeSummonedInBattle => IsSummonedByMe(born) && CountMySummons() >= Number(skill),
        SkillTrigger.OnAnyOtherArmyBornWithCondition => HasEnoughUnits(skill),
        _ => false,
    };

    private bool IsTriggeredOnOtherDead(SkillBase skill, NetCasterData? killer, ArmyBaseModel dead, DamageType type) =>
        skill.SkillTrigger switch
        {
            SkillTrigger.OnKillEnemy => killer?.bid == _armyModel.Bid && Number(skill) switch
            {
                0 => true,
                1 => type == DamageType.AttackDamage,
                2 or 8 => type != DamageType.AttackDamage,
                _ => false,
            },
            SkillTrigger.OnArmyDeadInSightRange => DistanceTo(dead) <= _armyModel.SightRange,
            SkillTrigger.OnAnyOtherArmyDead => Test(skill, dead, static (parameter, dead) => IsOfKind(dead, parameter)),
            _ => false,
        };

    // "types;subTypes": two lists, either of which may be empty.
    private static bool IsOfKind(ArmyBaseModel unit, string parameter)
    {
        if (parameter.Split(';') is not [var typeList, var subTypeList])
            throw new FormatException();
        var types = new ParameterFields(typeList, ',', StringSplitOptions.RemoveEmptyEntries).Wholes();
        var subTypes = new ParameterFields(subTypeList, ',', StringSplitOptions.RemoveEmptyEntries).Wholes();
        return (types.Count == 0 || types.Contains((int)unit.TypeOfArmy)) &&
               (subTypes.Count == 0 || unit.SubTypeList.Any(subType => subTypes.Contains((int)subType)));
    }

    // "side;card;race;service;type": side 0 is the other players, 1 this unit's own, any other both.
    private bool IsTriggeredOnUsedCard(SkillBase skill, BattlePlayerCtrl player, CardBaseModel card) =>
        Test(skill, (isOwn: player == _armyModel.Commander, card), static (parameter, play) =>
        {
            var wanted = new ParameterFields(parameter, ';');
            return Fits(4, (int)play.card.Type) && Fits(3, (int)play.card.Service) && Fits(2, (int)play.card.Race) &&
                   Fits(1, play.card.CardId) && wanted.Whole(0) != (play.isOwn ? 0 : 1);

            bool Fits(int index, int value) => wanted.Whole(index) is var number && (number == Any || number == value);
        });

    // "least,mark": with mark 0 the unit must wear the soul mark, with 1 it must not.
    private bool IsTriggeredOnFlags(SkillBase skill, int flags) =>
        skill.SkillTrigger == SkillTrigger.OnArmyHadNeedFlag &&
        Test(skill,
            (flags, isMarked: _armyView.Anchor.Children.Any(effect => effect.SceneObject is { Name: SoulMark, Active: true })),
            static (parameter, unit) =>
        {
            var wanted = new ParameterFields(parameter);
            return unit.flags > 0 && unit.flags >= wanted.Whole(0) && wanted[1] == (unit.isMarked ? "0" : "1");
        });

    private bool IsBarredFromDeathSkills(NetCasterData? killer) =>
        _armyModel.SignType != ArmySignType.Boss &&
        (_armyModel.IsForbidCastDeathwhisperSkill ||
         killer?.Commander?.Model.IsForbidCastDeathwhisperSkillForAll == true);

    private bool IsOutsideCamp() =>
        !BattleFieldController.inst!.GridManager.IsInCamp(ArmyHelper.IsOwnSide(_armyModel.Faction), _armyModel.Position);

    private bool HasEnoughUnits(SkillBase skill) =>
        Test(skill, _armyModel, static (parameter, unit) => JudgeSkillCondition_47(unit, unit.Faction, parameter));

    // One step for one hit, however much it took.
    private bool HasLostAnotherShare(SkillBase skill)
    {
        bool hasLost = _armyModel.MaxHp - _armyModel.Hp >= _armyModel.MaxHp * Number(skill) / 100 * _triggerEveryLoseXBloodCount;
        if (hasLost)
            _triggerEveryLoseXBloodCount++;
        return hasLost;
    }

    private float DistanceTo(ArmyBaseModel unit) => Vector3.Distance(unit.Position, _armyModel.Position);

    private int EnemiesWithin(float radius) =>
        ArmyHelper.Count(ArmyHelper.GetEnemyInRange(_armyModel.Faction, _armyModel.Position, radius, true, Born));

    /// <summary>Counts one more, and starts again when that one fits and is the one that the skill waits for.</summary>
    private bool Count(SkillBase skill, ref int counter, bool fits = true)
    {
        if (!IsNth(skill, ++counter) || !fits)
            return false;
        counter = 0;
        return true;
    }

    private bool IsNth(SkillBase skill, int count) => Number(skill) is var every && (every == 0 || count % every == 0);

    /// <summary>The trigger's parameter as a number. One that is none gives NaN, with which every comparison fails.</summary>
    private float Number(SkillBase skill)
    {
        if (float.TryParse(skill.TriggerParameter, out float number))
            return number;
        ReportParameter(skill);
        return float.NaN;
    }

    private bool Test<T>(SkillBase skill, T subject, Func<string, T, bool> holds)
    {
        try
        {
            return holds(skill.TriggerParameter, subject);
        }
        catch (FormatException)
        {
            ReportParameter(skill);
            return false;
        }
    }

    private void ReportParameter(SkillBase skill)
    {
        if ((_reportedSkills ??= []).Add(skill.ID))
            Log.Error("ERROR! 技能配置不正确，触发参数：" + skill.TriggerParameter);
    }
}
