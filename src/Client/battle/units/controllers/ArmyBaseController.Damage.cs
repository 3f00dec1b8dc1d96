/*
 * Neither entry point writes the unit's Hp: each returns a whole amount, and new shield values go
 * into the caller's list as statuses. A hit passes through dodge, critical and race bonuses, spell
 * bonuses, the attacker's extras, defences by damage type, and at last the shields, so each step
 * works on what the one before it left. Stolen and thrown back life concerns another unit and is
 * requested at once through that unit's StatusManager. Cures take a shorter way, through bonuses
 * alone, and are capped by the life that is missing.
 */
namespace BattleLogic;

// Turns raw hits and heals into the life that they really take or give. A hit is worked out once, by the client that asks
// for it, so its rolls need not agree between clients.
public partial class ArmyBaseController
{
    private const float Percent = 100;

    /// <summary>The whole life that the hit takes, never more than there is. Changes of shields are added to the list.</summary>
    public float OnProcessDamageBeforeRequest(
        NetCasterData casterData, float damage, DamageType damageType, List<ArmyStatus> extraStatus)
    {
        if (_model.SignType == ArmySignType.Boss && BattleOptions.instance.BossIgnoreDamage)
            return 0;

        // Fallen attackers are looked up too, so that a hit which lands after its dealer's death
        // still counts that unit's attributes.
        var attacker = ArmyManager.inst.GetArmyWithBid(casterData.bid, onlyAlive: false);
        var player = casterData.Commander?.Model;
        int life = Math.Max(0, _model.Hp);
        if (damageType == DamageType.AttackDamage && attacker != null)
        {
            // A dodged attack ends here, before AttackerData is set or a shield or a beat-back
            // charge is spent.
            if (!IsHitBy(attacker))
                return 0;
            // Both bonuses start from the raw damage, so a critical hit does not multiply the race
            // bonus.
            damage += CriticalBonus(attacker, damage) + (player == null ? 0 : getRaceExpDemage(player));
        }

        if (IsSpell(casterData))
        {
            if (player == null)
                return MissingPlayer(casterData);
            // The ratio comes before the flat bonus here, but after it for a cure. With 100, a
            // ratio of 20 and a flat 10, a hit becomes 130 and a cure 132.
            damage *= Raised(player.SkillCardIncreasingAtkRatio);
            damage += TakesFlatBonus(casterData) ? player.SkillCardIncreasingAtk : 0;
        }

        // The attacker's extras go in before the defences, which therefore cut them as well.
        damage = Reduced(attacker, Sharpened(casterData, attacker, damage, damageType), damageType);
        if (_model.BeatBackShield >= 1)
        {
            BeatBack(casterData, damage, damageType, extraStatus);
            return 0;
        }

        // Must come before Shielded, which lowers the damage. What exceeds life and shield
        // together is not thrown back: with 30 life, a shield of 20 and a ratio of 10, a hit of
        // 200 returns 5.
        if (ReboundRatio(damageType) is > 0 and var ratio)
            ThrowBack(casterData, Math.Min(damage, life + _model.ShieldValue) * ratio / Percent, damageType);
        damage = Shielded(casterData, damage, extraStatus);
        // Rounds up, so 0.2 that gets past the shield still takes one life.
        return NotNegative(Math.Min((int)MathF.Ceiling(damage), life), "ERROR！伤害小于0：");
    }

    /// <summary>The whole life that the cure gives, up to the unit's most. A fallen unit gets the amount as it is.</summary>
    public float OnProcessRecoverBeforeRequest(NetCasterData casterData, float recover)
    {
        // Set before the checks below, so a cure that gives nothing marks the unit as treated too.
        _model.IsTreated = true;
        if (_model.IsDead)
            return recover;
        if (_model.IsForbidRecovered)
            return 0;

        if (IsSpell(casterData))
        {
            if (BattlePlayerManager.inst.GetModelByPid(casterData.pid) is not { } player)
                return MissingPlayer(casterData);
            recover += TakesFlatBonus(casterData) ? player.SkillCardIncreasingHealing : 0;
            recover *= Raised(player.SkillCardIncreasingHealingRatio);
        }

        if (HealerBonus(ArmyManager.inst.GetArmyWithBid(casterData.bid, onlyAlive: false)) is > 0 and var bonus)
            recover += recover * Raised(bonus);
        if (_model.IncHealedRatio > 0)
            recover *= Raised(_model.IncHealedRatio);
        // The cap is the missing life: at 95 of 100, a cure of 7.2 is rounded up to 8 and gives 5.
        return NotNegative(Math.Min((int)MathF.Ceiling(recover), _model.MaxHp - _model.Hp), "ERROR！恢复小于0：");
    }

    /// <summary>
    /// Turns a percentage into a factor: 20 gives 1.2, and 0 gives 1.
    /// </summary>
    private static float Raised(float percent) => percent / Percent + 1;

    /// <summary>A defence of 100 halves the damage, one of 200 leaves a third.</summary>
    private static float Resisted(float damage, float defence) =>
        Math.Max(0, damage * Percent / (Math.Max(0, defence) + Percent));

    /// <summary>
    /// Goes by the type of the card behind the prid. When no card is found, the hit or cure counts
    /// as no spell.
    /// </summary>
    private static bool IsSpell(NetCasterData casterData) =>
        BattleCardManager.inst.GetModelByPrId(casterData.prid)?.Type == CardType.Skill;

    /// <summary>A spell that works in cycles gets it in the first one only.</summary>
    private static bool TakesFlatBonus(NetCasterData casterData) =>
        casterData.GetCustomData(CasterExtParamType.ForNoFirstCycle) != "1";

    private static float MissingPlayer(NetCasterData casterData)
    {
        Log.Error("atklayer == null, pid = " + casterData.pid);
        return 0;
    }

    private static int NotNegative(int amount, string complaint)
    {
        if (amount < 0)
            Log.Error(complaint + amount);
        return Math.Max(0, amount);
    }

    /// <summary>
    /// Dodge is subtracted from the hit rate: 95 against 20 rolls with 75 of 100. An attacker that
    /// ignores dodge keeps its full rate.
    /// </summary>
    private bool IsHitBy(ArmyBaseModel attacker) =>
        BattleRandom.IsHitByRate(attacker.HitRate - (attacker.IsIgnoreDodge ? 0 : _model.DodgeRate), 100);

    /// <summary>
    /// Returns only what is added to the hit. With a ratio of 50, a hit of 100 gains 150 and
    /// becomes 250.
    /// </summary>
    private float CriticalBonus(ArmyBaseModel attacker, float damage) =>
        BattleRandom.IsHitByRate(attacker.CritRate - (attacker.IsIgnoreTenacity ? 0 : _model.Tenacity), 100)
            ? MathF.Ceiling(Raised(attacker.CriticalIncDamageRatio) * damage)
            : 0;

    /// <summary>
    /// The victim's race picks which of the attacking player's bonuses applies. It is a flat
    /// amount, not a ratio.
    /// </summary>
    private float getRaceExpDemage(BattlePlayerModel atkPlayerModel) => _model.Race switch
    {
        CardRace.Terrans => atkPlayerModel.AddArmyDemageToTerransRace,
        CardRace.Protoss => atkPlayerModel.AddArmyDemageToProtossRace,
        CardRace.Undeads => atkPlayerModel.AddArmyDemageToUndeadsRace,
        CardRace.Demons => atkPlayerModel.AddArmyDemageToDemonsRace,
        CardRace.Thousands => atkPlayerModel.AddArmyDemageToThousandsRace,
        _ => 0,
    };

    /// <summary>What this very attacker does more to this very unit.</summary>
    private float Sharpened(NetCasterData casterData, ArmyBaseModel? attacker, float damage, DamageType damageType)
    {
        // The sigil helps only the unit that cast it. This ratio and the two below are fractions,
        // not percentages: 0.5 adds half.
        if (_model.IsWithMagicSigil && casterData.bid == _model.MagicSigilCasterBid)
            damage += damage * _model.MagicSigilRatio;
        if (attacker == null)
            return damage;
        // Counts the victim's full life, not what is left: 0.02 of 2000 adds 40. It follows the
        // sigil, which does not raise it, but the bonus against airmen does.
        if (damageType == DamageType.AttackDamage)
            damage += attacker.AppendDamageHpRatio * _model.MaxHp;
        return _model.armyServices == ArmyServices.Airman ? damage + damage * attacker.SubdueAirmanRadio : damage;
    }

    private float Reduced(ArmyBaseModel? attacker, float damage, DamageType damageType)
    {
        switch (damageType)
        {
            case DamageType.AttackDamage:
                // Remembered even if shields then swallow the blow, and set to null when the
                // attacker is unknown.
                _model.AttackerData = attacker;
                return ProcessNormalDamage(attacker, damage);
            case DamageType.SkillDamage:
                return ProcessSkillDamage(attacker, damage);
            case DamageType.Bleeding:
                return ProcessBleedingDamage(attacker, damage);
            // The unit that threw this damage back had already put it through its own defences, so
            // it is not reduced again.
            case DamageType.BeatBackDamage:
                return damage;
            default:
                Log.Error("无此类型：" + damageType);
                return damage;
        }
    }

    private float ProcessNormalDamage(ArmyBaseModel? attacker, float damage)
    {
        // Penetration lowers the armour first: 150 less 50 leaves 100, which halves the damage.
        // Without an attacker, armour is skipped.
        if (attacker is { IsAppendIgnoreArmor: false, IsIgnoreArmor: false })
            damage = Resisted(damage, _model.Armor - attacker.ArmorPenetration);
        damage = AfterImmunity(attacker, damage * Raised(_model.InjuriesRatio), _model.ImmuneRatioForAttack);
        if (attacker == null)
            return damage;

        // Added after armour and immunity, so neither lessens it; a shield still can.
        damage += attacker.ExtraRealDamage;

        // A shot may land after its archer fell, and must not raise him.
        if (attacker.VampireRatio > 0 && !attacker.IsDead)
        {
            // A percentage of the damage before shields and remaining life are considered: 200 at
            // a ratio of 15 steals 30.
            float stolen = damage * attacker.VampireRatio / Percent;
            attacker.StatusManager.RequestAddStatus(
                ArmyStatus.CreateRecoverStatus(attacker.ConvertToCasterData(), stolen, attacker.Hp), true);
        }

        return damage;
    }

    private float ProcessSkillDamage(ArmyBaseModel? attacker, float damage)
    {
        // Unlike armour, magic resistance also works when the attacker is unknown, then without
        // any penetration.
        damage = Resisted(damage, _model.MagicResistance - (attacker?.MagicPenetration ?? 0));
        return AfterImmunity(attacker, damage * (_model.InjuriesRatio + 1), _model.ImmuneRatioForSkill);
    }

    /// <summary>A hook for scripts: no defence helps against bleeding.</summary>
    private float ProcessBleedingDamage(ArmyBaseModel? attacker, float damage) => damage;

    private float AfterImmunity(ArmyBaseModel? attacker, float damage, float immunityToKind)
    {
        // The two immunities add up and stop at 100: 30 and 50 let a fifth through. The event
        // below depends on the general one alone, so 60 and 40 block everything without raising
        // it.
        damage *= 1 - Maths.Clamp01((immunityToKind + _model.ImmuneRatioForAny) / Percent);
        if (_model.ImmuneRatioForAny == Percent)
            RaiseOnDestroyImmune(attacker);
        return damage;
    }

    /// <summary>Spends a charge and throws the whole hit back.</summary>
    private void BeatBack(NetCasterData casterData, float damage, DamageType damageType, List<ArmyStatus> extraStatus)
    {
        // The charge is spent through the list, not on the model here. Damage that was itself
        // thrown back uses up a charge too.
        extraStatus.Add(SettingOf(casterData, AttributeType.BeatBackShield, _model.BeatBackShield - 1));
        ThrowBack(casterData, damage, damageType);
    }

    /// <summary>The share of a hit that its dealer takes too.</summary>
    private float ReboundRatio(DamageType damageType) => damageType switch
    {
        DamageType.AttackDamage => _model.ReboundDamageRatio,
        DamageType.SkillDamage => _model.ReboundSkillDamageRatio,
        _ => 0,
    };

    /// <summary>What was thrown back already is not thrown again.</summary>
    private void ThrowBack(NetCasterData casterData, float damage, DamageType damageType)
    {
        var caster = ArmyManager.inst.GetArmyWithBid(casterData.bid, onlyAlive: true);
        // Without the check of the type, two units with charges would pass one hit back and forth
        // until the charges ran out.
        if (damageType == DamageType.BeatBackDamage || caster == null || caster == _model)
            return;
        caster.StatusManager.RequestAddStatus(
            ArmyStatus.CreateAttackStatus(_model.ConvertToCasterData(), DamageType.BeatBackDamage, damage, caster.Hp), true);
    }

    private float Shielded(NetCasterData casterData, float damage, List<ArmyStatus> extraStatus)
    {
        int shield = _model.ShieldValue;
        if (damage <= 0 || shield < 1)
            return damage;
        // The shield counts in whole points, so the fraction of a hit is dropped: 10.5 leaves 1 of
        // 11. A hit of 130 on a shield of 50 leaves none, and 80 goes through.
        int left = Math.Max(0, shield - (int)damage);
        extraStatus.Add(SettingOf(casterData, AttributeType.ShieldValue, left));
        return left > 0 ? 0 : damage - shield;
    }

    /// <summary>
    /// The bonuses are keyed by the healer's card ID as text; a card that is not listed gives 0.
    /// </summary>
    private float HealerBonus(ArmyBaseModel? healer) =>
        healer != null && _model.IncHealedRadioByCardId is { Count: > 0 } bonuses
            ? bonuses.GetValueOrDefault(ValueText.Of(healer.CardID))
            : 0;

    /// <summary>
    /// The value is the new total of the attribute, not a change to it, so callers work out the
    /// result first.
    /// </summary>
    private ArmyStatus SettingOf(NetCasterData casterData, AttributeType type, float value) =>
        ArmyStatus.CreateSetAttriStatus(casterData, type, value, _model.Hp)!;
}
