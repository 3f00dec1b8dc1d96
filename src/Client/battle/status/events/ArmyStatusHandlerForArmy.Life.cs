namespace BattleLogic;

// Events that take or give life and strength.
public sealed partial class ArmyStatusHandlerForArmy
{
    private const string Deadly = "kill";

    /// <summary>The caster gains the life and the strength that the unit had when the status was sent.</summary>
    private static void FeedCaster(StatusEvent e)
    {
        if (e.Caster is not { IsDead: false } caster)
            return;
        var gain = new ParameterFields(e.Status.GetCustomData(StatusExtParamType.ForAddMyAtkAndHp2Caster), '#');
        var life = ArmyStatus.CreateSetAttriStatus(e.Status.casterData, AttributeType.Hp, caster.Hp + gain.Number(1), caster.Hp);
        life.damageType = DamageType.BuffSetHpAndMaxHp;
        caster.StatusManager.RequestAddStatus(life, true);
        e.Set(caster, AttributeType.Strength, caster.Strength + gain.Number(0));
    }

    /// <summary>Hurts the unit's own neighbours, and the unit last.</summary>
    private void Splash(StatusEvent e, float damage, float splash, float range)
    {
        var neighbours = ArmyHelper.GetFriends(Unit.Faction, true)
            .Where(friend => friend != Unit && friend.IsBorn && !friend.IsDead)
            .Where(friend => ArmyFilter.IsInCircle(friend, Unit.Position, range, false));
        foreach (var neighbour in neighbours.ToList())
            e.Hurt(neighbour, splash);
        e.Hurt(Unit, damage);
    }

    // "range,times"
    private void HurtWithNeighbours(StatusEvent e)
    {
        if (e.Caster is { } caster && (int)(caster.Strength * e.Whole(1)) is var damage)
            Splash(e, damage, damage, e.Whole(0));
    }

    // "race,percent;race,percent"
    private void HurtHatedRace(StatusEvent e)
    {
        var pairs = new ParameterFields(e.Status.affectParam, ';', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < pairs.Count; i++)
        {
            if (pairs.Split(i, ',') is var pair && pair.Whole(0) == (int)Unit.Race)
                e.Hurt(Unit, e.Caster?.Strength * pair.Number(1) / 100);
        }
    }

    /// <summary>The mark travels with the damage, and the unit's death reads it.</summary>
    private void StrikeForCard(StatusEvent e)
    {
        e.Status.casterData.SetCustomData(CasterExtParamType.ForAffectEventTypeDamageAndGetCardIfKill, "1");
        e.Strike(Unit, e.Number(0));
    }

    /// <summary>
    /// Drawn is either the unit's death or how many of the caster's blows it loses. The status has an effect for each.
    /// </summary>
    private void KillOrMaim(StatusEvent e)
    {
        var effects = new ParameterFields(e.Status.effectPath, ';');
        if (e.Drawn == Deadly)
        {
            ShowAtFeet(effects[0]);
            e.Kill(Unit);
        }
        else if (new ParameterFields(e.Drawn).Whole(0) is > 0 and var times && e.Caster is { } caster)
        {
            ShowAtFeet(effects[effects.Count - 1]);
            e.Set(Unit, AttributeType.Hp, (int)(Unit.Hp - caster.Strength * times));
        }
    }

    private void KillIfWeak(StatusEvent e)
    {
        if (Unit.Strength > e.Whole(0))
            return;
        ShowAtFeet(e.Status.effectPath);
        e.Kill(Unit);
    }

    private void Sacrifice(StatusEvent e)
    {
        float yield = MathF.Floor(e.Number(0) * Unit.Hp / 100);
        e.Kill(Unit);
        e.Heal(StatusEvent.BossOf(e.CasterPlayer), yield);
    }

    private void DrainForBoss(StatusEvent e)
    {
        e.Strike(Unit, e.Number(0));
        e.Heal(StatusEvent.BossOf(e.CasterPlayer), e.Number(0));
    }

    /// <summary>A friend of the caster is made whole and stronger; anyone else dies.</summary>
    private void Judge(StatusEvent e)
    {
        if (e.CasterPlayer is not { } judge)
            return;
        if (!ArmyHelper.AreAllies(judge.Faction, Unit.Faction))
        {
            e.Kill(Unit);
            return;
        }

        e.Heal(Unit, Unit.MaxHp);
        e.Set(Unit, AttributeType.Strength, Unit.Strength + e.Whole(0));
    }

    /// <summary>The owner pays with the whole hand for the death of every other unit.</summary>
    private void ClearTheField(StatusEvent e)
    {
        // Older replays don't say what was in the hand.
        if (e.Drawn == "")
            e.DrawHandOf(Owner);
        e.DiscardDrawn(Owner);
        var doomed = ArmyFrameBuffer.GetAllAliveArmies()
            .FindAll(other => other != Unit && other is { SignType: ArmySignType.Nomal, IsImmuneSkillWithOutDispel: false });
        doomed.ForEach(other => SetAsCaster(other, AttributeType.Hp, 0));
    }

    private void DieAfter(float seconds) => Unit.ctrl.StartEventTimerCount(seconds, () => Unit.ctrl.StartTask(
        ArmyBaseController.AskOnceLeading(() => !Unit.IsDead, () => SetAsCaster(Unit, AttributeType.Hp, 0))));

    /// <summary>The caster's player gains the unit's cost, and the unit is left half of what it was.</summary>
    private void Tax(StatusEvent e)
    {
        e.CasterPlayer?.BattleCostCtrl.AddCost(Unit.Cost);
        SetAsCaster(Unit, AttributeType.Hp, Unit.Hp / 2);
        SetAsCaster(Unit, AttributeType.Strength, (int)(Unit.Strength / 2));
    }

    private void GrowByEnemies(StatusEvent e, AttributeType attribute, DamageType damageType)
    {
        int enemies = ArmyHelper.Count(ArmyManager.inst.GetAliveArmies(
            ArmyHelper.GetOpponentFactionMask(Unit.Faction, includeNeutral: false),
            ArmyHelper.GetCardTypeMask(CardType.Hero, CardType.Pawn)));
        var growth = ArmyStatus.CreateSetAttriStatus(
            e.Status.casterData, attribute, Unit.GetDynamic(attribute) + e.Whole(0) * enemies, Unit.Hp);
        growth.damageType = damageType;
        growth.duration = (int)SkillDurationType.UntilRestore;
        growth.conflictResolution = AttributeConflictResolution.CoverWithMaintainAndOverlay;
        _statusManager.RequestAddStatus(growth, true);
    }

    private void SetAsCaster(ArmyBaseModel target, AttributeType attribute, float value) =>
        target.StatusManager.RequestAddStatus(
            ArmyStatus.CreateSetAttriStatus(Unit.ConvertToCasterData(), attribute, value, target.Hp), true);

    private void ShowAtFeet(string effect)
    {
        if (effect is not ("" or "0"))
            SkillController.ShowEffect(effect, Unit.view.BuffFootAnchor.Position, 3, Unit.Transform);
    }
}
