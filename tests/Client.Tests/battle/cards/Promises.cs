/*
 * Turns the data of one card into named checks and reports those which the battle has not met so
 * far. The constructor subscribes to the static events of armies and skills, whose handlers note
 * in sets who struck, who healed and which skills were issued or suffered. The checks built by
 * Test and TestOfEvent read these sets or the live state of the battle. Nothing that happened
 * before construction is noted, so the object has to exist before the card acts, and a state that
 * passes again counts only if Open is read while it lasts.
 */
using Arvenhold.Game.Gallery;
using static BattleLogic.AffectEventType;

namespace Arvenhold.Client.Tests;

/// <summary>
/// What a card of ours should bring about, read from its data: one promise for its attack, and one for each affect.
/// </summary>
internal sealed class Promises
{
    private readonly List<(string What, Func<bool> IsKept)> _open = [];
    /// <summary>
    /// The striker is a card ID as given by CardOf, so blows by units that are not ours gather
    /// under 0.
    /// </summary>
    private readonly HashSet<(int Striker, DamageType Type)> _damage = [];
    /// <summary>
    /// The healers are card IDs, the other two sets hold skill IDs.
    /// </summary>
    private readonly HashSet<int> _healers = [], _reached = [], _issued = [];
    private bool _hasEnemyDied;

    public Promises(CardBaseModel card)
    {
        ArmyBaseController.ArmyDamaged += (_, caster, _, type) => _damage.Add((CardOf(caster), type));
        ArmyBaseController.ArmyRecover += (caster, _, _, _) => _healers.Add(CardOf(caster));
        // Once set, the flag stays. Neutral units count as enemies here, since only our own dead
        // are left out.
        ArmyBaseController.ArmyDead += (dead, caster, _) => _hasEnemyDied |= dead.Pid != Sparring.Us.Pid
            && CardOf(caster) == card.CardId;
        SkillController.OnSufferSkill += (_, _, skill) => _reached.Add(skill.ID);
        SkillController.OnIssueSkill += (_, _, skill) => _issued.Add(skill.ID);

        // The healing modes come first, so a healer gets no promise to strike even if its attack
        // is above 0. A card that is no army card gets promises from its skills alone.
        if (card is ArmyCardModel { ModeOfAttack: AttackMode.Recover or AttackMode.RecoverRange })
            _open.Add(("to heal", () => _healers.Contains(card.CardId)));
        else if (card is ArmyCardModel { Attack: > 0, ModeOfAttack: not AttackMode.NoAtk })
            _open.Add(("to strike", () => _damage.Contains((card.CardId, DamageType.AttackDamage))));
        // IsEverDue drops an OnAttacked skill whose parameter is 1000 or more, while 999 still
        // passes. Affects are numbered from 1 in the label.
        foreach (var skill in LogicUtils.GetSkills(card, needClone: false).OfType<SkillInfo>().Where(IsEverDue))
            _open.AddRange(
                skill.SkillAffects.Select((affect, i) => ($"{skill.Base.Name}, affect {i + 1}", Test(card, skill, affect))));
    }

    /// <summary>Looks at the battle as it is now. A promise that has once been seen kept stays so.</summary>
    public IEnumerable<string> Open
    {
        get
        {
            // The result is a lazy view of this same list, so a caller should finish enumerating
            // it before reading the property again: a removal in between makes the enumeration
            // throw.
            _open.RemoveAll(promise => promise.IsKept());
            return _open.Select(promise => promise.What);
        }
    }

    private static List<ArmyBaseModel> Units => ArmyFrameBuffer.GetAllArmies();

    /// <summary>
    /// A missing caster, one of another player and one whose card is not found all give 0, which
    /// matches no card with a real ID.
    /// </summary>
    private static int CardOf(NetCasterData? caster) =>
        caster?.pid == Sparring.Us.Pid ? BattleCardManager.inst.GetModelByPrId(caster.prid)?.CardId ?? 0 : 0;

    /// <summary>Some only count blows along with the unit's other skills.</summary>
    private static bool IsEverDue(SkillInfo skill) =>
        skill.Base.SkillTrigger != SkillTrigger.OnAttacked || float.Parse(skill.Base.TriggerParameter) < 1000;

    /// <summary>
    /// The part before the first comma is the card ID: "401,2" asks for a summoned unit of card
    /// 401.
    /// </summary>
    private static Func<bool> Stands(SkillAffect affect) =>
        () => Units.Exists(unit => unit.CardID == int.Parse(affect.affectParam.Split(',')[0]) && unit.IsSummonUnit);

    /// <summary>
    /// The first matching arm wins, so the order matters. An affect with neither event, attribute
    /// nor status move is taken for a summoning before its damage type is looked at. One with
    /// duration 0 is judged by the skill having arrived and by a changed attribute on some unit;
    /// MaxHp is compared with its origin, as being above 0 would prove nothing. Whatever is left
    /// must show as a status of the same skill on a unit or on our player.
    /// </summary>
    private Func<bool> Test(CardBaseModel card, SkillInfo skill, SkillAffect affect) => affect switch
    {
        { eventType: not None } => TestOfEvent(card, skill, affect),
        { attriType: AttributeType.IsCanDeployAtAnyWhere } => () => Sparring.Us.Model.IsCanDeployAtAnyWhere,
        { attriType: AttributeType.None, statusMoveType: AffectMoveType.None } => Stands(affect),
        { damageType: DamageType.Recover } => () => _reached.Contains(skill.ID) && _healers.Contains(card.CardId),
        { damageType: DamageType.SkillDamage or DamageType.Bleeding } =>
            () => _reached.Contains(skill.ID) && _damage.Contains((card.CardId, affect.damageType)),
        { duration: 0 } => () => _reached.Contains(skill.ID) && Units.Exists(unit =>
            affect.attriType == AttributeType.MaxHp ? unit.MaxHp > unit.OriginMaxHp : unit.GetDynamic(affect.attriType) > 0),
        _ => () => Units.Append<ArmyStatusBaseModel>(Sparring.Us.Model)
        .Any(owner => owner.StatusManager.LstStatusItems.Any(item =>
            item.status.skillId == skill.ID
            && (item.status.attriType, item.status.statusMoveType) == (affect.attriType, affect.statusMoveType))),
    };

    private Func<bool> TestOfEvent(CardBaseModel card, SkillInfo skill, SkillAffect affect)
    {
        // The hand is counted when the promise is made, not when it is checked. With 5 cards then,
        // gaining cards is kept at 6 and losing one at 4.
        var (us, hand) = (Sparring.Us, Sparring.Us.HandCards.Count);
        return affect.eventType switch
        {
            ForceGetSomeCards or RandomGetEnemyStackCard => () => us.HandCards.Count > hand,
            GetSomeNextCardAtNextGet => () => us.ExtraCardsCount == int.Parse(affect.affectParam),
            ChangeCost => () => us.CurrentCostNum == int.Parse(affect.affectParam),
            DamageSelfBoss =>
                () => ArmyHelper.GetFriendBoss(us.Faction) is var boss && boss!.MaxHp - boss.Hp == int.Parse(affect.affectParam),
            SubCostByArmyCount => () => us.GetCardRealCost(card) < card.Cost,
            ShowNextCard or AddHandCardsMaxCount or ShowOppentNextCard =>
                () => us.Model.StatusManager.LstStatusItems.Any(item => item.status.eventType == affect.eventType),
            BanPlayerUseCard => () =>
            Sparring.Them.Model.StatusManager.LstStatusItems.Any(item => item.status.skillId == skill.ID),
            TransfigurationToCasterFaction => () => Units.Exists(unit =>
                unit.CardID == int.Parse(affect.affectParam) && unit.Faction == us.Faction),
            KillWithAtk => () => _hasEnemyDied,
            Transfiguration => () => Units.Exists(unit =>
                unit.CardID == int.Parse(affect.affectParam) && unit.Faction != us.Faction && unit.Hp <= unit.MaxHp),
            Betray => () => Units.Exists(unit => unit.Faction == us.Faction && unit.CardModel.PrId.StartsWith(Sparring.Them.Pid)),
            LetCasterIssueSkill => () => _issued.Contains(int.Parse(affect.affectParam)),
            RandomClearOneHandCard => () => us.HandCards.Count < hand,
            PriorHelpCardIds or PutOblationCardIntoStack or ForceGetSomeCardsById => () => _issued.Contains(skill.ID),

            // These only take away, mark or count; StatusEventTests has what they do.
            _ => () => _reached.Contains(skill.ID),
        };
    }
}
