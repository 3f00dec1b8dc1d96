namespace BattleLogic;

// For scripts only: the game's own searches are narrowed by their ArmySequence.
public static partial class ArmyFilter
{
    public static ArmyFilterDelegate Reverse(ArmyFilterDelegate org) => army => !org(army);

    public static ArmyFilterDelegate SelectBid(int bid) => army => army.Bid != bid;

    /// <summary>Leaves out buildings, towers and crystals.</summary>
    public static ArmyFilterDelegate FilterProbs() => static army => army.IsStructure;

    public static ArmyFilterDelegate GetProbs() => static army => !army.IsStructure;

    public static ArmyFilterDelegate SelectSex(IReadOnlyList<int> sex) => army => !sex.Contains((int)army.Sex);

    public static ArmyFilterDelegate SelectEnemy(CardFaction target, bool includeNeutral) =>
        SelectCardFaction(ArmyHelper.GetOpponentFactionMask(target, includeNeutral));

    public static ArmyFilterDelegate SelectFriend(CardFaction target) =>
        SelectCardFaction(ArmyHelper.GetTeammateFactionMask(target));

    public static ArmyFilterDelegate SelectOneFriend(CardFaction target) =>
        SelectCardFaction(ArmyHelper.GetOneTeammateFactionMask(target));

    public static ArmyFilterDelegate SelectBelongTo(SceneObject? master) => army => army.Master.OrNull() != master.OrNull();

    /// <summary>Leaves out the pawns that are led.</summary>
    public static ArmyFilterDelegate FilterMaster() => static army => army is PawnModel && army.Master != null;

    /// <summary>Leaves out the heroes that lead.</summary>
    public static ArmyFilterDelegate FilterLeadPhalanx() => static army => army is HeroModel hero && hero.LeadPhalanx != null;

    public static ArmyFilterDelegate FilterNull() => static army => army == null;

    public static ArmyFilterDelegate FilterDead() => static army => army.IsDead;

    public static ArmyFilterDelegate FilterAlive() => static army => !army.IsDead;

    /// <summary>Keeps those that are alive and born.</summary>
    public static ArmyFilterDelegate SelectValide() => static army => !IsValid(army);

    /// <summary>Leaves out the invisible, or with false the visible.</summary>
    public static ArmyFilterDelegate FilterInvisible(bool isInvisible) =>
        isInvisible ? static army => army.IsInvisible : static army => !army.IsInvisible;

    public static ArmyFilterDelegate SelectDamaged() => static army => army.Hp >= army.MaxHp;

    public static ArmyFilterDelegate SelectTreatedArmy() => static army => !army.IsTreated;

    public static ArmyFilterDelegate SelectAttacker() => static army => army.GetAction() != ActionState.Attack;

    /// <summary>Keeps those that attack the unit, and also those that are dead or not yet born.</summary>
    public static ArmyFilterDelegate SelectAttackMe(ArmyBaseModel me) =>
        army => IsValid(army) && !ArmyHelper.IsTargetAttackingMe(army, me);

    public static ArmyFilterDelegate SelectThreatenMe(ArmyBaseModel victim) => army => !Threatens(army, victim);

    public static ArmyFilterDelegate SelectChaseMe(ArmyBaseModel me) =>
        army => !(army.GetAction() == ActionState.Move && AimsAt(army, me));

    /// <summary>Leaves out those that would win a duel against the unit.</summary>
    public static ArmyFilterDelegate FilterStrongEnemy(ArmyBaseModel self) => army => !ArmyHelper.IsEasyToSubdue(self, army);

    /// <summary>Keeps the arm that the unit's arm counters.</summary>
    public static ArmyFilterDelegate SelectSubdue(ArmyBaseModel me) =>
        SelectServices(ArmyHelper.GetSubdueCardType(me.armyServices));

    /// <summary>From body to body.</summary>
    public static ArmyFilterDelegate SelectInCircle(ArmyBaseModel center, float radius) =>
        army => ArmyHelper.DisSqToTargetCollider(center, army) > radius * radius;

    /// <summary>From body to body.</summary>
    public static ArmyFilterDelegate SelectInMyAttackRange(ArmyBaseModel target) =>
        army => ArmyHelper.DisSqToTargetCollider(target, army) > target.AttackRange * target.AttackRange;

    /// <summary>From centre to centre.</summary>
    public static ArmyFilterDelegate SelectInMySightRange(ArmyBaseModel target) =>
        army => !IsNear(army.Position, target.Position, target.SightRange);

    private static bool IsValid(ArmyBaseModel? army) => army != null && !army.IsDead && army.IsBorn;
}
